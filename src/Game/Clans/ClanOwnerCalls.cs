/*
 * Sends the clan leader's requests and brings the clan popups into line with the answers. Changes
 * of flag, rule and description do nothing on success and load the clan again on refusal.
 * Decisions about players store the clan from the answer through KeepClan; a granted approval and
 * a kick go through ShowClan, which also redraws the clan popup and tells ClanChatClient. Popups
 * are reached through Instance with a null check, so the step for a popup that is not there is
 * left out.
 */
namespace WindingKeep.Clans;

public static class ClanOwnerCalls
{
    extension(GameClient client)
    {
        public void RequestSetClanAvatar(int avatar) => client.Ask(ClanOwnerRequests.ChangeFlag, new ChangeAvatarRequest { id = avatar }, static _ => { }, LookAtClanAgain);

        // The rule travels in the id field of ChangeAvatarRequest, as the flag does; only the
        // request object tells the two apart.
        public void RequestSetClanRecruitType(int recruitType) =>
            client.Ask(ClanOwnerRequests.ChangeRule, new ChangeAvatarRequest { id = recruitType }, static _ => { }, LookAtClanAgain);

        public void RequestChangeClanDes(string des) => client.Ask(ClanOwnerRequests.ChangeWords, new ChangeClanDesRequest { des = des }, static _ => { }, LookAtClanAgain);

        public void RequestGetListUserRequestJoin(long clanID) => client.Ask(ClanOwnerRequests.Applicants, new GetListUserApproveRequest { clanID = clanID }, static answer =>
        {
            PopupApprove.Instance?.ShowList(answer.clanData, answer.listPlayer);
            KeepClan(answer.clanData);
        }, static _ => PopupApprove.Instance?.OnCloseBtnClick(false));

        /// <summary>Accepts a player. If that is no longer possible, the answer's message says why.</summary>
        public void RequestApproveUser(long clanID, long userGid) => client.Ask(ClanOwnerRequests.Approve, new ApproveRequest { clanID = clanID, userGid = userGid }, answer =>
        {
            // A refused approval arrives as an ordinary answer with ErrorMessage filled, so it is
            // told apart here. The message is then shown and the clan kept, but the members are
            // not redrawn and the chat client hears nothing.
            if (string.IsNullOrEmpty(answer.ErrorMessage))
            {
                ShowClan(clanID, answer.clanData, answer.listPlayer);
                return;
            }
            PopupMessage.Create(MessagePopupType.TEXT, GameClient.TextOf(answer));
            KeepClan(answer.clanData);
        }, showLoading: true);

        public void RequestRejectUser(long clanID, long userGid) =>
            client.Ask(ClanOwnerRequests.Reject, new RejectRequest { clanID = clanID, userGid = userGid }, static answer => KeepClan(answer.clanData));

        // TransferRespone has no member list to redraw with, so the clan is only stored and the
        // chat client told.
        public void RequestTransfer(long clanID, long userGid) => client.Ask(ClanOwnerRequests.Transfer, new TransferRequest { clanID = clanID, userGid = userGid }, answer =>
        {
            KeepClan(answer.clanData);
            ClanChatClient.Instance?.OnClanMemberChange(clanID);
        }, showLoading: true);

        public void RequestKick(long clanID, long userGid) => client.Ask(ClanOwnerRequests.Kick, new KickRequest { clanID = clanID, userGid = userGid },
            answer => ShowClan(clanID, answer.clanData, answer.listPlayer), showLoading: true);
    }

    /// <summary>Loads the clan again after a refusal, because the popup already shows the change.</summary>
    static void LookAtClanAgain(UserInfoResponse? refusal) => PopupClan.Instance?.OnClanListMemberRespone();

    /// <summary>Keeps the clan's latest state for the leader's next decisions.</summary>
    static void KeepClan(ClanData? clan)
    {
        // A null clan is stored too and replaces the one held before.
        if (PopupApprove.Instance is { } requests) requests.clan = clan;
        if (PopupClan.Instance is { } shown) shown.groupClanMember.clan = clan;
    }

    /// <summary>Shows the changed clan to the leader and tells the other members to load it again.</summary>
    static void ShowClan(long clanID, ClanData? clan, List<LeaderBoardTrophyData>? members)
    {
        KeepClan(clan);
        PopupClan.Instance?.ShowClanInfo(clan, members);
        ClanChatClient.Instance?.OnClanMemberChange(clanID);
    }
}
