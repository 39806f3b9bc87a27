namespace WindingKeep.Battle;

/// <summary>What a player has done in a battle so far, for whoever counts it. It goes on where a battle goes on.</summary>
public class BattleDeeds
{
    public int botDie;
    public int bossDie;
    public int mergeTower;
    public int mergeItem;
}
