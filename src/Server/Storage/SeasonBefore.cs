namespace WindingKeep.Server;

/// <summary>What the end of a season changes for a player, kept so that it can be undone.</summary>
public sealed class SeasonBefore
{
    public LeaderBoardTrophyData Trophies = new();
    public int[] Claimed = [];
    public bool HasDuelled;
}
