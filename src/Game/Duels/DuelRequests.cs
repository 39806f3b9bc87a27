namespace WindingKeep.Duels;

/// <summary>What duels ask the server, besides all that passes on the line to the hub.</summary>
public static class DuelRequests
{
    public static readonly Request<EndWaveRequest, UserInfoResponse> SaveWave = new("SavePVPWaveInfor");
    public static readonly Request<GIDRequest, GetPVPBattleResultResponse> LastDuel = new("RequestGetLastPVPBattle");
    public static readonly Request<ClaimPvpBattleRequest, ClaimPvpBattleResponse> ClaimResult = new("RequestClaimRewardPVPBattleResult");
    public static readonly Request<RequestChoosePvPHero, UserInfoResponse> ChooseTeam = new("RequestChoosePvPHero");
}
