namespace WindingKeep.Engine;

/// <summary>
/// The layers of the board, from the lowest to the topmost. Within a layer visuals are sorted by their order, then by when
/// they were switched on.
/// </summary>
public enum SortingLayer : byte { Background, Ground, Marks, Units, Effects, Overlay }

/// <summary>Something that is shown at its object's place on the board.</summary>
public abstract class BoardVisual : Component
{
    /// <summary>
    /// The least and the most pixels per unit for which images are made. In a duel the opponent's game has a say in some sizes, and the images
    /// of a giant would fill the memory.
    /// </summary>
    const float Coarsest = 1 / Figure.UnitsPerCell, Finest = 4;

    internal long Number;

    public SortingLayer Sorting { get; set; } = SortingLayer.Units;
    public int Order { get; set; }
    public float Opacity { get; set; } = 1;

    internal long SortKey => ((long)Sorting << 56) + ((long)(Order + (1 << 24)) << 28) + (Number & 0xFFFFFFF);

    /// <summary>Pixels per unit for which the present images were made; 0 when they have to be made again.</summary>
    protected float Made { get; private set; }

    /// <summary>Marks the images as outdated, so that they are made again before the visual is next shown.</summary>
    protected void Repaint() => Made = 0;

    protected override void OnChanged() => Repaint();

    /// <summary>
    /// True when images must be made now. After a resize the old ones are shown stretched until there is time to renew them. Those of giants
    /// and dwarfs always are.
    /// </summary>
    protected bool NeedsImages(Painter painter, float scale)
    {
        // Also finds a size for what isn't a number.
        var best = scale < Finest ? MathF.Max(scale, Coarsest) : Finest;
        var needed = Made == 0 || Made != best && painter.HasTimeToRenew();
        if (needed) Made = best;
        painter.Stretch = scale / Made;
        return needed;
    }

    /// <summary>The object's place on the canvas, moved down the screen by some cells.</summary>
    protected Vector2 PlaceOnCanvas(float cellsDown = 0) =>
        World.Camera.WorldToCanvasPosition(Object.Position) + World.Camera.Shake - new Vector2(0, cellsDown * CellSize);

    /// <summary>Pixels per unit of a drawing that is shown in its usual size.</summary>
    protected float PixelsPerUnit(Painter painter) => painter.Scale * CellSize / Figure.UnitsPerCell;

    /// <summary>Canvas units per cell where the object stands.</summary>
    protected float CellSize => World.Camera.At(Object.Position).Scale;

    /// <summary>Copies an image to a place of the canvas, stretched by the object's scale.</summary>
    protected void Copy(Painter painter, Baked image, Vector2 place)
    {
        var size = Object.Scale;
        if (size.X == 1 && size.Y == 1) painter.Copy(image, place.X, place.Y);
        else painter.CopyStretched(image, place.X, place.Y, size.X, size.Y);
    }

    protected override void OnEnable() => World.BoardVisuals.Add(this);

    protected override void OnDisable() => World.BoardVisuals.Remove(this);

    public abstract void Draw(Painter painter);
}

/// <summary>All visuals of a board in the order in which they are drawn.</summary>
sealed class BoardVisuals
{
    readonly List<BoardVisual> visuals = [];
    long lastNumber;

    public bool Any => visuals.Count > 0;

    public void Add(BoardVisual visual)
    {
        visual.Number = ++lastNumber;
        visuals.Add(visual);
    }

    public void Remove(BoardVisual visual) => visuals.Remove(visual);

    public void Draw(Painter painter)
    {
        Sort();
        foreach (var visual in visuals)
        {
            if (visual.Gone || visual.Opacity <= 0) continue;
            painter.Opacity = visual.Opacity;
            visual.Draw(painter);
            painter.Stretch = 1;
        }
        painter.Opacity = 1;
    }

    /// <summary>Sorts by insertion: little changes from frame to frame, so moving the few visuals that are out of place is quickest.</summary>
    void Sort()
    {
        for (var i = 1; i < visuals.Count; i++)
        {
            var visual = visuals[i];
            var key = visual.SortKey;
            var place = i;
            for (; place > 0 && visuals[place - 1].SortKey > key; place--) visuals[place] = visuals[place - 1];
            visuals[place] = visual;
        }
    }
}
