namespace WindingKeep.Battle;

/// <summary>A tower that strengthens the towers on the cells around it.</summary>
public interface IGivesAura
{
    TypeStats GetBuffType();
    /// <summary>Percent.</summary>
    float GetBuffStats();
    bool IsBlockInRangeAura(BlockController? block);
}

/// <summary>A tower that may forge an item when it is merged. The item is in the player's hands already; this shows it.</summary>
public interface IForgesItems
{
    void ActiveSkillSpecial(bool isSucceess, ItemType? item);
}

/// <summary>A tower that attacks in phases, which end with the wave.</summary>
public interface IAttacksInPhases
{
    void ClearAnimForcusFire();
}

/// <summary>An enemy that keeps towers from attacking except near itself.</summary>
public interface IMakesTowersMagnetic
{
    /// <summary>This step has been counted already.</summary>
    bool updateThisFrame { get; set; }
    /// <summary>Looks where it stands now.</summary>
    void CauseMagnetic();
    bool Frees(TowerController tower);
}
