/*
 * Sends the clan leader's requests. Approval, transfer and kick ask for the loading display and,
 * once they succeed, tell ClanChatClient that the clan's members changed.
 */
namespace WindingKeep.Network;

public sealed partial class GameClient
{
    public void RequestSetClanAvatar(int avatar) => Ask(ClanOwnerRequests.ChangeFlag, new ChangeAvatarRequest { id = avatar }, static _ => { });

    /// <summary>
    /// The rule is sent in the id field of ChangeAvatarRequest, which carries the flag in
    /// RequestSetClanAvatar.
    /// </summary>
    public void RequestSetClanRecruitType(int recruitType) => Ask(ClanOwnerRequests.ChangeRule, new ChangeAvatarRequest { id = recruitType }, static _ => { });

    public void RequestChangeClanDes(string des) => Ask(ClanOwnerRequests.ChangeWords, new ChangeClanDesRequest { des = des }, static _ => { });

    public void RequestGetListUserRequestJoin(long clanID) =>
        Ask(ClanOwnerRequests.Applicants, new GetListUserApproveRequest { clanID = clanID }, static answer => { });

    /// <summary>May come too late: then the answer says why, and nobody has joined.</summary>
    public void RequestApproveUser(long clanID, long userGid) => Ask(ClanOwnerRequests.Approve, new ApproveRequest { clanID = clanID, userGid = userGid }, answer =>
    {
        // An approval that came too late still reaches this handler, with ErrorMessage filled;
        // only an empty one means that the members changed.
        if (string.IsNullOrEmpty(answer.ErrorMessage)) ClanChatClient.Instance?.OnClanMemberChange(clanID);
        else PopupMessage.Create(MessagePopupType.TEXT, TextOf(answer));
    }, showLoading: true);

    public void RequestRejectUser(long clanID, long userGid) => Ask(ClanOwnerRequests.Reject, new RejectRequest { clanID = clanID, userGid = userGid }, static answer => { });

    /// <summary>
    /// The clan ID comes from the call and not from the answer, so the chat client is told even if
    /// clanData is null.
    /// </summary>
    public void RequestTransfer(long clanID, long userGid) => Ask(ClanOwnerRequests.Transfer, new TransferRequest { clanID = clanID, userGid = userGid },
        answer => ClanChatClient.Instance?.OnClanMemberChange(clanID), showLoading: true);

    public void RequestKick(long clanID, long userGid) => Ask(ClanOwnerRequests.Kick, new KickRequest { clanID = clanID, userGid = userGid },
        answer => ClanChatClient.Instance?.OnClanMemberChange(clanID), showLoading: true);
}
