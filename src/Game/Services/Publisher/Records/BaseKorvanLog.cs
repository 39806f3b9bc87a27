namespace WindingKeep.Services;

/// <summary>
/// What every record says about game, player and device at the moment of its creation. The publisher sorts by keys that end in
/// "$" and tells players apart by those that end in "$$". Creating a record raises counters, so each must be created only once.
/// </summary>
public abstract class BaseKorvanLog : PlainLog
{
    [JsonPropertyName("appVersion$")] public string appVersion = KDeviceInfoRepo.AppVersion;
    [JsonPropertyName("abTestingValue$")] public string abTestingValue = KPlayerInfoRepo.AbTestingValue;
    [JsonPropertyName("abTestingVariable$"), JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public string? abTestingVariable = KPlayerInfoRepo.AbTestingVariable;
    [JsonPropertyName("retentionDay$")] public int retentionDay = RetentionCheckService.Retention;
    [JsonPropertyName("level$")] public int level = KPlayerInfoRepo.MaxPassedLevel;
    public int sessionId = KPlayerInfoRepo.SessionId;
    public string sessionUid = PlayTimeCheckService.SessionUid;
    public int inAppCount;
    public int adCount;
    public int interAdCount = KPlayerInfoRepo.Ad.AdCountOf(AdType.Interstitial);
    public int rewardAdCount = KPlayerInfoRepo.Ad.AdCountOf(AdType.Reward);
    /// <summary>Lets the receiver recognise a record that arrives twice.</summary>
    public string uuid = Guid.NewGuid().ToString();
    public decimal inAppLtv;
    public decimal maxInApp;
    public string ltvIsoCurrencyCode = "";
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public double? adLtv = KPlayerInfoRepo.Ad.AdLtv;
    public long sessionsSum = PlayTimeCheckService.SessionsSum;
    public int activeDays = KPlayerInfoRepo.ActiveDays;
    /// <summary>Numbers the records of a kind from 0.</summary>
    public int apiId;

    [JsonPropertyName("accountId$$")] public string accountId = KPlayerInfoRepo.AccountID;
    [JsonPropertyName("installVersion$")] public string installVersion = KPlayerInfoRepo.InstallVersion;
    [JsonPropertyName("installDay$")] public string installDay = KTime.DateToString(DateTimeOffset.FromUnixTimeMilliseconds(KPlayerInfoRepo.FirstLogInMillis).UtcDateTime);
    public string deviceId = KDeviceInfoRepo.DeviceId;
    public string deviceOs = KDeviceInfoRepo.DeviceOs;
    public string deviceName = KDeviceInfoRepo.DeviceName;
    public string deviceModel = KDeviceInfoRepo.DeviceModel;
    public int screenWidth = KDeviceInfoRepo.ScreenWidth;
    public int screenHeight = KDeviceInfoRepo.ScreenHeight;
    public float screenDpi = KDeviceInfoRepo.ScreenDpi;
    public string deviceGpu = KDeviceInfoRepo.DeviceGpu;
    public string deviceCpu = KDeviceInfoRepo.DeviceCpu;
    public string language = KDeviceInfoRepo.Language;
    /// <summary>Empty, because a desktop has none.</summary>
    public string advertisingId = "";
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public string? firstIapDay;
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public int? firstIapLevel;
    public string idFv = KDeviceInfoRepo.IDFV;
    /// <summary>What the attribution service knows about the origin of this installation, key by key.</summary>
    [JsonExtensionData] public Dictionary<string, object> attribution = KorvanAppsFlyerAndAdjust.Current;

    protected BaseKorvanLog()
    {
        adCount = interAdCount + rewardAdCount;
        ShowPurchases();
        apiId = (int)KDataPool.Instance.Add(Event + "app_id", 1) - 1;
    }

    protected void ShowPurchases()
    {
        var data = KPlayerInfoRepo.InApp.InAppLtv;
        (inAppLtv, maxInApp, ltvIsoCurrencyCode, inAppCount) = (data.total, data.max, data.isoCurrencyCode, KPlayerInfoRepo.InApp.InAppCount);
        (firstIapDay, firstIapLevel) = (KPlayerInfoRepo.InApp.FirstInAppDateStr, KPlayerInfoRepo.InApp.FirstInAppLv);
    }
}
