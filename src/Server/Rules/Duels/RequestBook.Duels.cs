namespace WindingKeep.Server;

static partial class RequestBook
{
    static KeyValuePair<string, Entry>[] Duels() =>
    [
        Serve(TrophyRequests.ClaimStep, TrophyRules.ClaimStep),
        Serve(TrophyRequests.ClaimSeason, TrophyRules.ClaimSeason),
    ];
}
