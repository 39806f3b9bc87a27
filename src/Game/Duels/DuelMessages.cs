namespace WindingKeep.Duels;

/// <summary>The result of a duel, and what it brings this player.</summary>
public class PvpBattleResult
{
    public PvpResult Result;
    /// <summary>Negative when trophies were lost.</summary>
    public int trophy;
    public GeneralReward? reward;
}

public class GetPVPBattleResultResponse : UserInfoResponse
{
    public PvpBattleResult? result;
    /// <summary>The duel whose result the player hasn't taken yet. Null if there is none.</summary>
    public PvPBattleUInfor? pvpBattleUInfor;
}

public class ClaimPvpBattleRequest : GIDRequest
{
    public string battleID = "";
    /// <summary>True when the player has watched a video for the bonus.</summary>
    public bool watchAds;
}

public class ClaimPvpBattleResponse : UserInfoResponse
{
    public GeneralReward? Reward;
}

public class RequestChoosePvPHero : GIDRequest
{
    /// <summary>Counted from 0.</summary>
    public int packIdx;
}
