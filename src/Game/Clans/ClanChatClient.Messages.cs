namespace WindingKeep.Clans;

public sealed partial class ClanChatClient
{
    readonly SortedList<long, ClanChatData> chat = [];
    readonly Dictionary<string, long> chatIds = [];
    DateTime lastTimeChat;
    /// <summary>
    /// Time of the newest message that was loaded by request. The next request continues from here. Messages that came over the line
    /// don't count, because an earlier one may have been missed.
    /// </summary>
    DateTime readTo;
    bool hasPage;

    /// <summary>A page of messages has been loaded. Views should show the whole list again.</summary>
    public event Action? ListLoaded;
    public event Action<ClanChatData>? MessageCame;
    public event Action<ClanChatData>? MessageChanged;

    /// <summary>The messages by the time at which they were sent, in ticks.</summary>
    public IReadOnlyDictionary<long, ClanChatData> cachedChat => Own(chat);

    /// <summary>The key in <see cref="cachedChat"/> of each message, by its ID.</summary>
    public IReadOnlyDictionary<string, long> cachedChatIds => Own(chatIds);

    public bool HaveChatData { get; private set; }

    /// <summary>When a message was last sent or changed.</summary>
    public DateTime LastTimeChat => Own(lastTimeChat);

    /// <summary>Adds messages that were loaded by request.</summary>
    public void UpdateListChat(List<ClanChatData>? listChat)
    {
        Follow();
        foreach (var message in listChat ?? [])
            if (Take(message)) readTo = Later(readTo, Later(message.CreatTime, message.ModTime));
        HaveChatData = hasPage = true;
        ListLoaded?.Invoke();
    }

    /// <summary>Updates a message after somebody has claimed its gift.</summary>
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

    /// <summary>Adds or updates a message. Returns false when it belongs to a clan that the player has left, because answers may be late.</summary>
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
