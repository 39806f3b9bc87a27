namespace WindingKeep.Services;

/// <summary>Describes the player and his device, so that the publisher can choose variants for him.</summary>
public sealed class ConfigRequest
{
    public string? runningAbTesting = KorvanConfig.RunningAbTesting;
    public string packageName = KDeviceInfoRepo.PackageName;
    public Dictionary<string, JsonElement?> abTestingConfigs = KorvanConfig.Answer.TestingConfigs();
    public Dictionary<string, bool> campaignMeta = KorvanConfig.Answer.campaignMeta;
    public Dictionary<string, object?> properties = Describe();

    static Dictionary<string, object?> Describe()
    {
        var purchases = KPlayerInfoRepo.InApp.InAppLtv;
        var told = new Dictionary<string, object?>
        {
            ["platform"] = KDeviceInfoRepo.Platform, ["appversion"] = KDeviceInfoRepo.AppVersion,
            ["deviceId"] = KDeviceInfoRepo.DeviceId, ["deviceName"] = KDeviceInfoRepo.DeviceName, ["deviceOs"] = KDeviceInfoRepo.DeviceOs,
            ["firstLogin"] = KPlayerInfoRepo.FirstLogInMillis, ["installVersion"] = KPlayerInfoRepo.InstallVersion,
            ["accountId"] = KPlayerInfoRepo.AccountID, ["level"] = KPlayerInfoRepo.MaxPassedLevel, ["adLtv"] = KPlayerInfoRepo.Ad.AdLtv,
            ["interAdCount"] = KPlayerInfoRepo.Ad.AdCountOf(AdType.Interstitial), ["rewardAdCount"] = KPlayerInfoRepo.Ad.AdCountOf(AdType.Reward),
            ["inAppCount"] = KPlayerInfoRepo.InApp.InAppCount, ["inAppMax"] = purchases.max, ["inAppTotal"] = purchases.total, ["inAppCurrency"] = purchases.isoCurrencyCode,
            ["retentionDay"] = KTime.DateSinceEpoch(KTime.CurrentTimeMillis()) - KTime.DateSinceEpoch(KPlayerInfoRepo.FirstLogInMillis),
        };
        foreach (var (name, value) in KPlayerInfoRepo.SelfDefine.Properties) told[name] = value;
        return told;
    }
}

public sealed class ConfigResponse
{
    public string? runningAbTesting;
    public List<string> abTestingFields = [];
    public Dictionary<string, bool> campaignMeta = [];
    public Dictionary<string, JsonElement> configs = [];

    public Dictionary<string, JsonElement> NonTestConfigs() => configs.Where(value => !abTestingFields.Contains(value.Key)).ToDictionary();

    /// <summary>Returns the values under test, in the order in which the publisher named them. A value that wasn't sent is null.</summary>
    public Dictionary<string, JsonElement?> TestingConfigs() =>
        abTestingFields.Distinct().ToDictionary(static name => name, name => configs.TryGetValue(name, out var value) ? value : default(JsonElement?));
}
