using static WindingKeep.Duels.NetAction;

namespace WindingKeep.Duels;

public sealed partial class PvpController
{
    readonly HashSet<int> processedAction = [];

    /// <summary>A boss that the opponent has sent has come out of the gate.</summary>
    public event Action<BotController>? BossArrived;
    /// <summary>An enemy has appeared on the opponent's board.</summary>
    public event Action<string, SceneObject>? onSpawnNetUnit;

    /// <summary>
    /// Repeats an action of the opponent. Returns false when it has to wait: until the own clock has reached its time, or until
    /// there is something to do it to.
    /// </summary>
    public bool ProcessNetAction(in PvPAction action)
    {
        if (gameState is < PVPSTATE.CHOOSETOWER or PVPSTATE.NONE || action.bTime > battleTime) return false;
        if (action.id > 0 && !processedAction.Add(action.id)) return true;
        if (Read(action) is not { } told)
        {
            World.Log.Warning($"An opponent's {action.action} lacks a part");
            return true;
        }
        try
        {
            return Apply(told, action.bTime);
        }
        // The opponent's game may send anything. An action that fails must not hold up those that follow.
        catch (Exception wrong)
        {
            World.Log.Warning($"An opponent's {action.action} cannot be repeated: {wrong.Message}");
            return true;
        }
    }

    bool Apply(NetAction told, float time)
    {
        switch (told)
        {
            case MoveTower move: return MoveNetTower(move);
            case UpTower up: return UpNetTower(up);
            case MergeTower merge: return MergeNetTower(merge);
            case SpawnTower spawn: SpawnNetTower(spawn); break;
            case SwapTower swap: SwapNetTower(swap); break;
            case KillTower kill: DeleteNetTower(kill); break;
            case UpdateItems update: Tower(update.ID)?._itemController.ReplaceItems([.. Items(update.Items)]); break;
            case SwapTowers swap: SwapNetTowers(swap); break;
            case TowerEffect effect: ApplyEffNetTower(effect); break;
            case BlockBuff buff: Cell(buff.Cell)?.BuffBlockAura(buff.Kind, buff.Value); break;
            case SpawnUnit spawn: Welcome(spawn.Name, Battle.SpawnBot(spawn.HP, spawn.Speed, spawn.Name, spawn.Gate, spawn.Cell, pvpTeam2Field, spawn.ID)); break;
            case SpawnUnitAt spawn: Welcome(spawn.Name, SpawnNetUnit(spawn)); break;
            case MoveUnit move: Bot(move.ID)?.Get<NetMoveUnit>()?.OnReceiveMoveAction(move, time); break;
            case KillUnit { IsThrough: true } kill: Bot(kill.ID)?.DespawnBot(false); break;
            case KillUnit kill: Bot(kill.ID)?.Die(kill.Delay); break;
            case UnitEffect effect: ApplyEffNetUnit(effect); break;
            case StunUnit stun: Bot(stun.ID)?.SetStunStateNotCheckCondition(stun.Seconds, stun.IsByTower); break;
            case SplitUnit split: (Bot(split.ID) as JellyFish)?.OnGetSplitFromNet(split.Splits); break;
            case UnitActiveSkill skill: (Bot(skill.ID) as SkillBoss)?.SetSkillState(skill.State); break;
            case ChangeState change: OnEnemyChangeState(change); break;
            case ChangeBlood change: OnEnemyChangeBlood(change.Lives, change.MostLives); break;
            case DropUnit drop: OnDropUnitFromEnemy(drop.Boss); break;
        }
        return true;
    }

    BlockController? Cell(GridPos place) => pvpTeam2Field.GetBlockControllerFromPos(place.x, place.y);
    TowerController? Tower(int id) => id > 0 ? pvpTeam2Field._listTowerController.GetTower(id) : null;
    BotController? Bot(int id) => pvpTeam2Field.GetBotByID(id);

    static List<CompleteItemInfor> Items(string text) =>
        string.IsNullOrWhiteSpace(text)
            ? [] : Json.Read<List<CompleteItemInfor>>(text)?.FindAll(static item => item is { _infor: not null, additionalSkills: { } skills } && !skills.Contains(null!)) ?? [];

    /// <summary>
    /// Puts a tower on the opponent's board. Leaves it alone if it stands there already, because the whole board is sent before
    /// each wave.
    /// </summary>
    void SpawnNetTower(SpawnTower spawn)
    {
        if (Cell(spawn.Cell) is not { } cell || Json.Read<TowerInfor>(spawn.Tower) is not { } infor) return;
        var items = Items(spawn.Items);
        if (cell._towerController is { } standing && standing.ID == spawn.ID && (int)standing._level == spawn.Level && standing._infor.codeName == infor.codeName
            && Json.Write(standing._itemController.items) == Json.Write(items)) return;
        if (cell.OnPutTowerInBlock(infor, (TOWERLEVEL)spawn.Level, items) is { } put) put.ID = spawn.ID;
    }

    void SwapNetTower(SwapTower swap)
    {
        if (Cell(swap.One) is { } one && Cell(swap.Other) is { } other) BlockController.SwapTowerInBlock(one, other, true, false);
    }

    bool MoveNetTower(MoveTower move)
    {
        if (Cell(move.From) is not { } from || Cell(move.To) is not { } to || BlockController.OnMoveTower(from, to) is not { } moved) return false;
        moved.ID = move.ID;
        return true;
    }

    bool UpNetTower(UpTower up)
    {
        if (Cell(up.Cell) is not { isStore: true } cell) return false;
        cell.OnUpgradeMergeTower(up.ID, up.Level);
        return true;
    }

    bool MergeNetTower(MergeTower merge) =>
        Cell(merge.From) is { } from && Cell(merge.To) is { } to && BlockController.OnMergeTower(merge.ID, from, to, merge.Level, Items(merge.Items)) is not null;

    void DeleteNetTower(KillTower kill)
    {
        var cell = Cell(kill.Cell) ?? Tower(kill.ID)?.blockController;
        if (cell?._towerController is not { } standing || kill.ID >= 0 && standing.ID != kill.ID) return;
        cell.RemoveTower(true);
        pvpTeam2Field._listTowerController.RecalculateAllTowersStat();
    }

    void SwapNetTowers(SwapTowers swap)
    {
        var towers = pvpTeam2Field._listTowerController;
        foreach (var (one, other) in swap.Ones.Zip(swap.Others)) towers.SwapPosTower(one, other);
        towers.GenerateRandomPermutation();
    }

    void ApplyEffNetTower(TowerEffect effect)
    {
        if (effect.Towers.Length == 0) return;
        var towers = effect.Towers.Select(Tower).OfType<TowerController>().ToList();
        switch (effect.Effect)
        {
            case ENetTowerEFFType.VANISH: pvpTeam2Field.OnTowerGetVanish(towers); break;
            case ENetTowerEFFType.UNVANISH: pvpTeam2Field.OnTowerResetVanish(towers); break;
            case ENetTowerEFFType.FROZEN: pvpTeam2Field.OnTowerFrozen(effect.Seconds ?? 0, towers); break;
            case ENetTowerEFFType.FROZEN_BY_TURN: pvpTeam2Field.OnTowerFrozenByTurn(effect.Waves ?? 0, towers); break;
        }
    }

    BotController? SpawnNetUnit(SpawnUnitAt spawn) =>
        spawn.Splits is { } splits && Waves.GetBotPrefabByCodeName(spawn.Name) is { Name: nameof(JellyFish) } template
            ? Waves.InternalSpawnJelly(spawn.ID, spawn.HP, spawn.Speed, template, spawn.Gate, spawn.Place, splits, pvpTeam2Field)
            : Battle.SpawnBotNotInGate(spawn.HP, spawn.Speed, spawn.Name, spawn.Gate, spawn.Place, pvpTeam2Field, spawn.ID);

    void Welcome(string name, BotController? made)
    {
        if (made is not null) onSpawnNetUnit?.Invoke(name, made.Object);
    }

    void ApplyEffNetUnit(UnitEffect effect)
    {
        if (Bot(effect.ID) is not { } bot) return;
        switch (effect.Effect)
        {
            case ENetUnitEFFType.SLOW:
                bot.ChangeCurrentSlowTime(effect.Seconds);
                bot.ChangeCurrentSlowPer(effect.Percent, effect.Most);
                break;
            case ENetUnitEFFType.WEAKEN: bot.NhanThemSt(effect.Percent, effect.Most, effect.Seconds); break;
        }
    }

    void OnEnemyChangeState(ChangeState change)
    {
        OnEnemyChangeBlood(change.Lives, change.MostLives);
        if (change.State != enemyState) SetEnemyGameState(change.State);
        if (change.State is PVPSTATE.READYENDGAME or PVPSTATE.READYCHOOSETOWER) pvpTeam2Field.DespawnAllBots();
    }

    void SetEnemyGameState(PVPSTATE state)
    {
        enemyState = state;
        Battle.IsOpponentInWave = state == PVPSTATE.INWAVE;
        var towers = pvpTeam2Field._listTowerController;
        if (state == PVPSTATE.INWAVE) BeginOpponentsWave(towers);
        if (state != PVPSTATE.PREPARENEXTWAVE) return;
        towers.ShowItemShows(true);
        towers.ClearFronzeList();
    }

    void BeginOpponentsWave(ListTowerController towers)
    {
        towers.StorePreBattle();
        if (Waves.FindWaveInfor(Waves.stageNum) is { } wave) pvpTeam2Field.CachePath(wave);
        pvpTeam2Field.HidePreviewPath();
    }

    void OnEnemyChangeBlood(int lives, int most)
    {
        (enemyHealth, enemyMaxHealth) = (lives, most);
        pvpTeam2Field.ShowBlood(lives, most);
    }

    public void OnEnemyDisconnected() => enemyState = PVPSTATE.DISCONNECTED;

    /// <summary>Lets a boss that the opponent has paid for join the running wave. Ignores a boss that isn't part of this duel.</summary>
    void OnDropUnitFromEnemy(string boss)
    {
        if (gameState is not (PVPSTATE.INWAVE or PVPSTATE.DELAYENDWAVE)
            || !battleUInfo!.allWaveInfor!.waveInfors.Exists(wave => wave.FindBotGateByCodeName(boss) is not null)) return;
        var rules = ConfigManager.pvpConfig;
        if (rules.hpRatioBossByWave is not { Length: > 0 } ratios || ConfigManager.botConfigs.FindBotConfig(boss) is not { } kind) return;
        var hp = kind.GetValueAttribute(BotAttributeType.baseHP) * ratios[Math.Clamp(Waves.stageNum - 1, 0, ratios.Length - 1)];
        SetGameState(PVPSTATE.INWAVE, "");
        if (Waves.SpawnBotInGate(hp * Waves.HpRatio, rules.bossSpd, BLOCKTYPE.GATE1, boss) is { } made) BossArrived?.Invoke(made);
    }
}
