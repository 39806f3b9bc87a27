namespace WindingKeep.Battle;

/// <summary>Why something cannot be done. The names are those of the texts that say so.</summary>
public enum BattleRefusal
{
    None,
    /// <summary>A wave has begun meanwhile; nobody needs to be told.</summary>
    NotNow,
    /// <summary>The cell is taken, or nothing of this kind may stand on it.</summary>
    PutTowerInvalid,
    /// <summary>Enemies could no longer reach the base.</summary>
    CheckHasPathEnd,
    /// <summary>The tower carries as much as it can.</summary>
    PutItemInventoryFull,
    /// <summary>The item does nothing there.</summary>
    PutItemInvalid,
    /// <summary>In this mode towers stay where they are.</summary>
    ModeMoveTower,
    TowerIsChained,
    /// <summary>A tower on the board does not go back to the hand.</summary>
    TowerStays,
    NotEnoughSilver,
    /// <summary>No place for another tower; the button shows it.</summary>
    HandIsFull,
}
