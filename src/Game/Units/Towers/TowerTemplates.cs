using SkiaSharp;

namespace WindingKeep.Units;

/// <summary>Every tower in one line: its class, that of its shots, and what is special about its looks.</summary>
static class TowerTemplates
{
    const float ShotRadius = 0.15f, BlowSize = 2.2f, BoltSize = 0.45f, BeamWidth = 0.13f, ItemSize = 0.42f, GlowRadius = 0.47f, AuraOpacity = 0.6f;

    static readonly SKColor gold = new(0xFFFFC02E), pink = new(0xFFF23D93), red = new(0xFFFF6A5A), cyan = new(0xFF3FD3F2);

    /// <summary>Strikes whoever is hit by a tower with such an item.</summary>
    public static readonly Template Lightning = Event("Prefabs/Particle/PowerUp/Bullet_Lightning_Impact", "lightning-strike", BoltSize);

    /// <summary>Run from a tower with an aura to those that it strengthens.</summary>
    public static readonly Template Drumbeat = Wave("Prefabs/Effect/FlaggerAttack_Skill", "FlaggerAttack_Skill"), Gust = Wave("Prefabs/Effect/FlaggerSpeed_Skill", "FlaggerSpeed_Skill");

    /// <summary>Something has gone well, or up in smoke; ice has broken.</summary>
    public static readonly Template Shine = Event("Prefabs/Effect/Shine", "shine", ground: Figure.UsualGround), Smoke = Event("Prefabs/Effect/Smoke", "smoke"), Shards = Event("Prefabs/Effect/Shards", "hit-ice");

    public static IReadOnlyList<Template> All { get; } =
    [
        .. Tower<CommonTower, BulletController>("Crossbow"),
        .. Tower<CommonTower, BulletController>("Magic"),
        .. Tower<CommonTower, BombController>("Bombard"),
        .. Tower<CommonTower, BulletController>("Blaze"),
        .. Tower<Hydra, BulletController>("Hydra"),
        .. Tower<CommonTower, BulletController>("Slow"),
        .. Tower<CommonTower, BombPoisonController>("Poison"),
        .. Tower<Flagger, BulletController>("FlaggerAttack", static made => AddAura(made, TypeStats.ATK, red)),
        .. Tower<Flagger, BulletController>("FlaggerSpeed", static made => AddAura(made, TypeStats.SPEED, cyan)),
        .. Tower<FocusFire, BulletController>("FocusFire", AddGlow),
        .. Tower<Pirate, BulletController>("Pirate", static made => { AddGlow(made); made.Add<Wake>(w => w.Sorting = SortingLayer.Marks); }), .. Shot<BombController>("Pirate_Skill"),
        Tower<Lazer>("Lazer", AddBeams), Impact("Lazer"),
        Tower<Radiance>("Radiance"), Impact("Radiance"), Wave("Prefabs/Bullet/Radiance", "ring"),
        .. Tower<Blinder, BulletController>("Blinder"),
        .. Tower<CommonTower, SnipperBullet>("Sniper"),
        .. Tower<Stormeye, BulletController>("Stormeye"), .. Shot<BulletController>("Stormeye_Skill"),
        .. Tower<Solar, BombController>("Solar", AddGlow), .. Shot<BombController>("Solar_Skill"),
        .. Tower<Flash, BulletController>("Flash", AddCharge),
        .. Tower<CommonTower, BulletController>("Scout"),
        .. Tower<Wukong, BulletController>("Wukong"), Passing("Prefabs/Bullet/Wukong_Skill", "shots/Wukong_Skill", BlowSize),
        .. Tower<BlackSmith, BulletController>("BlackSmith"),
        .. Tower<Ninja, BulletController>("Ninja", AddGlow), .. Shot<BombController>("Ninja_Skill"),
        Lightning, Drumbeat, Gust, Shine, Smoke, Shards,
    ];

    static Template[] Tower<T, TShot>(string code, Action<SceneObject>? addLooks = null) where T : TowerController, new() where TShot : BulletController, new() =>
        [Tower<T>(code, addLooks), .. Shot<TShot>(code)];

    static Template Tower<T>(string code, Action<SceneObject>? addLooks = null) where T : TowerController, new() => new($"Prefabs/Tower/{code}Prefab", made =>
    {
        made.Layer = ObjectLayer.Tower;
        made.Add<T>();
        made.Add<Figure>().SetPicture("towers/" + code);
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

    static void AddAura(SceneObject tower, TypeStats stat, SKColor colour)
    {
        tower.Get<Flagger>()!._typeBuff = stat;
        tower.CreateChild("Aura").Add<RangeCircle>(c => (c.Colour, c.Opacity) = (colour, AuraOpacity));
    }

    /// <summary>Shines while the tower's rule holds.</summary>
    static void AddGlow(SceneObject tower) =>
        tower.CreateChild("Glow", active: false).Add<RangeCircle>(c => (c.Colour, c.Radius) = (gold, GlowRadius));

    static void AddCharge(SceneObject tower)
    {
        tower.CreateChild("Charge").Add<BoardLabel>(l => l.Sorting = SortingLayer.Effects);
        tower.CreateChild("Charged", active: false).Add<Effect>().SetPicture("effects/Flash");
    }

    static void AddBeams(SceneObject tower)
    {
        for (var i = 0; i < Lazer.MostBeams; i++)
            tower.CreateChild("Beam").Add<Line>(l => (l.Sorting, l.Colour, l.Core, l.Width) = (SortingLayer.Effects, pink, SKColors.White, BeamWidth));
    }

    static Template Passing(string path, string picture, float size) => new(path, made =>
    {
        made.Add<Glider>();
        made.Add<Sprite>(s => (s.Sorting, s.Size, s.Moves) = (SortingLayer.Effects, size, true)).SetPicture(picture);
    });

    static Template Event(string path, string picture, float size = 1, float ground = 0) =>
        new(path, made => made.Add<Effect>(e => (e.Size, e.Ground) = (size, ground)).SetPicture("effects/" + picture));

    /// <summary>Runs over the ground, below everybody who stands there.</summary>
    static Template Wave(string path, string picture) => new(path, made => made.Add<Effect>(e => e.Sorting = SortingLayer.Marks).SetPicture("effects/" + picture));

    static Template Impact(string code) => Event("Prefabs/Impact/" + code, code);

    static Template[] Shot<T>(string code) where T : BulletController, new()
    {
        var impact = Impact(code);
        return [impact, new Template("Prefabs/Bullet/" + code, made =>
        {
            made.Layer = ObjectLayer.Bullet;
            made.Add<Collider>(c => (c.Radius, c.Watches) = (ShotRadius, LayerMask.Bot | LayerMask.Shield));
            made.Add<T>().impactPrefab = impact;
            made.Add<Sprite>(s => (s.Sorting, s.Moves) = (SortingLayer.Effects, true)).SetPicture("shots/" + code);
        })];
    }
}
