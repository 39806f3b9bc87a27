namespace WindingKeep.Clans;

public sealed partial class ClanChatClient
{
    /// <summary>The server refuses whoever talks faster, and says so.</summary>
    public const float Breath = 1;
    public const string TooFast = "TooFast";
    const float LittleMore = 0.1f, NextAttempt = 20;
    /// <summary>Whoever has so much to say is not heard anyway.</summary>
    const int MostWaiting = 20;

    /// <summary>What the clan has not heard yet, as far as the player knows. Only the first is sent, and the next one when that has come back.</summary>
    readonly Queue<string> unheard = new();
    bool isSent;
    /// <summary>The newest message before the last words were sent.</summary>
    string sentAfter = "";
    double nextWord, nextAttempt;

    /// <summary>The clan hears it once, in order, also when the line breaks meanwhile.</summary>
    public void OnClickSendMessage(string newMessage)
    {
        Follow();
        var said = Shorten(newMessage.Trim());
        if (said.Length == 0 || member.Clan == 0 || unheard.Count >= MostWaiting) return;
        unheard.Enqueue(said);
        SendWaiting();
    }

    void SendWaiting()
    {
        if (unheard.Count == 0) return;
        var now = World.Time.RealTime;
        if (!(ConnectionReady && hasPage) && now >= nextAttempt)
        {
            nextAttempt = now + NextAttempt;
            if (ConnectionReady) CatchUp();
            else StartConnection();
        }
        if (isSent || !clanChatSubscribe || !hasPage || !ConnectionReady || now < nextWord) return;
        (isSent, nextWord, sentAfter) = (true, now + Breath + LittleMore, chat.Count > 0 ? chat.Values[^1].ID : "");
        line!.Send("SendMessage", Speech());
    }

    /// <summary>The line broke before it was known whether the last words got through. The server knows, by what the player had heard before.</summary>
    void RepeatLost()
    {
        if (isSent) line!.Send("RepeatMessage", [.. Speech(), sentAfter]);
    }

    object?[] Speech() => [member.Player, member.Clan, UserInfo.Current.gamer?.displayName, GameClient.Instance!.AccessToken, unheard.Peek()];

    void OnHeard(ClanChatData own)
    {
        if (!isSent || own.IsNews) return;
        unheard.Dequeue();
        isSent = false;
    }

    void OnRefused(string why)
    {
        World.Log.Note($"The clan's chat refuses: {why}");
        if (!isSent) return;
        isSent = false;
        if (why != TooFast) unheard.Dequeue();
    }

    /// <summary>Not within a picture that takes two characters.</summary>
    static string Shorten(string text) =>
        text.Length <= ClanChatData.LongestText ? text : text[..(ClanChatData.LongestText - (char.IsHighSurrogate(text[ClanChatData.LongestText - 1]) ? 1 : 0))];
}
