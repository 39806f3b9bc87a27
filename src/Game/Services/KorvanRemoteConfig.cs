namespace WindingKeep.Services;

/// <summary>Advertisements that the publisher can switch on remotely.</summary>
public sealed class KorvanRemoteConfig : KorvanConfig
{
    public static KorvanRemoteConfig instance => Instance<KorvanRemoteConfig>();

    public bool isBannerAds { get; set; }
    /// <summary>Shows videos between battles.</summary>
    public bool androidShowInter { get; set; }
}
