namespace WindingKeep.SideModes;

/// <summary>Modes are the numbers of a <see cref="BattleMode"/>.</summary>
public class StartModPhuRequest : GIDRequest
{
    public int modPhuType;
    public bool payGemToPlay;
}

public class StartModPhuResponse : UserInfoResponse
{
    public string? battleModPhuId;
    /// <summary>The board: first those of beginners, then all others.</summary>
    public int modPhuOption;
    /// <summary>The teams that a rush lends.</summary>
    public TowerPack[]? towerpacks;
}

public class EndModPhuRequest : GIDRequest
{
    public string? battleModePhuId;
    public int battleType;
    /// <summary>The share of the work, from 0 to 1.</summary>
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
