namespace WindingKeep.Battle;

/// <summary>
/// Shows the damage of hits as numbers. They jump out of the enemies to both sides, so that they don't cover the health shown
/// above, and then fall. The newest numbers replace the oldest. Where two overlap, only the larger one is shown.
/// </summary>
sealed class ShowDamage : BoardVisual
{
    const int Most = 48, LongestNumber = 20, Recent = 8;
    const float JoinSeconds = 0.25f, JoinReach = 0.35f;
    /// <summary>In cells.</summary>
    const float Begin = 0.2f, Aside = 0.38f, Up = 0.32f, Down = 0.5f, Apart = 0.14f;
    const float Seconds = 0.7f, Fades = 0.65f, StillRead = 0.85f;
    /// <summary>In canvas units.</summary>
    const float LineHeight = 24;

    /// <summary>The damage of one or several hits. Numbers go to the left and right by turns, and every second pair begins higher up.</summary>
    record struct Hit(Vector3 Place, int Side, float Above, int Damage, DamageKind Kind, double Since)
    {
        /// <summary>The current position and half of the width, both in canvas units.</summary>
        public Vector2 Now;
        public float Half;
    }

    static readonly TextStyle[] styles =
    [
        new() { Size = 26 },
        new() { Size = 40, Colour = new SKColor(0xFFFFE88A), Below = new SKColor(0xFFFF8A33) },
        new() { Size = 26, Colour = new SKColor(0xFFB8F25A) },
    ];

    readonly Hit[] hits = new Hit[Most];
    readonly Digits?[] digits = new Digits?[styles.Length];
    int last;

    public ShowDamage() => Sorting = SortingLayer.Overlay;

    protected override void OnEnable()
    {
        base.OnEnable();
        Array.Fill(hits, new Hit { Since = double.NegativeInfinity });
        DamageNumbers.Shown += Add;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        DamageNumbers.Shown -= Add;
    }

    void Add(Vector3 place, float damage, DamageKind kind)
    {
        // The numbers of an opponent's board would replace the player's own.
        if (place.Z > BoardCamera.SecondBoard || Join(place, damage, kind)) return;
        last = (last + 1) % Most;
        hits[last] = new Hit(place, last % 2 * 2 - 1, last / 2 % 2 * Apart, (int)MathF.Ceiling(damage), kind, World.Time.GameTime);
    }

    /// <summary>
    /// Adds the damage to a recent number close by, so that many quick hits don't cover
    /// each other. Returns false if there is none.
    /// </summary>
    bool Join(Vector3 place, float damage, DamageKind kind)
    {
        for (var back = 0; back < Recent; back++)
        {
            ref var hit = ref hits[(last - back + Most) % Most];
            if (hit.Kind != kind || World.Time.GameTime - hit.Since > JoinSeconds || Vector3.DistanceSquared(hit.Place, place) > JoinReach * JoinReach) continue;
            hit.Damage += (int)MathF.Ceiling(damage);
            return true;
        }
        return false;
    }

    public override void Draw(Painter painter)
    {
        if (NeedsImages(painter, PixelsPerUnit(painter)))
            for (var i = 0; i < styles.Length; i++) digits[i] = painter.Bakery.Digits(styles[i], Made, World.Resources.Pictures);
        for (var i = 1; i <= Most; i++)
        {
            ref var hit = ref hits[(last + i) % Most];
            if (Passed(hit) >= 1) continue;
            Measure(painter, ref hit);
            if (IsCovered(hit)) hit.Since = double.NegativeInfinity;
            else Draw(painter, hit);
        }
    }

    float Passed(in Hit hit) => (float)(World.Time.GameTime - hit.Since) / Seconds;

    void Measure(Painter painter, ref Hit hit)
    {
        var passed = Passed(hit);
        var way = new Vector2(hit.Side * (Begin + Aside * Ease.OutQuad.At(passed)) * digits[(int)hit.Kind]!.Growth,
            hit.Above + Up * 4 * passed * (1 - passed) - Down * passed * passed);
        hit.Now = World.Camera.WorldToCanvasPosition(hit.Place) + way * World.Camera.At(hit.Place).Scale;
        Span<char> text = stackalloc char[LongestNumber];
        hit.Half = digits[(int)hit.Kind]!.Width(painter, Write(hit.Damage, text)) / 2;
    }

    bool IsCovered(in Hit hit)
    {
        foreach (ref readonly var other in hits.AsSpan())
            if ((other.Damage > hit.Damage || other.Damage == hit.Damage && other.Since > hit.Since) && Passed(other) < StillRead
                && MathF.Abs(other.Now.X - hit.Now.X) < other.Half + hit.Half && MathF.Abs(other.Now.Y - hit.Now.Y) < LineHeight * digits[(int)hit.Kind]!.Growth) return true;
        return false;
    }

    void Draw(Painter painter, in Hit hit)
    {
        var passed = Passed(hit);
        painter.Opacity = passed < Fades ? 1 : (1 - passed) / (1 - Fades);
        Span<char> text = stackalloc char[LongestNumber];
        digits[(int)hit.Kind]!.Draw(painter, Write(hit.Damage, text), hit.Now);
    }

    static ReadOnlySpan<char> Write(int damage, Span<char> text)
    {
        damage.TryFormat(text, out var length, "0", CultureInfo.InvariantCulture);
        return text[..length];
    }
}
