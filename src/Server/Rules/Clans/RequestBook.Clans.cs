/*
 * Ties clan requests to the rules for everyone, for leaders and for the chat. The entries with
 * "changes: false" are lookups, whose rules take no payment, give no reward and edit no clan
 * themselves, though they may first let the town catch up through CatchUp or Settle. Rules that do
 * pay, reward or edit are entered without it, which matters when a lookup is extended.
 */
namespace WindingKeep.Server;

static partial class RequestBook
{
    static KeyValuePair<string, Entry>[] Clans() =>
    [
        Serve(ClanRequests.Found, ClanRules.Found),
        Serve(ClanRequests.Search, ClanRules.Search, changes: false),
        Serve(ClanRequests.Show, ClanRules.Show, changes: false),
        Serve(ClanRequests.Join, ClanRules.Join),
        Serve(ClanRequests.Leave, ClanRules.Leave),
        Serve(ClanRequests.Membership, ClanRules.Membership, changes: false),
        Serve(ClanOwnerRequests.ChangeFlag, ClanOwnerRules.ChangeFlag),
        Serve(ClanOwnerRequests.ChangeRule, ClanOwnerRules.ChangeRule),
        Serve(ClanOwnerRequests.ChangeWords, ClanOwnerRules.ChangeWords),
        Serve(ClanOwnerRequests.Applicants, ClanOwnerRules.Applicants, changes: false),
        Serve(ClanOwnerRequests.Approve, ClanOwnerRules.Approve),
        Serve(ClanOwnerRequests.Reject, ClanOwnerRules.Reject),
        Serve(ClanOwnerRequests.Transfer, ClanOwnerRules.Transfer),
        Serve(ClanOwnerRequests.Kick, ClanOwnerRules.Kick),
        Serve(ClanChatRequests.Share, ClanChatRules.Share),
        Serve(ClanChatRequests.ClaimGift, ClanChatRules.ClaimGift),
        Serve(ClanChatRequests.Next, ClanChatRules.Next, changes: false),
        Serve(ClanChatRequests.All, ClanChatRules.All, changes: false),
    ];
}
