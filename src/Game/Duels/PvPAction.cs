namespace WindingKeep.Duels;

/// <summary>Something that a player did in a duel, as it is sent to the opponent's game, which repeats it.</summary>
public struct PvPAction
{
    public int id;
    public float bTime;
    public long gid;
    public ENetAction action;
    public int[]? iParams;
    public float[]? fParams;
    public string?[]? sParams;
}

public enum ENetAction
{
    SPAWN_UNIT, MOVE_UNIT, KILL_UNIT, UNIT_GET_EFF, SPAWN_TOWER, SWAP_TOWER, MOVE_TOWER, UP_TOWER, MERGE_TOWER, KILL_TOWER,
    UPDATE_ITEMS, CHANGE_STATE, CHANGE_BLOOD, DROP_UNIT, BLOCK_BUFF, BLOCK_DEBUFF, UNIT_ACTIVE_SKILL, SWAP_TOWERS, TOWER_GET_EFF, RESERVED,
}
