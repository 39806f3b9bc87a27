namespace WindingKeep.Server;

static partial class RequestBook
{
    static KeyValuePair<string, Entry>[] Accounts() =>
    [
        Serve(AccountRequests.Account, AccountRules.Refresh, changes: false),
        Serve(AccountRequests.WholeAccount, AccountRules.ShowAll, changes: false),
    ];
}
