using System.Text.Json;

namespace WindingKeep.Services;

/// <summary>Says who asks, so that the publisher can choose variants for him.</summary>
public sealed class ConfigRequest
{
    public string? runningAbTesting = KorvanConfig.RunningAbTesting;
    public string packageName = KDeviceInfoRepo.PackageName;
    public Dictionary<string, JsonElement?> abTestingConfigs = KorvanConfig.Answer.TestingConfigs();
    public Dictionary<string, bool> campaignMeta = KorvanConfig.Answer.campaignMeta;
    public PlayerProperties properties = new();
}

public sealed class PlayerProperties
{
    public string platform = KDeviceInfoRepo.Platform;
    public string appversion = KDeviceInfoRepo.AppVersion;
    public string deviceId = KDeviceInfoRepo.DeviceId;
    public string deviceName = KDeviceInfoRepo.DeviceName;
    public string deviceOs = KDeviceInfoRepo.DeviceOs;
    public long firstLogin = KPlayerInfoRepo.FirstLogInMillis;
    public string installVersion = KPlayerInfoRepo.InstallVersion;
    public string accountId = KPlayerInfoRepo.AccountID;
    public int level = KPlayerInfoRepo.MaxPassedLevel;
    public double? adLtv = KPlayerInfoRepo.Ad.AdLtv;
    public int interAdCount = KPlayerInfoRepo.Ad.AdCountOf(AdType.Interstitial);
    public int rewardAdCount = KPlayerInfoRepo.Ad.AdCountOf(AdType.Reward);
    public int inAppCount = KPlayerInfoRepo.InApp.InAppCount;
    public decimal inAppMax = KPlayerInfoRepo.InApp.InAppLtv.max;
    public decimal inAppTotal = KPlayerInfoRepo.InApp.InAppLtv.total;
    public string inAppCurrency = KPlayerInfoRepo.InApp.InAppLtv.isoCurrencyCode;
    public long retentionDay = KTime.CurrentTimeMillis() / KTime.MillisPerDay - KPlayerInfoRepo.FirstLogInMillis / KTime.MillisPerDay;
}

public sealed class ConfigResponse
{
    public string? runningAbTesting;
    public List<string> abTestingFields = [];
    public Dictionary<string, bool> campaignMeta = [];
    public Dictionary<string, JsonElement> configs = [];

    /// <summary>What is under test, in the order in which the publisher named it.</summary>
    public Dictionary<string, JsonElement?> TestingConfigs() =>
        abTestingFields.Distinct().ToDictionary(static name => name, name => configs.TryGetValue(name, out var value) ? value : default(JsonElement?));
}
