namespace WindingKeep.Services;

/// <summary>
/// What the attribution service knows about the origin of this installation. It is kept for the next start, and every record
/// carries it.
/// </summary>
public sealed class KorvanAppsFlyerAndAdjust
{
    const string KORVAN_APPSFLYER_CONVERSION_DATA = "korvan_analytics_appsflyer_conversion_data";

    static readonly WorldLocal<KorvanAppsFlyerAndAdjust> holders = new(static () => new KorvanAppsFlyerAndAdjust());

    /// <summary>The names that the attribution service uses, and those in the records.</summary>
    static readonly Dictionary<string, string> names = new()
    {
        ["adgroup_id"] = "appsflyerAdgroupID", ["orig_cost"] = "appsflyerOrigCost", ["af_cost_currency"] = "appsflyerAfCostCurrency",
        ["is_first_launch"] = "appsflyerIsFirstLaunch",
        ["campaign_id"] = "appsflyerCampaignID", ["af_c_id"] = "appsflyerAfCid", ["media_source"] = "appsflyerMediaSource", ["advertising_id"] = "appsflyerAdvertisingID",
        ["af_status"] = "appsflyerAfStatus", ["cost_cents_USD"] = "appsflyerCostCentsUsd", ["af_cost_value"] = "appsflyerAfCostValue", ["af_cost_model"] = "appsflyerAfCostModel",
        ["af_ad"] = "appsflyerAfAD", ["is_retargeting"] = "appsflyerIsRetargeting", ["adgroup"] = "appsflyerAdgroup",
    };

    /// <summary>Replaced and never changed, because records that wait to be written share it.</summary>
    Dictionary<string, object> values = new() { ["appsflyerIsFirstLaunch"] = false, ["appsflyerIsRetargeting"] = false };

    public static Dictionary<string, object> Current => holders.Value.values;

    public static void Begin()
    {
        holders.Value.values = new(Current) { ["appsflyerId"] = KDeviceInfoRepo.DeviceId };
        UpdateConvrersionData(KDataPool.Instance.GetOrDefault<string>(KORVAN_APPSFLYER_CONVERSION_DATA) ?? "");
        KGameObj.Host.StartRoutine(Ask());
    }

    static IEnumerator<Wait> Ask()
    {
        var install = new Dictionary<string, string> { ["deviceId"] = KDeviceInfoRepo.DeviceId, ["packageName"] = KDeviceInfoRepo.PackageName };
        var request = new HttpSequence(HttpMethod.Post, PublisherEntrance.Current.Address + "/attribution/install", json: Json.Write(install));
        yield return Wait.For(KGameObj.Host.StartRoutine(request));
        if (request.Current is string { Length: > 0 } answer) OnAppsflyerConversionDataSuccess(answer);
    }

    public static void OnAppsflyerConversionDataSuccess(string conversionData)
    {
        if (UpdateConvrersionData(conversionData) is not { } data) return;
        KDataPool.Instance.Save(KORVAN_APPSFLYER_CONVERSION_DATA, conversionData);
        TrackingEvent.AppFlyeronConversionDataSuccessEvent(data);
    }

    /// <summary>Returns null when the text can't be read. Values that it lacks stay as they were.</summary>
    static Dictionary<string, string>? UpdateConvrersionData(string text)
    {
        try
        {
            if (Json.Read<Dictionary<string, JsonElement>>(text) is not { } answer) return null;
            var data = answer.ToDictionary(static entry => entry.Key, static entry => entry.Value.ToString());
            var next = new Dictionary<string, object>(Current);
            foreach (var (key, value) in data)
                if (names.TryGetValue(key, out var name)) next[name] = key.StartsWith("is_", StringComparison.Ordinal) ? bool.TryParse(value, out var isTrue) && isTrue : value;
            holders.Value.values = next;
            return data;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
