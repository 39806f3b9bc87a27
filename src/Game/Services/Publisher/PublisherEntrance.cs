namespace WindingKeep.Services;

/// <summary>
/// Where whoever runs the game for many people wants to hear how it fares: the address that the setting PUBLISHER_URL names.
/// Without one nobody is told anything, and what would be told is not even asked for.
/// </summary>
public sealed class PublisherEntrance
{
    public const string Setting = "PUBLISHER_URL";

    static readonly WorldLocal<PublisherEntrance> entrances = new(static () => new PublisherEntrance());

    ServerConnection? connection;

    public static PublisherEntrance Of(World world) => entrances.In(world);

    public static PublisherEntrance Current => entrances.Value;

    /// <summary>Where the services keep what they know. Without a folder it lives as long as the world.</summary>
    public string? Folder { get; set; }

    /// <summary>Without a slash at its end; empty where there is none.</summary>
    public string Address { get; private set; } = "";

    public bool HasAddress => Address.Length > 0;

    /// <summary>How long the end of the game waits for the last answers.</summary>
    public TimeSpan LongestGoodbye { get; set; } = TimeSpan.FromSeconds(0.5);

    /// <summary>Opened by the first request, on any thread.</summary>
    internal HttpClient Http => LazyInitializer.EnsureInitialized(ref connection, () => new ServerConnection(Address + "/")).Http;

    /// <summary>Measuring waits for the player's consent.</summary>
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

    /// <summary>The last word has been said.</summary>
    public void Close() => connection?.Dispose();
}
