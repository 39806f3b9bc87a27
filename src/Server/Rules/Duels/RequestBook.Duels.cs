/*
 * Binds the duel and trophy requests to their handlers; LastDuel is entered with changes: false
 * although LookBack can end a lost duel, which it reports through visit.HasTurned.
 */
namespace WindingKeep.Server;

static partial class RequestBook
{
    static KeyValuePair<string, Entry>[] Duels() =>
    [
        Serve(DuelRequests.LastDuel, DuelRules.LookBack, changes: false),
        Serve(DuelRequests.ClaimResult, DuelRules.Claim),
        Serve(DuelRequests.ChooseTeam, DuelRules.ChooseTeam),
        Serve(DuelRequests.SaveWave, DuelRules.SaveWave, changes: false),
        Serve(TrophyRequests.ClaimStep, TrophyRules.ClaimStep),
        Serve(TrophyRequests.ClaimSeason, TrophyRules.ClaimSeason),
    ];
}
