using System.Numerics;
using SkiaSharp;

namespace WindingKeep.Engine;

/// <summary>A drawing of the art library: parts with joints, in units of its own box. It never changes and all worlds share it.</summary>
public sealed class Picture
{
    public required string Name { get; init; }
    /// <summary>The visible box around the origin (the ground point of figures, the centre of icons).</summary>
    public required SKRect Box { get; init; }
    public required PicturePart[] Parts { get; init; }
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

    /// <summary>True for the tile that stands in for a missing picture.</summary>
    public bool IsMissing { get; init; }

    /// <summary>Draws the picture with its origin at the canvas' origin.</summary>
    public void Draw(SKCanvas canvas, Clip? clip = null, float time = 0, Func<string, bool>? show = null)
    {
        var whole = clip?.Whole.At(clip, time) ?? Pose.Rest;
        var start = canvas.Save();
        whole.Apply(canvas, default);
        foreach (var part in Parts)
        {
            if (show is not null && !show(part.Name)) continue;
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
public sealed record LiveFigure(string Figure, Vector2 Place, float Scale, bool Flipped, int Level, string? Clip, float Time, float Turn);

/// <summary>One movable piece of a picture. It turns around its pivot and takes part in its parent's motion.</summary>
public sealed class PicturePart
{
    public required string Name { get; init; }
    public required SKPicture Drawing { get; init; }
    public SKPoint Pivot { get; init; }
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
