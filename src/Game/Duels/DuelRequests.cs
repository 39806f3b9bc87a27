namespace WindingKeep.Duels;

/// <summary>The requests of duels to the server. Everything else goes through the hub.</summary>
public static class DuelRequests
{
    public static readonly Request<EndWaveRequest, UserInfoResponse> SaveWave = new("SavePVPWaveInfor");
    public static readonly Request<GIDRequest, GetPVPBattleResultResponse> LastDuel = new("RequestGetLastPVPBattle");
    public static readonly Request<ClaimPvpBattleRequest, ClaimPvpBattleResponse> ClaimResult = new("RequestClaimRewardPVPBattleResult");
    public static readonly Request<RequestChoosePvPHero, UserInfoResponse> ChooseTeam = new("RequestChoosePvPHero");
}
