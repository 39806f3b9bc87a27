using System.Diagnostics;

namespace WindingKeep.Engine;

/// <summary>
/// Draws baked images into the window. Places are in canvas units from the lower left corner; the painter converts them to
/// pixels. PERF: images are copied 1:1 at whole pixels with Nearest; anything else costs four times as much.
/// </summary>
public sealed class Painter : IDisposable
{
    static readonly SKSamplingOptions Copying = new(SKFilterMode.Nearest);
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    const double PreparingMilliseconds = 1;

    /// <summary>How far clips may lead out of a picture's box, as a share of the box's longer side.</summary>
    const float ReachOfMotions = 0.7f;

    /// <summary>The least number of pixels for which it is worth finding out what an image hides.</summary>
    const int LeastCover = 100_000;

    /// <summary>Tolerance for calculated sizes that should be whole pixels.</summary>
    const float Whole = 0.01f;

    readonly SKPaint paint = new();
    readonly SKPaint opaque = new() { BlendMode = SKBlendMode.Src };
    SKCanvas canvas = null!;
    float left, top;
    SKSamplingOptions copying = Copying;
    bool isTurned;
    long renewingSince;

    public Bakery Bakery { get; } = new();
    internal Covers Covers { get; } = new();
    internal Surroundings Around { get; } = new();

    /// <summary>Pixels per canvas unit.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Increases whenever <see cref="Scale"/> changes, because all images must then be made again.</summary>
    public int Version { get; private set; }

    /// <summary>The opacity of whatever is drawn next, from 0 to 1.</summary>
    public float Opacity { get; set; } = 1;

    /// <summary>How much larger images of an old size are shown after a resize, until they are made again.</summary>
    public float Stretch { get; set; } = 1;

    public SKCanvas Canvas => canvas;

    /// <summary>When set, every plain copy is recorded here, so that the bench can repeat and time the copies alone.</summary>
    public List<(Baked Image, float X, float Y)>? Journal { get; set; }

    /// <summary>The canvas in pixels of the window. It may be a little larger than the window.</summary>
    public SKRectI Area { get; private set; }

    public void Begin(SKCanvas target, int width, int height)
    {
        canvas = target;
        var scale = Engine.Canvas.ScaleIn(width, height);
        if (scale != Scale || Version == 0)
        {
            Scale = scale;
            Version++;
        }
        // Whole pixels only: half a pixel at an edge would be seen as a line.
        var (shownWidth, shownHeight) = ((int)(Engine.Canvas.Width * scale + Whole), (int)(Engine.Canvas.Height * scale + Whole));
        Area = SKRectI.Create((width - shownWidth) / 2, (height - shownHeight) / 2, shownWidth, shownHeight);
        (left, top) = (Area.Left, Area.Top);
        (Opacity, Stretch, renewingSince) = (1, 1, 0);
        Around.Begin();
    }

    /// <summary>Milliseconds per frame for making images that have others to stand in for them. Unlimited for still pictures.</summary>
    public double RenewingMilliseconds { get; set; } = 6;

    /// <summary>
    /// True when this frame has time to make one more image that has another to stand in for it. The time begins with the first
    /// call in a frame, which always allows one.
    /// </summary>
    public bool HasTimeToRenew()
    {
        if (renewingSince != 0) return Stopwatch.GetElapsedTime(renewingSince).TotalMilliseconds < RenewingMilliseconds;
        renewingSince = Stopwatch.GetTimestamp();
        return true;
    }

    /// <summary>True when this frame has time to make an image that isn't visible yet.</summary>
    public bool HasTimeToPrepare() => HasTimeToRenew() && Stopwatch.GetElapsedTime(renewingSince).TotalMilliseconds < PreparingMilliseconds;

    /// <summary>True while things are drawn that lie in the dark below a popup. The player doesn't look there, so they needn't move.</summary>
    public bool IsVeiled { get; internal set; }

    public Vector2 ToPixels(Vector2 place) => new(left + place.X * Scale, top + (Engine.Canvas.Height - place.Y) * Scale);

    /// <summary>Copies an image whose origin stands at a place of the canvas.</summary>
    public void Copy(Baked image, float x, float y, float opacity = 1)
    {
        if (Stretch != 1)
        {
            CopyStretched(image, x, y, 1, 1, 0, opacity);
            return;
        }
        opacity *= Opacity;
        if (opacity <= 0.004f) return;
        var (pixelX, pixelY) = CornerOf(image, x, y);
        if (pixelX >= Area.Right || pixelY >= Area.Bottom || pixelX + image.Width <= Area.Left || pixelY + image.Height <= Area.Top) return;
        Journal?.Add((image, pixelX, pixelY));
        if (opacity >= 0.996f) CopyPlain(image, pixelX, pixelY);
        else image.Draw(canvas, pixelX, pixelY, copying, Faded(opacity));
    }

    /// <summary>PERF: the solid middle of a large image overwrites what was there; only its border is mixed with it.</summary>
    void CopyPlain(Baked image, float x, float y)
    {
        if (isTurned || !image.IsMostlySolid)
        {
            image.Draw(canvas, x, y, copying);
            return;
        }
        var solid = image.Solid;
        solid.Offset((int)x, (int)y);
        canvas.Save();
        canvas.ClipRect(solid);
        image.Draw(canvas, x, y, Copying, opaque);
        canvas.Restore();
        canvas.Save();
        canvas.ClipRect(solid, SKClipOperation.Difference);
        image.Draw(canvas, x, y, Copying);
        canvas.Restore();
    }

    /// <summary>Copies an image without transparent pixels, like a background.</summary>
    public void CopyOpaque(Baked image, float x, float y)
    {
        if (Stretch != 1) CopyStretched(image, x, y, 1, 1);
        else
        {
            var (pixelX, pixelY) = CornerOf(image, x, y);
            image.Draw(canvas, pixelX, pixelY, Copying, opaque);
        }
    }

    /// <summary>Sets the picture that fills the canvas, so that a window larger than the canvas can continue it on all sides.</summary>
    public void ContinueAround(Picture land) => Around.Continue(land);

    /// <summary>Darkens what a larger window shows beside the canvas, with a colour that lies on the canvas or nearly all of it.</summary>
    public void DarkenAround(SKColor colour) => Around.Darken(colour.WithAlpha((byte)(colour.Alpha * Opacity)));

    (float X, float Y) CornerOf(Baked image, float x, float y) =>
        (MathF.Round(left + x * Scale) + image.Left, MathF.Round(top + (Engine.Canvas.Height - y) * Scale) + image.Top);

    /// <summary>Returns the pixels that an image hides completely when its origin stands at a place of the canvas. Empty for small images.</summary>
    internal SKRectI HiddenBelow(Baked image, Vector2 place, bool isOpaque)
    {
        if ((long)image.Width * image.Height < LeastCover) return SKRectI.Empty;
        var solid = isOpaque ? SKRectI.Create(image.Width, image.Height) : image.Solid;
        if (solid.IsEmpty) return SKRectI.Empty;
        var (pixelX, pixelY) = CornerOf(image, place.X, place.Y);
        solid.Offset((int)pixelX, (int)pixelY);
        return SKRectI.Intersect(solid, Area);
    }

    /// <summary>
    /// True when something large and solid will hide a picture whose origin stands at a place of the canvas,
    /// wherever its clips move it.
    /// </summary>
    internal bool IsCovered(SKRect box, float scale, Vector2 place)
    {
        if (isTurned) return false;
        var (origin, around) = (ToPixels(place), MathF.Max(box.Width, box.Height) * ReachOfMotions);
        return Covers.WillHide(SKRectI.Ceiling(SKRect.Create(origin.X + (box.Left - around) * scale, origin.Y + (box.Top - around) * scale,
            (box.Width + 2 * around) * scale, (box.Height + 2 * around) * scale), outwards: true));
    }

    /// <summary>
    /// Copies an image turned and stretched around its origin. Slower than a plain copy, so it is only for
    /// what moves for a moment.
    /// </summary>
    public void CopyStretched(Baked image, float x, float y, float scaleX, float scaleY, float degrees = 0, float opacity = 1)
    {
        opacity *= Opacity;
        if (opacity <= 0.004f || scaleX == 0 || scaleY == 0) return;
        canvas.Save();
        canvas.Translate(left + x * Scale, top + (Engine.Canvas.Height - y) * Scale);
        if (degrees != 0) canvas.RotateDegrees(degrees);
        canvas.Scale(scaleX * Stretch, scaleY * Stretch);
        image.Draw(canvas, image.Left, image.Top, degrees != 0 ? Smooth : Copying, Faded(opacity));
        canvas.Restore();
    }

    /// <summary>Fills a rectangle given by its lower left corner.</summary>
    public void Fill(float x, float y, float width, float height, SKColor colour)
    {
        var pixels = FilledPixels(x, y, width, height);
        paint.Color = colour.WithAlpha((byte)(colour.Alpha * Opacity));
        if (pixels.Contains(Area)) DarkenAround(colour);
        canvas.DrawRect(pixels, paint);
        paint.Color = SKColors.White;
    }

    /// <summary>Returns the pixels of a rectangle. Its size is rounded apart from its place, so that it doesn't tremble when it moves.</summary>
    internal SKRectI FilledPixels(float x, float y, float width, float height)
    {
        var corner = ToPixels(new Vector2(x, y + height));
        return SKRectI.Create((int)MathF.Round(corner.X), (int)MathF.Round(corner.Y), (int)MathF.Round(width * Scale), (int)MathF.Round(height * Scale));
    }

    /// <summary>Limits what is drawn until <see cref="Unclip"/> to a rectangle of the canvas.</summary>
    public void Clip(float x, float y, float width, float height)
    {
        canvas.Save();
        canvas.ClipRect(PixelsOf(x, y, width, height));
    }

    internal SKRectI PixelsOf(float x, float y, float width, float height)
    {
        var corner = ToPixels(new Vector2(x, y + height));
        return new SKRectI((int)MathF.Round(corner.X), (int)MathF.Round(corner.Y), (int)MathF.Round(corner.X + width * Scale), (int)MathF.Round(corner.Y + height * Scale));
    }

    internal bool IsCutOff(float x, float y, float width, float height) => canvas.QuickReject(PixelsOf(x, y, width, height));

    public void Unclip() => canvas.Restore();

    /// <summary>Turns and stretches everything that is drawn until <see cref="TurnBack"/> around a place of the canvas.</summary>
    public void Turn(Vector2 around, Vector2 stretch, float degrees)
    {
        var centre = ToPixels(around);
        canvas.Save();
        canvas.Translate(centre.X, centre.Y);
        if (degrees != 0) canvas.RotateDegrees(degrees);
        canvas.Scale(stretch.X, stretch.Y);
        canvas.Translate(-centre.X, -centre.Y);
        (copying, isTurned) = (degrees != 0 ? Smooth : Copying, true);
    }

    public void TurnBack()
    {
        canvas.Restore();
        (copying, isTurned) = (Copying, false);
    }

    SKPaint Faded(float opacity)
    {
        paint.Color = SKColors.White.WithAlpha((byte)(Math.Clamp(opacity, 0, 1) * 255));
        return paint;
    }

    public void Dispose()
    {
        paint.Dispose();
        opaque.Dispose();
        Around.Dispose();
    }
}
