using System.Diagnostics;

namespace WindingKeep.Engine;

/// <summary>
/// Puts baked images on the window. Places are canvas units from the bottom left; the painter knows the window's size.
/// PERF: images are copied 1:1 at whole pixels with Nearest; anything else costs four times as much.
/// </summary>
public sealed class Painter : IDisposable
{
    static readonly SKSamplingOptions Copying = new(SKFilterMode.Nearest);
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    const double PreparingMilliseconds = 1;

    /// <summary>How far a clip leads out of a picture's box, of its size.</summary>
    const float ReachOfMotions = 0.7f;

    /// <summary>Pixels of an image that is worth looking whether it hides something.</summary>
    const int LeastCover = 100_000;

    /// <summary>What a whole number of pixels may lack when it was calculated.</summary>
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

    /// <summary>Grows when the size of everything changes.</summary>
    public int Version { get; private set; }

    /// <summary>What is drawn next is this opaque.</summary>
    public float Opacity { get; set; } = 1;

    /// <summary>After a resize, images of the old size are shown this much larger until their turn comes to be made anew.</summary>
    public float Stretch { get; set; } = 1;

    public SKCanvas Canvas => canvas;

    /// <summary>Where set, every plain copy is written down: a bench repeats them without the game around.</summary>
    public List<(Baked Image, float X, float Y)>? Journal { get; set; }

    /// <summary>Pixels of the canvas' upper left corner and of its size, which may be a little more than the window's.</summary>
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
        // Half a pixel at an edge would be seen as a line.
        var (shownWidth, shownHeight) = ((int)(Engine.Canvas.Width * scale + Whole), (int)(Engine.Canvas.Height * scale + Whole));
        Area = SKRectI.Create((width - shownWidth) / 2, (height - shownHeight) / 2, shownWidth, shownHeight);
        (left, top) = (Area.Left, Area.Top);
        (Opacity, Stretch, renewingSince) = (1, 1, 0);
        Around.Begin();
    }

    /// <summary>How long a frame may make images that have others to stand in for them. Unlimited for still pictures.</summary>
    public double RenewingMilliseconds { get; set; } = 6;

    /// <summary>Whether this frame has time to make one more image that has another to stand in for it. At least one gets its turn.</summary>
    public bool HasTimeToRenew()
    {
        if (renewingSince != 0) return Stopwatch.GetElapsedTime(renewingSince).TotalMilliseconds < RenewingMilliseconds;
        renewingSince = Stopwatch.GetTimestamp();
        return true;
    }

    /// <summary>Whether this frame has time to make an image that nobody sees yet.</summary>
    public bool HasTimeToPrepare() => HasTimeToRenew() && Stopwatch.GetElapsedTime(renewingSince).TotalMilliseconds < PreparingMilliseconds;

    /// <summary>What is drawn now lies in the dark, below a popup: nobody looks there, so nothing need move.</summary>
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

    /// <summary>Copies what covers everything below it, like a background.</summary>
    public void CopyOpaque(Baked image, float x, float y)
    {
        if (Stretch != 1) CopyStretched(image, x, y, 1, 1);
        else
        {
            var (pixelX, pixelY) = CornerOf(image, x, y);
            image.Draw(canvas, pixelX, pixelY, Copying, opaque);
        }
    }

    /// <summary>This picture fills the canvas. A window that is wider or higher goes on with it.</summary>
    public void ContinueAround(Picture land) => Around.Continue(land);

    /// <summary>This colour lies on the canvas, but for some places, and on what a larger window shows around it.</summary>
    public void DarkenAround(SKColor colour) => Around.Darken(colour.WithAlpha((byte)(colour.Alpha * Opacity)));

    (float X, float Y) CornerOf(Baked image, float x, float y) =>
        (MathF.Round(left + x * Scale) + image.Left, MathF.Round(top + (Engine.Canvas.Height - y) * Scale) + image.Top);

    /// <summary>The pixels of which nothing can be seen any more once an image stands at a place of the canvas.</summary>
    internal SKRectI HiddenBelow(Baked image, Vector2 place, bool isOpaque)
    {
        if ((long)image.Width * image.Height < LeastCover) return SKRectI.Empty;
        var solid = isOpaque ? SKRectI.Create(image.Width, image.Height) : image.Solid;
        if (solid.IsEmpty) return SKRectI.Empty;
        var (pixelX, pixelY) = CornerOf(image, place.X, place.Y);
        solid.Offset((int)pixelX, (int)pixelY);
        return SKRectI.Intersect(solid, Area);
    }

    /// <summary>Whether a picture whose origin stands at a place of the canvas lies below something large and solid, with all its motions.</summary>
    internal bool IsCovered(SKRect box, float scale, Vector2 place)
    {
        if (isTurned) return false;
        var (origin, around) = (ToPixels(place), MathF.Max(box.Width, box.Height) * ReachOfMotions);
        return Covers.Hide(SKRectI.Ceiling(SKRect.Create(origin.X + (box.Left - around) * scale, origin.Y + (box.Top - around) * scale,
            (box.Width + 2 * around) * scale, (box.Height + 2 * around) * scale), outwards: true));
    }

    /// <summary>Copies an image turned and stretched around its origin: for what moves for a moment.</summary>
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

    /// <summary>As large wherever it stands, so that what moves doesn't tremble.</summary>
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

    /// <summary>Until <see cref="TurnBack"/> everything is turned and stretched around a place of the canvas.</summary>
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
