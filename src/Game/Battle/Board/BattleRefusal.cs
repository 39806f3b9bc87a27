namespace WindingKeep.Battle;

/// <summary>Why the player can't do something. Each name is also the key of the text that says so.</summary>
public enum BattleRefusal
{
    None,
    /// <summary>It isn't the time for it, mostly because a wave has just begun. The player doesn't get a message.</summary>
    NotNow,
    /// <summary>The cell is occupied, or nothing of this kind can stand on it.</summary>
    PutTowerInvalid,
    /// <summary>Enemies could no longer reach the base.</summary>
    CheckHasPathEnd,
    /// <summary>The tower can't carry any more items.</summary>
    PutItemInventoryFull,
    /// <summary>The item has no effect there.</summary>
    PutItemInvalid,
    /// <summary>Towers can't be moved in this mode.</summary>
    ModeMoveTower,
    /// <summary>The tower is held in its place. Nothing does that at present.</summary>
    TowerIsChained,
    /// <summary>A tower on the board can't go back to the hand.</summary>
    TowerStays,
    NotEnoughSilver,
    /// <summary>The hand has no place for another tower. The summon button is disabled then.</summary>
    HandIsFull,
}
