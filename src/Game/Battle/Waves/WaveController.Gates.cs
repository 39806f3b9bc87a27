namespace WindingKeep.Battle;

public sealed partial class WaveController
{
    /// <summary>Code name in a wave that stands for the boss that the mode names.</summary>
    public const string BossRandom = "BossRandom";

    public const string MiniBoss = "MiniBoss";

    const string TreasureGoblin = "TreasureGoblin";
    const float ExtraBossDelay = 1.5f;

    /// <summary>Begins a wave. Does nothing when the mode doesn't allow it now.</summary>
    public void SpawnBots()
    {
        if (Battle.Mode is not { } mode || !mode.CanSpawnBot()) return;
        World.Sounds.Play("start_wave");
        hornsUntil = World.Time.GameTime + Horns;
        botInfors = [];
        if (Battle.GetMainListTowerController() is { } towers)
        {
            towers.RecalculateAllTowersStat();
            towers.StorePreBattle();
        }
        (DieMonsters, totalNumInWave, currentTotalNum) = (0, 0, 0);
        _waveInfor = ChooseWave(mode);
        Battle._battleGround.CachePath(_waveInfor);
        mode.EnterWave();
        SendGroups(mode, [.. _waveInfor.Groups]);
    }

    /// <summary>
    /// Returns the wave to play: that of the mode, else the prepared one, else the planned one. If there is none, returns a wave
    /// without enemies, which is over at once, so that the battle goes on.
    /// </summary>
    WaveInfor ChooseWave(BattleModeController mode)
    {
        if (mode.OwnWave is { } own) return own;
        if (stageNum != 1 && _waveInfor is { botGateInfors: not null } prepared) return prepared;
        Battle.battleEvent.UpdateCurrentWaveEventInfo();
        if (FindWaveInfor(stageNum) is { } planned) return planned;
        World.Log.Error($"There is no wave {stageNum}");
        return new WaveInfor();
    }

    /// <summary>Starts the groups of a wave: the first of each gate at once, later ones when those before them have had their time.</summary>
    void SendGroups(BattleModeController mode, BotGateInfor[] groups)
    {
        totalSpawnInWave = groups.Length;
        var goblins = mode.HasGoblins ? DistributeDropItem(groups) : null;
        for (var i = 0; i < groups.Length; i++)
        {
            var (group, count) = (groups[i], goblins?[i] ?? 0);
            var wait = GetTimeWait(group);
            if (wait <= 0) SpawnBotEachType(group, count);
            else if (mode.SendsInRealTime) StartRoutine(SendLater(group, wait));
            else Delay.Game(this, wait, () => SpawnBotEachType(group, count));
        }
    }

    /// <summary>
    /// Starts a group after some real seconds, however fast the battle runs. A pause doesn't count, because
    /// otherwise all groups would come at once after it.
    /// </summary>
    IEnumerator<Wait> SendLater(BotGateInfor group, float seconds)
    {
        for (; seconds > 0; seconds -= World.Time.Scale > 0 ? World.Time.RealDelta : 0) yield return Wait.Frame;
        SpawnBotEachType(group, 0);
    }

    /// <summary>
    /// Returns how many enemies of each group are goblins that carry the items of a drop, or null when there is no drop. There
    /// can be more or fewer goblins than items.
    /// </summary>
    List<int>? DistributeDropItem(BotGateInfor[] groups)
    {
        if (Battle.battleEvent.currentEventInfo is not { type: EventTypeNum.DropItem, listItems.Count: > 0 and var items }) return null;
        var (counts, sum) = (new List<int>(), 0);
        foreach (var group in groups)
        {
            var drawn = group.codeName is null or "" or GeneralBotConfig.NormalBot or MiniBoss ? World.Random.Next(items - sum + 1) : 0;
            counts.Add(drawn);
            sum += drawn;
        }
        var missing = Math.Max(0, items - sum);
        for (var i = 0; i < counts.Count; i++)
            if (counts[i] > 0) counts[i] += missing;
        return counts;
    }

    /// <summary>Returns how many seconds the groups before this one need at its gate.</summary>
    public float GetTimeWait(BotGateInfor group)
    {
        var wait = 0f;
        foreach (var earlier in _waveInfor?.Groups ?? [])
        {
            if (earlier == group) return wait;
            if (earlier.type == group.type) wait += earlier.delayBetweenBot * earlier.num;
        }
        World.Log.Error("Check logic 2 type of bots spawn in same gate");
        return wait;
    }

    /// <summary>Starts a group.</summary>
    void SpawnBotEachType(BotGateInfor group, int numOfDropItemBot)
    {
        totalSpawnInWave--;
        var name = string.IsNullOrEmpty(group.codeName) ? GeneralBotConfig.NormalBot : group.codeName;
        var mode = Battle.Mode!;
        var isPlaceholder = mode.RandomBossName is not null && name.Contains(BossRandom, StringComparison.Ordinal);
        if (isPlaceholder) name = mode.RandomBossName!;
        if (mode.HasBossRules && ConfigManager.botConfigs.IsBoss(name)) BringBossRules(group, name);
        if (!isPlaceholder && mode.IntroducesEnemies) MetBotNew(name);
        // The last enemy of a group is never a goblin.
        var goblins = numOfDropItemBot > 0 ? TarvikUtils.GetRandomListIndex(group.num - 1, numOfDropItemBot) : null;
        Send(group.num, SpawnBotsInGate(group, name, goblins));
    }

    /// <summary>
    /// Runs a group and counts its enemies. The wave lasts until all announced enemies are counted, so a group counts
    /// in full even when it ends early or fails.
    /// </summary>
    void Send(int count, IEnumerator<Wait> bots)
    {
        totalNumInWave += count;
        StartRoutine(Counted());

        IEnumerator<Wait> Counted()
        {
            try
            {
                while (bots.MoveNext()) yield return bots.Current;
            }
            finally
            {
                currentTotalNum += count;
            }
        }
    }

    void BringBossRules(BotGateInfor group, string name)
    {
        var rules = Battle._hardModeController;
        if (rules.IsHardModeMutliBoss()) Send(rules.MutilBoss, SpawnFurtherBosses(group, name, rules.MutilBoss, HpRatio * group.maxhp * rules.HPMaxPercent / 100));
        rules.CheckStatHardModeCurseAfterBoss();
    }

    IEnumerator<Wait> SpawnBotsInGate(BotGateInfor group, string name, List<int>? goblins)
    {
        var hp = group.maxhp * HpRatio;
        for (var i = 0; i < group.num && !Battle.CheckSateDifferInWave(); i++)
        {
            if (i > 0)
            {
                hp += group.addNum;
                if (group.mulNum != 0) hp *= group.mulNum;
            }
            if (group.specialBotPer != 0 && group.specialBotPer >= World.Random.Next(100)) SpawnSpecial(group, hp);
            else SpawnBotInGate(hp, group.speed, group.type, goblins?.Contains(i) == true ? TreasureGoblin : name);
            yield return Wait.Game(group.delayBetweenBot);
        }
    }

    void SpawnSpecial(BotGateInfor group, float hp)
    {
        if (group.specialType == BotSpecialType.Speed) SpawnBotInGate(hp, group.speed * group.ratio, group.type, MiniBoss);
        else if (group.specialType == BotSpecialType.Hp) SpawnBotInGate(hp * group.ratio, group.speed, group.type, MiniBoss);
        else World.Log.Error("Check type of special bot in events Mob");
    }

    /// <summary>Spawns the additional bosses of a hard level, after the first one.</summary>
    IEnumerator<Wait> SpawnFurtherBosses(BotGateInfor group, string name, int count, float hp)
    {
        for (var i = 0; i < count && !Battle.CheckSateDifferInWave(); i++)
        {
            yield return Wait.Game(group.delayBetweenBot + ExtraBossDelay);
            if (!Battle.CheckSateDifferInWave()) SpawnBotInGate(hp, group.speed, group.type, name);
        }
    }
}
