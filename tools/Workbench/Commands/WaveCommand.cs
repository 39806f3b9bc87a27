/*
 * Plays a battle with a scripted player up to the chosen wave and saves a picture of its board.
 * The visuals and the film are added to the run's world only once that wave is reached. The wave
 * itself is started only with --after; otherwise the film shows the board before it.
 */
namespace WindingKeep.Workbench.Commands;

/// <summary>Draws the board at one moment of a real battle, as its player sees it.</summary>
sealed class WaveCommand : Command
{
    /// <summary>Factor on the usual strength, enough to see the last waves.</summary>
    const float Strength = 2;

    public override string Name => "wave";
    public override string Usage => "OUT.png [--chapter N] [--wave W] [--after SECONDS] [--size WxH] [--player greedy] [--seed S] [--power P] [--choose]";
    public override string Help => "Plays a chapter up to a wave and draws the board before it, or --after SECONDS of it. --choose picks up a tower.";

    public override int Run(Arguments arguments)
    {
        var output = arguments.Word(0, "OUT.png");
        var (width, height) = arguments.Size("size", 1080, 1920);
        var seed = (ulong)arguments.Int("seed", 1);
        var chapter = BattleCommand.ChapterOf(arguments);
        using var run = new BattleRun(GameContent.Shared, new BattlePlan(chapter, Seed: seed, Power: arguments.Float("power", Strength * AccountPower.Usual(chapter))));
        var player = ScriptedPlayer.Create(arguments.Player("player", "greedy"), seed);
        run.Play(player, arguments.Int("wave", 1));
        // A battle lost on the way has no such wave to draw, so this ends with a hint instead of a
        // picture.
        if (run.IsOver) throw new UsageException("The battle was over before that wave; try more --power");
        run.World.Create<BattlefieldVisual>();
        using var film = new Film(run.World, width, height);
        film.Run(0.1);
        if (arguments.Has("after")) run.StartWave(player);
        film.Run(arguments.Float("after", 0.1f));
        if (arguments.Has("choose")) Choose(run);
        film.Save(output);
        return run.World.Log.Errors > 0 ? 1 : 0;
    }

    static void Choose(BattleRun run)
    {
        var board = run.Battle.GetBattlefieldCtl()!;
        // Takes the first cell that holds a tower, whichever it is.
        var cell = board.blocks.Find(static b => b.isStore) ?? throw new UsageException("No tower stands there yet");
        board.ShowSuitbale(cell);
        cell.ShowRange();
        // Saving draws without advancing the world, so this frame is the only one between the
        // choice and the picture.
        run.World.Frame(Clock.UsualFrame);
    }
}
