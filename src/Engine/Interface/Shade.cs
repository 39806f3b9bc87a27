using System.Numerics;
using SkiaSharp;

namespace WindingKeep.Engine;

/// <summary>A plain coloured rectangle, rounded or not.</summary>
public sealed class Shade : Graphic, IResized
{
    SKColor colour = SKColors.Black;
    float radius;
    Baked? baked;

    public SKColor Colour { get => colour; set => Set(ref colour, value); }

    public float Radius { get => radius; set => Set(ref radius, value); }

    void IResized.OnResized() => Repaint();

    protected override void Renew(Painter painter, float scale)
    {
        if (radius <= 0) return;
        var (width, height, corner) = (MathF.Round(Rect.Width * scale), MathF.Round(Rect.Height * scale), radius * scale);
        baked = painter.Bakery.Drawn((colour, corner), width, height, new SKRect(0, 0, width, height), canvas =>
        {
            using var paint = new SKPaint { Color = colour, IsAntialias = true };
            canvas.DrawRoundRect(0, 0, width, height, corner, corner, paint);
        });
    }

    protected override void Show(Painter painter, Vector2 pivot)
    {
        var size = Rect.Size * Settled;
        var corner = pivot - Rect.Pivot * size;
        if (radius <= 0) painter.Fill(corner.X, corner.Y, size.X, size.Y, colour);
        else painter.Copy(baked!, corner.X, corner.Y + size.Y);
    }
}
