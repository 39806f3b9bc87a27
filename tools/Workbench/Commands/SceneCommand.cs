/*
 * Sets up a battle on a board read from text and saves moments of it, cropped to the board. Run
 * keeps a fixed order: the board is begun, the towers are put on it, the gate is opened and the
 * enemies are spawned, all before the film runs its first frame. After that, time passes only
 * through film.Run, first for --after and then between the moments.
 */
namespace WindingKeep.Workbench.Commands;

/// <summary>Films enemies on a board drawn in text, with turns, rocks, water and towers where a skill needs them.</summary>
sealed class SceneCommand : Command
{
    const int Width = 1080, Height = 1920, Across = 3, Shown = 640;
    const float Around = 0.7f, Above = 1.5f;
    const char Tower = 'T';

    public override string Name => "scene";
    public override string Usage =>
        "OUT.png [--enemy X[,Y...]] [--map 1...../..T.../.....E] [--tower Z[,Z...]] [--health 2000] [--speed 0.8] [--hurt SECONDS] [--by 0.6] [--after 0] [--moments 12] [--every 0.25]";
    public override string Help =>
        "Draws enemies moment by moment on a board of your own: 1 gate, E base, # rock, ~ water, T tower. --hurt takes a share of the first enemy's health (--by) after that time.";

    public override int Run(Arguments arguments)
    {
        var output = arguments.Word(0, "OUT.png");
        using var world = new World(resources: GameContent.Shared).Entered();
        using var film = new Film(world, Width, Height);
        var rows = arguments.Text("map", "1...../..T.../.....E").Split('/');
        var battle = Arena.Begin(world, rows);
        battle.SetMaxBlood(20);
        PutTowers(battle.GetBattlefieldCtl()!, rows, arguments.Text("tower", "Crossbow").Split(','));
        SendEnemies(battle, arguments);
        film.Run(arguments.Float("after", 0.02f));
        Draw(film, world.Camera, battle.GetBattlefieldCtl()!.sizeBatlle, output, arguments);
        return world.Log.Errors > 0 ? 1 : 0;
    }

    static void PutTowers(BattlefieldController board, string[] rows, string[] names)
    {
        var count = 0;
        // Cell positions count from 1 and the text from 0, with x as the row and y as the column.
        // The names are used in turn: three T with two names get the first, the second and the
        // first again.
        foreach (var cell in board.blocks)
            if (rows[cell.postion.x - 1][cell.postion.y - 1] == Tower) cell.OnPutTowerInBlock(new TowerInfor(names[count++ % names.Length], ""), TOWERLEVEL.LEVEL2, null);
        board._listTowerController.StorePreBattle();
        Arena.OpenGate(board);
    }

    static void SendEnemies(BattleController battle, Arguments arguments)
    {
        var board = battle.GetBattlefieldCtl()!;
        board.GetGatePos(BLOCKTYPE.GATE1, out var gate);
        var (health, speed) = (arguments.Float("health", 2000), arguments.Float("speed", 0.8f));
        BotController? first = null;
        // All enemies are spawned at the same gate with no frame between them.
        foreach (var kind in arguments.Text("enemy", GeneralBotConfig.NormalBot).Split(','))
        {
            var sent = battle.SpawnBot(health, speed, kind, BLOCKTYPE.GATE1, gate, board, 0) ?? throw new UsageException($"There is no enemy {kind}");
            first ??= sent;
        }
        // The damage is a share of the health given at the start, not of what is left: 2000 * 0.6
        // = 1200.
        if (arguments.Has("hurt")) Delay.Game(first!.Object, arguments.Float("hurt", 0), () => first.Hurt(health * arguments.Float("by", 0.6f), "", true, true));
    }

    static void Draw(Film film, BoardCamera camera, GridPos size, string output, Arguments arguments)
    {
        // Leaves a margin around the cells, wider before the first row. A board of 3 rows and 6
        // columns is framed from -0.5 to 3.7 and from 0.3 to 6.7.
        var (first, last) = (camera.WorldToCanvasPosition(new(1 - Above, 0, 1 - Around)), camera.WorldToCanvasPosition(new(size.x + Around, 0, size.y + Around)));
        // Canvas positions are subtracted from Height because the picture counts y downwards from
        // its top.
        film.SaveMoments(output, arguments.Int("moments", 12), new SKRect(first.X, Height - first.Y, last.X, Height - last.Y),
            Across, Shown, () => film.Run(arguments.Float("every", 0.25f)));
    }
}
