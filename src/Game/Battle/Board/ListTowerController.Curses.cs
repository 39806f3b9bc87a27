namespace WindingKeep.Battle;

public sealed partial class ListTowerController
{
    /// <summary>Curses the cells of towers; the same one can be hit again.</summary>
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

    /// <summary>The first towers that carry something lose levels of their items.</summary>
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

    /// <summary>Locks towers that are not locked yet for some waves.</summary>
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

    /// <summary>Draws so many different towers, or all that there are.</summary>
    void Choose(int count, Predicate<TowerController> fits)
    {
        chosen.Clear();
        foreach (var tower in _lisTowerController)
            if (fits(tower)) chosen.Add(tower);
        while (chosen.Count > Math.Max(0, count)) chosen.RemoveAt(World.Random.Next(chosen.Count));
    }
}
