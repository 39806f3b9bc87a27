namespace WindingKeep.Engine;

/// <summary>The parts of a picture as images, twice as fine as shown. The frames of clips are put together from them.</summary>
sealed class PartImages
{
    const float Fineness = 2, LeastSeen = 0.004f;

    /// <summary>From this many pixels on, several threads draw the parts faster than one.</summary>
    const float WorthSharing = 40_000;

    // PERF: parts are shown at exactly half their size, so plain filtering is as good as mipmaps, which take four times as long.
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    readonly SKPaint paint = new() { IsAntialias = true };
    readonly Picture picture;
    readonly Baked[] images;
    readonly float scale;

    public PartImages(Picture picture, float scale)
    {
        this.picture = picture;
        this.scale = scale;
        var fine = scale * Fineness;
        var box = SKRect.Create(picture.Box.Left * fine, picture.Box.Top * fine, picture.Box.Width * fine, picture.Box.Height * fine);
        images = new Baked[picture.Parts.Length];
        // PERF: large parts are drawn side by side, because a new figure would make a frame late.
        if (box.Width * box.Height >= WorthSharing) Parallel.For(0, images.Length, Draw);
        else
            for (var i = 0; i < images.Length; i++) Draw(i);

        void Draw(int part) => images[part] = Sheet.Bake(box, canvas =>
        {
            canvas.Scale(fine);
            canvas.Translate(picture.Box.Left, picture.Box.Top);
            canvas.DrawPicture(picture.Parts[part].Drawing);
        });
    }

    public Baked Frame(Clip? clip, float time, Look look, bool mirrored, ulong shown) =>
        Sheet.Bake(Reach(clip, time, mirrored, shown), canvas => Draw(canvas, clip, time, look, mirrored, shown));

    public void Draw(SKCanvas canvas, Clip? clip, float time, Look look, bool mirrored, ulong shown)
    {
        var start = canvas.Save();
        Looks.Begin(canvas, look);
        var whole = Begin(canvas, clip, time, mirrored);
        for (var i = 0; i < images.Length; i++)
        {
            var opacity = Enter(canvas, i, clip, time, whole, shown);
            if (opacity > LeastSeen)
            {
                paint.Color = SKColors.White.WithAlpha((byte)(Math.Clamp(opacity, 0, 1) * 255));
                images[i].Draw(canvas, images[i].Left, images[i].Top, smooth, paint);
            }
            canvas.Restore();
        }
        canvas.RestoreToCount(start);
    }

    /// <summary>
    /// Returns the pixels around the origin that a frame covers. Motions may lead out of the picture's box, but
    /// mostly fill little of it.
    /// </summary>
    public SKRect Reach(Clip? clip, float time, bool mirrored, ulong shown)
    {
        using var canvas = new SKNoDrawCanvas(1, 1);
        var reach = SKRect.Empty;
        var whole = Begin(canvas, clip, time, mirrored);
        for (var i = 0; i < images.Length; i++)
        {
            if (Enter(canvas, i, clip, time, whole, shown) > LeastSeen)
            {
                var part = canvas.TotalMatrix.MapRect(SKRect.Create(images[i].Left, images[i].Top, images[i].Width, images[i].Height));
                reach = reach.IsEmpty ? part : SKRect.Union(reach, part);
            }
            canvas.Restore();
        }
        // Filtering makes edges a little wider.
        reach.Inflate(1, 1);
        return reach;
    }

    Pose Begin(SKCanvas canvas, Clip? clip, float time, bool mirrored)
    {
        canvas.Scale(mirrored ? -scale : scale, scale);
        var whole = clip?.Whole.At(clip, time) ?? Pose.Rest;
        whole.Apply(canvas, default);
        return whole;
    }

    /// <summary>
    /// Saves the canvas and moves it to where a part belongs. Returns the part's opacity, 0 when it isn't shown. The caller
    /// restores the canvas.
    /// </summary>
    float Enter(SKCanvas canvas, int part, Clip? clip, float time, in Pose whole, ulong shown)
    {
        canvas.Save();
        if ((shown & 1ul << part) == 0) return 0;
        var opacity = whole.Opacity * picture.Parts[part].Place(canvas, clip, time);
        canvas.Scale(1 / (scale * Fineness));
        return opacity;
    }
}
