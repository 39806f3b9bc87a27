namespace WindingKeep.Battle;

/// <summary>Everything below a battle that doesn't move, as one image: the land around the boards, their slabs, ground and water.</summary>
sealed class GroundPicture : BoardVisual
{
    /// <summary>How far the image reaches beyond the window, in canvas units, so that there is no gap when the picture shakes.</summary>
    const float Margin = 20;
    const float SlabSide = 24, SlabBottom = 52;

    GroundPlan? plan;
    Baked? image;
    Picture? land;

    public GroundPicture() => Sorting = SortingLayer.Background;

    public void Show(GroundPlan shown) => Set(ref plan, shown);

    public override void Draw(Painter painter)
    {
        if (plan is null) return;
        if (NeedsImages(painter, painter.Scale)) image = Make(painter.Bakery, plan);
        painter.CopyOpaque(image!, World.Camera.Shake.X, Canvas.Height + World.Camera.Shake.Y);
        painter.ContinueAround(land!);
    }

    Baked Make(Bakery bakery, GroundPlan shown)
    {
        land = World.Resources.Pictures.Get("maps/" + shown.Look);
        var box = new SKRect(-Margin * Made, -Margin * Made, (Canvas.Width + Margin) * Made, (Canvas.Height + Margin) * Made);
        return bakery.Drawn(shown, Made, 0, box, canvas =>
        {
            DrawLand(canvas, land);
            foreach (var slab in shown.Slabs) DrawSlab(canvas, bakery, slab, shown.Look);
            foreach (var tile in shown.Tiles) DrawTile(canvas, bakery, tile.Place, "tiles/path", shown.Look, tile.Ground);
            foreach (var tile in shown.Tiles)
                if (tile.Water is not null) DrawTile(canvas, bakery, tile.Place, "tiles/water", shown.Look, tile.Water);
        });
    }

    void DrawLand(SKCanvas canvas, Picture shown)
    {
        var beyond = 1 + 2 * Margin / Canvas.Width;
        canvas.Save();
        canvas.Translate(-Margin * Made, -Margin * Made * Canvas.Height / Canvas.Width);
        canvas.Scale(Made * beyond);
        shown.Draw(canvas);
        canvas.Restore();
    }

    void DrawSlab(SKCanvas canvas, Bakery bakery, GroundPlan.Slab slab, string look)
    {
        var (first, last) = (Pixels(slab.First, -0.5f), Pixels(slab.Last, 0.5f));
        var size = MathF.Min(1, World.Camera.At(slab.First).Scale / World.Camera.Scale);
        var (left, top) = (first.X - SlabSide * size * Made, first.Y - SlabSide * size * Made);
        var (right, bottom) = (last.X + SlabSide * size * Made, last.Y + SlabBottom * size * Made);
        var frame = bakery.Sliced(World.Resources.Pictures.Get("tiles/frame", look), (int)MathF.Round(right - left), (int)MathF.Round(bottom - top), Made * size);
        Put(canvas, frame, new Vector2(left, top));
    }

    void DrawTile(SKCanvas canvas, Bakery bakery, Vector3 place, string picture, string look, string parts) =>
        Put(canvas, bakery.Picture(World.Resources.Pictures.Get(picture, look), Made * World.Camera.At(place).Scale / Figure.UnitsPerCell, parts), Pixels(place, 0));

    /// <summary>Returns where the image shows a point that is so many cells to the right of and below the middle of a cell.</summary>
    Vector2 Pixels(Vector3 cell, float away)
    {
        var place = World.Camera.WorldToCanvasPosition(cell + new Vector3(away, 0, away));
        return new Vector2(place.X, Canvas.FromTop(place.Y)) * Made;
    }

    static void Put(SKCanvas canvas, Baked image, Vector2 at) =>
        image.Draw(canvas, MathF.Round(at.X) + image.Left, MathF.Round(at.Y) + image.Top, new SKSamplingOptions(SKFilterMode.Nearest));
}
