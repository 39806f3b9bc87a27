/*
 * Draws a rectangle in one of two ways, chosen by IsPlain. A plain one is filled directly in Show;
 * one with round corners or a gradient is baked in Renew and shown by the base class. Hides and
 * IsVeil make claims about what lies below only for the plain kind.
 */
namespace WindingKeep.Engine;

/// <summary>A coloured rectangle, with or without round corners. Its colour may blend into another one.</summary>
public sealed class Shade : Graphic, IResized
{
    /// <summary>
    /// Compared with opacity times alpha, so the limit is about 153 of 255: alpha 200 at opacity
    /// 0.8 gives 160 and counts as a veil, at 0.5 it gives 100 and doesn't.
    /// </summary>
    const float LeastVeil = 0.6f;

    SKColor colour = SKColors.Black;
    SKColor? below;
    float radius;

    public SKColor Colour { get => colour; set => Set(ref colour, value); }

    /// <summary>The colour at the lower edge; null for the same colour everywhere.</summary>
    public SKColor? Below { get => below; set => Set(ref below, value); }

    public float Radius { get => radius; set => Set(ref radius, value); }

    void IResized.OnResized() => Repaint();

    protected override void Renew(Painter painter, float scale)
    {
        if (IsPlain) return;
        // The size is rounded to whole pixels before baking, and the gradient ends at that rounded
        // height.
        var (width, height, corner) = (MathF.Round(Rect.Width * scale), MathF.Round(Rect.Height * scale), radius * scale);
        Baked = painter.Bakery.Drawn((colour, below, corner), width, height, new SKRect(0, 0, width, height), canvas =>
        {
            // Without a second colour the shader is null and the paint's own colour is used.
            using var blend = below is { } other ? SKShader.CreateLinearGradient(default, new SKPoint(0, height), [colour, other], SKShaderTileMode.Clamp) : null;
            using var paint = new SKPaint { Color = colour, Shader = blend, IsAntialias = true };
            canvas.DrawRoundRect(0, 0, width, height, corner, corner, paint);
        });
    }

    bool IsPlain => radius <= 0 && below is null;

    protected override void Show(Painter painter, Vector2 pivot)
    {
        if (!IsPlain)
        {
            base.Show(painter, pivot);
            return;
        }
        // Y counts up and the corner is the upper left one, so taking off the height gives the
        // lower edge.
        var (corner, size) = (CornerOf(pivot), Rect.Size * Settled);
        painter.Fill(corner.X, corner.Y - size.Y, size.X, size.Y, colour);
    }

    /// <summary>
    /// Even slight transparency claims nothing, since what lies below still shows through.
    /// </summary>
    protected override SKRectI Hides(Painter painter, Vector2 pivot) =>
        IsPlain && colour.Alpha == byte.MaxValue ? SKRectI.Intersect(PixelsAt(pivot, painter), painter.Area) : SKRectI.Empty;

    /// <summary>True when it darkens the whole window so much that hardly anything below can be seen.</summary>
    internal bool IsVeil(Painter painter) =>
        IsPlain && Opacity * colour.Alpha >= LeastVeil * byte.MaxValue && PixelsAt(new Vector2(Object.Position.X, Object.Position.Y), painter).Contains(painter.Area);

    /// <summary>
    /// Must cover the same rectangle that Show fills, or Hides would claim pixels that aren't
    /// painted.
    /// </summary>
    SKRectI PixelsAt(Vector2 pivot, Painter painter)
    {
        var (corner, size) = (CornerOf(pivot), Rect.Size * Settled);
        return painter.FilledPixels(corner.X, corner.Y - size.Y, size.X, size.Y);
    }
}
