namespace WindingKeep.Battle;

public sealed partial class WaveController
{
    const string MiniBoss = "MiniBoss", TreasureGoblin = "TreasureGoblin", BossRandom = "BossRandom";
    const float ExtraBossDelay = 1.5f;

    readonly GateState[] _gateStates = new GateState[3];

    void FreeGates() => Array.Fill(_gateStates, GateState.Empty);

    /// <summary>Begins a wave, unless the mode says that it is not the time.</summary>
    public void SpawnBots()
    {
        World.Sounds.Play("start_wave");
        botInfors = [];
        if (Battle.GetMainListTowerController() is { } towers)
        {
            towers.RecalculateAllTowersStat();
            towers.StorePreBattle();
        }
        (DieMonsters, totalNumInWave, currentTotalNum) = (0, 0, 0);
        if (Battle.Mode is not { } mode) return;
        if (mode.OwnWave is { } own) _waveInfor = own;
        else if (stageNum == 1 || _waveInfor?.botGateInfors is null)
        {
            _waveInfor = FindWaveInfor(stageNum);
            Battle.battleEvent.UpdateCurrentWaveEventInfo();
        }
        if (_waveInfor is null)
        {
            World.Log.Error($"There is no wave {stageNum}");
            return;
        }
        Battle.GetBattlefieldCtl()!.CachePath(_waveInfor);
        if (Battle.CanSpawnBot()) SendGroups(mode, _waveInfor);
    }

    /// <summary>The first group of each gate begins at once, later ones when those before them have had their time.</summary>
    void SendGroups(BattleModeController mode, WaveInfor wave)
    {
        Battle.GetBattlefieldCtl()!.HidePreviewPath();
        mode.EnterWave();
        BotGateInfor[] groups = [.. wave.Groups];
        totalSpawnInWave = groups.Length;
        var goblins = mode.HasGoblins ? DistributeDropItem(groups) : null;
        for (var i = 0; i < groups.Length; i++)
        {
            var (group, count) = (groups[i], goblins?[i] ?? 0);
            if (_gateStates[(int)group.type] == GateState.Empty) SpawnBotEachType(group, count);
            else if (mode.WaitsInRealTime) Delay.Real(this, GetTimeWait(group), () => SpawnBotEachType(group, count));
            else Delay.Game(this, GetTimeWait(group), () => SpawnBotEachType(group, count));
        }
    }

    /// <summary>Goblins per group that show the items of a drop; none without a drop. They need not add up to the items.</summary>
    List<int>? DistributeDropItem(BotGateInfor[] groups)
    {
        if (Battle.battleEvent.currentEventInfo is not { type: EventTypeNum.DropItem, listItems.Count: > 0 and var items }) return null;
        var (counts, sum) = (new List<int>(), 0);
        foreach (var group in groups)
        {
            var drawn = group.codeName is null or GeneralBotConfig.NormalBot or MiniBoss ? World.Random.Next(items - sum + 1) : 0;
            counts.Add(drawn);
            sum += drawn;
        }
        var missing = Math.Max(0, items - sum);
        for (var i = 0; i < counts.Count; i++)
            if (counts[i] > 0) counts[i] += missing;
        return counts;
    }

    /// <summary>How long the groups before this one need at its gate.</summary>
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

    /// <summary>Begins a group.</summary>
    void SpawnBotEachType(BotGateInfor group, int numOfDropItemBot)
    {
        totalSpawnInWave--;
        totalNumInWave += group.num;
        var name = string.IsNullOrEmpty(group.codeName) ? GeneralBotConfig.NormalBot : group.codeName;
        var isPlaceholder = Battle.Mode!.RandomBossName is not null && name.Contains(BossRandom, StringComparison.Ordinal);
        if (isPlaceholder) name = Battle.Mode.RandomBossName!;
        if (Battle.currentMod == BattleMode.Hard && ConfigManager.botConfigs.IsBoss(name)) BringBossRules(group, name);
        if (!isPlaceholder && Battle.currentMod != BattleMode.PvP) MetBotNew(name);
        // The last of a group is never a goblin.
        var goblins = numOfDropItemBot > 0 ? TarvikUtils.GetRandomListIndex(group.num - 1, numOfDropItemBot) : null;
        StartRoutine(SpawnBotsInGate(group, name, goblins));
    }

    void BringBossRules(BotGateInfor group, string name)
    {
        var rules = Battle._hardModeController;
        if (rules.IsHardModeMutliBoss())
        {
            totalNumInWave += rules.MutilBoss;
            StartRoutine(SpawnBotsInGate(group, name, rules.MutilBoss, HpRatio * group.maxhp * rules.HPMaxPercent / 100));
        }
        rules.CheckStatHardModeCurseAfterBoss();
    }

    IEnumerator<Wait> SpawnBotsInGate(BotGateInfor group, string name, List<int>? goblins)
    {
        _gateStates[(int)group.type] = GateState.Busy;
        var hp = group.maxhp * HpRatio;
        for (var i = 0; i < group.num && !Battle.CheckSateDifferInWave() && !IsDuelLost(); i++)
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
        currentTotalNum += group.num;
        _gateStates[(int)group.type] = GateState.Empty;
    }

    static bool IsDuelLost() => Battle.currentMod == BattleMode.PvP && Battle.bloodController.CurrentBlood < 1;

    void SpawnSpecial(BotGateInfor group, float hp)
    {
        if (group.specialType == BotSpecialType.Speed) SpawnBotInGate(hp, group.speed * group.ratio, group.type, MiniBoss);
        else if (group.specialType == BotSpecialType.Hp) SpawnBotInGate(hp * group.ratio, group.speed, group.type, MiniBoss);
        else World.Log.Error("Check type of special bot in events Mob");
    }

    /// <summary>Further bosses of a hard level. They come after the first.</summary>
    IEnumerator<Wait> SpawnBotsInGate(BotGateInfor group, string name, int count, float hp)
    {
        _gateStates[(int)group.type] = GateState.Busy;
        for (var i = 0; i < count && !Battle.CheckSateDifferInWave(); i++)
        {
            yield return Wait.Game(group.delayBetweenBot + ExtraBossDelay);
            if (!Battle.CheckSateDifferInWave()) SpawnBotInGate(hp, group.speed, group.type, name);
        }
        currentTotalNum += count;
        _gateStates[(int)group.type] = GateState.Empty;
    }
}
