namespace WindingKeep.Engine;

/// <summary>
/// A picture drawn once, at the size it is shown, so that showing it is a plain copy. Its pixels are freed when nothing
/// refers to it any more.
/// </summary>
public sealed class Baked
{
    const int LeastLarge = 50_000;

    readonly EqualColumns repeated;
    readonly Baked? owner;
    SKRectI? solid;
    bool? isMostlySolid;

    internal Baked(SKImage image, int left, int top, EqualColumns repeated = default)
    {
        (Image, Left, Top, this.repeated) = (image, left, top, repeated);
        (Width, Height, Bytes) = (image.Width + repeated.Spared, image.Height, image.Width * image.Height * 4L);
        PixelMemory.Add(Bytes);
    }

    /// <summary>Shares the owner's image and needs no memory of its own. Holding the owner also keeps the bakery from drawing it again.</summary>
    Baked(Baked owner, EqualColumns repeated)
    {
        (this.owner, this.repeated, Image, Left, Top) = (owner, repeated, owner.Image, owner.Left, owner.Top);
        (Width, Height) = (Image.Width + repeated.Spared, Image.Height);
    }

    ~Baked() => PixelMemory.Remove(Bytes);

    /// <summary>Returns the same image, shown wider or narrower.</summary>
    internal Baked With(EqualColumns columns) => columns == repeated ? this : new Baked(owner ?? this, columns);

    /// <summary>The stored image. Narrower than <see cref="Width"/> when some of its columns are repeated.</summary>
    public SKImage Image { get; }
    /// <summary>Pixels from the picture's origin to the image's upper left corner.</summary>
    public int Left { get; }
    public int Top { get; }
    public int Width { get; }
    public int Height { get; }
    /// <summary>Memory of the pixels in bytes. Stored, because the finalizer needs it when the image itself is already gone.</summary>
    internal long Bytes { get; }

    /// <summary>The rectangle in the middle of the image in which every pixel is opaque. Empty when there is none.</summary>
    public SKRectI Solid { get => solid ??= repeated.Widen(SolidPart.Of(Image)); init => solid = value; }

    /// <summary>True when the image is large and its solid rectangle covers more than half of it.</summary>
    public bool IsMostlySolid => isMostlySolid ??= Width * Height >= LeastLarge && (long)Solid.Width * Solid.Height * 2 > (long)Width * Height;

    /// <summary>Draws the image with its upper left corner at a place in pixels.</summary>
    public void Draw(SKCanvas canvas, float x, float y, SKSamplingOptions sampling, SKPaint? paint = null)
    {
        if (repeated.Spared == 0) canvas.DrawImage(Image, x, y, sampling, paint);
        else repeated.Draw(canvas, Image, x, y, sampling, paint);
    }
}
