namespace WindingKeep.Services;

public enum AdKind { Rewarded, Interstitial, Banner, AppOpen }

public enum AdResult { Failed = -1, Finished, Skipped }

/// <summary>What an advertiser paid for one advertisement, in dollars.</summary>
public sealed record AdImpression(AdKind Kind, string Network, string Format, string Unit, string Precision, string Country, double Revenue)
{
    /// <summary>The service that found the network that paid.</summary>
    public string Platform { get; init; } = "IronSource";
}

/// <summary>Loads and shows advertisements: the game's own little theatre, or a stand-in for tests. Callbacks come on the game's thread.</summary>
public interface IAdsService
{
    /// <summary>True when its videos use the game's sounds. The game is silent during all others.</summary>
    bool UsesGameSounds => false;

    void Begin(Action<bool> begun);

    void Load(AdKind kind, Action<bool> loaded);

    /// <summary>Calls displayed when the advertisement is visible, and ended when it is over. For a banner only displayed is called.</summary>
    void Show(AdKind kind, Action displayed, Action<AdResult> ended);

    void HideBanner() { }

    /// <summary>Why the latest advertisement could not be loaded or shown, in the service's own words.</summary>
    string Error => "";

    /// <summary>Called when the player presses an advertisement. By default nothing is, because the game's own sketches lead nowhere.</summary>
    Action<AdKind>? Clicked { get => null; set { } }

    /// <summary>Called on any thread with what an advertisement has earned. By default nothing is, because the game's own earn nothing.</summary>
    Action<AdImpression>? Paid { get => null; set { } }
}
