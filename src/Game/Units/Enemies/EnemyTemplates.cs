namespace WindingKeep.Units;

/// <summary>The templates of all enemies. What is special about an enemy stands beside its rules.</summary>
static class EnemyTemplates
{
    const float EnemySize = 0.86f, BossSize = 1.15f, BossBar = 124, BossBarHeight = 24, BossMarks = 1.4f;

    /// <summary>Colour of the circle around an enemy that helps its neighbours.</summary>
    public static readonly SKColor Helping = new(0xFFFFE26A);

    /// <summary>Enemies without a skill. Apart from their pictures, they differ only in their numbers.</summary>
    static readonly string[] plain = ["NormalBot", "ImpBot", "WingBot", "BlobBot", "BeetleBot", "MiniBoss"];

    public static IReadOnlyList<Template> All { get; } =
    [
        .. plain.Select(static code => Enemy<BotController>(code)),
        .. TreasureGoblin.Templates, .. GreedyGoblin.Templates, .. JellyFish.Templates, .. Naga.Templates, .. ToxicZombie.Templates, .. Shark.Templates, .. FlameTail.Templates,
        .. BotYeti.Templates, .. Anine.Templates, .. Bear.Templates, .. OldTree.Templates, .. ShieldCaster.Templates,
        .. Tidehunter.Templates, .. Mabu.Templates, .. Brute.Templates, .. Bull.Templates, .. Necromancer.Templates, .. ManaShield.Templates, .. Medusa.Templates,
        .. Spider.Templates, .. TwinDeer.Templates, .. Trickster.Templates, .. Witch.Templates, .. Razor.Templates, .. VampireCorrupted.Templates,
    ];

    /// <summary>Creates the template of an enemy. Without a code it has the name of its class.</summary>
    public static Template Enemy<T>(string? code = null, Action<BotController>? more = null) where T : BotController, new() => Make<T>(code ?? typeof(T).Name, EnemySize, more);

    public static Template Boss<T>(string? code = null, Action<BotController>? more = null) where T : BotController, new() => Make<T>(code ?? typeof(T).Name, BossSize, more);

    static Template Make<T>(string code, float size, Action<BotController>? more) where T : BotController, new() => new("Prefabs/Bot/" + code, made =>
    {
        var bot = made.Add<T>();
        made.Add<Figure>(f => f.Size = size).SetPicture("enemies/" + code);
        made.Add<HealthBar>(bar => (bar.Width, bar.Height) = size > 1 ? (BossBar, BossBarHeight) : (bar.Width, bar.Height));
        made.Add<BloodShow>(number => number.IsLarge = size > 1);
        made.Add<BotEffect>(marks => marks.Scale = size > 1 ? BossMarks : 1);
        if (bot is not Shark) made.Add<Wake>();
        more?.Invoke(bot);
    });

    /// <summary>Adds a circle that shows the range of something that the enemy does.</summary>
    public static Action<BotController> Reach(VisualBot type, BotAttributeType range, SKColor colour) => bot =>
        AddPart(bot, type, range).Add<RangeCircle>(circle => circle.Colour = colour);

    /// <summary>Adds a square instead, for something that affects whole cells, however little of them its range touches.</summary>
    public static Action<BotController> ReachOfCells(VisualBot type, BotAttributeType range, SKColor colour) => bot =>
        AddPart(bot, type, range).Add<RangeCircle>(square => (square.Colour, square.IsSquare) = (colour, true));

    public static SceneObject AddPart(BotController bot, VisualBot type, BotAttributeType range = BotAttributeType.NONE)
    {
        var part = bot.World.Create(type.ToString(), bot.Object, active: false);
        bot.visualObjs.Add(new VisualBotObject(type, part, range));
        return part;
    }
}
