/*
 * Lays out the whole prize pool in a grid of four columns, sizes the panel to fit it up to a
 * limit, and ticks the prizes found in the player's slots.
 */
namespace WindingKeep.Events;

/// <summary>Lists the prizes that the eggs can hold and marks those that the player has won.</summary>
public sealed class PopupShowRewardDapTrung : Popup<PopupShowRewardDapTrung>
{
    const int Columns = 4;
    const float Size = 206, Across = 234, Down = 240, MostHeight = 1200;

    PopupPanel panel = null!;

    public static readonly Template Template = Define(static popup =>
        popup.panel = popup.AddPanel(Localization.Get("PopupShowRewardDapTrung_Title"), Down, isWide: true, ribbon: Tint.Purple, hasButtons: false));

    public static PopupShowRewardDapTrung Creat(DapTrungConfig[] pool, DapTrungConfig?[] slots) => Open(popup => popup.Init(pool, slots));

    void Init(DapTrungConfig[] pool, DapTrungConfig?[] slots)
    {
        // Rounds up to whole rows: 9 prizes give (9 + 3) / 4 = 3 rows, 720 high.
        var height = (pool.Length + Columns - 1) / Columns * Down;
        // Beyond MostHeight the panel stops growing and the list scrolls.
        panel.ContentHeight = MathF.Min(height - 20, MostHeight);
        var list = panel.Content.AddScroll(-16, -20, 952, panel.ContentHeight + 40, height + 20).content!.Object;
        for (var i = 0; i < pool.Length; i++)
        {
            // Fills row by row: prize 5 lands in column 1 of row 1, at x = 256 and y = 260.
            var tile = list.AddTile("", "", 22 + i % Columns * Across, 20 + i / Columns * Down, Size).Object;
            var (code, count) = pool[i].Reward.FirstOrDefault();
            // An empty reward yields a null code and leaves the tile blank.
            if (code is not null) tile.Add<ItemChung>().SetItem(code, count, 1);
            if (Array.Exists(slots, won => won?.Name == pool[i].Name)) tile.AddDone(188, 20, 84);
        }
    }
}
