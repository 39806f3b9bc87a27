namespace WindingKeep.Engine;

/// <summary>A drawing of the art library: movable parts, in units of its own box. It never changes, and all worlds share it.</summary>
public sealed class Picture
{
    public required string Name { get; init; }
    /// <summary>The visible box around the origin (the ground point of figures, the centre of icons).</summary>
    public required SKRect Box { get; init; }
    public required PicturePart[] Parts
    {
        get;
        init
        {
            field = value;
            UsualParts = Bits(value, static (part, _) => !part.IsOnDemand, "");
            CommonParts = Bits(value, static (part, _) => !part.IsOnDemand && !part.IsUnique, "");
        }
    }
    public Clips Clips { get; init; } = Clips.None;

    /// <summary>The widths of the left, top, right and bottom border, which keep their shape when the picture is stretched.</summary>
    public SKRect Slice { get; init; }
    public bool IsSliced => Slice != default;

    /// <summary>Where shots leave the figure.</summary>
    public Vector2? Shot { get; init; }

    /// <summary>Where a number stands: centre x, y, height.</summary>
    public Vector3? Label { get; init; }

    /// <summary>The animated figures of a scenery, between its parts "back" and "front".</summary>
    public LiveFigure[] Live { get; init; } = [];

    /// <summary>The parts that are shown unless others are asked for, one bit for each.</summary>
    internal ulong UsualParts { get; private init; }

    /// <summary>The usual parts without the unique ones, which a wide window doesn't repeat beside the canvas.</summary>
    internal ulong CommonParts { get; private init; }

    /// <summary>True for the tile that stands in for a missing picture.</summary>
    public bool IsMissing { get; init; }

    /// <summary>True for an image from outside the art library.</summary>
    public bool IsPhoto { get; init; }

    /// <summary>Returns the bits of the named parts ("shadow level3"), or of the usual ones when none is named.</summary>
    internal ulong Choose(string? names) =>
        names is null ? UsualParts : Bits(Parts, static (part, wanted) => wanted.Split(' ').Contains(part.Name), names);

    static ulong Bits(PicturePart[] parts, Func<PicturePart, string, bool> wanted, string names)
    {
        var bits = 0ul;
        for (var i = 0; i < parts.Length; i++)
            if (wanted(parts[i], names)) bits |= 1ul << i;
        return bits;
    }

    /// <summary>Draws the picture with its origin at the canvas' origin.</summary>
    public void Draw(SKCanvas canvas, Clip? clip = null, float time = 0, ulong? shown = null)
    {
        var parts = shown ?? UsualParts;
        var whole = clip?.Whole.At(clip, time) ?? Pose.Rest;
        var start = canvas.Save();
        whole.Apply(canvas, default);
        for (var i = 0; i < Parts.Length; i++)
        {
            if ((parts & 1ul << i) == 0) continue;
            var part = Parts[i];
            var inner = canvas.Save();
            var opacity = whole.Opacity * part.Place(canvas, clip, time);
            canvas.Translate(Box.Left, Box.Top);
            if (opacity < 0.999f)
            {
                using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(opacity * 255)) };
                canvas.SaveLayer(paint);
            }
            canvas.DrawPicture(part.Drawing);
            canvas.RestoreToCount(inner);
        }
        canvas.RestoreToCount(start);
    }

    public override string ToString() => Name;
}

/// <summary>An animated figure in a scenery: its ground point, its scale, and the clip it plays.</summary>
public sealed record LiveFigure(string Figure, Vector2 Place, float Scale, bool Flipped, int Level, string? Clip, float Time);

/// <summary>A movable piece of a picture. It turns around its pivot and moves along with its parent.</summary>
public sealed class PicturePart
{
    public required string Name { get; init; }
    public required SKPicture Drawing { get; init; }
    public SKPoint Pivot { get; init; }
    /// <summary>Shown only when asked for, like the cloud under a tower on a rock.</summary>
    public bool IsOnDemand { get; init; }
    /// <summary>A wide window repeats the land beside the canvas, but not this part.</summary>
    public bool IsUnique { get; init; }
    public PicturePart? Parent { get; internal set; }
    /// <summary>The index of this part's motion in <see cref="Clip.Parts"/>.</summary>
    public int Number { get; internal set; }

    /// <summary>Moves the canvas to where the clip has the part, and returns the part's opacity.</summary>
    internal float Place(SKCanvas canvas, Clip? clip, float time)
    {
        if (clip is null) return 1;
        var opacity = Parent?.Place(canvas, clip, time) ?? 1;
        if (clip.Parts[Number] is not { } track) return opacity;
        var pose = track.At(clip, time);
        pose.Apply(canvas, Pivot);
        return opacity * pose.Opacity;
    }
}
