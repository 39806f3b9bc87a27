namespace WindingKeep.Services;

/// <summary>
/// The address to which the game reports how it fares, for publishers who run it for many people. The setting PUBLISHER_URL names
/// it. Without it nothing is reported, and no values are requested from the publisher.
/// </summary>
public sealed class PublisherEntrance
{
    public const string Setting = "PUBLISHER_URL";

    static readonly WorldLocal<PublisherEntrance> entrances = new(static () => new PublisherEntrance());

    ServerConnection? connection;

    public static PublisherEntrance Of(World world) => entrances.In(world);

    public static PublisherEntrance Current => entrances.Value;

    /// <summary>The folder for the services' data. Without one the data lasts only as long as the world.</summary>
    public string? Folder { get; set; }

    /// <summary>Without a slash at its end. Empty if there is none.</summary>
    public string Address { get; private set; } = "";

    public bool HasAddress => Address.Length > 0;

    /// <summary>How long the end of the game waits for the last answers.</summary>
    public TimeSpan LongestGoodbye { get; set; } = TimeSpan.FromSeconds(0.5);

    /// <summary>Created by the first request, on any thread.</summary>
    internal HttpClient Http => LazyInitializer.EnsureInitialized(ref connection, () => new ServerConnection(Address + "/")).Http;

    /// <summary>Reads the address from the settings. Measuring starts only when the player has been asked for consent.</summary>
    public static void Open(World world)
    {
        var entrance = Of(world);
        var named = world.Settings.GetString(Setting).TrimEnd('/');
        if (named.Length == 0) return;
        if (!WebPage.IsSafe(named))
        {
            world.Log.Warning($"{Setting} is no address of the web");
            return;
        }
        entrance.Address = named;
        TarvikAdsManager.instance.ConsentInformed += static () =>
        {
            TrackingHelper.InitFirebaseTracking();
            AppFlyerManager.StartSDK();
        };
        TarvikAdsManager.instance.Happened += TrackingEvent.LogAd;
        TarvikAdsManager.instance.Happened += AppFlyerManager.LogAd;
    }

    /// <summary>Closes the connection. Called after the last request.</summary>
    public void Close() => connection?.Dispose();
}
