/*
 * Lists clans as pressable rows and reports the pressed clan's ID to the callback given to Build.
 * Build must run first; then listClanData is set and Init shows it from the top, with SetItem
 * filling a row for its index. A null list counts as zero rows.
 */
namespace WindingKeep.Clans;

/// <summary>The list of clans that the player can join.</summary>
public sealed class ClanScrollController : Component
{
    RowList rows = null!;

    public List<ClanData>? listClanData { get; set; }

    public int itemCount => listClanData?.Count ?? 0;

    public void Init()
    {
        rows.Show(itemCount);
        rows.ScrollTo(0);
    }

    internal void Build(float width, float height, Action<long> pressed) => rows = Object.AddRowList(0, 0, width, height, PlayerRows.Step,
        list => ClanItem.Create(list, width, pressed), (row, index) => row.Get<ClanItem>()!.SetItem(index, listClanData![index]));
}

/// <summary>A clan in the list. The whole row is a button.</summary>
public sealed class ClanItem : Component
{
    PlayerRow row = null!;

    public int currentIndex { get; private set; }
    public long clanId { get; private set; }

    internal static SceneObject Create(SceneObject parent, float width, Action<long> pressed)
    {
        // Assigned only after the row is made, yet before a press can read it. The clanId is read
        // at the press, so a row that was filled again reports its current clan.
        ClanItem? item = null;
        var row = parent.AddPlayerRow(0, 0, () => pressed(item!.clanId), width, isClan: true, hasPlace: true);
        item = row.Object.Add<ClanItem>(made => made.row = row);
        return row.Object;
    }

    public void SetItem(int index, ClanData clan)
    {
        (currentIndex, clanId) = (index, clan.ClanID);
        Object.Name = "Clan" + clan.Name;
        row.Show(new RowEntry(clan.Avatar, clan.Name, clan.Trophy, index + 1, IsLocked: clan.recruitType == RecruitType.PrivateJoin));
    }
}
