namespace WindingKeep.Battle;

/// <summary>Which wave is played and whether it is over. How its enemies come is in <c>.Spawns.cs</c> and <c>.Gates.cs</c>.</summary>
public sealed partial class WaveController : Component
{
    const string EnemyPath = "Prefabs/Bot/";
    const float MeetingDelay = 1;

    readonly Dictionary<string, Template?> botPrefabs = [];

    /// <summary>From 1.</summary>
    public int stageNum { get; set; } = 1;
    /// <summary>Hit points of this battle's enemies against those in its table.</summary>
    public float HpRatio { get; private set; } = 1;
    /// <summary>Enemies that this wave will have sent when all its groups have begun.</summary>
    public int totalNumInWave { get; private set; }
    /// <summary>Enemies of the groups that are out completely.</summary>
    public int currentTotalNum { get; private set; }
    /// <summary>Groups that have not begun.</summary>
    public int totalSpawnInWave { get; private set; }
    /// <summary>The wave being prepared or played.</summary>
    public WaveInfor? _waveInfor { get; private set; }
    /// <summary>What the enemies of this wave have suffered, for whoever checks the result.</summary>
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

    /// <summary>The next wave, to be changed and handed back with <see cref="SetWaveInfor"/>. The planned one stays as it is.</summary>
    public WaveInfor? CloneNextWaveInfor(int extendListBotGate) =>
        FindWaveInfor(stageNum + 1) is { } next ? new WaveInfor(next, extendListBotGate) : null;

    public void SetWaveInfor(WaveInfor infor) => _waveInfor = infor;

    /// <summary>The wave that is prepared, also when it is not as planned.</summary>
    public WaveInfor? Coming => _waveInfor ?? FindWaveInfor(stageNum);

    /// <summary>The coming wave when it is not as planned.</summary>
    public WaveInfor? Challenge => _waveInfor is { } wave && wave != FindWaveInfor(stageNum) ? wave : null;

    public void SetUpResumeBattleForMainGame(int wave, WaveInfor? challenge)
    {
        stageNum = wave;
        Battle.battleEvent.UpdateCurrentWaveEventInfo();
        _waveInfor = challenge ?? FindWaveInfor(wave);
    }

    /// <summary>Back to the end of the wave before.</summary>
    public void StepBack() => (stageNum, _waveInfor) = (stageNum - 1, null);

    public Template? GetBotPrefabByPrefabName(string name)
    {
        if (!botPrefabs.TryGetValue(name, out var template)) botPrefabs[name] = template = World.Resources.Find<Template>(EnemyPath + name);
        return template;
    }

    /// <summary>No name stands for the ordinary enemy.</summary>
    public Template? GetBotPrefabByCodeName(string? codeName) =>
        GetBotPrefabByPrefabName(string.IsNullOrEmpty(codeName) ? GeneralBotConfig.NormalBot : codeName);

    public void OnMonsterDie(bool reset) => DieMonsters = reset ? 0 : DieMonsters + 1;

    public float GetPerFinished() => totalNumInWave == 0 ? 0 : (float)DieMonsters / totalNumInWave;

    /// <summary>Has every enemy come and gone? Also true when no wave is played.</summary>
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

    /// <summary>Counts an enemy among those of its kind, hit points and speed.</summary>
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
    /// Introduces a kind of enemy when this player meets it for the first time, in its wave or while there is time to build against
    /// it. Whoever is gone so soon is introduced another time.
    /// </summary>
    internal void MetBotNew(string codename)
    {
        if (!ConfigManager.showBots.Contains(codename)) return;
        var isInWave = Battle.IsInWaveBattle;
        Delay.Game(this, MeetingDelay, () =>
        {
            var key = PlayePrefKey.Of(codename, UserInfo.Current);
            if (World.Settings.Has(key) || Battle.IsInWaveBattle != isInWave) return;
            World.Settings.Set(key, 1);
            Battle.Hud.ShowMetNewBot(codename);
        });
    }
}
