/*
 * Draws two oval rings on the water under the unit that carries this component. OnWake looks up
 * both kinds of controller, and a null tower means that the unit is an enemy. Draw leaves early
 * off water or for a dead enemy, renews the kept picture when NeedsImages asks for it, then copies
 * it as it is for an enemy or stretched for a tower.
 */
namespace WindingKeep.Units;

/// <summary>Rings in the water around the feet of a wading enemy, or around a swimming tower.</summary>
public sealed class Wake : BoardVisual
{
    const float Width = 74, Height = 26, Smaller = 0.62f, Edge = 5;
    const float AroundTower = 1.6f, Swell = 0.06f, SwellsPerSecond = 0.6f;

    BotController? bot;
    TowerController? tower;
    Baked? rings;

    protected override void OnWake() => (bot, tower) = (Get<BotController>(), Get<TowerController>());

    public override void Draw(Painter painter)
    {
        if (tower is null ? bot!.currentBlock != BLOCKTYPE.WATER || bot.IsDie : tower._blocktype != BLOCKTYPE.WATER) return;
        if (NeedsImages(painter, PixelsPerUnit(painter) * (tower is null ? 1 : AroundTower))) rings = Make(painter.Bakery);
        var place = PlaceOnCanvas(bot?.mesh?.Ground ?? Figure.UsualGround);
        if (tower is null) painter.Copy(rings!, place.X, place.Y);
        else DrawSwelling(painter, place.X, place.Y);
    }

    /// <summary>Lets the rings of a tower swell, because the tower itself doesn't move through the water.</summary>
    void DrawSwelling(Painter painter, float x, float y)
    {
        // The remainder keeps the phase below one turn before the cast to float, so a long game
        // doesn't make it coarse. The size runs from 0.94 to 1.06.
        var size = 1 + Swell * MathF.Sin((float)(World.Time.GameTime * SwellsPerSecond % 1) * MathF.Tau);
        painter.CopyStretched(rings!, x, y, size, size);
    }

    Baked Make(Bakery bakery)
    {
        // Half the picture's size: with a Made of 2, (37 + 5) * 2 = 84 by (13 + 5) * 2 = 36. The
        // stroke reaches only half of Edge past the oval, so it fits.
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
