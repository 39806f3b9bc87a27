namespace WindingKeep.Services;

public enum AdKind { Rewarded, Interstitial, Banner, AppOpen }

public enum AdResult { Failed = -1, Finished, Skipped }

/// <summary>What somebody paid for an advertisement, in dollars.</summary>
public sealed record AdImpression(AdKind Kind, string Network, string Format, string Unit, string Precision, string Country, double Revenue)
{
    /// <summary>Who found the network that paid.</summary>
    public string Platform { get; init; } = "IronSource";
}

/// <summary>Who has something to show: the little theatre, or whatever a test needs. All answers come on the game's own thread.</summary>
public interface IAdsService
{
    /// <summary>Plays with the sounds of the game, which is silent under all others.</summary>
    bool UsesGameSounds => false;

    void Begin(Action<bool> begun);

    void Load(AdKind kind, Action<bool> loaded);

    /// <summary>Tells when it is seen, and then how it ended. A banner is only seen.</summary>
    void Show(AdKind kind, Action displayed, Action<AdResult> ended);

    void HideBanner() { }

    /// <summary>Why the latest one could not be had or shown, in the service's own words.</summary>
    string Error => "";

    /// <summary>Who is told when the player presses one. A sketch leads nowhere.</summary>
    Action<AdKind>? Clicked { get => null; set { } }

    /// <summary>Who is told, on any thread, what an advertisement has earned. One that earns nothing says nothing.</summary>
    Action<AdImpression>? Paid { get => null; set { } }
}
