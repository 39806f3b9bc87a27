/*
 * Wraps clan requests as extension methods of TestPlayer, so that a test reads as a list of what
 * its players do. Found fails the test itself when the server refuses, while Join, Approve, Kick
 * and the like hand back the whole answer, because tests also check refusals.
 */
namespace WindingKeep.Server.Tests;

/// <summary>What the players of a <see cref="TestTown"/> ask for in clans.</summary>
static class ClanPlayer
{
    public static long Found(this TestPlayer player, string name, RecruitType rule = RecruitType.OpenToJoin)
    {
        var answer = player.Ask(ClanRequests.Found, new() { clanName = name, recruitType = (int)rule });
        Assert.True(answer.IsOk, answer.ErrorMessage);
        return answer.UInfo!.userClanData!.clanID;
    }

    public static JoinClanRespone Join(this TestPlayer player, long clan) => player.Ask(ClanRequests.Join, new() { clanID = clan });

    public static ClanData? Look(this TestPlayer player, long clan) => player.Ask(ClanRequests.Show, new() { clanID = clan }).clanData;

    public static UserClanData Home(this TestPlayer player) => player.Ask(ClanRequests.Membership, new()).UInfo!.userClanData!;

    /// <summary>
    /// The stamp marks a request as a repeat: two calls with the same stamp get the same answer and
    /// let the player in once. Without a stamp the call counts as a request of its own.
    /// </summary>
    public static ApproveRespone Approve(this TestPlayer player, long clan, TestPlayer other, string? stamp = null) =>
        player.Ask<ApproveRespone>(ClanOwnerRequests.Approve.Name, new ApproveRequest { clanID = clan, userGid = other.GID }, stamp);

    public static KickRespone Kick(this TestPlayer player, long clan, TestPlayer other) => player.Ask(ClanOwnerRequests.Kick, new() { clanID = clan, userGid = other.GID });

    public static TransferRespone Transfer(this TestPlayer player, long clan, TestPlayer other) =>
        player.Ask(ClanOwnerRequests.Transfer, new() { clanID = clan, userGid = other.GID });

    public static UserInfoResponse Share(this TestPlayer player, params List<ServerMessageChat> news) => player.Ask(ClanChatRequests.Share, new() { serverMessageChats = news });

    /// <summary>
    /// The default date lies before any message, and a missing list becomes an empty one, so
    /// callers can count without a null check.
    /// </summary>
    public static List<ClanChatData> Read(this TestPlayer player, DateTime since = default) => player.Ask(ClanChatRequests.Next, new() { lastTimeChat = since }).listChat ?? [];

    public static ChatDataRespone Take(this TestPlayer player, ClanChatData message) => player.Ask(ClanChatRequests.ClaimGift, new() { chatID = message.ID });
}
