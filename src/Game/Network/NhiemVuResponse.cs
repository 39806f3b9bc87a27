namespace WindingKeep.Network;

/// <summary>A task is done, and what it has brought.</summary>
public class NhiemVuResponse : UserInfoResponse
{
    public GeneralReward? reward;
}
