namespace WindingKeep.Services;

/// <summary>What can be switched on from afar.</summary>
public sealed class KorvanRemoteConfig
{
    static readonly WorldLocal<KorvanRemoteConfig> configs = new(static () => new KorvanRemoteConfig());

    public static KorvanRemoteConfig instance => configs.Value;

    public bool isBannerAds { get; set; }
    /// <summary>Videos between battles.</summary>
    public bool androidShowInter { get; set; }
}
