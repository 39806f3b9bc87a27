namespace WindingKeep.Battle;

/// <summary>A row of a leaderboard, or a player's card in a duel.</summary>
public class PvPTrophy
{
    public long GID;
    public int Trophy;
    public string Name = "";
    public int Avatar;
}
