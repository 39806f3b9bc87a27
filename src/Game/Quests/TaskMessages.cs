namespace WindingKeep.Network;

/// <summary>Claims a quest, or reports an advertisement watched for it.</summary>
public class NhiemVuRequest : GIDRequest
{
    public NhiemVuData? nhiemvuData;
}

public class NhiemVuResponse : UserInfoResponse
{
    public GeneralReward? reward;
}

/// <summary>Claims what a season has unlocked, or buys its next level.</summary>
public class BattlePassRequest : GIDRequest
{
    public string eventID = "";
}

/// <summary>Claims a task of an event or of a season by its place in the list.</summary>
public class ClaimNhiemVuEventRequest : GIDRequest
{
    public string eventID = "";
    public int nvIdx;
}
