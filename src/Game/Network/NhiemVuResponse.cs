namespace WindingKeep.Network;

/// <summary>
/// The reward for a finished quest, with the changes to the account. It also answers the request for other daily deals, without
/// a reward.
/// </summary>
public class NhiemVuResponse : UserInfoResponse
{
    public GeneralReward? reward;
}
