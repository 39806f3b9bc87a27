using SkiaSharp;

namespace WindingKeep.Units;

/// <summary>Every tower with its shots in one line: classes and what is special about their looks.</summary>
static class TowerTemplates
{
    const float ShotRadius = 0.15f, BlowSize = 2.2f, BoltSize = 0.45f, BeamWidth = 0.13f, ItemSize = 0.42f, GlowRadius = 0.47f;

    static readonly SKColor gold = new(0xFFFFC02E), pink = new(0xFFF23D93), red = new(0xFFFF6A5A), cyan = new(0xFF3FD3F2);

    /// <summary>Strikes whoever is hit by a tower with such an item.</summary>
    public static readonly Template Lightning = Event("Prefabs/Particle/PowerUp/Bullet_Lightning_Impact", "lightning-strike", BoltSize);

    public static IReadOnlyList<Template> All { get; } =
    [
        Tower<CommonTower>("Crossbow"), Shot<BulletController>("Crossbow"),
        Tower<CommonTower>("Magic"), Shot<BulletController>("Magic"),
        Tower<CommonTower>("Bombard"), Shot<BombController>("Bombard"),
        Tower<CommonTower>("Blaze"), Shot<BulletController>("Blaze"),
        Tower<Hydra>("Hydra"), Shot<BulletController>("Hydra"),
        Tower<CommonTower>("Slow"), Shot<BulletController>("Slow"),
        Tower<CommonTower>("Poison"), Shot<BombPoisonController>("Poison"),
        Tower<Flagger>("FlaggerAttack", static made => AddAura(made, red)), Shot<BulletController>("FlaggerAttack"),
        Tower<Flagger>("FlaggerSpeed", static made =>
        {
            made.Get<Flagger>()!._typeBuff = TypeStats.SPEED;
            AddAura(made, cyan);
        }),
        Shot<BulletController>("FlaggerSpeed"),
        Tower<CommonTower>("Sniper"), Shot<SnipperBullet>("Sniper"),
        Tower<Radiance>("Radiance"), Event("Prefabs/Bullet/Radiance", "ring"), Event("Prefabs/Impact/Radiance", "Radiance"),
        Tower<Blinder>("Blinder"), Shot<BulletController>("Blinder"),
        Tower<FocusFire>("FocusFire"), Shot<BulletController>("FocusFire"),
        Tower<Flash>("Flash", AddCharge), Shot<BulletController>("Flash"),
        Tower<CommonTower>("Scout"), Shot<BulletController>("Scout"),
        Tower<Wukong>("Wukong"), Shot<BulletController>("Wukong"), Passing("Prefabs/Bullet/Wukong_Skill", "shots/Wukong_Skill", BlowSize),
        Tower<Stormeye>("Stormeye"), Shot<BulletController>("Stormeye"), Shot<BulletController>("Stormeye_Skill"),
        Tower<Solar>("Solar", AddGlow), Shot<BombController>("Solar"), Shot<BombController>("Solar_Skill"),
        Tower<Pirate>("Pirate", AddGlow), Shot<BulletController>("Pirate"), Shot<BombController>("Pirate_Skill"),
        Tower<Ninja>("Ninja", AddGlow), Shot<BulletController>("Ninja"), Shot<BombController>("Ninja_Skill"),
        Tower<Lazer>("Lazer", AddBeams), Event("Prefabs/Impact/Lazer", "Lazer"), Tower<BlackSmith>("BlackSmith"), Shot<BulletController>("BlackSmith"),
        Lightning,
    ];

    static Template Tower<T>(string code, Action<SceneObject>? addLooks = null) where T : TowerController, new() => new($"Prefabs/Tower/{code}Prefab", made =>
    {
        made.Layer = ObjectLayer.Tower;
        made.Add<T>();
        made.Add<Figure>().SetPicture("towers/" + code);
        AddItemPlaces(made);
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

    static void AddAura(SceneObject tower, SKColor colour) => tower.CreateChild("Aura").Add<RangeCircle>(c => c.Colour = colour);

    /// <summary>Shines while the tower's rule holds.</summary>
    static void AddGlow(SceneObject tower) =>
        tower.CreateChild("Glow", active: false).Add<RangeCircle>(c => (c.Colour, c.Radius) = (gold, GlowRadius));

    static void AddCharge(SceneObject tower)
    {
        tower.CreateChild("Charge").Add<BoardLabel>(l => (l.Sorting, l.Ground) = (SortingLayer.Effects, -0.42f));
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
        made.Add<Sprite>(s => (s.Sorting, s.Size) = (SortingLayer.Effects, size)).SetPicture(picture);
    });

    static Template Event(string path, string picture, float size = 1) => new(path, made => made.Add<Effect>(e => e.Size = size).SetPicture("effects/" + picture));

    static Template Shot<T>(string code) where T : BulletController, new()
    {
        var effect = Event("Prefabs/Impact/" + code, code);
        return new Template("Prefabs/Bullet/" + code, made =>
        {
            made.Layer = ObjectLayer.Bullet;
            made.Add<Collider>(c => (c.Radius, c.Watches) = (ShotRadius, LayerMask.Bot | LayerMask.Shield));
            made.Add<T>().impactPrefab = effect;
            made.Add<Sprite>(s => s.Sorting = SortingLayer.Effects).SetPicture("shots/" + code);
        });
    }
}
