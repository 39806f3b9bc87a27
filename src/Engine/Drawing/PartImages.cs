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

    public Baked Frame(Clip? clip, float time, Look look, bool mirrored, ulong shown)
    {
        var box = SKRect.Create(picture.Box.Left * scale, picture.Box.Top * scale, picture.Box.Width * scale, picture.Box.Height * scale);
        if (mirrored) box = new SKRect(-box.Right, box.Top, -box.Left, box.Bottom);
        // Motions may lead out of the box; what stays empty is cut off again.
        box.Inflate(box.Height * 0.5f, box.Height * 0.5f);
        return Sheet.Bake(box, canvas =>
        {
            var start = canvas.Save();
            if (Looks.Filter(look) is { } filter)
            {
                using var layer = new SKPaint { ColorFilter = filter };
                canvas.SaveLayer(layer);
            }
            canvas.Scale(mirrored ? -scale : scale, scale);
            Draw(canvas, clip, time, shown);
            canvas.RestoreToCount(start);
        });
    }

    void Draw(SKCanvas canvas, Clip? clip, float time, ulong shown)
    {
        var whole = clip?.Whole.At(clip, time) ?? Pose.Rest;
        whole.Apply(canvas, default);
        using var paint = new SKPaint { IsAntialias = true };
        // PERF: exactly half as large, so that plain filtering is as good as mipmaps, which take four times as long.
        var smooth = new SKSamplingOptions(SKFilterMode.Linear);
        for (var i = 0; i < images.Length; i++)
        {
            if ((shown & 1ul << i) == 0) continue;
            canvas.Save();
            var opacity = whole.Opacity * picture.Parts[i].Place(canvas, clip, time);
            if (opacity > 0.004f)
            {
                canvas.Scale(1 / (scale * Fineness));
                paint.Color = SKColors.White.WithAlpha((byte)(Math.Clamp(opacity, 0, 1) * 255));
                canvas.DrawImage(images[i].Image, images[i].Left, images[i].Top, smooth, paint);
            }
            canvas.Restore();
        }
    }
}
