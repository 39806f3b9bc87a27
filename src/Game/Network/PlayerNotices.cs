namespace WindingKeep.Network;

/// <summary>Who tells the player what comes of requests. In a game without an interface there is nobody to tell.</summary>
public abstract class PlayerNotices : SingletonMono<PlayerNotices>
{
    public abstract void SayError(string text);

    /// <summary>Nothing else can be done while an answer is awaited.</summary>
    public abstract void ShowWaiting(bool isAwaited);

    /// <summary>Exactly one of the two follows, however the question is closed.</summary>
    public abstract void AskToRetry(string why, Action retry, Action giveUp);

    /// <summary>It can't go on like this. Several requests may be refused for the same reason; the player reads only the first.</summary>
    public abstract void SayFarewell(string text, Action onRead, string title = "", string button = "");

    public abstract void OpenPage(string? address);
}
