using SkiaSharp;

namespace WindingKeep.Units;

/// <summary>Rings around the feet of an enemy that wades.</summary>
public sealed class Wake : BoardVisual
{
    const float Width = 74, Height = 26, Smaller = 0.62f, Edge = 5;

    BotController bot = null!;
    Baked? rings;

    protected override void OnWake() => bot = Get<BotController>()!;

    public override void Draw(Painter painter)
    {
        if (bot.currentBlock != BLOCKTYPE.WATER || bot.IsDie) return;
        if (NeedsImages(painter, PixelsPerUnit(painter))) rings = Make(painter.Bakery);
        var place = PlaceOnCanvas(bot.mesh?.Ground ?? 0);
        painter.Copy(rings!, place.X, place.Y);
    }

    Baked Make(Bakery bakery)
    {
        var (x, y) = ((Width / 2 + Edge) * Made, (Height / 2 + Edge) * Made);
        return bakery.Drawn(typeof(Wake), Made, 0, new SKRect(-x, -y, x, y), canvas =>
        {
            canvas.Scale(Made);
            using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = Edge, Color = SKColors.White.WithAlpha(110) };
            canvas.DrawOval(0, 0, Width / 2, Height / 2, paint);
            paint.Color = SKColors.White.WithAlpha(190);
            canvas.DrawOval(0, 0, Width / 2 * Smaller, Height / 2 * Smaller, paint);
        });
    }
}
