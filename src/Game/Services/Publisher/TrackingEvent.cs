namespace WindingKeep.Services;

/// <summary>The events of the game's analytics, one method each. Events are dropped until the player has been asked for consent.</summary>
public static class TrackingEvent
{
    static readonly HashSet<string> tellingAds = ["load", "show", "click", "complete", "fail"];

    static void Log(string name, Dictionary<string, object>? values = null)
    {
        if (TrackingHelper.FirebaseCheckDependenciesSuccess) LogSendService.Analytics.Enqueue(new ServiceEvent(name, values));
    }

    internal static string Text(IFormattable number) => number.ToString(null, CultureInfo.InvariantCulture);

    public static void LogLevelStart(int chapterID, int waveNum) => Log("level_start", new() { ["chapter"] = Text(chapterID + 1), ["wave"] = Text(waveNum) });

    public static void LogLevelComplete(int chapterID, int waveNum) => Log("level_achieved", new() { ["chapter"] = Text(chapterID + 1), ["wave"] = Text(waveNum) });

    public static void LogLevelFail(int chapterID, int failedCount) => Log("level_fail", new() { ["level"] = $"chapter_{chapterID}", ["failcount"] = Text(failedCount) });

    public static void LogBattleStart(int chapterID, string battleID, int hardmodeLvl) =>
        Log("Battle_Start", new() { ["chapter"] = Text(chapterID), ["battle_id"] = battleID, ["hardmode"] = Text(hardmodeLvl) });

    public static void LogTowerUsed(int chapterID, TowerData tower, string battleID) => Log("Tower_Use", new()
    {
        ["chapter"] = Text(chapterID), ["tower_type"] = tower.codeName, ["level"] = Text(tower.towerCardLevel),
        ["mastery_left"] = tower.masteryLeftLevel, ["mastery_right"] = tower.masteryRightLevel, ["battle_id"] = battleID,
    });

    public static void LogBattleEnd(BattleEnd end) => Log("Battle_End", new()
    {
        ["result"] = end.IsWon.ToString(), ["time"] = end.Seconds, ["chapter"] = Text(end.Chapter), ["hard_mode"] = Text(end.HardMode),
        ["tower_count"] = end.TowerCount, ["tower_value"] = end.TowerValue, ["wave_count"] = end.WaveCount, ["merge_count"] = end.MergeCount, ["battle_id"] = end.BattleID,
        ["sum_talent_level"] = end.SumTalent, ["bronze_item"] = end.Bronze, ["silver_item"] = end.Silver, ["gold_item"] = end.Gold, ["tower_max_tier"] = end.TowerMaxTier,
    });

    /// <summary>Reports how far a player has come on the way into the game.</summary>
    public static void LogLoginEvent(string stepName) => Log("Login_" + stepName);

    public static void LogFTUEStep(int step, string stepName) => Log($"FTUE_Step_{step}_{stepName}");

    /// <summary>Reports the upgrade of a card. The first one on this device also counts as a step of the lessons.</summary>
    public static void LogUpgradeCard(int level)
    {
        LogOnce("FirstTimeUpgradeCard", 11, "firsttime_upgrade");
        Log("Tower_Upgrade", new() { ["level"] = level });
    }

    /// <summary>Reported as if it were the upgrade of a card.</summary>
    public static void LogTalentUpgrade(int level) => Log("Tower_Upgrade", new() { ["level"] = level });

    public static void LogOpenChest() => LogOnce("FirstTimeOpenChest", 9, "firsttime_open_chest");

    static void LogOnce(string key, int step, string stepName)
    {
        var settings = World.Current.Settings;
        if (settings.GetInt(key) != 0) return;
        LogFTUEStep(step, stepName);
        settings.Set(key, 1);
    }

    public static void LogCustomEvent(string eventName) => Log(eventName);

    public static void LogEventAdRewardOffer(string placement) => Log("ads_reward_offer", new() { ["placement"] = placement });

    /// <summary>Reports what happened to an advertisement, except that a player left it early.</summary>
    public static void LogAd(AdKind kind, string what, string placement)
    {
        var isTold = tellingAds.Contains(what) || kind == AdKind.Interstitial && what == "load_fail";
        if (!isTold || kind == AdKind.Banner) return;
        Dictionary<string, object> values = kind == AdKind.Rewarded ? new() { ["placement"] = placement } : [];
        if (what.EndsWith("fail", StringComparison.Ordinal)) values["errormsg"] = TarvikAdsManager.instance.Service?.Error ?? "";
        Log((kind == AdKind.Rewarded ? "ads_reward_" : "ad_inter_") + what, values);
    }

    /// <summary>Reports what an advertisement has earned to the analytics, the attribution service and the publisher.</summary>
    public static void LogAdRevenue(AdImpression ad, string adWhere)
    {
        const string currency = "USD";
        var level = UserInfo.Current.GetHighestClearChapter() + 1;
        var type = ad.Kind switch { AdKind.Rewarded => AdType.Reward, AdKind.Interstitial => AdType.Interstitial, AdKind.AppOpen => AdType.AppOpen, _ => AdType.Banner };
        Log("ad_impression", new()
        {
            ["ad_platform"] = ad.Platform, ["ad_source"] = ad.Network, ["ad_unit_name"] = ad.Unit, ["ad_format"] = ad.Format, ["currency"] = currency,
            ["value"] = ad.Revenue, ["level"] = level, ["adWhere"] = adWhere, ["adType"] = (int)type,
        });
        AppFlyerManager.LogAdRevenue(ad, type, adWhere, currency);
        KorvanTarvikSDKInit.AdsLog(type, adWhere, ad.Precision, ad.Country, ad.Network, ad.Platform, level, ad.Revenue, null);
    }

    /// <summary>Reports the origin of this installation, as the attribution service knows it.</summary>
    public static void AppFlyeronConversionDataSuccessEvent(IReadOnlyDictionary<string, string> values)
    {
        if (values.Count > 0) Log("af_ConversionDataSuccess", values.ToDictionary(static value => value.Key, static value => (object)value.Value));
    }
}
