namespace WindingKeep.Engine;

/// <summary>A drawing of the art library: parts with joints, in units of its own box. It never changes and all worlds share it.</summary>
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

    /// <summary>Left, top, right and bottom border that keep their shape when the picture is stretched.</summary>
    public SKRect Slice { get; init; }
    public bool IsSliced => Slice != default;

    /// <summary>Where shots leave the figure.</summary>
    public Vector2? Shot { get; init; }

    /// <summary>Where a number stands: centre x, y, height.</summary>
    public Vector3? Label { get; init; }

    /// <summary>The living figures of a scenery, in front of its part "back" and behind "front".</summary>
    public LiveFigure[] Live { get; init; } = [];

    /// <summary>The parts that are shown unless others are asked for, a bit for each.</summary>
    internal ulong UsualParts { get; private init; }

    /// <summary>Those of them that may be seen twice.</summary>
    internal ulong CommonParts { get; private init; }

    /// <summary>True for the tile that stands in for a missing picture.</summary>
    public bool IsMissing { get; init; }

    /// <summary>It came from outside, and is no drawing.</summary>
    public bool IsPhoto { get; init; }

    /// <summary>The named parts ("shadow level3"); the usual ones when none is named.</summary>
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

/// <summary>A figure that stands in a scenery: its ground point, pixels per unit, and what it does.</summary>
public sealed record LiveFigure(string Figure, Vector2 Place, float Scale, bool Flipped, int Level, string? Clip, float Time);

/// <summary>One movable piece of a picture. It turns around its pivot and takes part in its parent's motion.</summary>
public sealed class PicturePart
{
    public required string Name { get; init; }
    public required SKPicture Drawing { get; init; }
    public SKPoint Pivot { get; init; }
    /// <summary>Shown only when asked for, like the cloud under a tower on a rock.</summary>
    public bool IsOnDemand { get; init; }
    /// <summary>A wide window, in which the land goes on beside the canvas, doesn't repeat it there.</summary>
    public bool IsUnique { get; init; }
    public PicturePart? Parent { get; internal set; }
    /// <summary>Place of this part's motion in the tracks of a clip.</summary>
    public int Number { get; internal set; }

    /// <summary>Moves the canvas to where the clip has the part, and answers the part's opacity.</summary>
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
