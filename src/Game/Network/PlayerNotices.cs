namespace WindingKeep.Network;

/// <summary>Tells the player what comes of requests. A game without an interface has no instance.</summary>
public abstract class PlayerNotices : SingletonMono<PlayerNotices>
{
    public abstract void SayError(string text);

    /// <summary>Blocks all input while an answer is awaited.</summary>
    public abstract void ShowWaiting(bool isAwaited);

    /// <summary>Asks whether to try again. Calls exactly one of the two actions, however the question is closed.</summary>
    public abstract void AskToRetry(string why, Action retry, Action giveUp);

    /// <summary>
    /// Shows a message after which the game can't go on as it was. When several requests are refused at once, the player reads
    /// only the first.
    /// </summary>
    public abstract void SayFarewell(string text, Action onRead, string title = "", string button = "");

    public abstract void OpenPage(string? address);
}
