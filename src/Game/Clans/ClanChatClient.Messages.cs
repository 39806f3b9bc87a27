namespace WindingKeep.Clans;

public sealed partial class ClanChatClient
{
    readonly SortedList<long, ClanChatData> chat = [];
    readonly Dictionary<string, long> chatIds = [];
    DateTime lastTimeChat;
    /// <summary>The newest message that came with a page. What comes by itself may be ahead of something that the player has not heard yet.</summary>
    DateTime readTo;
    bool hasPage;

    /// <summary>Everything is there that had been said, and may be shown anew.</summary>
    public event Action? ListLoaded;
    public event Action<ClanChatData>? MessageCame;
    public event Action<ClanChatData>? MessageChanged;

    /// <summary>By the time at which each was said.</summary>
    public IReadOnlyDictionary<long, ClanChatData> cachedChat => Own(chat);

    /// <summary>Where in <see cref="cachedChat"/> a message stands.</summary>
    public IReadOnlyDictionary<string, long> cachedChatIds => Own(chatIds);

    public bool HaveChatData { get; private set; }

    /// <summary>When something was last said or changed.</summary>
    public DateTime LastTimeChat => Own(lastTimeChat);

    /// <summary>A page of what was said.</summary>
    public void UpdateListChat(List<ClanChatData>? listChat)
    {
        Follow();
        foreach (var message in listChat ?? [])
            if (Take(message)) readTo = Later(readTo, Later(message.CreatTime, message.ModTime));
        HaveChatData = hasPage = true;
        ListLoaded?.Invoke();
    }

    /// <summary>Somebody has taken a gift.</summary>
    public void OnUpdateChatData(ClanChatData chatData)
    {
        Follow();
        if (Take(chatData)) MessageChanged?.Invoke(chatData);
    }

    void OnNewMessage(string text)
    {
        Follow();
        if (Read(text) is { } message && Take(message)) MessageCame?.Invoke(message);
    }

    void OnClaimed(string id)
    {
        if (!chatIds.TryGetValue(id, out var time) || !chat.TryGetValue(time, out var message)) return;
        if (message.RewardData is { } gift) gift.Claimed++;
        message.ModTime = GameClient.Instance!.ServerTime.AddSeconds(-1);
        OnUpdateChatData(message);
    }

    /// <summary>An answer may be late, and speak of a clan that the player has left.</summary>
    bool Take(ClanChatData message)
    {
        if (message.ClanID != member.Clan || member.Clan == 0) return false;
        if (message.GID == member.Player && !chatIds.ContainsKey(message.ID)) OnHeard(message);
        chat[message.CreatTime.Ticks] = message;
        chatIds[message.ID] = message.CreatTime.Ticks;
        while (chat.Count > ClanChatData.MostKept)
        {
            chatIds.Remove(chat.Values[0].ID);
            chat.RemoveAt(0);
        }
        lastTimeChat = Later(lastTimeChat, Later(message.CreatTime, message.ModTime));
        return HaveChatData = true;
    }

    void Forget()
    {
        chat.Clear();
        chatIds.Clear();
        unheard.Clear();
        (lastTimeChat, readTo, HaveChatData, hasPage, isSent) = (default, default, false, false, false);
    }

    T Own<T>(T kept)
    {
        Follow();
        return kept;
    }

    static DateTime Later(DateTime one, DateTime other) => one > other ? one : other;

    static ClanChatData? Read(string text)
    {
        try
        {
            return Json.Read<ClanChatData>(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
