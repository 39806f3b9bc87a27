namespace WindingKeep.Boards;

/// <summary>A player on a leaderboard, or a member in a clan's list.</summary>
public sealed class LeaderBoardItem : Component
{
    LeaderBoardScrollController list = null!;
    PlayerRow row = null!;
    LeaderBoardTrophyData? dat;
    long gid;

    public int currentIndex { get; private set; }

    internal static SceneObject Create(SceneObject parent, float width, LeaderBoardScrollController list)
    {
        LeaderBoardItem? item = null;
        var row = parent.AddPlayerRow(0, 0, () => item!.ShowUserInfo(), width, hasPlace: list.clanOwner == 0);
        item = row.Object.Add<LeaderBoardItem>(made => (made.list, made.row) = (list, row));
        return row.Object;
    }

    public void SetItem(int index, LeaderBoardTrophyData record, long ownGID, long clanOwner)
    {
        (currentIndex, gid, dat) = (index, record.GID, clanOwner == 0 ? null : record);
        var entry = new RowEntry(record.avatar, record.Name, record.highestTrophy);
        Show(clanOwner == 0 ? entry with { Place = index + 1 } : entry with { IsLeader = clanOwner == gid, Note = NoteOn(record, ownGID, clanOwner) }, ownGID);
    }

    public void SetItem(int index, LeaderBoardCritData record, long ownGID)
    {
        (currentIndex, gid, dat) = (index, record.GID, null);
        Show(new RowEntry(record.avatar, record.Name, 0, index + 1) { Score = ("CritDMG", Localization.Format("<color=#F6C063>{0}%", MathF.Round(record.critDMG, 1))) }, ownGID);
    }

    void Show(RowEntry entry, long ownGID) => row.Show(entry, gid == ownGID ? Tint.Blue : entry.Place == 1 ? Tint.Gold : Tint.Plain);

    /// <summary>
    /// A note on a clan member. Members are listed with their best trophies of the season, so the player's own row explains that
    /// number. Only the leader sees when the others last played.
    /// </summary>
    static string NoteOn(LeaderBoardTrophyData record, long ownGID, long clanOwner) =>
        record.GID == ownGID ? record.highestTrophy > record.Trophy ? Localization.Format("YourCurrentTrophy", record.highestTrophy) : ""
        : clanOwner != ownGID ? "" : Localization.Format("LastLogin", ConfigManager.TimeAgo(record.lastLogin, GameClient.Instance!.ServerTime));

    public void ShowUserInfo()
    {
        if (dat is not null && list.MemberPressed is { } pressed) pressed(dat);
        else PopupProfile.Create(gid);
    }
}
