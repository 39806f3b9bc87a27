namespace WindingKeep.Engine;

/// <summary>
/// Little pictures that fly out of a place, shrink and are gone. Where each one is follows from the time alone: nothing
/// runs along with the game.
/// </summary>
public sealed class Particles : PassingVisual
{
    const int Sizes = 8;
    // Each particle takes its own direction, speed and moment from multiples of the golden ratio: even, yet without a pattern.
    const float Golden = 0.618034f, SpeedSpread = 0.377f, MomentSpread = 0.7549f;

    readonly Baked?[] images = new Baked?[Sizes];

    public int Count { get; set; } = 12;
    /// <summary>Life of a particle.</summary>
    public float Seconds { get; set; } = 0.6f;
    /// <summary>Cells a second; the slowest fly half as fast.</summary>
    public float Speed { get; set; } = 1.5f;
    /// <summary>Cells a second squared, down the screen.</summary>
    public float Gravity { get; set; }
    /// <summary>Flows on and on instead of bursting once.</summary>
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
