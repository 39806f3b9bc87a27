namespace WindingKeep.Server;

/// <summary>The chat of a clan, for its members only: reading it, sharing news and taking gifts.</summary>
static class ClanChatRules
{
    /// <summary>
    /// How many pieces of a player's news bring a gift each day, and how many he can share at all, so that there is room left for what
    /// others say.
    /// </summary>
    const int GiftsADay = 3, MostADay = 50;
    const int MostAtOnce = 10;

    /// <summary>
    /// Returns the messages since the last one that the game has seen. The refusal for players without a clan has no text, because they
    /// learn that in other ways.
    /// </summary>
    public static ClanChatRespone Next(Visit visit, NextClanChatRequest request)
    {
        visit.Town.Life.CatchUp(visit.Clan, visit.Now);
        return visit.Town.Clans.HomeOf(visit.Account.GID) is var (clan, joined)
            ? new() { listChat = visit.Town.Chat.Since(clan, request.lastTimeChat, joined, visit.Now) } : Refusal.Of<ClanChatRespone>("");
    }

    public static ClanChatRespone All(Visit visit, GIDRequest request) => Next(visit, new());

    /// <summary>Posts a player's news in the clan's chat. The game only names the events; the server writes the text.</summary>
    public static UserInfoResponse Share(Visit visit, ShareQuaRequest request)
    {
        if (visit.Clan == 0) return ClanRules.Outdated<UserInfoResponse>();
        var news = (request.serverMessageChats ?? []).Take(MostAtOnce).Select(told => ClanNews.Check(visit, told)).OfType<ServerMessageChat>().ToList();
        if (news.Count == 0) return Refusal.Of<UserInfoResponse>("InvalidRequest");
        if (visit.Player.NewsToday >= MostADay) return Refusal.Of<UserInfoResponse>("EnoughNews");
        var (gid, name) = (visit.Account.GID, visit.Town.Find(visit.Account.GID, visit.Now)!.Name);
        foreach (var message in news)
        {
            message.str0 = name;
            var gift = visit.Player.NewsToday++ < GiftsADay ? ConfigManager.clanConfig.GetQuaByType(message.type) : null;
            visit.Town.Chat.Say(visit.Clan, visit.Now, gid, name, Town.Write(message), gift);
        }
        return new();
    }

    /// <summary>
    /// Gives the player a gift from the chat: each one once, only those posted since he joined, and not his own. When it comes too late,
    /// the refusal shows who has taken the gift.
    /// </summary>
    public static ChatDataRespone ClaimGift(Visit visit, ChatDataRequest request)
    {
        var (chat, gid) = (visit.Town.Chat, visit.Account.GID);
        if (visit.Town.Clans.HomeOf(gid) is not var (clan, since) || !long.TryParse(request.chatID, NumberStyles.None, CultureInfo.InvariantCulture, out var id)
            || chat.Find(clan, id) is not { RewardData: { Reward: { } promised } gift } message
            || message.GID == gid || message.CreatTime < since)
            return Refusal.Of<ChatDataRespone>("InvalidRequest");
        if (gift.IsClaimed(gid) || !message.CheckHaveReward())
        {
            var refusal = Refusal.Of<ChatDataRespone>("Claimed");
            refusal.clanChatData = message;
            return refusal;
        }
        chat.Take(id, gid, visit.Now);
        return new() { reward = Rewards.Give(visit, promised), clanChatData = chat.Find(clan, id) };
    }
}
