using SkiaSharp;

namespace WindingKeep.Engine;

/// <summary>
/// A picture drawn once at the size shown. Showing it is a plain copy. Its pixels are freed when nobody holds it any more.
/// </summary>
public sealed class Baked
{
    const int LeastLarge = 50_000;

    SKRectI? solid;
    bool? isMostlySolid;

    public Baked(SKImage image, int left, int top)
    {
        (Image, Left, Top, Width, Height) = (image, left, top, image.Width, image.Height);
        PixelMemory.Add(Bytes);
    }

    ~Baked() => PixelMemory.Remove(Bytes);

    public SKImage Image { get; }
    /// <summary>Pixels from the picture's origin to the image's upper left corner.</summary>
    public int Left { get; }
    public int Top { get; }
    public int Width { get; }
    public int Height { get; }

    /// <summary>The middle of the image in which every pixel hides what lies below it. Empty where there is none.</summary>
    public SKRectI Solid => solid ??= SolidPart.Of(Image);

    /// <summary>Whether the image is large, and hardly anything shines through it.</summary>
    public bool IsMostlySolid => isMostlySolid ??= Width * Height >= LeastLarge && (long)Solid.Width * Solid.Height * 2 > (long)Width * Height;

    long Bytes => Width * Height * 4L;
}
