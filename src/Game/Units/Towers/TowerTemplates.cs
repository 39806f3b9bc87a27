namespace WindingKeep.Units;

/// <summary>The templates of all towers and their shots. What is special about a tower stands beside its rules.</summary>
static class TowerTemplates
{
    const string Shots = "Prefabs/Bullet/";
    const float ShotRadius = 0.15f, BoltSize = 0.45f, ItemSize = 0.42f, GlowRadius = 0.47f;

    static readonly SKColor gold = new(0xFFFFC02E);

    /// <summary>Strikes an enemy that was hit by a tower with such an item.</summary>
    public static readonly Template Lightning = Event("Prefabs/Particle/PowerUp/Bullet_Lightning_Impact", "lightning-strike", BoltSize);

    /// <summary>Waves that run from a tower with an aura to the towers that it strengthens.</summary>
    public static readonly Template Drumbeat = Wave("Prefabs/Effect/FlaggerAttack_Skill", "FlaggerAttack_Skill"),
        Gust = Wave("Prefabs/Effect/FlaggerSpeed_Skill", "FlaggerSpeed_Skill");

    /// <summary>A shine when something has gone well, smoke when something has failed or vanished, and the pieces of broken ice.</summary>
    public static readonly Template Shine = Event("Prefabs/Effect/Shine", "shine", ground: Figure.UsualGround),
        Smoke = Event("Prefabs/Effect/Smoke", "smoke"), Shards = Event("Prefabs/Effect/Shards", "hit-ice");

    static readonly Template[] towers =
    [
        .. Tower<CommonTower, BulletController>("Crossbow"), .. Tower<CommonTower, BulletController>("Magic"), .. Tower<CommonTower, BombController>("Bombard"),
        .. Tower<CommonTower, BulletController>("Blaze"), .. Tower<CommonTower, BulletController>("Slow"), .. Tower<CommonTower, BombPoisonController>("Poison"),
        .. Tower<CommonTower, SnipperBullet>("Sniper"), .. Scout.Templates,
        .. Hydra.Templates, .. Flagger.Templates, .. FocusFire.Templates, .. Pirate.Templates, .. Lazer.Templates, .. Radiance.Templates, .. Blinder.Templates,
        .. Stormeye.Templates, .. Solar.Templates, .. Flash.Templates, .. Wukong.Templates, .. BlackSmith.Templates, .. Ninja.Templates,
        Lightning, Drumbeat, Gust, Shine, Smoke, Shards,
    ];

    /// <summary>Skins with shots of their own. These fly and hit like the usual shots of their towers.</summary>
    static readonly (string Skin, string Shot)[] skins =
    [
        ("Skin_SniperNight", "Sniper"), ("Skin_NinjaShadow", "Ninja"), ("Skin_NinjaShadow_Skill", "Ninja_Skill"),
        ("Skin_PirateGhost", "Pirate"), ("Skin_PirateGhost_Skill", "Pirate_Skill"),
        ("Skin_SolarLantern", "Solar"), ("Skin_WukongJade", "Wukong"), ("Skin_WukongJade_Skill", "Wukong_Skill"),
    ];

    public static IReadOnlyList<Template> All { get; } = [.. towers, .. skins.Select(static own => Array.Find(towers, shot => shot.Path == Shots + own.Shot)!
        .But(Shots + own.Skin, made => made.Get<Sprite>()!.SetPicture("shots/" + own.Skin)))];

    /// <summary>Finds the shot of a tower's skin, or the usual one if the skin has none of its own.</summary>
    public static Template? FindShot(World world, TowerInfor tower, string kind = "") =>
        world.Resources.Find<Template>(Shots + tower.skinName + kind) ?? world.Resources.Find<Template>(Shots + tower.codeName + kind);

    /// <summary>Creates the templates of a tower and its shot. Without a code they have the name of the class.</summary>
    public static Template[] Tower<T, TShot>(string? code = null, Action<SceneObject>? addLooks = null) where T : TowerController, new() where TShot : BulletController, new() =>
        [Tower<T>(code, addLooks), .. Shot<TShot>(code ?? typeof(T).Name)];

    public static Template Tower<T>(string? code = null, Action<SceneObject>? addLooks = null) where T : TowerController, new() =>
        new($"Prefabs/Tower/{code ?? typeof(T).Name}Prefab", made =>
    {
        made.Layer = ObjectLayer.Tower;
        made.Add<T>();
        made.Add<Figure>().SetPicture("towers/" + (code ?? typeof(T).Name));
        AddItemPlaces(made);
        made.Add<TowerMarks>();
        addLooks?.Invoke(made);
    });

    static void AddItemPlaces(SceneObject tower)
    {
        var places = ConfigManager.itemConfigs.maxItemPerTower;
        for (var i = 0; i < places; i++)
        {
            var place = tower.CreateChild("Item");
            place.LocalPosition = new((i - (places - 1) / 2f) * 0.27f, 0, -0.42f);
            place.Add<Sprite>(s => (s.Sorting, s.Size) = (SortingLayer.Effects, ItemSize));
            place.Add<ItemShow>();
        }
    }

    /// <summary>Adds a glow that is shown while the tower's rule is met.</summary>
    public static void AddGlow(SceneObject tower) =>
        tower.CreateChild("Glow", active: false).Add<RangeCircle>(c => (c.Colour, c.Radius) = (gold, GlowRadius));

    static Template Event(string path, string picture, float size = 1, float ground = 0) => BoardEffects.Make(path, picture, size, ground);

    /// <summary>Creates the template of a wave that runs over the ground, below the figures that stand there.</summary>
    public static Template Wave(string path, string picture) => new(path, made => made.Add<Effect>(e => e.Sorting = SortingLayer.Marks).SetPicture("effects/" + picture));

    public static Template Impact(string code) => Event("Prefabs/Impact/" + code, code);

    public static Template[] Shot<T>(string code) where T : BulletController, new()
    {
        var impact = Impact(code);
        return [impact, new Template(Shots + code, made =>
        {
            made.Layer = ObjectLayer.Bullet;
            made.Add<Collider>(c => (c.Radius, c.Watches) = (ShotRadius, LayerMask.Bot | LayerMask.Shield));
            made.Add<T>().impactPrefab = impact;
            made.Add<Sprite>(s => (s.Sorting, s.Moves) = (SortingLayer.Effects, true)).SetPicture("shots/" + code);
        })];
    }
}
