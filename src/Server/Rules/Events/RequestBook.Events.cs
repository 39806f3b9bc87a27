/*
 * Pairs each event request with the method that answers it. Tasks and exchanges go to Festivals,
 * milestones to Patrons, and eggs to Eggs.
 */
namespace WindingKeep.Server;

static partial class RequestBook
{
    static KeyValuePair<string, Entry>[] Events() =>
    [
        Serve(EventRequests.ClaimTask, Festivals.ClaimTask),
        Serve(EventRequests.Exchange, Festivals.Exchange),
        Serve(EventRequests.ResetExchanges, Festivals.ResetExchanges),
        Serve(EventRequests.ClaimMilestone, Patrons.Claim),
        Serve(EventRequests.ClaimEggTask, Eggs.ClaimTask),
        Serve(EventRequests.SmashEgg, Eggs.Smash),
    ];
}
