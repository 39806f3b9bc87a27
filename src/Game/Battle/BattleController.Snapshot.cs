namespace WindingKeep.Battle;

/// <summary>Saves a battle between two waves, and restores it.</summary>
public sealed partial class BattleController
{
    static readonly TypeStats[] reportedStats = [TypeStats.ATK, TypeStats.SPEED, TypeStats.RANGE, TypeStats.CRITDMG, TypeStats.CRITRATE];
    static readonly TypeStats[] reportedSpecials = [TypeStats.ATK, TypeStats.SLOW, TypeStats.WEAKEN, TypeStats.NUMLEVELFLASHBUFFED, TypeStats.NUMSOLARGROUP];

    /// <summary>Returns a snapshot of the battle. It shares its lists with the battle, so it must be serialised before the battle goes on.</summary>
    public SaveWaveInfor GenerateWaveInforInMainGame()
    {
        var saved = new SaveWaveInfor();
        Fill(saved);
        return saved;
    }

    public LeoThapSaveWaveInfor GenerateLeothapWaveInfor(List<BuffType> boosts, long damage)
    {
        var saved = new LeoThapSaveWaveInfor { listBuffsLeoThap = boosts, dmgInWave = damage };
        Fill(saved);
        return saved;
    }

    void Fill(SaveWaveInfor saved)
    {
        var board = GetBattlefieldCtl()!;
        saved.offer = battleEvent.Rest;
        saved.wave = saved.offer is null ? _waveController.stageNum - 1 : _waveController.stageNum;
        saved.tower = board._listTowerController._lisTowerController.ConvertAll(static t =>
            new CompleteTowerInBattle(t.blockController!.postion.ToRecord(), t._infor.codeName, (int)t._level, t._itemController.items, t.turnIsFrozen));
        saved.inventory = [.. _listInventory.Slots.All.Select(Write)];
        saved.summonItem = Write(_listItem._summonItems);
        saved.queueItems = Write(_listItem._queueItems);
        saved.buffBlocks = NullIfEmpty(board.buffBlock);
        saved.neftBlocks = NullIfEmpty(board.neftBlock);
        saved.dice = _listInventory.Dice.State;
        saved.currentGold = _goldController.currentGold;
        saved.currentNeedToSummon = _goldController.currentNeedToSummon;
        saved.currentBlood = bloodController.CurrentBlood;
        saved.remainRevie = Mode?.RemainingRevives ?? 0;
        saved.challenge = _waveController.Challenge;
        saved.curse = _hardModeController.statsHardMode;
        saved.deeds = new BattleDeeds { botDie = countBotDie, bossDie = countBossDie, mergeTower = board.numMergeTower, mergeItem = countMergeItem };
    }

    static SaveInventoryInfor Write(HandSlot slot) => slot switch
    {
        { Tower: { } tower } => new SaveInventoryInfor(new AParam<int>(tower._towereInfor.codeName, (int)tower._towerlevel)),
        { Item: { } item } => new SaveInventoryInfor(item),
        _ => new SaveInventoryInfor(InventoryUIType.NONE),
    };

    static List<CompleteItemInBattle>? Write(Queue<CompleteItemInfor> items) => NullIfEmpty(items.Select(static i => new CompleteItemInBattle(i)).ToList());

    static List<T>? NullIfEmpty<T>(List<T> list) => list.Count > 0 ? list : null;

    public ProtectInforWave GenerateProtectInforWave() => new() { towers = GenerateAddInforTowers(), bots = _waveController.botInfors };

    /// <summary>Returns one entry for all towers with the same name, level and items, with the best value of each stat.</summary>
    List<AddInforTower> GenerateAddInforTowers()
    {
        var towers = new List<AddInforTower>();
        foreach (var tower in GetMainListTowerController()!._lisTowerController)
        {
            tower.GetSpecialStats();
            var (current, special) = (Named(reportedStats, tower.currentStats), Named(reportedSpecials, tower.specialStats));
            var (name, level, items) = (tower._infor.codeName, (int)tower._level, tower._itemController.items);
            if (towers.Find(t => t.Equal(name, level, items)) is { } same) same.UpdateHigherInformation(current, special);
            else towers.Add(new AddInforTower { codeName = name, level = level, items = items, currentStats = current, specialStats = special });
        }
        return towers;
    }

    static OrderedDictionary<string, float> Named(TypeStats[] stats, Dictionary<TypeStats, float> values)
    {
        var named = new OrderedDictionary<string, float>();
        foreach (var stat in stats) named.Add(stat.ToString(), values.GetValueOrDefault(stat));
        return named;
    }

    /// <summary>Restores everything but the board's boosted cells, which were restored when the board was built.</summary>
    public void ResumeBattleForMainGame(SaveWaveInfor saveWave)
    {
        _waveController.SetUpResumeBattleForMainGame(saveWave.wave + 1, saveWave.challenge);
        foreach (var tower in saveWave.tower ?? []) Resume(tower);
        for (var i = 0; i < Math.Min(HandSlots.Count, saveWave.inventory?.Count ?? 0); i++) SetInventoryForResume(saveWave.inventory![i], i);
        if (saveWave.dice is { } dice) _listInventory.Dice.State = dice;
        foreach (var item in saveWave.summonItem ?? []) _listItem.PutItemToSummonItem(item);
        foreach (var item in saveWave.queueItems ?? []) _listItem.PutItemToQueueItem(item);
        _goldController.UpdateGold(saveWave.currentGold);
        _goldController.SetCurrentGoldSummonForResumeBattle(saveWave.currentNeedToSummon);
        ReviveWith(saveWave.currentBlood);
        GetMainListTowerController()!.RecalculateAllTowersStat();
        if (saveWave.curse is { } curse) _hardModeController.Announce(curse);
        if (saveWave.deeds is not { } deeds) return;
        (countBotDie, countBossDie, countMergeItem) = (deeds.botDie, deeds.bossDie, deeds.mergeItem);
        GetBattlefieldCtl()!.numMergeTower = deeds.mergeTower;
    }

    void Resume(CompleteTowerInBattle saved)
    {
        if (_listTower.Find(saved.towerName) is not { } tower || _battleGround.GetBlockControllerFromPos(saved.pos.x, saved.pos.y) is not { } cell)
        {
            World.Log.Error($"The saved battle has a {saved.towerName} where none can be");
            return;
        }
        if (cell.SpawnTowerInBlock(tower, (TOWERLEVEL)saved.level, saved.items) is { } placed) GetMainListTowerController()!.FrozenTower(placed, saved.remainBlocked);
    }

    void SetInventoryForResume(SaveInventoryInfor? saved, int pos)
    {
        var place = _listInventory.Slots[pos];
        if (saved is { type: InventoryUIType.ITEM, item: { } item }) _listItem.Resume(place, item);
        else if (saved is { type: InventoryUIType.TOWER, tower: { } tower }) _listInventory.AddNewInventoryNotShow(place, tower.Tkey, tower.Tvalue);
    }
}
