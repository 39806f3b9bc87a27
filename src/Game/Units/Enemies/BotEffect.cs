namespace WindingKeep.Units;

/// <summary>
/// What towers have done to an enemy, as marks over its head: the stronger, the more of them. They are read from the enemy
/// when they are drawn.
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

    /// <summary>From the enemy's place, in cells down the screen.</summary>
    public float Ground { get; set; }

    /// <summary>Of whoever is big, the marks are too.</summary>
    public float Scale { get; set; } = 1;

    protected override void OnWake() => bot = Get<BotController>()!;

    /// <summary>A tick of fire. Several fires at once don't make it flicker.</summary>
    public void FlashBurnt()
    {
        if (bot.mesh is not { } figure || World.Time.GameTime < nextFlash) return;
        nextFlash = World.Time.GameTime + BetweenFlashes;
        figure.Look = Look.Burnt;
        Delay.Game(Object, BurntSeconds, bot, static b => b.mesh!.Look = b.StateLook);
    }

    /// <summary>A mark that finds no hold on it falls off. A tower that tries again and again doesn't make it rain.</summary>
    public void ShowRefused(string picture)
    {
        if (World.Time.GameTime < nextRefusal) return;
        nextRefusal = World.Time.GameTime + BetweenFlashes;
        EnemyEffects.ShowShrug(Position + new Vector3(Ground, 0, 0), picture);
    }

    /// <summary>Up to 15 %, up to 30 %, more.</summary>
    static int Tier(float percent) => percent switch { <= 0 => 0, <= 15 => 1, <= 30 => 2, _ => 3 };

    /// <summary>How many marks of each kind the enemy wears, in the order of their names.</summary>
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
        // The shield comes last, and says how much it can take.
        if (marks[^1] > 0) digits!.Draw(painter, text.AsSpan(0, ConfigManager.WriteDMGNumber(bot.ShieldPoints, text)), new(x - Step / 2 * unit, place.Y));
    }

    static float Width(int count) => count == 0 ? 0 : Step + (count - 1) * StackStep;

    Baked Image(Painter painter, int kind) => images[kind] ??= painter.Bakery.Picture(World.Resources.Pictures.Get("icons/Status" + names[kind]), Made);
}
