/*
 * Builds the list of unit templates, the towers' first and then the enemies'. Enemy derives a
 * template's name and picture from one code, and Boss reuses it with a larger size.
 */
namespace WindingKeep.Units;

/// <summary>Everything that lives on a board. Each enemy is a line: its class and its picture.</summary>
static class UnitTemplates
{
    const float EnemySize = 0.86f, BossSize = 1.15f;

    /// <summary>
    /// The code tells entries apart, not the class: Bear and TwinDeer each serve two codes, and
    /// BotController several. MiniBoss is made by Enemy, so it has the ordinary size of 0.86.
    /// </summary>
    public static IReadOnlyList<Template> All { get; } =
    [
        .. TowerTemplates.All,
        Enemy<BotController>("NormalBot"), Enemy<BotController>("ImpBot"), Enemy<BotController>("WingBot"),
        Enemy<BotController>("BlobBot"), Enemy<BotController>("BeetleBot"), Enemy<BotController>("MiniBoss"),
        Enemy<TreasureGoblin>("TreasureGoblin"), Enemy<GreedyGoblin>("GreedyGoblin"), Enemy<ManaShieldV2>("ManaShieldV2"),
        Enemy<Shark>("Shark"), Enemy<SharkV2>("SharkV2"), Enemy<FireCat>("FireCat"), Enemy<BotYeti>("BotYeti"), Enemy<BotYetiV2>("BotYetiV2"),
        Enemy<Naga>("Naga"), Enemy<ToxicZombie>("ToxicZombie"), Enemy<ShieldCaster>("ShieldCaster"), Enemy<OldTree>("OldTree"),
        Boss<BotController>("Tidehunter"), Boss<Mabu>("Mabu"), Boss<Brute>("Brute"), Boss<BruteV2>("BruteV2"),
        Enemy<JellyFish>("JellyFish"), Boss<Bull>("Bull"), Boss<Medusa>("Medusa"), Boss<CorruptedMedusa>("CorruptedMedusa"),
        Enemy<FireCatCorrupted>("FireCatCorrupted"), Enemy<Anine>("Anine"), Enemy<AnieCorrupted>("AnieCorrupted"), Enemy<Bear>("Bear"), Enemy<Bear>("BearCorrupted"),
        Boss<TwinDeer>("TwinDeer"), Boss<TwinDeer>("TwinDeerFriend"), Boss<Witch>("Witch"), Boss<Spider>("Spider"),
        Boss<Joker>("Joker"), Boss<JokerCorrupted>("JokerCorrupted"), Boss<Razor>("Razor"), Boss<VampireCorrupted>("VampireCorrupted"),
        Boss<Necromancer>("Necromancer"), Boss<ManaShield>("ManaShield"),
    ];

    /// <summary>
    /// The code "Naga" gives the template "Prefabs/Bot/Naga" and the picture "enemies/Naga", so a
    /// changed code needs a picture of that name too.
    /// </summary>
    static Template Enemy<T>(string code, float size = EnemySize) where T : BotController, new() => new("Prefabs/Bot/" + code, made =>
    {
        made.Add<T>();
        made.Add<Figure>(f => f.Size = size).SetPicture("enemies/" + code);
    });

    /// <summary>
    /// Differs from Enemy in size alone; any other boss behaviour has to come from T.
    /// </summary>
    static Template Boss<T>(string code) where T : BotController, new() => Enemy<T>(code, BossSize);
}
