namespace WindingKeep.Server;

static partial class RequestBook
{
    static KeyValuePair<string, Entry>[] Boards() =>
    [
        Serve(BoardRequests.MostTrophies, BoardRules.MostTrophies, changes: false),
        Serve(BoardRequests.HardestHits, BoardRules.HardestHits, changes: false),
    ];
}
