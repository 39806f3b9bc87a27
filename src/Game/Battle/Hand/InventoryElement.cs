namespace WindingKeep.Battle;

/// <summary>A tower in the hand.</summary>
public sealed class InventoryElement(TowerInfor tower, TOWERLEVEL level)
{
    /// <summary>The same object as in the deck.</summary>
    public TowerInfor _towereInfor { get; } = tower;
    public TOWERLEVEL _towerlevel { get; private set; } = level;

    /// <summary>Raises the level after a merge in the hand. <paramref name="item"/> is what a smith has forged, or null.</summary>
    public void IncreaseLevel(HandSlot place, out ItemType? item)
    {
        item = null;
        if (_towerlevel < TOWERLEVEL.LEVEL7) _towerlevel++;
        var battle = BattleController.Instance!;
        battle._listInventory.Slots.Touch();
        if (battle.GetBattlefieldCtl() is { } board) board.numMergeTower++;
        MergeSound.Play((int)_towerlevel);
        if (!_towereInfor.codeName.Contains("BlackSmith")) return;
        battle.World.Sounds.Play("BlackSmith_forge");
        if (battle.randomRate.CheckForge())
            item = battle._listItem.AddItemByBlackSmith((int)_towereInfor.GetValueAttribute(AttributeType.LevelItem, (int)_towerlevel - 1));
        battle.Hud.OnForge(place, item);
    }
}

/// <summary>The rocks that the player can still place.</summary>
public sealed class StoneStack(int num)
{
    public int num { get; set; } = num;
}
