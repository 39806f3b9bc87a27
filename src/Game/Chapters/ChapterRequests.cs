namespace WindingKeep.Chapters;

/// <summary>The requests of the chapters' battles.</summary>
public static class ChapterRequests
{
    public static readonly Request<StartBattleRequest, StartBattleResponse> StartBattle = new("RequestGetBattleData");
    public static readonly Request<EndWaveRequest, UserInfoResponse> SaveWave = new("SaveBattleWaveInfor");
    public static readonly Request<EndBattleRequest, EndBattleRespone> EndBattle = new("RequestEndBattleData");
    public static readonly Request<GIDRequest, UserInfoResponse> ResetBattle = new("ResetBattleData");
    public static readonly Request<GIDRequest, UserInfoResponse> Revive = new("RequestReviveByGemBattle");
    public static readonly Request<GetChapterRewardRequest, TraThuongResponse> OpenChapterChest = new("RequestNhanThuongChapter");
}
