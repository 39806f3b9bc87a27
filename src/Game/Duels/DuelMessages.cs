namespace WindingKeep.Duels;

/// <summary>What came of a duel, and what it is worth to this player.</summary>
public class PvpBattleResult
{
    public PvpResult Result;
    /// <summary>Less than 0 when they were lost.</summary>
    public int trophy;
    public GeneralReward? reward;
}

public class GetPVPBattleResultResponse : UserInfoResponse
{
    public PvpBattleResult? result;
    /// <summary>The duel whose result the player hasn't taken yet, if any.</summary>
    public PvPBattleUInfor? pvpBattleUInfor;
}

public class ClaimPvpBattleRequest : GIDRequest
{
    public string battleID = "";
    /// <summary>The bonus for a video goes with it.</summary>
    public bool watchAds;
}

public class ClaimPvpBattleResponse : UserInfoResponse
{
    public GeneralReward? Reward;
}

public class RequestChoosePvPHero : GIDRequest
{
    /// <summary>From 0.</summary>
    public int packIdx;
}
