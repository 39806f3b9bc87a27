namespace WindingKeep.Battle;

/// <summary>What the player has done in a battle so far, which the server counts for quests. Saved with the battle.</summary>
public class BattleDeeds
{
    public int botDie;
    public int bossDie;
    public int mergeTower;
    public int mergeItem;
}
