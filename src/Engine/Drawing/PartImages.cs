using SkiaSharp;

namespace WindingKeep.Engine;

/// <summary>The parts of a picture as images, twice as fine as shown: frames of a clip are put together from them.</summary>
sealed class PartImages
{
    const float Fineness = 2;

    readonly Picture picture;
    readonly Baked[] images;
    readonly float scale;

    public PartImages(Picture picture, float scale)
    {
        this.picture = picture;
        this.scale = scale;
        var fine = scale * Fineness;
        var box = SKRect.Create(picture.Box.Left * fine, picture.Box.Top * fine, picture.Box.Width * fine, picture.Box.Height * fine);
        images = Array.ConvertAll(picture.Parts, part => Sheet.Bake(box, canvas =>
        {
            canvas.Scale(fine);
            canvas.Translate(picture.Box.Left, picture.Box.Top);
            canvas.DrawPicture(part.Drawing);
        }));
    }

    public Baked Frame(Clip? clip, float time, Look look, bool mirrored, ulong shown) =>
        Sheet.Bake(Reach(clip, time, mirrored, shown), canvas => Draw(canvas, clip, time, look, mirrored, shown));

    public void Draw(SKCanvas canvas, Clip? clip, float time, Look look, bool mirrored, ulong shown)
    {
        var start = canvas.Save();
        Looks.Begin(canvas, look);
        using var paint = new SKPaint { IsAntialias = true };
        // PERF: exactly half as large, so that plain filtering is as good as mipmaps, which take four times as long.
        var smooth = new SKSamplingOptions(SKFilterMode.Linear);
        Place(canvas, clip, time, mirrored, shown, (image, opacity) =>
        {
            paint.Color = SKColors.White.WithAlpha((byte)(Math.Clamp(opacity, 0, 1) * 255));
            image.Draw(canvas, image.Left, image.Top, smooth, paint);
        });
        canvas.RestoreToCount(start);
    }

    /// <summary>Motions may lead out of the picture's box, but mostly fill little of it.</summary>
    public SKRect Reach(Clip? clip, float time, bool mirrored, ulong shown)
    {
        using var canvas = new SKNoDrawCanvas(1, 1);
        var reach = SKRect.Empty;
        Place(canvas, clip, time, mirrored, shown, (image, _) =>
        {
            var part = canvas.TotalMatrix.MapRect(SKRect.Create(image.Left, image.Top, image.Width, image.Height));
            reach = reach.IsEmpty ? part : SKRect.Union(reach, part);
        });
        // Filtering makes edges a little wider.
        reach.Inflate(1, 1);
        return reach;
    }

    /// <summary>Hands on each part that can be seen, with its opacity, while the canvas stands where it belongs.</summary>
    void Place(SKCanvas canvas, Clip? clip, float time, bool mirrored, ulong shown, Action<Baked, float> each)
    {
        canvas.Scale(mirrored ? -scale : scale, scale);
        var whole = clip?.Whole.At(clip, time) ?? Pose.Rest;
        whole.Apply(canvas, default);
        for (var i = 0; i < images.Length; i++)
        {
            if ((shown & 1ul << i) == 0) continue;
            canvas.Save();
            var opacity = whole.Opacity * picture.Parts[i].Place(canvas, clip, time);
            if (opacity > 0.004f)
            {
                canvas.Scale(1 / (scale * Fineness));
                each(images[i], opacity);
            }
            canvas.Restore();
        }
    }
}
