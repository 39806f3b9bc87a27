namespace WindingKeep.Server;

static partial class RequestBook
{
    static KeyValuePair<string, Entry>[] Quests() =>
    [
        Serve(QuestRequests.Claim, QuestRules.Claim),
        Serve(QuestRequests.ReportProgress, QuestRules.HearProgress, changes: false),
    ];
}
