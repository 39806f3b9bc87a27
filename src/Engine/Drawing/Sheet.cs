namespace WindingKeep.Engine;

/// <summary>Draws into new images of the pixel format that can be copied fastest.</summary>
static class Sheet
{
    public const int Largest = 4096;

    /// <summary>From this many pixels on, several threads draw an image faster than one.</summary>
    const int WorthSharing = 400_000;

    public static SKImageInfo Info(int width, int height) =>
        new(Math.Clamp(width, 1, Largest), Math.Clamp(height, 1, Largest), SKColorType.Bgra8888, SKAlphaType.Premul);

    /// <param name="canShare">True when the drawing touches nothing but its canvas, so that several threads may draw it in parts.</param>
    public static SKImage Draw(int width, int height, Action<SKCanvas> draw, bool canShare = false)
    {
        if (canShare && width * height >= WorthSharing) return DrawShared(width, height, draw);
        using var surface = SKSurface.Create(Info(width, height)) ?? throw new InvalidOperationException($"No memory for an image of {width} x {height}");
        // PERF: new pixels are transparent. Clearing them would make the system allocate memory even for those that stay empty.
        draw(surface.Canvas);
        var image = surface.Snapshot();
        GC.KeepAlive(surface);
        return image;
    }

    /// <summary>Draws an image in several threads, each some of its rows.</summary>
    static SKImage DrawShared(int width, int height, Action<SKCanvas> draw)
    {
        using var pixels = new SKBitmap(Info(width, height), SKBitmapAllocFlags.ZeroPixels);
        var (info, start, bytes) = (pixels.Info, pixels.GetPixels(), pixels.RowBytes);
        var strips = Math.Min(Environment.ProcessorCount, 4);
        Parallel.For(0, strips, strip =>
        {
            var (top, bottom) = (info.Height * strip / strips, info.Height * (strip + 1) / strips);
            using var surface = SKSurface.Create(info.WithSize(info.Width, bottom - top), start + top * bytes, bytes);
            surface.Canvas.Translate(0, -top);
            draw(surface.Canvas);
        });
        pixels.SetImmutable();
        return SKImage.FromBitmap(pixels);
    }

    /// <summary>Draws a box given in pixels around an origin, and cuts off its transparent border.</summary>
    public static Baked Bake(SKRect box, Action<SKCanvas> draw, bool canShare = false)
    {
        var around = SKRectI.Ceiling(box, outwards: true);
        var whole = Draw(around.Width, around.Height, canvas =>
        {
            canvas.Translate(-around.Left, -around.Top);
            draw(canvas);
        }, canShare);
        var seen = Visible(whole);
        if (seen.Width == whole.Width && seen.Height == whole.Height) return new Baked(whole, around.Left, around.Top);
        using (whole)
        {
            var cut = Draw(seen.Width, seen.Height, canvas => canvas.DrawImage(whole, -seen.Left, -seen.Top, new SKSamplingOptions(SKFilterMode.Nearest)));
            return new Baked(cut, around.Left + seen.Left, around.Top + seen.Top);
        }
    }

    static SKRectI Visible(SKImage image)
    {
        using var pixels = image.PeekPixels();
        if (pixels is null) return SKRectI.Create(image.Width, image.Height);
        var all = pixels.GetPixelSpan<uint>();
        var (width, height) = (image.Width, image.Height);
        int top = 0, bottom = height;
        while (top < bottom - 1 && all.Slice(top * width, width).IndexOfAnyExcept(0u) < 0) top++;
        while (bottom > top + 1 && all.Slice((bottom - 1) * width, width).IndexOfAnyExcept(0u) < 0) bottom--;
        int left = width - 1, right = 1;
        for (var y = top; y < bottom; y++)
        {
            var row = all.Slice(y * width, width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
        }
        return left >= right ? new SKRectI(0, 0, 1, 1) : new SKRectI(left, top, right, bottom);
    }
}
