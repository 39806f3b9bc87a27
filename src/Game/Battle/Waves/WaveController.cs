namespace WindingKeep.Battle;

/// <summary>Knows which wave is played, and whether it is over. How its enemies are spawned is in <c>.Spawns.cs</c> and <c>.Gates.cs</c>.</summary>
public sealed partial class WaveController : Component
{
    const string EnemyPath = "Prefabs/Bot/";
    const float MeetingDelay = 1;

    readonly Dictionary<string, Template?> botPrefabs = [];

    /// <summary>The number of the current or next wave, from 1.</summary>
    public int stageNum { get; set; } = 1;
    /// <summary>The factor for the enemies' hit points in the tables.</summary>
    public float HpRatio { get; private set; } = 1;
    /// <summary>Number of enemies in all groups that have started.</summary>
    public int totalNumInWave { get; private set; }
    /// <summary>Number of enemies in the groups that have been sent completely.</summary>
    public int currentTotalNum { get; private set; }
    /// <summary>Number of groups that haven't started.</summary>
    public int totalSpawnInWave { get; private set; }
    /// <summary>The wave that is prepared or played.</summary>
    public WaveInfor? _waveInfor { get; private set; }
    /// <summary>What the enemies of this wave have suffered, for the server to check the result.</summary>
    public List<AddInforBot> botInfors { get; private set; } = [];
    public int DieMonsters { get; private set; }

    static BattleController Battle => BattleController.Instance!;

    protected override void OnWake() => this.RegisterListener(EventID.OnMonsterDie, CountDeath);

    protected override void OnDestroy() => this.RemoveListener(EventID.OnMonsterDie, CountDeath);

    void CountDeath(object? _) => OnMonsterDie(false);

    public void SetStats()
    {
        (currentTotalNum, totalNumInWave, totalSpawnInWave, stageNum, _waveInfor) = (0, 0, 0, 1, null);
        botPrefabs.Clear();
        botInfors = [];
        foreach (var wave in Battle.Mode?.OwnWave is { } own ? [own] : GetAllWaveInfor()?.waveInfors ?? [])
            foreach (var group in wave.Groups) GetBotPrefabByCodeName(group.codeName);
        SetHpRatio();
    }

    public void SetHpRatio() => HpRatio = Battle.Mode?.HpRatio ?? 1;

    public AllWaveInfor? GetAllWaveInfor() => Battle.BattleRecord?.allWaveInfor;

    public WaveInfor? FindWaveInfor(int num) => GetAllWaveInfor()?.waveInfors.Find(w => w.stageNum == num);

    public void GetCurrentWaveInfor()
    {
        Battle.battleEvent.UpdateCurrentWaveEventInfo();
        _waveInfor ??= FindWaveInfor(stageNum);
        Battle._battleGround.PreviewPath(stageNum);
    }

    public void GetNextWaveInfor()
    {
        stageNum++;
        GetCurrentWaveInfor();
    }

    /// <summary>
    /// Returns a copy of the next wave, to be changed and passed to <see cref="SetWaveInfor"/>. The planned wave
    /// stays as it is. Null when there is none.
    /// </summary>
    public WaveInfor? CloneNextWaveInfor(int extendListBotGate) =>
        FindWaveInfor(stageNum + 1) is { } next ? new WaveInfor(next, extendListBotGate) : null;

    public void SetWaveInfor(WaveInfor infor) => _waveInfor = infor;

    /// <summary>The wave that is prepared, even when it isn't the planned one.</summary>
    public WaveInfor? Coming => _waveInfor ?? FindWaveInfor(stageNum);

    /// <summary>The prepared wave when a challenge has changed it, else null.</summary>
    public WaveInfor? Challenge => _waveInfor is { } wave && wave != FindWaveInfor(stageNum) ? wave : null;

    public void SetUpResumeBattleForMainGame(int wave, WaveInfor? challenge)
    {
        stageNum = wave;
        Battle.battleEvent.UpdateCurrentWaveEventInfo();
        _waveInfor = challenge ?? FindWaveInfor(wave);
    }

    /// <summary>Goes back to the end of the previous wave.</summary>
    public void StepBack() => (stageNum, _waveInfor) = (stageNum - 1, null);

    public Template? GetBotPrefabByPrefabName(string name)
    {
        if (!botPrefabs.TryGetValue(name, out var template)) botPrefabs[name] = template = World.Resources.Find<Template>(EnemyPath + name);
        return template;
    }

    /// <summary>Finds the template of an enemy. Without a name, that of the ordinary enemy.</summary>
    public Template? GetBotPrefabByCodeName(string? codeName) =>
        GetBotPrefabByPrefabName(string.IsNullOrEmpty(codeName) ? GeneralBotConfig.NormalBot : codeName);

    public void OnMonsterDie(bool reset) => DieMonsters = reset ? 0 : DieMonsters + 1;

    public float GetPerFinished() => totalNumInWave == 0 ? 0 : (float)DieMonsters / totalNumInWave;

    /// <summary>
    /// Returns true when every enemy of the wave has come and gone, or when no wave is played. Also ends the wave then: what is left of it
    /// is removed from the board.
    /// </summary>
    public bool CheckDone()
    {
        if (Battle.CheckSateDifferInWave()) return true;
        if (currentTotalNum < totalNumInWave || totalSpawnInWave > 0) return false;
        if (Battle.GetBattlefieldCtl() is { } board)
        {
            if (board.HasBotActive()) return false;
            board.DespawnAllBots();
        }
        _waveInfor = null;
        return true;
    }

    public AddInforBot? FindBotInfor(string codeName)
    {
        foreach (var infor in botInfors)
            if (infor.codeName == codeName) return infor;
        return null;
    }

    /// <summary>Counts an enemy. Enemies with the same name, hit points and speed share an entry.</summary>
    public void AddInforBot(string codeName, float maxHp, float speed)
    {
        foreach (var known in botInfors)
        {
            if (known.codeName != codeName || known.hp != maxHp || known.speed != speed) continue;
            known.num++;
            return;
        }
        var infor = new AddInforBot { codeName = codeName, hp = maxHp, speed = speed };
        foreach (var tower in Battle._listTower._listTowerInfors) infor.maxDamageGetFromTower[tower.codeName] = 0;
        botInfors.Add(infor);
    }

    /// <summary>
    /// Introduces an enemy when the player meets its kind for the first time, in its wave or while there is time to build against
    /// it. If the wave begins or ends before the introduction, it is left for another time.
    /// </summary>
    internal void MetBotNew(string codename)
    {
        if (!ConfigManager.showBots.Contains(codename)) return;
        var isInWave = Battle.IsInWaveBattle;
        Delay.Game(this, MeetingDelay, () =>
        {
            var key = PlayePrefKey.Of(codename, UserInfo.Current);
            if (World.Settings.Has(key) || Battle.IsInWaveBattle != isInWave || Battle.Mode is not { IsOver: false }) return;
            World.Settings.Set(key, 1);
            Battle.Hud.ShowMetNewBot(codename);
        });
    }
}
