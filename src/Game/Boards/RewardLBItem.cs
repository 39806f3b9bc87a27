/*
 * Builds one step of the prize stairs: Create lays out a row whose width depends on its number,
 * and SetUp then writes the places and adds a tile for each prize.
 */
namespace WindingKeep.Boards;

/// <summary>A step with the places it stands for and their prizes.</summary>
public sealed class RewardLBItem : Component
{
    const float Top = 440, Wider = 120, Widest = 920, Height = 178, TileSize = 128, TileStep = 140, TilesFrom = 46;

    PlaceMark place = null!;
    Label range = null!;

    internal static RewardLBItem Create(SceneObject parent, int number, float top)
    {
        // Step 0 is 440 wide and each further one 120 wider, so step 4 reaches the limit of 920
        // and later ones stay there.
        var width = MathF.Min(Widest, Top + number * Wider);
        var step = parent.AddRow((Widest - width) / 2, top, width, Height, number == 0 ? Tint.Gold : Tint.Plain);
        var item = step.Add<RewardLBItem>();
        item.place = step.AddPlace(0, width / 2 - 90, 82, 132);
        item.range = step.AddText("", width / 2 - 210, 46, 240, 76, Letters.Strong(56, TextAlign.Centre));
        return item;
    }

    public void SetUp(RewardLeaderBoard band)
    {
        // A band of one place, such as 1 to 1, goes to the place mark. A band of 4 to 10 passes 0
        // there and is written as "4-10".
        place.Show(band.min == band.max ? band.min : 0);
        range.Text = band.min == band.max ? "" : $"{band.min}-{band.max}";
        var left = Object.Rect!.Width / 2 + TilesFrom;
        foreach (var (code, count) in band.rewards)
        {
            Object.AddTile("", "", left, 18, TileSize).Object.Add<ItemChung>().SetItem(code, count, 1);
            left += TileStep;
        }
    }
}
