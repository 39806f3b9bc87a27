namespace WindingKeep.Battle;

/// <summary>The board that the server has chosen for this try.</summary>
public class ModePhuInforInBattle
{
    public string battleId = "";
    public BattleMode type;
    /// <summary>First the boards of beginners, then all others.</summary>
    public int option;
}
