/*
 * Pairs quest requests with QuestRules, and those for star prizes and daily rewards with
 * LoginRewards. ReportProgress has changes: false because HearProgress only reads.
 */
namespace WindingKeep.Server;

static partial class RequestBook
{
    static KeyValuePair<string, Entry>[] Quests() =>
    [
        Serve(QuestRequests.Claim, QuestRules.Claim),
        Serve(QuestRequests.WatchVideo, QuestRules.WatchVideo),
        Serve(QuestRequests.ClaimMilestone, LoginRewards.ClaimMilestone),
        Serve(QuestRequests.ClaimLoginReward, LoginRewards.ClaimDay),
        Serve(QuestRequests.ReportProgress, QuestRules.HearProgress, changes: false),
    ];
}
