/*
 * Sends the clan chat's requests and passes the answers to ClanChatClient, if there is one. Both
 * ways of loading messages end in Read. Claiming a gift ends in Update, which is the last step on
 * success and also the failure callback, so a changed message reaches the chat in either case.
 */
using WindingKeep.Menu;

namespace WindingKeep.Network;

public sealed partial class GameClient
{
    public void RequestShareQua(List<ServerMessageChat> messages) => Ask(ClanChatRequests.Share, new ShareQuaRequest { serverMessageChats = messages }, static _ =>
    {
        PopupMessage.Say("ShareClanSuccess");
        ClanChatClient.Instance?.OnShareSuccessfully();
    }, showLoading: true);

    /// <summary>Who has taken the gift is told also to whoever came too late.</summary>
    public void RequestClaimChatReward(string chatID) => Ask(ClanChatRequests.ClaimGift, new ChatDataRequest { chatID = chatID }, answer =>
    {
        // With a reward the account goes to the popup; without one it is updated here at once.
        if (answer.reward is { Count: > 0 } reward) PopupNhanThuongChung.Create(answer.UInfo, reward, "ClaimChatReward");
        else UpdateUserInfo(answer.UInfo);
        Update(answer);
    }, Update, showLoading: true);

    public void RequestGetClanNextMessage(DateTime lastTime) => Look(ClanChatRequests.Next, new NextClanChatRequest { lastTimeChat = lastTime }, Read);

    /// <summary>Home sees by it whether there is anything new.</summary>
    public void RequestCheckClanMessage() => Look(ClanChatRequests.All, new GIDRequest(), Read);

    static void Read(ClanChatRespone answer) => ClanChatClient.Instance?.UpdateListChat(answer.listChat);

    static void Update(ChatDataRespone? answer)
    {
        // A null answer, or one without a message, changes nothing.
        if (answer?.clanChatData is { } changed) ClanChatClient.Instance?.OnUpdateChatData(changed);
    }
}
