/*
 * Ties the requests to start, end and reopen a side mode to the methods of SideModeRules.
 */
namespace WindingKeep.Server;

static partial class RequestBook
{
    static KeyValuePair<string, Entry>[] SideModes() =>
    [
        Serve(SideModeRequests.Start, SideModeRules.Start),
        Serve(SideModeRequests.End, SideModeRules.End),
        Serve(SideModeRequests.OpenLastTry, SideModeRules.OpenLastTry),
    ];
}
