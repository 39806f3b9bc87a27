using SkiaSharp;

namespace WindingKeep.Units;

/// <summary>Every enemy in one line: its class, its picture, and what else is seen of it.</summary>
static class EnemyTemplates
{
    const float EnemySize = 0.86f, BossSize = 1.15f, BossBar = 96, BossMarks = 1.4f, CallRadius = 0.6f;

    static readonly SKColor magnetic = new(0xFFEE4B4B), helping = new(0xFFFFE26A), stealing = new(0xFFB58CFF), freeing = new(0xFFC9FCFF);

    public static IReadOnlyList<Template> All { get; } =
    [
        Enemy<BotController>("NormalBot"), Enemy<BotController>("ImpBot"), Enemy<BotController>("WingBot"),
        Enemy<BotController>("BlobBot"), Enemy<BotController>("BeetleBot"), Enemy<BotController>("MiniBoss"),
        Enemy<TreasureGoblin>("TreasureGoblin"), Enemy<GreedyGoblin>("GreedyGoblin"), Enemy<GreedyGoblin>("GreedyGoblinLeoThap"),
        Enemy<ManaShieldV2>("ManaShieldV2"), Enemy<JellyFish>("JellyFish"), Enemy<Naga>("Naga"), Enemy<ToxicZombie>("ToxicZombie"),
        Enemy<Shark>("Shark"), Enemy<SharkV2>("SharkV2"), Enemy<FireCat>("FireCat"), Enemy<FireCatCorrupted>("FireCatCorrupted"),
        Enemy<BotYeti>("BotYeti"), Enemy<BotYetiV2>("BotYetiV2"),
        Enemy<Anine>("Anine"), Enemy<AnieCorrupted>("AnieCorrupted"), Enemy<Bear>("Bear"), Enemy<Bear>("BearCorrupted"),
        Enemy<ShieldCaster>("ShieldCaster", Reach(VisualBot.ActivateSkill, BotAttributeType.rangerSkill, helping)),
        Enemy<OldTree>("OldTree", Reach(VisualBot.ActivateSkill, BotAttributeType.rangeActive, helping)),

        Boss<Tidehunter>("Tidehunter"), Boss<Mabu>("Mabu"), Boss<Brute>("Brute"), Boss<BruteV2>("BruteV2"), Boss<Bull>("Bull"),
        Boss<Necromancer>("Necromancer", Circle), Boss<ManaShield>("ManaShield"), Boss<Medusa>("Medusa"), Boss<CorruptedMedusa>("CorruptedMedusa"),
        Boss<Spider>("Spider"), Boss<TwinDeer>("TwinDeer", Bond), Boss<TwinDeer>("TwinDeerFriend", Bond), Boss<Joker>("Joker"), Boss<JokerCorrupted>("JokerCorrupted"),
        Boss<Witch>("Witch", Reach(VisualBot.ActivateSkill, BotAttributeType.rangerSkill, stealing)),
        Boss<Razor>("Razor", Reach(VisualBot.Aura, BotAttributeType.magneticRange, magnetic)),
        Boss<VampireCorrupted>("VampireCorrupted", Reach(VisualBot.Aura, BotAttributeType.magneticRange, freeing)),

        new("Prefabs/Bullet/Spider", static made =>
        {
            made.Add<SipderBullet>();
            made.Add<Sprite>(s => (s.Sorting, s.Moves) = (SortingLayer.Effects, true)).SetPicture("shots/Spider");
        }),
    ];

    static Template Enemy<T>(string code, Action<BotController>? more = null) where T : BotController, new() => Make<T>(code, EnemySize, more);

    static Template Boss<T>(string code, Action<BotController>? more = null) where T : BotController, new() => Make<T>(code, BossSize, more);

    static Template Make<T>(string code, float size, Action<BotController>? more) where T : BotController, new() => new("Prefabs/Bot/" + code, made =>
    {
        var bot = made.Add<T>();
        made.Add<Figure>(f => f.Size = size).SetPicture("enemies/" + code);
        made.Add<HealthBar>(bar => bar.Width = size > 1 ? BossBar : bar.Width);
        made.Add<BloodShow>();
        made.Add<BotEffect>(marks => marks.Scale = size > 1 ? BossMarks : 1);
        if (bot is not Shark) made.Add<Wake>();
        more?.Invoke(bot);
    });

    static Action<BotController> Reach(VisualBot type, BotAttributeType range, SKColor colour) => bot =>
        AddPart(bot, type, range).Add<RangeCircle>(circle => circle.Colour = colour);

    /// <summary>Where it calls others to.</summary>
    static void Circle(BotController bot) =>
        AddPart(bot, VisualBot.ActivateSkill).Add<RangeCircle>(circle => (circle.Radius, circle.Colour) = (CallRadius, stealing));

    /// <summary>From one who helps to who is being helped up.</summary>
    static void Bond(BotController bot) =>
        AddPart(bot, VisualBot.ActivateSkill).Add<Line>(l => (l.Sorting, l.Colour, l.Core, l.Width) = (SortingLayer.Effects, new SKColor(0xFF93E62E), new SKColor(0xFFDFFF7A), 0.12f));

    static SceneObject AddPart(BotController bot, VisualBot type, BotAttributeType range = BotAttributeType.NONE)
    {
        var part = bot.World.Create(type.ToString(), bot.Object, active: false);
        bot.visualObjs.Add(new VisualBotObject(type, part, range));
        return part;
    }
}
