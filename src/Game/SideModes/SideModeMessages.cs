namespace WindingKeep.SideModes;

/// <summary>Starts a side mode. modPhuType is the number of a <see cref="BattleMode"/>.</summary>
public class StartModPhuRequest : GIDRequest
{
    public int modPhuType;
    public bool payGemToPlay;
}

public class StartModPhuResponse : UserInfoResponse
{
    public string? battleModPhuId;
    /// <summary>The index of the board. Those for beginners come first, then all others.</summary>
    public int modPhuOption;
    /// <summary>The teams that the server lends for a rush.</summary>
    public TowerPack[]? towerpacks;
}

public class EndModPhuRequest : GIDRequest
{
    public string? battleModePhuId;
    public int battleType;
    /// <summary>How much the player has achieved, from 0 to 1.</summary>
    public float perFinished;
}

public class EndModPhuResponse : UserInfoResponse
{
    public GeneralReward? reward;
}

public class PayAdsPlayModPhuRequest : GIDRequest
{
    public int modPhuType;
}
