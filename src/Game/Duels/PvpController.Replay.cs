using System.Numerics;

namespace WindingKeep.Duels;

public sealed partial class PvpController
{
    readonly HashSet<int> processedAction = [];

    /// <summary>A boss of the opponent's has come out of the gate.</summary>
    public event Action<BotController>? BossArrived;
    /// <summary>An enemy has appeared on the opponent's board.</summary>
    public event Action<string, SceneObject>? onSpawnNetUnit;

    /// <summary>False for what has to wait: until the own clock is as far, or there is something to do it to.</summary>
    public bool ProcessNetAction(in PvPAction action)
    {
        if (gameState is < PVPSTATE.CHOOSETOWER or PVPSTATE.NONE || action.bTime > battleTime) return false;
        if (action.id > 0 && !processedAction.Add(action.id)) return true;
        try
        {
            return Apply(action, action.iParams ?? [], action.fParams ?? [], action.sParams ?? []);
        }
        // The opponent's game says what it likes. Nothing of it may hold up what follows.
        catch (Exception wrong)
        {
            World.Log.Warning($"An opponent's {action.action} cannot be repeated: {wrong.Message}");
            return true;
        }
    }

    bool Apply(in PvPAction action, int[] i, float[] f, string?[] s)
    {
        switch (action.action)
        {
            case ENetAction.MOVE_TOWER: return MoveNetTower(i);
            case ENetAction.UP_TOWER: return UpNetTower(i);
            case ENetAction.MERGE_TOWER: return MergeNetTower(i, s[0]);
            case ENetAction.SPAWN_TOWER: SpawnNetTower(i, s); break;
            case ENetAction.SWAP_TOWER: SwapNetTower(i); break;
            case ENetAction.KILL_TOWER: DeleteNetTower(i[0], i[1], i[2]); break;
            case ENetAction.UPDATE_ITEMS: Tower(i[0])?._itemController.ReplaceItems([.. Items(s[0])]); break;
            case ENetAction.SWAP_TOWERS: SwapNetTowers(i); break;
            case ENetAction.TOWER_GET_EFF: ApplyEffNetTower(i, f); break;
            case ENetAction.BLOCK_BUFF: Cell(i[0], i[1])?.BuffBlockAura((TypeStats)i[2], f[0]); break;
            case ENetAction.SPAWN_UNIT: SpawnNetUnit(i, f, s[0]!); break;
            case ENetAction.MOVE_UNIT: Bot(i[0])?.Get<NetMoveUnit>()?.OnReceiveMoveAction(action); break;
            case ENetAction.KILL_UNIT when i[1] != 0: Bot(i[0])?.DespawnBot(false); break;
            case ENetAction.KILL_UNIT: Bot(i[0])?.Die(f[0]); break;
            case ENetAction.UNIT_GET_EFF: ApplyEffNetUnit(i, f); break;
            case ENetAction.UNIT_ACTIVE_SKILL: (Bot(i[0]) as SkillBoss)?.SetSkillState((SkillBotState)i[1]); break;
            case ENetAction.CHANGE_STATE: OnEnemyChangeState((PVPSTATE)i[0], i[1], i[2]); break;
            case ENetAction.CHANGE_BLOOD: OnEnemyChangeBlood(i[0], i[1]); break;
            case ENetAction.DROP_UNIT: OnDropUnitFromEnemy(s[0]!); break;
        }
        return true;
    }

    BlockController? Cell(int x, int y) => pvpTeam2Field.GetBlockControllerFromPos(x, y);
    TowerController? Tower(int id) => id > 0 ? pvpTeam2Field._listTowerController.GetTower(id) : null;
    BotController? Bot(int id) => pvpTeam2Field.GetBotByID(id);

    static List<CompleteItemInfor> Items(string? text) =>
        string.IsNullOrWhiteSpace(text) ? [] : Json.Read<List<CompleteItemInfor>>(text)?.FindAll(static item => item is { _infor: not null, additionalSkills: { } skills } && !skills.Contains(null!)) ?? [];

    /// <summary>A whole board comes before each wave. What stands there already is left in peace.</summary>
    void SpawnNetTower(int[] i, string?[] s)
    {
        if (Cell(i[1], i[2]) is not { } cell || Json.Read<TowerInfor>(s[0]!) is not { } infor) return;
        var items = Items(s.ElementAtOrDefault(1));
        if (cell._towerController is { } standing && standing.ID == i[3] && (int)standing._level == i[0] && standing._infor.codeName == infor.codeName
            && Json.Write(standing._itemController.items) == Json.Write(items)) return;
        if (cell.OnPutTowerInBlock(infor, (TOWERLEVEL)i[0], items) is { } put) put.ID = i[3];
    }

    void SwapNetTower(int[] i)
    {
        if (Cell(i[0], i[1]) is { } a && Cell(i[2], i[3]) is { } b) BlockController.SwapTowerInBlock(a, b, true, false);
    }

    bool MoveNetTower(int[] i)
    {
        if (Cell(i[0], i[1]) is not { } from || Cell(i[2], i[3]) is not { } to || BlockController.OnMoveTower(from, to) is not { } moved) return false;
        moved.ID = i[4];
        return true;
    }

    bool UpNetTower(int[] i)
    {
        if (Cell(i[0], i[1]) is not { isStore: true } cell) return false;
        cell.OnUpgradeMergeTower(i[2], i[3]);
        return true;
    }

    bool MergeNetTower(int[] i, string? items) =>
        Cell(i[0], i[1]) is { } from && Cell(i[2], i[3]) is { } to && BlockController.OnMergeTower(i[4], from, to, i[5], Items(items)) is not null;

    void DeleteNetTower(int id, int x, int y)
    {
        var cell = Cell(x, y) ?? Tower(id)?.blockController;
        if (cell?._towerController is not { } standing || id >= 0 && standing.ID != id) return;
        cell.RemoveTower(true);
        pvpTeam2Field._listTowerController.RecalculateAllTowersStat();
    }

    void SwapNetTowers(int[] i)
    {
        var towers = pvpTeam2Field._listTowerController;
        for (var k = 1; k <= i[0]; k++) towers.SwapPosTower(i[k], i[k + i[0]]);
        towers.GenerateRandomPermutation();
    }

    void ApplyEffNetTower(int[] i, float[] f)
    {
        var count = Math.Clamp(i[1], 0, i.Length - 2);
        if (count == 0) return;
        var towers = i[2..(2 + count)].Select(Tower).OfType<TowerController>().ToList();
        switch (i[0])
        {
            case ENetTowerEFFType.VANISH: pvpTeam2Field.OnTowerGetVanish(towers); break;
            case ENetTowerEFFType.UNVANISH: pvpTeam2Field.OnTowerResetVanish(towers); break;
            case ENetTowerEFFType.FROZEN: pvpTeam2Field.OnTowerFrozen(f[0], towers); break;
            case ENetTowerEFFType.FROZEN_BY_TURN: pvpTeam2Field.OnTowerFrozenByTurn(i[2 + count], towers); break;
        }
    }

    void SpawnNetUnit(int[] i, float[] f, string name)
    {
        var board = pvpTeam2Field;
        var made = i[0] == 0 ? Battle.SpawnBot(f[0], f[1], name, (BLOCKTYPE)i[3], new GridPos(i[1], i[2]), board, i[4])
            : name == nameof(JellyFish) && Waves.GetBotPrefabByCodeName(name) is { } template
                ? Waves.InternalSpawnJelly(i[2], f[0], f[1], template, (BLOCKTYPE)i[1], new Vector3(f[2], f[3], f[4]), i[3], board)
                : Battle.SpawnBotNotInGate(f[0], f[1], name, (BLOCKTYPE)i[1], new Vector3(f[2], f[3], f[4]), board, i[2]);
        if (made is not null) onSpawnNetUnit?.Invoke(name, made.Object);
    }

    void ApplyEffNetUnit(int[] i, float[] f)
    {
        if (Bot(i[0]) is not { } bot) return;
        switch (i[1])
        {
            case ENetUnitEFFType.SLOW:
                bot.ChangeCurrentSlowTime(f[2]);
                bot.ChangeCurrentSlowPer(f[0], f[1]);
                break;
            case ENetUnitEFFType.WEAKEN: bot.NhanThemSt(f[0], f[1], f[2]); break;
            case ENetUnitEFFType.STUN: bot.SetStunStateNotCheckCondition(f[0], i[2] != 0); break;
            case ENetUnitEFFType.JELLY_SPLIT: (bot as JellyFish)?.OnGetSplitFromNet(i[2]); break;
        }
    }

    void OnEnemyChangeState(PVPSTATE state, int lives, int most)
    {
        OnEnemyChangeBlood(lives, most);
        if (state != enemyState) SetEnemyGameState(state);
        if (state is PVPSTATE.READYENDGAME or PVPSTATE.READYCHOOSETOWER) pvpTeam2Field.DespawnAllBots();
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

    /// <summary>The opponent has paid for a boss, and it comes into the running wave. It is one of those that this duel knows.</summary>
    void OnDropUnitFromEnemy(string boss)
    {
        if (gameState is not (PVPSTATE.INWAVE or PVPSTATE.DELAYENDWAVE) || !battleUInfo!.allWaveInfor!.waveInfors.Exists(wave => wave.FindBotGateByCodeName(boss) is not null)) return;
        var rules = ConfigManager.pvpConfig;
        if (rules.hpRatioBossByWave is not { Length: > 0 } ratios || ConfigManager.botConfigs.FindBotConfig(boss) is not { } kind) return;
        var hp = kind.GetValueAttribute(BotAttributeType.baseHP) * ratios[Math.Clamp(Waves.stageNum - 1, 0, ratios.Length - 1)];
        SetGameState(PVPSTATE.INWAVE, "");
        if (Waves.SpawnBotInGate(hp * Waves.HpRatio, rules.bossSpd, BLOCKTYPE.GATE1, boss) is { } made) BossArrived?.Invoke(made);
    }
}
