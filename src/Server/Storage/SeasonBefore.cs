namespace WindingKeep.Server;

/// <summary>What the end of a season takes from a player.</summary>
public sealed class SeasonBefore
{
    public LeaderBoardTrophyData Trophies = new();
    public int[] Claimed = [];
    public bool HasDuelled;
}
