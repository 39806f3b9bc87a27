namespace WindingKeep.Services;

/// <summary>What can be switched on from afar.</summary>
public sealed class KorvanRemoteConfig : KorvanConfig
{
    public static KorvanRemoteConfig instance => Instance<KorvanRemoteConfig>();

    public bool isBannerAds { get; set; }
    /// <summary>Videos between battles.</summary>
    public bool androidShowInter { get; set; }
}
