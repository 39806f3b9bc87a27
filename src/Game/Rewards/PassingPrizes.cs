namespace WindingKeep.Rewards;

/// <summary>Small prizes that appear one after another at the button that was pressed for them. The player can go on meanwhile.</summary>
sealed class PassingPrizes : Component
{
    const float Size = 148, Gap = 12, Above = 84, Margin = 24, Step = 0.3f;

    readonly List<SceneObject> tiles = [];

    public IReadOnlyList<SceneObject> Tiles => tiles;

    /// <summary>Creates the row of prizes above "from" but within the canvas, and calls "shown" when all have appeared.</summary>
    public static PassingPrizes Create(SceneObject parent, IReadOnlyList<GrantedItem> items, Vector2 from, Action shown)
    {
        var width = items.Count * (Size + Gap) - Gap;
        var left = Math.Clamp(from.X - width / 2, Margin, MathF.Max(Margin, Canvas.Width - Margin - width));
        var top = MathF.Max(Margin, Canvas.FromTop(from.Y) - Above - Size);
        var row = parent.AddBox("Prizes", left, top, width, Size);
        row.Add<ReadingOrder>();
        var prizes = row.Add<PassingPrizes>();
        foreach (var item in items)
        {
            var (picture, count, colour, _) = item.ToPrize();
            var tile = prizes.Object.AddTile(picture, count, prizes.tiles.Count * (Size + Gap), 0, Size, colour).Object;
            tile.SetActive(false);
            prizes.tiles.Add(tile);
        }
        prizes.StartRoutine(prizes.Reveal(shown));
        return prizes;
    }

    IEnumerator<Wait> Reveal(Action shown)
    {
        yield return Wait.Frame;
        foreach (var tile in tiles)
        {
            tile.SetActive(true);
            tile.DropIn();
            QuarnTools.PlaySound("reward_screen");
            yield return Wait.Real(Step);
        }
        shown();
    }
}
