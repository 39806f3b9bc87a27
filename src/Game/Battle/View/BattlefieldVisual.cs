using System.Numerics;

namespace WindingKeep.Battle;

/// <summary>
/// Shows the boards of the battle and all that happens on them. It only reads the battle, which runs the same without it;
/// towers, enemies and shots bring their own pictures.
/// </summary>
public sealed class BattlefieldVisual : Component
{
    readonly List<BoardView> boards = [];
    GroundPicture ground = null!;
    BaseHits baseHits = null!;
    (string Map, GridPos Size, int Cells) shown;

    static BattleGround? Ground => BattleController.Instance?._battleGround;

    protected override void OnWake()
    {
        ground = Object.Add<GroundPicture>();
        baseHits = new BaseHits(World);
        Object.CreateChild("Numbers").Add<HitNumbers>();
    }

    protected override void OnEnable() => Follow();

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
        baseHits.Follow(main);
    }

    void Rebuild(BattleGround battle, BattlefieldController main)
    {
        foreach (var board in boards) board.Destroy();
        boards.Clear();
        if (main.blocks.Count == 0) return;
        BoardFraming.Apply(World.Camera, battle.ShownSize);
        var look = ConfigManager.GetMapLook(battle.ShownMap);
        boards.Add(new BoardView(main, Object, look));
        if (battle.pvpTeam2Field is { blocks.Count: > 0 } other) boards.Add(new BoardView(other, Object, look));
        ground.Show(new GroundPlan(look, boards.ConvertAll(static b => b.Board), World.LooksRandom));
    }

    /// <summary>Coins jump out of a place on the board.</summary>
    public void ShowCoins(Vector3 from) => BoardEffects.Show(BoardEffects.Coins, from);

    protected override void OnDisable() => World.Camera.Shake = Vector2.Zero;
}
