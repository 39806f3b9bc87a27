/*
 * Binds the climb requests to their handlers in ClimbRules and ClimbBattles; only Look is entered
 * with changes: false, while joining, claiming and the battle requests leave that argument out.
 */
namespace WindingKeep.Server;

static partial class RequestBook
{
    static KeyValuePair<string, Entry>[] Climb() =>
    [
        Serve(ClimbRequests.Look, ClimbRules.Look, changes: false),
        Serve(ClimbRequests.Join, ClimbRules.Join),
        Serve(ClimbRequests.ClaimPrize, ClimbRules.ClaimPrize),
        Serve(ClimbRequests.StartBattle, ClimbBattles.Start),
        Serve(ClimbRequests.SaveWave, ClimbBattles.SaveWave),
        Serve(ClimbRequests.EndBattle, ClimbBattles.End),
        Serve(ClimbRequests.ResetBattle, ClimbBattles.Reset),
    ];
}
