namespace WindingKeep.Interface.Kit;

/// <summary>Dots at equal distances along a curved line. Places are counted from the parent's upper left corner.</summary>
public sealed class DottedWay : Graphic
{
    const float Fineness = 0.02f;

    readonly List<Vector2> dots = [];
    SKColor colour = SKColors.White;
    float size = 22;

    public SKColor Colour { get => colour; set => Set(ref colour, value); }
    public float Size { get => size; set => Set(ref size, value); }

    /// <summary>How much of the line is shown, from its beginning: 0 to 1.</summary>
    public float Share { get; set; } = 1;

    /// <summary>Shows the dots one after another.</summary>
    public Tween Run(float seconds)
    {
        Share = 0;
        return Tween.Share(this, seconds, share => Share = share).Ease(Ease.Linear).InRealTime();
    }

    /// <summary>The place at a share of the line, from 0 to 1.</summary>
    public Vector2 At(float share)
    {
        if (dots.Count == 0) return default;
        var place = Math.Clamp(share, 0, 1) * (dots.Count - 1);
        var before = (int)place;
        return Vector2.Lerp(dots[before], dots[Math.Min(before + 1, dots.Count - 1)], place - before);
    }

    public void Lead(ReadOnlySpan<Vector2> bends, float gap)
    {
        dots.Clear();
        var (last, walked) = (bends[0], 0f);
        for (var i = 0; i < bends.Length - 1; i++)
            for (var u = Fineness; u < 1 + Fineness / 2; u += Fineness)
            {
                var place = Bend(bends, i, u);
                var step = Vector2.Distance(last, place);
                walked += step;
                if (walked >= gap)
                {
                    walked -= gap;
                    dots.Add(Vector2.Lerp(place, last, walked / step));
                }
                last = place;
            }
    }

    /// <summary>A point of the smooth curve that runs through all bends: between bend i (u = 0) and the next one (u = 1).</summary>
    static Vector2 Bend(ReadOnlySpan<Vector2> p, int i, float u)
    {
        var (a, b, c, d) = (p[Math.Max(0, i - 1)], p[i], p[i + 1], p[Math.Min(p.Length - 1, i + 2)]);
        return 0.5f * (2 * b + (c - a) * u + (2 * a - 5 * b + 4 * c - d) * u * u + (3 * b - a - 3 * c + d) * u * u * u);
    }

    protected override void Renew(Painter painter, float scale)
    {
        var radius = size / 2 * scale;
        Baked = painter.Bakery.Drawn((nameof(DottedWay), colour), radius, 0, new SKRect(-radius, -radius, radius, radius), canvas =>
        {
            using var paint = new SKPaint { Color = colour, IsAntialias = true };
            canvas.DrawCircle(0, 0, radius, paint);
        });
    }

    protected override void Show(Painter painter, Vector2 pivot)
    {
        var corner = CornerOf(pivot);
        for (var i = 0; i < dots.Count * Share; i++) painter.Copy(Baked!, corner.X + dots[i].X * Settled, corner.Y - dots[i].Y * Settled);
    }
}
