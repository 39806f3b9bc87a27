namespace WindingKeep.Units;

/// <summary>Every tower, shot and enemy in one line: its class and its picture.</summary>
static class UnitTemplates
{
    const float EnemySize = 0.86f, BossSize = 1.15f, ShotRadius = 0.15f;

    public static IReadOnlyList<Template> All { get; } =
    [
        Tower<CommonTower>("Crossbow"), Shot<BulletController>("Crossbow", "hit-physical"),
        Tower<CommonTower>("Magic"), Shot<BulletController>("Magic", "hit-magic"),
        Tower<CommonTower>("Bombard"), Shot<BombController>("Bombard", "explosion"),
        Tower<CommonTower>("Slow"), Shot<BulletController>("Slow", "hit-ice"),
        Tower<CommonTower>("Blaze"), Shot<BulletController>("Blaze", "hit-fire"),
        Tower<Hydra>("Hydra"), Shot<BulletController>("Hydra", "hit-physical"),
        Tower<CommonTower>("Poison"), Shot<BombPoisonController>("Poison", "hit-poison"),
        Tower<Flagger>("FlaggerAttack"), Shot<BulletController>("FlaggerAttack", "hit-physical"),
        Tower<Flagger>("FlaggerSpeed", t => t._typeBuff = TypeStats.SPEED), Shot<BulletController>("FlaggerSpeed", "hit-physical"),
        Tower<CommonTower>("Sniper"), Shot<SnipperBullet>("Sniper", "hit-physical"),
        Tower<Radiance>("Radiance"),
        Tower<Blinder>("Blinder"), Shot<BulletController>("Blinder", "hit-physical"),
        Tower<FocusFire>("FocusFire"), Shot<BulletController>("FocusFire", "hit-physical"),
        Tower<Flash>("Flash"), Shot<BulletController>("Flash", "hit-lightning"),
        Tower<CommonTower>("Scout"), Shot<BulletController>("Scout", "hit-physical"),
        Tower<Wukong>("Wukong"), Shot<BulletController>("Wukong", "hit-physical"),
        Tower<Stormeye>("Stormeye"), Shot<BulletController>("Stormeye", "hit-lightning"), Shot<BulletController>("Stormeye_Skill", "hit-lightning"),
        Tower<Solar>("Solar"), Shot<BombController>("Solar", "hit-fire"), Shot<BombController>("Solar_Skill", "hit-fire"),
        Tower<Pirate>("Pirate"), Shot<BulletController>("Pirate", "hit-physical"), Shot<BombController>("Pirate_Skill", "explosion"),
        Tower<Ninja>("Ninja"), Shot<BulletController>("Ninja", "hit-physical"), Shot<BombController>("Ninja_Skill", "hit-physical"),
        Tower<Lazer>("Lazer"), Tower<BlackSmith>("BlackSmith"), Shot<BulletController>("BlackSmith", "hit-physical"),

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

    static Template Tower<T>(string code, Action<T>? setUp = null) where T : TowerController, new() => new($"Prefabs/Tower/{code}Prefab", made =>
    {
        made.Layer = ObjectLayer.Tower;
        var tower = made.Add<T>();
        setUp?.Invoke(tower);
        made.Add<Figure>().SetPicture("towers/" + code);
    });

    static Template Shot<T>(string code, string impact) where T : BulletController, new()
    {
        var effect = new Template("Prefabs/Impact/" + code, made => made.Add<Effect>().SetPicture("effects/" + impact));
        return new Template("Prefabs/Bullet/" + code, made =>
        {
            made.Layer = ObjectLayer.Bullet;
            made.Add<Collider>(c => (c.Radius, c.Watches) = (ShotRadius, LayerMask.Bot | LayerMask.Shield));
            made.Add<T>().impactPrefab = effect;
            made.Add<Sprite>().SetPicture("shots/" + code);
        });
    }

    static Template Enemy<T>(string code, float size = EnemySize) where T : BotController, new() => new("Prefabs/Bot/" + code, made =>
    {
        made.Add<T>();
        made.Add<Figure>(f => f.Size = size).SetPicture("enemies/" + code);
    });

    static Template Boss<T>(string code) where T : BotController, new() => Enemy<T>(code, BossSize);
}
