namespace WindingKeep.Clans;

public sealed partial class ClanChatClient
{
    /// <summary>Seconds between two messages. The server refuses faster ones with the reason <see cref="TooFast"/>.</summary>
    public const float Breath = 1;
    public const string TooFast = "TooFast";
    const float LittleMore = 0.1f, NextAttempt = 20, AnswerAfter = 30;
    /// <summary>How many messages may wait to be sent. Further ones are dropped.</summary>
    const int MostWaiting = 20;

    /// <summary>
    /// The player's messages that the server hasn't confirmed yet. Only the first one is sent; the next one follows when the first has
    /// come back.
    /// </summary>
    readonly Queue<string> unheard = new();
    bool isSent;
    /// <summary>ID of the newest known message when the player's last message was sent.</summary>
    string sentAfter = "";
    double nextWord, nextAttempt;

    /// <summary>Sends a message. It reaches the clan once and in order, even if the line breaks in the meantime.</summary>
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

    /// <summary>
    /// Sends a message again if the line broke before it was confirmed. From sentAfter the server knows whether it has already
    /// received the message.
    /// </summary>
    void RepeatLost()
    {
        if (isSent) line!.Send("RepeatMessage", [.. Speech(), sentAfter]);
    }

    object?[] Speech() => [member.Player, member.Clan, UserInfo.Current.gamer?.displayName, GameClient.Instance!.AccessToken, unheard.Peek()];

    /// <summary>
    /// Called when the server has confirmed a message. New messages are loaded half a minute later, because invented residents only answer
    /// then.
    /// </summary>
    void OnHeard(ClanChatData own)
    {
        if (!isSent || own.IsNews) return;
        unheard.Dequeue();
        isSent = false;
        Delay.Real(this, AnswerAfter, () =>
        {
            if (member.Clan > 0) CatchUp();
        });
    }

    void OnRefused(string why)
    {
        World.Log.Note($"The clan's chat refuses: {why}");
        if (!isSent) return;
        isSent = false;
        if (why != TooFast) unheard.Dequeue();
    }

    /// <summary>Cuts the text to the longest allowed length, but never in the middle of a character that takes two chars.</summary>
    static string Shorten(string text) =>
        text.Length <= ClanChatData.LongestText ? text : text[..(ClanChatData.LongestText - (char.IsHighSurrogate(text[ClanChatData.LongestText - 1]) ? 1 : 0))];
}
