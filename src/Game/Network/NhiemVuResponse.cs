namespace WindingKeep.Network;

/// <summary>The reward for a finished quest, with the changes to the account.</summary>
public class NhiemVuResponse : UserInfoResponse
{
    public GeneralReward? reward;
}
