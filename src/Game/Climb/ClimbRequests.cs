/*
 * Ties the name of each server request of the climb to the types of its body and its answer, so
 * that a call with the wrong type doesn't compile. GameClient hands Look, Join and ClaimPrize to
 * Ask, whose callbacks receive the answer already typed.
 */
namespace WindingKeep.Climb;

/// <summary>The requests of the tower climb.</summary>
public static class ClimbRequests
{
    public static readonly Request<GIDRequest, JoinLeoThapResponse> Look = new("RequestGetLeoThapInfo");
    public static readonly Request<GIDRequest, JoinLeoThapResponse> Join = new("RequestJoinLeoThap");
    public static readonly Request<StartBattleLepThapRequest, StartBattleLepThapResponse> StartBattle = new("RequestStartBattleLeoThap");
    public static readonly Request<LeoThapEndWaveRequest, UserInfoResponse> SaveWave = new("SaveBattleLeoThapWaveInfor");
    public static readonly Request<EndLeoThapBattle, EndBattleRespone> EndBattle = new("RequestEndLeoThapBattle");
    public static readonly Request<GIDRequest, UserInfoResponse> ResetBattle = new("ResetLeothapBattleData");
    public static readonly Request<GIDRequest, ClaimRewardResponse> ClaimPrize = new("RequestClaimRewardLeoThap");
}
