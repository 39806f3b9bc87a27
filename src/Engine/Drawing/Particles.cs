namespace WindingKeep.Engine;

/// <summary>
/// Little pictures that fly out of a place, shrink and vanish. Their places are calculated from the time alone, so nothing
/// has to be updated between frames.
/// </summary>
public sealed class Particles : PassingVisual
{
    const int Sizes = 8;
    // Multiples of these numbers give each particle its direction, speed and moment: evenly spread, yet without a visible pattern.
    const float Golden = 0.618034f, SpeedSpread = 0.377f, MomentSpread = 0.7549f;

    readonly Baked?[] images = new Baked?[Sizes];

    public int Count { get; set; } = 12;
    /// <summary>How long a particle lives.</summary>
    public float Seconds { get; set; } = 0.6f;
    /// <summary>Cells per second. The slowest particles fly half as fast.</summary>
    public float Speed { get; set; } = 1.5f;
    /// <summary>Acceleration down the screen, in cells per second squared.</summary>
    public float Gravity { get; set; }
    /// <summary>True for a steady flow, false for a single burst.</summary>
    public bool Flows { get; set; }

    public override void Draw(Painter painter)
    {
        var time = Age;
        if (Picture is null || !Flows && time >= Seconds) return;
        if (NeedsImages(painter, PixelsPerUnit(painter) * Size)) Array.Clear(images);
        var (centre, cell) = (PlaceOnCanvas(), CellSize);
        for (var i = 1; i <= Count; i++)
        {
            var age = time - (Flows ? Part(i * MomentSpread) * Seconds : 0);
            if (age < 0) continue;
            if (Flows) age %= Seconds;
            var way = Way(i) * age - new Vector2(0, Gravity * age * age / 2);
            painter.Copy(Image(painter.Bakery, 1 - age / Seconds), centre.X + way.X * cell, centre.Y + way.Y * cell);
        }
    }

    Vector2 Way(int number)
    {
        var (sin, cos) = MathF.SinCos(Part(number * Golden) * MathF.Tau);
        return new Vector2(cos, sin) * Speed * (0.5f + Part(number * SpeedSpread) / 2);
    }

    Baked Image(Bakery bakery, float size)
    {
        var step = Math.Clamp((int)(size * Sizes), 0, Sizes - 1);
        return images[step] ??= bakery.Picture(Picture!, Made * (step + 1) / Sizes);
    }

    static float Part(float value) => value - MathF.Floor(value);
}
