namespace WindingKeep.Units;

/// <summary>
/// Shows how much of its health an enemy has left. It reads the enemy when it is drawn, so a battle without pictures does no
/// work for it.
/// </summary>
public sealed class HealthBar : BoardVisual
{
    /// <summary>Width of the dark frame around the bar, in art units.</summary>
    const float Frame = 4;

    static readonly SKColor dark = new(0xFF2D1B45), empty = new(0xFF5A4A72), healthy = new(0xFF6FDC3B), hurt = new(0xFFFFC02E), dying = new(0xFFEE4B4B);

    BotController bot = null!;
    Baked? frame;

    public HealthBar() => Sorting = SortingLayer.Effects;

    /// <summary>In art units. The bar is large enough for the number in it.</summary>
    public float Width { get; set; } = 84;
    public float Height { get; set; } = 18;
    /// <summary>Distance from the enemy's place, in cells down the screen.</summary>
    public float Ground { get; set; }

    protected override void OnWake() => bot = Get<BotController>()!;

    public override void Draw(Painter painter)
    {
        if (bot.IsDie || bot.currentHP <= 0) return;
        if (NeedsImages(painter, PixelsPerUnit(painter))) frame = Make(painter.Bakery);
        var place = PlaceOnCanvas(Ground + bot.Stoop);
        painter.Copy(frame!, place.X, place.Y);
        var unit = CellSize / Figure.UnitsPerCell;
        var share = Math.Clamp(bot.currentHP / bot.GetMaxHp(), 0, 1);
        painter.Fill(place.X - Width / 2 * unit, place.Y - Height / 2 * unit, Width * unit * share, Height * unit, share > 0.5f ? healthy : share > 0.25f ? hurt : dying);
    }

    Baked Make(Bakery bakery)
    {
        var around = new SKRect(-Width / 2 - Frame, -Height / 2 - Frame, Width / 2 + Frame, Height / 2 + Frame);
        var box = new SKRect(around.Left * Made, around.Top * Made, around.Right * Made, around.Bottom * Made);
        return bakery.Drawn(typeof(HealthBar), Made, Width, box, canvas =>
        {
            canvas.Scale(Made);
            using var paint = new SKPaint { IsAntialias = true, Color = dark };
            canvas.DrawRoundRect(around, Frame, Frame, paint);
            paint.Color = empty;
            canvas.DrawRect(-Width / 2, -Height / 2, Width, Height, paint);
        });
    }
}
