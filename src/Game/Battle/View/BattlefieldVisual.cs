namespace WindingKeep.Battle;

/// <summary>
/// Shows the boards of the battle and what happens on them. It only reads the battle, which runs the same without it. Towers,
/// enemies and shots bring their own pictures.
/// </summary>
public sealed class BattlefieldVisual : Component
{
    const float FallSeconds = 0.45f;

    readonly List<BoardView> boards = [];
    GroundPicture ground = null!;
    BaseHits? baseHits;
    (string Map, GridPos Size, int Cells) shown;

    static BattleGround? Ground => BattleController.Instance?._battleGround;

    protected override void OnWake()
    {
        ground = Object.Add<GroundPicture>();
        Object.CreateChild("Numbers").Add<ShowDamage>();
    }

    protected override void OnEnable()
    {
        this.RegisterListener(EventID.OnMonsterDie, ShowDeath);
        Follow();
    }

    protected override void OnLateUpdate() => Follow();

    void Follow()
    {
        if (Ground is not { mainField: { } main } battle) return;
        var now = (battle.ShownMap, battle.ShownSize, main.CellsVersion + (battle.pvpTeam2Field?.CellsVersion ?? 0));
        if (now != shown)
        {
            shown = now;
            Rebuild(battle, main);
        }
        foreach (var board in boards) board.Follow();
        baseHits?.Follow(main);
    }

    void Rebuild(BattleGround battle, BattlefieldController main)
    {
        foreach (var board in boards) board.Destroy();
        boards.Clear();
        baseHits = new BaseHits(this);
        if (main.blocks.Count == 0) return;
        World.Camera.Second = null;
        if (battle.pvpTeam2Field is { blocks.Count: > 0 }) BoardFraming.ApplyDuel(World.Camera, main.sizeBatlle);
        else BoardFraming.Apply(World.Camera, battle.ShownSize);
        var look = ConfigManager.GetMapLook(battle.ShownMap);
        boards.Add(new BoardView(main, Object, look));
        if (battle.pvpTeam2Field is { blocks.Count: > 0 } other) boards.Add(new BoardView(other, Object, look));
        // A fixed seed, so that a resumed battle has the same grass as before.
        ground.Show(new GroundPlan(look, boards, new RandomSource(1)));
    }

    /// <summary>Lets the towers and the base hop for joy after a cleared wave.</summary>
    public void Cheer()
    {
        if (boards.Count > 0) boards[0].Cheer();
    }

    /// <summary>Makes every tower hop that could merge with this one, which was just summoned. Returns false when there is none.</summary>
    public bool Greet(InventoryElement tower) => boards.Count > 0 && boards[0].Greet(tower);

    /// <summary>Shows a puff of smoke where a dead enemy lies, once it has fallen over.</summary>
    void ShowDeath(object? dead)
    {
        if (dead is BotController bot) Delay.Game(bot.Object, FallSeconds, bot, static fallen => BoardEffects.Show(BoardEffects.Puff, fallen.Position, fallen.battlefield));
    }

    protected override void OnDisable()
    {
        this.RemoveListener(EventID.OnMonsterDie, ShowDeath);
        World.Camera.Shake = Vector2.Zero;
    }
}
