namespace WindingKeep.Engine;

/// <summary>
/// One image that is drawn again for each frame of a clip. All frames of a large figure would take as much
/// memory as three windows.
/// </summary>
sealed class LiveFrame
{
    readonly SKBitmap pixels;
    readonly SKSurface surface;
    readonly SKCanvas canvas;
    readonly Baked image;
    int shown = -1;

    /// <param name="reach">The area that all frames together cover, in pixels around the picture's origin.</param>
    public LiveFrame(SKRect reach)
    {
        var around = SKRectI.Ceiling(reach, outwards: true);
        pixels = new SKBitmap(Sheet.Info(around.Width, around.Height), SKBitmapAllocFlags.ZeroPixels);
        surface = SKSurface.Create(pixels.Info, pixels.GetPixels(), pixels.RowBytes);
        canvas = surface.Canvas;
        canvas.Translate(-around.Left, -around.Top);
        // No part counts as solid, because it may be transparent in the next frame.
        image = new Baked(SKImage.FromPixels(pixels.PeekPixels()), around.Left, around.Top) { Solid = SKRectI.Empty };
    }

    public Baked Show(int number, Action<SKCanvas, int> draw)
    {
        if (number == shown) return image;
        shown = number;
        canvas.Clear();
        draw(canvas, number);
        return image;
    }
}
