namespace WindingKeep.Battle;

/// <summary>The rules of a hard level: stronger, faster and more enemies, more expensive summons, and a curse after each boss.</summary>
public sealed class HardModeController : Component
{
    const string CurseText = "hardmode_curseafterboss_";

    bool isActiveCurseAfterBoss;

    public float HealthUpPercent { get; private set; }
    /// <summary>Chance in percent that an enemy is faster.</summary>
    public float RateSpeedUp { get; private set; }
    public float SpeedUpPercent { get; private set; }
    public int PriceInCrease { get; private set; }
    /// <summary>Number of additional bosses that come with each boss.</summary>
    public int MutilBoss { get; private set; }
    /// <summary>Hit points of the additional bosses, in percent of the first one's.</summary>
    public float HPMaxPercent { get; private set; }
    public HardMode? CurseAfterBoss { get; private set; }
    public int PriceIncreaseSummonCAB { get; private set; }
    /// <summary>The announced curse. It takes effect when the player closes the announcement or begins the next wave.</summary>
    public StatsHardMode? statsHardMode { get; private set; }

    static BattleController Battle => BattleController.Instance!;

    /// <summary>Clears all rules and curses, because they only apply to one battle.</summary>
    public void Forget()
    {
        (CurseAfterBoss, statsHardMode, isActiveCurseAfterBoss) = (null, null, false);
        (HealthUpPercent, RateSpeedUp, SpeedUpPercent, HPMaxPercent) = (0, 0, 0, 0);
        (PriceInCrease, MutilBoss, PriceIncreaseSummonCAB) = (0, 0, 0);
    }

    public void SetStats()
    {
        Forget();
        foreach (var rule in Rules())
            if (rule.listStats is [var stats, ..]) Apply(rule, stats);
    }

    static IReadOnlyList<HardMode> Rules()
    {
        if (BattleController.IsTest) return ConfigManager.testBattleData is { isHardMode: true, hardModes: { } tested } ? tested : [];
        if (UserInfo.Current is not { currentHardMode: > 0 } account) return [];
        return ConfigManager.chapterConfigs.Find(account.currentChapter)?.listHardModes is { Length: > 0 } levels
            ? levels[Math.Min(account.currentHardMode, levels.Length) - 1].hardModes : [];
    }

    void Apply(HardMode rule, StatsHardMode stats)
    {
        switch (rule.type)
        {
            case AdditionalHadModeType.EnemyStrong: HealthUpPercent = stats.statBuff; break;
            case AdditionalHadModeType.EnemySpeed: (RateSpeedUp, SpeedUpPercent) = (stats.rate, stats.statBuff); break;
            case AdditionalHadModeType.CurseAfterBoss: CurseAfterBoss = rule; break;
            case AdditionalHadModeType.MutliBoss: (MutilBoss, HPMaxPercent) = (stats.count, stats.statBuff); break;
            case AdditionalHadModeType.PriceIncreaseSummon:
                PriceInCrease = (int)stats.statBuff;
                Battle._goldController.PriceIncreaseGold(PriceInCrease);
                break;
        }
    }

    public bool IsHardModeMutliBoss() => MutilBoss > 0;

    /// <summary>Called when a boss comes: after this wave there will be a curse, if the level has any.</summary>
    public void CheckStatHardModeCurseAfterBoss() => isActiveCurseAfterBoss = CurseAfterBoss is not null;

    /// <summary>Called at the end of every wave. Announces a curse if there was a boss in the wave.</summary>
    public void GetCurseAfterBoss()
    {
        if (!isActiveCurseAfterBoss || CurseAfterBoss is not { listStats.Length: > 0 } rule) return;
        isActiveCurseAfterBoss = false;
        Announce(rule.listStats[BattleController.IsTest ? 0 : World.Random.Next(rule.listStats.Length)]);
    }

    internal void Announce(StatsHardMode curse)
    {
        statsHardMode = curse;
        if (Announcement(curse) is { } said) Battle.Hud.ShowHint(said.Hint, Localization.Format(CurseText + (int)curse.type, said.Values));
        else ActiveCurseAfterBoss();
    }

    static (HintType Hint, object[] Values)? Announcement(StatsHardMode curse) => curse.type switch
    {
        AdditionalConfigStatHardMode.ReduceAtk => (HintType.HardReduceAtk, [curse.count, curse.statBuff]),
        AdditionalConfigStatHardMode.ReduceAtkSpeed => (HintType.HardReduceATKSPEED, [curse.count, curse.statBuff]),
        AdditionalConfigStatHardMode.PriceIncrease => (HintType.HardPriceIncrease, [curse.statBuff]),
        AdditionalConfigStatHardMode.DowngradeTower => (HintType.HardDowngradeTower, [curse.count]),
        AdditionalConfigStatHardMode.LockTower => (HintType.HardLockTower, [curse.count, curse.turn]),
        _ => null,
    };

    /// <summary>Puts the announced curse into force. Does nothing when there is none.</summary>
    public void ActiveCurseAfterBoss()
    {
        if (statsHardMode is not { } curse) return;
        statsHardMode = null;
        var towers = Battle.GetMainListTowerController();
        switch (curse.type)
        {
            case AdditionalConfigStatHardMode.ReduceAtk: towers?.BlockHardMode(TypeStats.ReduceATK, curse.count, curse.statBuff); break;
            case AdditionalConfigStatHardMode.ReduceAtkSpeed: towers?.BlockHardMode(TypeStats.ReduceATKSPEED, curse.count, curse.statBuff); break;
            case AdditionalConfigStatHardMode.DowngradeTower: towers?.DowngradeTower(TypeStats.DowngradeTower, curse.count, curse.statBuff); break;
            case AdditionalConfigStatHardMode.DowngradeItem: towers?.DowngradeItem(TypeStats.DowngradeItem, curse.count, curse.statBuff); break;
            case AdditionalConfigStatHardMode.LockTower: towers?.LockTowerHardMode(curse.count, curse.turn); break;
            case AdditionalConfigStatHardMode.PriceIncrease:
                PriceIncreaseSummonCAB = (int)curse.statBuff;
                Battle._goldController.PriceIncreaseGold(PriceIncreaseSummonCAB);
                Battle.Hud.ActiveParticleCurseBoss();
                break;
        }
    }
}
