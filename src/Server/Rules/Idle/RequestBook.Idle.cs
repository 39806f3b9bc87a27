/*
 * Pairs the requests about idle earnings with IdleRewards, which answers all three of them.
 */
namespace WindingKeep.Server;

static partial class RequestBook
{
    static KeyValuePair<string, Entry>[] Idle() =>
    [
        Serve(IdleRequests.Look, IdleRewards.Look),
        Serve(IdleRequests.Claim, IdleRewards.Claim),
        Serve(IdleRequests.ClaimExtra, IdleRewards.ClaimExtra),
    ];
}
