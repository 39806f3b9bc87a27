using SkiaSharp;

namespace WindingKeep.Engine;

/// <summary>A picture drawn once at the size shown. Showing it is a plain copy.</summary>
public sealed class Baked(SKImage image, int left, int top)
{
    public SKImage Image { get; } = image;
    /// <summary>Pixels from the picture's origin to the image's upper left corner.</summary>
    public int Left { get; } = left;
    public int Top { get; } = top;
    public int Width { get; } = image.Width;
    public int Height { get; } = image.Height;
}

/// <summary>How a figure looks in a special state.</summary>
public enum Look : byte { Normal, White, Frozen, Grey, Burnt, Shadow, Cold }
