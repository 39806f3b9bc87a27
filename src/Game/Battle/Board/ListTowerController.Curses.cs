namespace WindingKeep.Battle;

public sealed partial class ListTowerController
{
    /// <summary>Curses the cells of random towers. The same tower can be hit several times.</summary>
    public void BlockHardMode(TypeStats type, int quality, float reduceAtk)
    {
        for (var i = Math.Min(_lisTowerController.Count, quality); i > 0; i--)
        {
            var block = _lisTowerController[World.Random.Next(_lisTowerController.Count)].blockController!;
            block.BlockHardMode(type, reduceAtk);
            block.ShowCurse();
        }
        RecalculateAllTowersStat();
    }

    public void DowngradeTower(TypeStats type, int quality, float statsHardMode)
    {
        Choose(quality, static _ => true);
        foreach (var tower in chosen)
        {
            var block = tower.blockController!;
            block.BlockHardMode(type, statsHardMode);
            block.ShowCurse();
        }
        chosen.Clear();
    }

    /// <summary>Takes levels from the items of the first towers that carry any.</summary>
    public void DowngradeItem(TypeStats type, int quality, float statsHardMode)
    {
        foreach (var tower in _lisTowerController)
        {
            if (quality <= 0) return;
            if (tower._itemController.items.Count == 0) continue;
            tower._itemController.DowngradeItem((int)statsHardMode);
            tower.blockController!.ShowCurse();
            quality--;
        }
    }

    /// <summary>Locks random towers for some waves. Towers that are already frozen aren't chosen.</summary>
    public void LockTowerHardMode(int quality, int turn)
    {
        Choose(quality, static t => !t.isFrozen);
        foreach (var tower in chosen)
        {
            tower.FrozenByTurn(turn);
            tower.blockController!.ShowCurse();
        }
        chosen.Clear();
    }

    /// <summary>Fills <see cref="chosen"/> with different random towers: as many as asked for, or all that fit.</summary>
    void Choose(int count, Predicate<TowerController> fits)
    {
        chosen.Clear();
        foreach (var tower in _lisTowerController)
            if (fits(tower)) chosen.Add(tower);
        while (chosen.Count > Math.Max(0, count)) chosen.RemoveAt(World.Random.Next(chosen.Count));
    }
}
