namespace WindingKeep.Units;

/// <summary>
/// Marks over an enemy's head that show what towers have done to it: the stronger the effect, the more marks. They are read from
/// the enemy when they are drawn.
/// </summary>
public sealed class BotEffect : BoardVisual
{
    const float BurntSeconds = 0.1f, BetweenFlashes = 0.5f, Size = 0.32f, Step = 24, StackStep = 8;

    static readonly string[] names = ["Stun", "Slow", "Haste", "Weaken", "Poison", "Burn", "Overheat", "Shield"];

    static readonly TextStyle numbers = new() { Size = 20 };

    readonly Baked?[] images = new Baked?[names.Length];
    readonly char[] text = new char[ConfigManager.LongestNumber];
    BotController bot = null!;
    Digits? digits;
    double nextFlash, nextRefusal;

    public BotEffect() => Sorting = SortingLayer.Effects;

    /// <summary>Distance from the enemy's place, in cells down the screen.</summary>
    public float Ground { get; set; }

    /// <summary>Size of the marks. Those of a boss are larger.</summary>
    public float Scale { get; set; } = 1;

    protected override void OnWake() => bot = Get<BotController>()!;

    /// <summary>Lets the figure flash for a tick of fire. Several fires at once don't make it flicker.</summary>
    public void FlashBurnt()
    {
        if (bot.mesh is not { } figure || World.Time.GameTime < nextFlash) return;
        nextFlash = World.Time.GameTime + BetweenFlashes;
        figure.Look = Look.Burnt;
        Delay.Game(Object, BurntSeconds, bot, static b => b.mesh!.Look = b.StateLook);
    }

    /// <summary>
    /// Shows a mark that falls off, because the enemy is immune to it. A tower that tries again and again doesn't show it
    /// each time.
    /// </summary>
    public void ShowRefused(string picture)
    {
        if (World.Time.GameTime < nextRefusal) return;
        nextRefusal = World.Time.GameTime + BetweenFlashes;
        EnemyEffects.ShowShrug(Position + new Vector3(Ground, 0, 0), picture);
    }

    /// <summary>Returns the number of marks for a percentage: one up to 15 %, two up to 30 %, three above.</summary>
    static int Tier(float percent) => percent switch { <= 0 => 0, <= 15 => 1, <= 30 => 2, _ => 3 };

    /// <summary>Counts the enemy's marks of each kind, in the order of <see cref="names"/>.</summary>
    public void Count(Span<int> marks)
    {
        marks[0] = bot.isStun ? 1 : 0;
        (marks[1], marks[2]) = bot.IsHastenedBySlow ? (0, Tier(bot.SlowPer())) : (Tier(bot.SlowPer()), 0);
        marks[3] = Tier(bot.WeakenPer());
        marks[4] = bot.IsPoison() ? 1 : 0;
        marks[5] = bot.IsBurning ? 1 : 0;
        marks[6] = bot.IsOverheated ? 1 : 0;
        marks[7] = bot.ShieldPoints > 0 ? 1 : 0;
    }

    public override void Draw(Painter painter)
    {
        if (bot.IsDie || bot.currentHP <= 0) return;
        Span<int> marks = stackalloc int[names.Length];
        Count(marks);
        var width = 0f;
        foreach (var count in marks) width += Width(count);
        if (width == 0 || bot.IsInCrowd()) return;
        if (NeedsImages(painter, PixelsPerUnit(painter) * Size * Scale))
        {
            Array.Clear(images);
            digits = painter.Bakery.Digits(numbers, Made / Size, World.Resources.Pictures);
        }
        var (place, unit) = (PlaceOnCanvas(Ground + bot.Stoop - BloodShow.LiftOf(digits!)), CellSize / Figure.UnitsPerCell * Scale);
        var x = place.X - width / 2 * unit;
        for (var kind = 0; kind < marks.Length; kind++)
        {
            for (var i = 0; i < marks[kind]; i++) painter.Copy(Image(painter, kind), x + (Step / 2 + i * StackStep) * unit, place.Y);
            x += Width(marks[kind]) * unit;
        }
        // The shield comes last, and has the number of points that it can still take.
        if (marks[^1] > 0) digits!.Draw(painter, text.AsSpan(0, ConfigManager.WriteDMGNumber(bot.ShieldPoints, text)), new(x - Step / 2 * unit, place.Y));
    }

    static float Width(int count) => count == 0 ? 0 : Step + (count - 1) * StackStep;

    Baked Image(Painter painter, int kind) => images[kind] ??= painter.Bakery.Picture(World.Resources.Pictures.Get("icons/Status" + names[kind]), Made);
}
