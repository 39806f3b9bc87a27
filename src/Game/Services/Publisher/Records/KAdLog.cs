/*
 * Reports an advertisement together with its revenue and the player's counts. The constructor
 * itself raises the stored count of the type, so create a record only for an advertisement that
 * was really shown.
 */
namespace WindingKeep.Services;

public enum AdType { Banner, Interstitial, Reward, AppOpen, Native }

/// <summary>An advertisement was seen.</summary>
public sealed class KAdLog : BaseKorvanLog
{
    [JsonPropertyName("type$")] public AdType type;
    [JsonPropertyName("adWhere$")] public string adWhere;
    public int typeCount;
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public string? adPrecision, adCountry, adNetwork, adMediation;
    public double adRev;
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public int? currentLevel;

    public KAdLog(AdType type, string adWhere, string? adPrecision, string? adCountry, string? adNetwork, string? adMediation, int? currentLevel, double adRev, double? adLtv)
    {
        (this.type, this.adWhere, this.currentLevel, this.adRev) = (type, adWhere, currentLevel, Math.Max(0, adRev));
        (this.adPrecision, this.adCountry, this.adNetwork, this.adMediation) = (adPrecision, adCountry, adNetwork, adMediation);
        // A given value replaces the stored one and this record's copy; null leaves both alone.
        if (adLtv is not null) this.adLtv = KPlayerInfoRepo.Ad.AdLtv = adLtv;
        typeCount = KPlayerInfoRepo.Ad.IncrementAdCount(type);
        // The base class summed the counts before this advertisement was counted: after 3
        // interstitials and 2 rewards, another reward gives 6. Other types don't enter the sum.
        if (type is AdType.Interstitial or AdType.Reward) adCount++;
    }

    public override string Event => "k_sdk_ads_data";
}
