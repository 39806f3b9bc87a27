namespace WindingKeep.Clans;

public static class ClanChatCalls
{
    extension(GameClient client)
    {
        public void RequestShareQua(List<ServerMessageChat> messages) => client.Ask(ClanChatRequests.Share, new ShareQuaRequest { serverMessageChats = messages }, static _ =>
        {
            PopupMessage.Say("ShareClanSuccess");
            ClanChatClient.Instance?.OnShareSuccessfully();
        }, showLoading: true);

        /// <summary>Claims a message's gift. If others were faster, the refusal also brings the message's current state, which is shown.</summary>
        public void RequestClaimChatReward(string chatID) => client.Ask(ClanChatRequests.ClaimGift, new ChatDataRequest { chatID = chatID }, answer =>
        {
            if (answer.reward is { Count: > 0 } reward) PopupNhanThuongChung.Create(answer.UInfo, reward, "ClaimChatReward");
            else client.UpdateUserInfo(answer.UInfo);
            Update(answer);
            ClanChatClient.Instance?.OnClaimChatReward(chatID);
        }, Update, showLoading: true);

        public void RequestGetClanNextMessage(DateTime lastTime) => client.Look(ClanChatRequests.Next, new NextClanChatRequest { lastTimeChat = lastTime }, Read);

        /// <summary>Loads the chat, so that the home screen can tell whether there is anything new.</summary>
        public void RequestCheckClanMessage() => client.Look(ClanChatRequests.All, new GIDRequest(), Read);
    }

    static void Read(ClanChatRespone answer) => ClanChatClient.Instance?.UpdateListChat(answer.listChat);

    static void Update(ChatDataRespone? answer)
    {
        if (answer?.clanChatData is { } changed) ClanChatClient.Instance?.OnUpdateChatData(changed);
    }
}
