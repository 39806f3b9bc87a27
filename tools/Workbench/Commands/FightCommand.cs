/*
 * Sets up towers and one kind of enemy in a Fight, lets it run for --after seconds and prints the
 * damage per second. With --film it then goes on from there, taking a strip of the board for each
 * moment. All time passes through Run, which turns seconds into steps. Names of skills and ground
 * are checked by Known, which lists the valid ones on a mistake.
 */
namespace WindingKeep.Workbench.Commands;

/// <summary>Lets towers shoot at enemies. Prints the damage, and can also draw a strip of the board for each moment.</summary>
sealed class FightCommand : Command
{
    const int Width = 720, Height = 1280, Strip = 372, Side = 2;

    public override string Name => "fight";
    public override string Usage =>
        "--tower X[,Y...] [--enemy NormalBot] [--hp 1000000] [--film OUT.png] [--level 1] [--skill LightningAtk] [--beside WATER] [--after 4] [--moments 8] [--every 0.1]";
    public override string Help => "Lets up to six towers shoot at passing enemies and prints their damage per second. --film draws the fight moment by moment.";

    public override int Run(Arguments arguments)
    {
        var towers = arguments.Text("tower", "").Split(',', StringSplitOptions.RemoveEmptyEntries);
        if (towers.Length == 0) throw new UsageException("--tower is missing");
        using var world = new World(resources: GameContent.Shared).Entered();
        using var film = new Film(world, Width, Height);
        var fight = new Fight(world, arguments.Text("enemy", "NormalBot"), Known<BLOCKTYPE>(arguments.Text("beside", "PATH"))) { Health = arguments.Float("hp", 1e6f) };
        Show(world);
        var level = (TOWERLEVEL)((int)arguments.Float("level", 1) - 1);
        for (var i = 0; i < towers.Length; i++) fight.Put(i, towers[i], level, Items(arguments.Text("skill", "")));
        // With --after 0 the fight is not begun here, and Run below takes no step.
        if (arguments.Float("after", 4) > 0) fight.Begin();
        Run(fight, arguments.Float("after", 4));

        if (arguments.Text("film", "") is { Length: > 0 } output)
            film.SaveMoments(output, arguments.Int("moments", 8), new SKRect(0, (Height - Strip) / 2, Width, (Height + Strip) / 2),
                Side, Width, () => Run(fight, arguments.Float("every", 0.1f)));
        // Filming also adds damage and game time, so the figure covers the whole run.
        if (fight.Damage > 0) Console.WriteLine($"{fight.Damage / world.Time.GameTime:0.0} damage per second");
        return world.Log.Errors > 0 ? 1 : 0;
    }

    static void Run(Fight fight, float seconds)
    {
        // Rounds to the nearest whole number of frames, so that a small float error does not cost
        // a step.
        for (var frames = (int)MathF.Round(seconds / (float)Clock.UsualFrame); frames > 0; frames--) fight.Step();
    }

    static List<CompleteItemInfor>? Items(string skill)
    {
        // No skill means null rather than an empty list. Otherwise the tower gets one item that
        // carries the skill.
        if (skill.Length == 0) return null;
        return [new CompleteItemInfor(new ItemType(ITEMTYPE.item_atk, 3, [new AdditionalSkillType(Known<AdditionalSkill>(skill), 3)]))];
    }

    static T Known<T>(string name) where T : struct, Enum =>
        Enum.TryParse<T>(name, ignoreCase: true, out var known) ? known : throw new UsageException($"There are {string.Join(", ", Enum.GetNames<T>())}");

    /// <summary>Shows the board as in a battle, but closer to the road.</summary>
    static void Show(World world)
    {
        world.Create<BattlefieldVisual>();
        // One frame runs before the camera is set, so the values below are the last ones written.
        // The size is half the visible height in cells, chosen so that Columns + 0.2 cells fill
        // the width: 7 columns would give 100 pixels a cell and 1280 / 200 = 6.4.
        world.Frame(Clock.UsualFrame);
        (world.Camera.Size, world.Camera.Position) = (Height / (2f * Width / (Fight.Columns + 0.2f)), new Vector3(2, 0, (Fight.Columns + 1) / 2f));
    }
}
