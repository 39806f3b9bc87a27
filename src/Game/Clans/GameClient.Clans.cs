/*
 * Sends the requests to find, found, join and leave a clan and moves the player between
 * PopupFindClan and PopupClan as the answers come. Founding a clan and joining one directly meet
 * in EnterClan. A player who must wait stays in the search popup, where RequestGetClanUserData
 * refreshes the account and then calls CheckData.
 */
using WindingKeep.Menu;

namespace WindingKeep.Network;

public sealed partial class GameClient
{
    public void RequestCreatClan(string name, int avatar, int type) =>
        Ask(ClanRequests.Found, new CreateClanRequest { clanName = name, avatar = avatar, recruitType = type }, answer => EnterClan(answer.UInfo).Celebrate(), showLoading: true);

    /// <summary>The player has a clan now.</summary>
    PopupClan EnterClan(UserInfo? account)
    {
        // The account comes first, so that the clan popup is created with the new membership
        // already in place.
        UpdateUserInfo(account);
        PopupFindClan.Instance?.OnCloseBtnClick(false);
        return PopupClan.Create();
    }

    /// <summary>Without a name any clans are listed.</summary>
    public void RequestGetListRandomClan(string input) => Ask(ClanRequests.Search, new GetListClanRequest { name = input },
        static answer => PopupFindClan.Instance?.ShowListClan(answer.listClan, answer.clanNotFound), static _ => PopupFindClan.Instance?.StopLoading());

    public void RequestGetClanInfo(long clanID) => Ask(ClanRequests.Show, new GeClanInfoRequest { clanID = clanID }, static answer =>
    {
        PopupFindClan.Instance?.ShowClanInfo(answer.clanData, answer.listPlayer);
        PopupClan.Instance?.ShowClanInfo(answer.clanData, answer.listPlayer);
    }, static _ =>
    {
        PopupFindClan.Instance?.StopLoading();
        PopupClan.Instance?.StopLoading();
    });

    /// <summary>Whoever asks first is told apart by standing among those who wait.</summary>
    public void RequestJoinClan(long clanID) => Ask(ClanRequests.Join, new JoinClanRequest { clanID = clanID }, answer =>
    {
        // Nothing happens without a clan in the answer, nor when the player is neither waiting nor
        // a member.
        if (answer.clanData is not { } clan) return;
        if (clan.IsAskedBy(UInfo.GID)) PopupFindClan.Instance?.LoadClanHeader(clan);
        else if (clan.HasMember(UInfo.GID))
        {
            EnterClan(answer.UInfo);
            ClanChatClient.Instance?.OnClanMemberChange(clanID);
        }
    }, showLoading: true);

    public void RequestLeaveClan()
    {
        // Read before the request, because the account in the answer may no longer name the clan
        // that was left. It is 0 if the player has none.
        var clanID = UInfo.userClanData?.clanID ?? 0;
        Ask(ClanRequests.Leave, new GIDRequest(), answer =>
        {
            UpdateUserInfo(answer.UInfo);
            // A player whom the open popup still holds as the clan's owner goes to LookForAnother.
            // With no popup, or no clan in it, the comparison is false and the chat client is told
            // instead.
            if (PopupClan.Instance is { } shown && shown.groupClanMember.clan?.OwnerGID == UInfo.GID) shown.LookForAnother();
            else ClanChatClient.Instance?.OnClanMemberChange(clanID);
        }, showLoading: true);
    }

    /// <summary>Has anybody let the player in? Asked again and again while a clan is looked for.</summary>
    public void RequestGetClanUserData() => Look(ClanRequests.Membership, new GIDRequest(), answer =>
    {
        UpdateUserInfo(answer.UInfo);
        PopupFindClan.Instance?.CheckData();
    }, onceAtATime: true);
}
