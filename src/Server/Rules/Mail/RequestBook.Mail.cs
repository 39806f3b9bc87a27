/*
 * Pairs the two mailbox requests with their methods in MailRules.
 */
namespace WindingKeep.Server;

static partial class RequestBook
{
    static KeyValuePair<string, Entry>[] Mail() =>
    [
        Serve(MailRequests.CloseBox, MailRules.Close),
        Serve(MailRequests.Claim, MailRules.Claim),
    ];
}
