/*
 * Pairs the server calls for quests and login rewards with their request and answer types, for
 * QuestsCalls to pass to client.Ask; several share both types, so the compiler can't catch one
 * used for another.
 */
namespace WindingKeep.Quests;

/// <summary>The requests of the quests.</summary>
public static class QuestRequests
{
    public static readonly Request<NhiemVuRequest, NhiemVuResponse> Claim = new("RequestTakeRewardNhiemVu");
    public static readonly Request<NhiemVuRequest, NhiemVuResponse> WatchVideo = new("RequestNhiemVuWatchAds");
    public static readonly Request<LoginRewardRequest, LoginRewardResponse> ClaimMilestone = new("ClaimLoginRewardAchievement");
    public static readonly Request<LoginRewardRequest, LoginRewardResponse> ClaimLoginReward = new("TakeLoginReward");
    public static readonly Request<NhiemVuRequest, NhiemVuResponse> ReportProgress = new("RequestUpdateTienDoNhiemVu");
}
