namespace WindingKeep.Battle;

/// <summary>The towers of one board, in the order of their placing. Curses are in <c>.Curses.cs</c>, random swaps in <c>.Shuffle.cs</c>.</summary>
public sealed partial class ListTowerController : Component
{
    readonly List<TowerController> chosen = [];

    /// <summary>The last number given to a tower. No number is given twice in a battle.</summary>
    public int towerIDCount { get; private set; }
    public List<TowerController> _lisTowerController { get; } = [];
    public BattlefieldController battlefield { get; private set; } = null!;

    /// <summary>Increases whenever a tower is placed, removed, moved or changed.</summary>
    public int StatsVersion { get; private set; }

    public void SetStatsGame(BattlefieldController board) => battlefield = board;

    public void AddNewTower(TowerController tower)
    {
        tower.ID = ++towerIDCount;
        _lisTowerController.Add(tower);
    }

    public void DeleteAnTower(TowerController tower)
    {
        _lisTowerController.Remove(tower);
        StatsVersion++;
    }

    public TowerController? GetTower(int id) => _lisTowerController.FindLast(t => t.ID == id);

    public int GetTotalTowerPerCodename(string codeName)
    {
        var total = 0;
        foreach (var tower in _lisTowerController)
            if (tower._infor.codeName == codeName) total++;
        return total;
    }

    public void RecalculateAllTowersStat()
    {
        StatsVersion++;
        foreach (var tower in _lisTowerController) tower.CalculateFinalStats();
    }

    /// <summary>Prepares the towers for a wave that begins.</summary>
    public void StorePreBattle()
    {
        foreach (var tower in _lisTowerController)
        {
            tower.StorePreBatlleStats();
            tower.OnOffWhenStartWave(false);
        }
        foreach (var block in battlefield.blocks) block.OnOffVestigateBlock(false);
    }

    public void ShowItemShows(bool show)
    {
        foreach (var tower in _lisTowerController) tower.OnOffWhenStartWave(show);
    }

    /// <summary>Shows or hides on every tower how much room it has for items. Used while the player drags an item or a tower.</summary>
    public void ShowItemSlots(bool show)
    {
        foreach (var tower in _lisTowerController) tower._itemController.ShowItemSlot(show);
    }

    public void BackToNormalTower()
    {
        foreach (var tower in _lisTowerController) tower.BackToNormalTower();
    }

    /// <summary>Removes all towers when the board is cleared. The next tower gets number 1 again.</summary>
    public void DespawnAllTowerController()
    {
        for (var i = _lisTowerController.Count - 1; i >= 0; i--) _lisTowerController[i].Despawn();
        _lisTowerController.Clear();
        StatsVersion++;
        towerIDCount = 0;
    }

    /// <summary>Pays the player what the towers earn at the end of a wave. Returns the total.</summary>
    public int GetRewardGold()
    {
        var total = 0;
        foreach (var tower in _lisTowerController)
        {
            var gold = tower.ProcessAdditionalSkillMoneyUp();
            BattleController.Instance?._goldController.PlusRewardGold(gold, tower.Position);
            total += gold;
        }
        return total;
    }

    /// <summary>Locks a tower of a saved battle again, for the waves that were left.</summary>
    public void FrozenTower(TowerController tower, int turn)
    {
        if (turn > 0) tower.FrozenByTurn(turn);
    }

    /// <summary>Shortens the locks of towers after a wave, and ends attacks in phases. A tower whose lock has ended frees itself.</summary>
    public void ClearFronzeList()
    {
        foreach (var tower in _lisTowerController)
        {
            if (tower.turnIsFrozen > 0) tower.turnIsFrozen--;
            (tower as IAttacksInPhases)?.ClearAnimForcusFire();
        }
    }

    public int GetTowerNotFrozen(List<TowerController> free)
    {
        free.Clear();
        foreach (var tower in _lisTowerController)
            if (!tower.isFrozen) free.Add(tower);
        return free.Count;
    }

    /// <summary>Returns a random tower of the highest level that isn't frozen. If all are frozen, the first tower; null without towers.</summary>
    public TowerController? GetTowerHigestLevelNotFrozen() => HighestLevel(static t => !t.isFrozen);

    /// <summary>Like the method above, for towers that haven't vanished.</summary>
    public TowerController? GetTowerHigestLevelNotVanish() => HighestLevel(static t => !t.isVanish);

    TowerController? HighestLevel(Predicate<TowerController> isFree)
    {
        chosen.Clear();
        foreach (var tower in _lisTowerController)
        {
            if (!isFree(tower) || (chosen.Count > 0 && tower._level < chosen[0]._level)) continue;
            if (chosen.Count > 0 && tower._level > chosen[0]._level) chosen.Clear();
            chosen.Add(tower);
        }
        return chosen.Count > 0 ? chosen[World.Random.Next(chosen.Count)] : _lisTowerController.FirstOrDefault();
    }

    public void ClearVanishList()
    {
        if (_lisTowerController.Count > 0) battlefield.OnTowerResetVanish(_lisTowerController);
    }

    /// <summary>
    /// Updates which towers can attack while there are enemies that keep all others from it. One of these enemies, the caller,
    /// does this in every step for all of them.
    /// </summary>
    public void MagneticByAllVampireCorrupted(IMakesTowersMagnetic caller)
    {
        foreach (var bot in battlefield.listBots)
            if (bot is IMakesTowersMagnetic magnet && !bot.IsDie) magnet.CauseMagnetic();
        foreach (var tower in _lisTowerController) tower.IsMagnetic = !IsFreed(tower);
        caller.updateThisFrame = false;
    }

    bool IsFreed(TowerController tower)
    {
        var isFreed = false;
        foreach (var bot in battlefield.listBots)
        {
            if (bot.IsDie) continue;
            if (bot is Razor razor && razor.Holds(tower)) return false;
            isFreed |= bot is IMakesTowersMagnetic magnet && magnet.Frees(tower);
        }
        return isFreed;
    }

    public void ResetVampireCorruptedInBattle()
    {
        foreach (var bot in battlefield.listBots)
            if (bot is IMakesTowersMagnetic magnet && !bot.IsDie) magnet.updateThisFrame = false;
    }
}
