namespace WindingKeep.Network;

/// <summary>Something that can be asked of the game server, said once for both sides: its name, what it brings and what comes back.</summary>
public sealed record Request<TAsk, TAnswer>(string Name) where TAsk : GIDRequest where TAnswer : ExDataBase;

public static class Requests
{
    public static readonly Request<GetUserInfoRequest, UserInfoResponse> Account = new("RequestGetUserInfo");
    public static readonly Request<GIDRequest, UserInfoResponse> WholeAccount = new("RequestGetAllUserInfor");
    public static readonly Request<StartBattleRequest, StartBattleResponse> StartBattle = new("RequestGetBattleData");
    public static readonly Request<EndWaveRequest, UserInfoResponse> SaveWave = new("SaveBattleWaveInfor");
    public static readonly Request<EndBattleRequest, EndBattleRespone> EndBattle = new("RequestEndBattleData");
    public static readonly Request<GIDRequest, UserInfoResponse> ResetBattle = new("ResetBattleData");
    public static readonly Request<GIDRequest, UserInfoResponse> Revive = new("RequestReviveByGemBattle");
    public static readonly Request<WatchAdsRequest, UserInfoResponse> StaminaForGems = new("RequestGemBuyTheLuc");
    public static readonly Request<WatchAdsRequest, UserInfoResponse> StaminaForVideo = new("RequestAdsBuyTheLuc");
    public static readonly Request<DoneStepTutorialRequest, DoneStepTutorialResponse> FinishLesson = new("RequestDoneStepTutorial");
    public static readonly Request<GetChapterRewardRequest, TraThuongResponse> OpenChapterChest = new("RequestNhanThuongChapter");
}
