namespace WindingKeep.Units;

/// <summary>Short effects on a board, taken from the pool.</summary>
static class BoardEffects
{
    const float Seconds = 0.7f, CurseSeconds = 3, Ground = 0.2f;

    public static readonly Template Merge = Make("merge", 1.25f), LevelUp = Make("level-up"), Dust = Make("place-dust"), Curse = Make("Blinder", 1.6f),
        BaseHit = Make("base-hit", 1.3f), Puff = Make("enemy-death-puff", 0.9f), Call = Make("call");

    public static readonly Template Stars = new("Prefabs/Board/stars", static made =>
        made.Add<Particles>(static p => (p.Sorting, p.Count, p.Size, p.Speed, p.Gravity) = (SortingLayer.Effects, 9, 0.42f, 3, 5)).SetPicture("icons/Star"));

    /// <summary>Drawn behind a boss that arrives, so that they don't cover it.</summary>
    public static readonly Template Burst = Behind("burst", "call", 1.7f), Stomp = Behind("stomp", "place-dust", 2);

    static readonly Template curseCircle = new("Prefabs/Board/curse-circle", static made =>
    {
        made.Add<Sprite>(static s => (s.Sorting, s.Ground, s.Moves) = (SortingLayer.Marks, Figure.UsualGround, true)).SetPicture("effects/curse-circle");
        made.Add<RotateObj>();
    });

    static Template Make(string picture, float size = 1) => Make("Prefabs/Board/" + picture, picture, size, Ground);

    static Template Behind(string name, string picture, float size) =>
        new("Prefabs/Board/" + name,
            made => made.Add<Effect>(e => (e.Sorting, e.Size, e.Ground) = (SortingLayer.Marks, size, Figure.UsualGround)).SetPicture("effects/" + picture));

    /// <summary>Creates the template of an effect that is shown for a moment where something happens.</summary>
    public static Template Make(string path, string picture, float size, float ground) =>
        new(path, made => made.Add<Effect>(e => (e.Size, e.Ground) = (size, ground)).SetPicture("effects/" + picture));

    /// <summary>Shows an effect on a cell, unless the cell is full of effects.</summary>
    public static void Show(Template effect, BlockController cell) => Show(effect, cell.Position, cell.battlefield);

    public static void Show(Template effect, Vector3 place, BattlefieldController board) => board.vfxController.PlayVFX(effect, Seconds, place, board);

    /// <summary>Shows a curse that hits a cell. A circle stays there for a while, so that the player finds all cells that were hit.</summary>
    public static void ShowCurse(BlockController cell)
    {
        Show(Curse, cell);
        var circle = SimplePool.SpawnAutoDespawn(curseCircle, cell.Position, Vector3.Zero, CurseSeconds)!.Get<Sprite>()!;
        Tween.Share(circle, CurseSeconds, t => circle.Opacity = MathF.Min(1, (1 - t) * CurseSeconds)).Ease(Ease.Linear);
    }

    public static void Show(Template effect, Vector3 place) => SimplePool.SpawnAutoDespawn(effect, place, Vector3.Zero, Seconds);
}
