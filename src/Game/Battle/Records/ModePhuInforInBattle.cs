namespace WindingKeep.Battle;

/// <summary>The board that the server has chosen for a try at a side mode.</summary>
public class ModePhuInforInBattle
{
    public string battleId = "";
    public BattleMode type;
    /// <summary>The number of the board, from 0. The boards for beginners come first, then all others.</summary>
    public int option;
}
