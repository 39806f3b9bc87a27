namespace WindingKeep.Boards;

/// <summary>A list of the best players or of a clan's members. Set the data first and then call Init.</summary>
public sealed class LeaderBoardScrollController : Component
{
    RowList rows = null!;

    public List<LeaderBoardTrophyData>? topTrophyData { get; set; }
    public List<LeaderBoardCritData>? topCritData { get; set; }

    /// <summary>The leader's player number in a clan's list; 0 on a leaderboard.</summary>
    public long clanOwner { get; set; }

    /// <summary>Called when a member in a clan's list is pressed. On a leaderboard a press opens the player's profile.</summary>
    public Action<LeaderBoardTrophyData>? MemberPressed { get; set; }

    public int itemCount => topCritData?.Count ?? topTrophyData?.Count ?? 0;

    public void Init()
    {
        rows.Show(itemCount);
        rows.ScrollTo(0);
    }

    void Fill(SceneObject row, int index)
    {
        var (item, own) = (row.Get<LeaderBoardItem>()!, UserInfo.Current.GID);
        if (topCritData is not null) item.SetItem(index, topCritData[index], own);
        else item.SetItem(index, topTrophyData![index], own, clanOwner);
    }

    internal void Build(float width, float height) =>
        rows = Object.AddRowList(0, 0, width, height, PlayerRows.Step, list => LeaderBoardItem.Create(list, width, this), Fill);
}

public static class LeaderBoards
{
    public static LeaderBoardScrollController AddLeaderBoard(this SceneObject parent, float top, float width, float height)
    {
        var list = parent.AddBox("Players", 0, top, width, height).Add<LeaderBoardScrollController>();
        list.Build(width, height);
        return list;
    }
}
