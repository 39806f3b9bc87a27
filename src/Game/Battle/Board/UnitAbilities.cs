namespace WindingKeep.Battle;

/// <summary>A tower that strengthens the towers around it.</summary>
public interface IGivesAura
{
    TypeStats GetBuffType();
    /// <summary>In percent.</summary>
    float GetBuffStats();
    bool IsBlockInRangeAura(BlockController? block);
}

/// <summary>A tower that may forge an item when it is merged. The player has the item already; this only plays the animation.</summary>
public interface IForgesItems
{
    void ActiveSkillSpecial(bool isSucceess, ItemType? item);
}

/// <summary>A tower that attacks in phases, which end with the wave.</summary>
public interface IAttacksInPhases
{
    void ClearAnimForcusFire();
}

/// <summary>An enemy that lets towers attack only near itself.</summary>
public interface IMakesTowersMagnetic
{
    /// <summary>True when another enemy of this kind updates the towers for this one.</summary>
    bool updateThisFrame { get; set; }
    /// <summary>Finds the cells near its current position.</summary>
    void CauseMagnetic();
    bool Frees(TowerController tower);
}
