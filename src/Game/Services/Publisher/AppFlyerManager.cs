namespace WindingKeep.Services;

/// <summary>
/// Tells the attribution service, which knows what brought a player here, what the player does. Starts after the player was asked
/// for consent; before that nothing is sent or remembered.
/// </summary>
public sealed class AppFlyerManager
{
    /// <summary>The share of a price that is left after the store's fee.</summary>
    const decimal Share = 0.7m;

    static readonly WorldLocal<AppFlyerManager> managers = new(static () => new AppFlyerManager());

    bool hasStarted;

    static bool HasStarted => managers.Value.hasStarted;

    static string Gid => TrackingEvent.Text(UserInfo.Current.GID);

    public static void StartSDK()
    {
        managers.Value.hasStarted = true;
        LogSendService.Attribution.Begin();
        KorvanAppsFlyerAndAdjust.Begin();
    }

    static void Send(string name, Dictionary<string, object>? values = null)
    {
        if (HasStarted) LogSendService.Attribution.Enqueue(new ServiceEvent(name, values));
    }

    /// <summary>Tells that the player is offered a video.</summary>
    public static void AppsFlyerLogRewardedAdEligible() => Send("af_rewarded_ad_eligible");

    public static void LogAd(AdKind kind, string what, string placement)
    {
        if (kind != AdKind.Rewarded) return;
        if (what == "load") Send("af_rewarded_api_called");
        if (what != "show") return;
        Send("ads_reward_show_success_" + placement);
        TrackingEvent.LogCustomEvent("ads_reward_show_success_" + placement);
        Send("af_rewarded_ad_displayed");
    }

    public static void LogAdRevenue(AdImpression ad, AdType type, string adWhere, string currency) => Send("ad_revenue", new()
    {
        ["monetization_network"] = ad.Network, ["mediation_network"] = NumberOf(ad.Platform), ["currency"] = currency, ["revenue"] = ad.Revenue,
        ["ad_type"] = type.ToString(), ["ad_unit"] = ad.Unit, ["country"] = ad.Country, ["placement"] = adWhere,
    });

    /// <summary>Returns the number by which the attribution service knows an advertising platform.</summary>
    static int NumberOf(string platform) => platform switch { "AdMob" => 1, "AppLovin" => 3, _ => 2 };

    /// <summary>Reports a step of the lessons, to the analytics as well.</summary>
    public static void LogFTUEStep(int step, string stepName)
    {
        Send($"FTUE_Step_{step}_{stepName}");
        TrackingEvent.LogFTUEStep(step, stepName);
    }

    public static void LogLevelStart(int chapterID, int waveNum)
    {
        if (SendOnce("level_start", chapterID, waveNum)) TrackingEvent.LogLevelStart(chapterID, waveNum);
    }

    public static void LogLevelComplete(int chapterID, int waveNum)
    {
        if (SendOnce("level_achieved", chapterID, waveNum)) TrackingEvent.LogLevelComplete(chapterID, waveNum);
    }

    /// <summary>Returns true, and sends the event, the first time that this player comes to this wave.</summary>
    static bool SendOnce(string name, int chapterID, int waveNum)
    {
        var (settings, key) = (World.Current.Settings, $"{name}_{Gid}_{chapterID}_{waveNum}");
        if (!HasStarted || settings.GetInt(key) != 0) return false;
        settings.Set(key, 1);
        Send(name, new() { ["chapter"] = TrackingEvent.Text(chapterID + 1), ["wave"] = TrackingEvent.Text(waveNum) });
        return true;
    }

    public static void LogLevelComplete(int chapterID) => Send($"completed_level_{chapterID}");

    public static void LogLevelFail(int chapterID, int failedCount) =>
        Send("level_fail", new() { ["level"] = $"chapter_{chapterID}", ["timeplayed"] = TrackingEvent.Text(failedCount) });

    public static void LogBattleStart(int chapterID, string battleID, int hardmodeLevel) =>
        Send("Battle_Start", new() { ["chapter"] = TrackingEvent.Text(chapterID), ["battle_id"] = battleID, ["hardmode"] = TrackingEvent.Text(hardmodeLevel) });

    /// <summary>Reports victories only.</summary>
    public static void LogBattleEnd(BattleEnd end)
    {
        if (end.IsWon) Send("Battle_End", new()
        {
            ["result"] = bool.TrueString, ["time"] = TrackingEvent.Text(end.Seconds), ["chapter"] = TrackingEvent.Text(end.Chapter),
            ["hard_mode"] = TrackingEvent.Text(end.HardMode),
            ["tower_count"] = TrackingEvent.Text(end.TowerCount), ["tower_value"] = TrackingEvent.Text(end.TowerValue), ["wave_count"] = TrackingEvent.Text(end.WaveCount),
            ["merge_count"] = TrackingEvent.Text(end.MergeCount), ["sum_talent_level"] = TrackingEvent.Text(end.SumTalent), ["battle_id"] = end.BattleID,
        });
    }

    public static void AppsFlyerPurchaseEvent(string productId, decimal price, string currency)
    {
        Send("af_purchase", new()
        {
            ["af_revenue"] = (price * Share).ToString("0.############"), ["af_content_id"] = productId, ["af_currency"] = currency, ["af_customer_user_id"] = Gid,
        });
        Send("af_purchase_" + productId);
        TrackingEvent.LogCustomEvent("af_purchase_" + productId);
    }
}
