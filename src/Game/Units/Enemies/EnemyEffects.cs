namespace WindingKeep.Units;

/// <summary>Short effects that show the skills and deaths of enemies, taken from the pool.</summary>
static class EnemyEffects
{
    const float UsualSeconds = 0.5f, GazeSeconds = 0.5f, KnockSeconds = 0.9f, KnockCells = 1.2f, KnockHeight = 4, KnockDegrees = 720,
        KnockedSize = 0.25f, Overhead = 0.3f, StolenSize = 0.4f, StolenHeight = 0.7f;

    const float ShrugSeconds = 0.7f, WebOpens = 0.25f, WebWears = 0.5f;

    public static readonly Template Explosion = Make("explosion"), Heal = Make("heal", Figure.UsualGround), Stone = Make("hit-magic"), Shield = Make("shield"),
        Spark = Make("hit-lightning"), Rot = Make("hit-poison"), Splash = Make("splash", Figure.UsualGround);

    static readonly Template web = new("Prefabs/Effect/web", static made => made.Add<Sprite>(s => s.Sorting = SortingLayer.Effects).SetPicture("effects/web"));

    /// <summary>Dust that lies under the enemy that runs through it.</summary>
    public static readonly Template Dust = new("Prefabs/Effect/dust", static made =>
        made.Add<Effect>(e => (e.Sorting, e.Ground) = (SortingLayer.Marks, Figure.UsualGround)).SetPicture("effects/place-dust"));

    /// <summary>The treasure that a goblin drops.</summary>
    public static readonly Template Loot = new("Prefabs/Effect/loot", static made =>
        made.Add<Particles>(static p => (p.Sorting, p.Count, p.Seconds, p.Size, p.Speed, p.Gravity) = (SortingLayer.Effects, 4, UsualSeconds, 0.8f, 2.4f, 4))
            .SetPicture("icons/DropItem"));

    static readonly Template gaze = new("Prefabs/Effect/gaze", static made =>
        made.Add<Line>(l => (l.Sorting, l.Colour, l.Core, l.Width) = (SortingLayer.Effects, new SKColor(0xFF46AE33), new SKColor(0xFFDFFF7A), 0.14f)));

    static readonly Template theft = new("Prefabs/Effect/theft", static made => made.Add<Sprite>(s => s.Sorting = SortingLayer.Effects));

    static readonly Template shrug = new("Prefabs/Effect/shrug", static made =>
        made.Add<Particles>(static p => (p.Sorting, p.Count, p.Size, p.Speed, p.Gravity, p.Seconds) = (SortingLayer.Effects, 3, 0.5f, 2, 5, ShrugSeconds)));

    static Template Make(string picture, float ground = 0) => BoardEffects.Make("Prefabs/Effect/" + picture, picture, 1, ground);

    /// <summary>Shows an effect. At size 1 it fills about a cell, or reaches one cell far.</summary>
    public static void Show(Template effect, Vector3 place, float size = 1, float seconds = UsualSeconds)
    {
        if (SimplePool.SpawnAutoDespawn(effect, place, Vector3.Zero, seconds) is not { } made) return;
        if (made.Get<Effect>() is { } played) played.Size = size;
    }

    /// <summary>Shows a web that bursts open, and fades when its time is over.</summary>
    public static void ShowWeb(Vector3 place, float size, float seconds)
    {
        if (SimplePool.SpawnAutoDespawn(web, place, Vector3.Zero, seconds) is not { } made) return;
        var sprite = made.Get<Sprite>()!;
        (sprite.Size, made.LocalScale) = (size, Vector3.Zero);
        Tween.Share(sprite, seconds, t =>
        {
            made.LocalScale = Vector3.One * Ease.OutBack.At(MathF.Min(1, t * seconds / WebOpens));
            sprite.Opacity = MathF.Min(1, (1 - t) * seconds / WebWears);
        }).Ease(Ease.Linear);
    }

    /// <summary>Shows the mark of an effect that falls off an enemy, because the enemy is immune to it.</summary>
    public static void ShowShrug(Vector3 place, string picture)
    {
        if (SimplePool.SpawnAutoDespawn(shrug, place, Vector3.Zero, ShrugSeconds) is { } made) made.Get<Particles>()!.SetPicture(picture);
    }

    /// <summary>Shows the look that turns a tower to stone.</summary>
    public static void ShowGaze(Vector3 from, Vector3 to)
    {
        var made = SimplePool.SpawnAutoDespawn(gaze, from, Vector3.Zero, GazeSeconds)!;
        made.Get<Line>()!.SetPoints([new Vector3(-Overhead, 0, 0), to - from]);
        Show(Stone, to);
    }

    /// <summary>Shows how a tower that was rammed flies head over heels into the sky.</summary>
    public static void ShowKnockedOff(TowerController tower, Vector3 push)
    {
        if (TakePicture(tower, KnockSeconds) is not { } sprite) return;
        Tween.MoveTo(sprite.Object, tower.Position + push * KnockCells - new Vector3(KnockHeight, 0, 0), KnockSeconds).Ease(Ease.OutCubic);
        Tween.To(sprite, 1, KnockedSize, KnockSeconds, size => (sprite.Size, sprite.Degrees) = (size, KnockDegrees * size)).Ease(Ease.Linear);
    }

    static Sprite? TakePicture(TowerController tower, float seconds)
    {
        if (SimplePool.SpawnAutoDespawn(theft, tower.Position, Vector3.Zero, seconds)?.Get<Sprite>() is not { } sprite) return null;
        (sprite.Picture, sprite.Size, sprite.Degrees) = (tower.Figure?.Picture, tower.Figure?.Size ?? 1, 0);
        (sprite.Ground, sprite.Object.LocalScale) = (Figure.UsualGround, Vector3.One);
        return sprite;
    }

    /// <summary>Shows how a tower is lifted off its base and flies to the enemy that steals it.</summary>
    public static void ShowTheft(TowerController tower, Vector3 to, float seconds)
    {
        if (TakePicture(tower, seconds) is not { } sprite) return;
        Tween.MoveTo(sprite.Object, to, seconds).Ease(Ease.InOutCubic);
        Tween.Share(sprite, seconds, t =>
        {
            sprite.Object.LocalScale = Vector3.One * (1 - (1 - StolenSize) * t);
            sprite.Ground = Figure.UsualGround - MathF.Sin(t * MathF.PI) * StolenHeight;
        }).Ease(Ease.InOutCubic);
    }
}
