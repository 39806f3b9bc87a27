/*
 * Runs the chosen measures one after another, printing each figure as it arrives and keeping it by
 * name. With --check, the figures are then compared with the limits in bench.json beside the
 * program, and the exit code is 1 if one is exceeded. Without it the result is 0.
 */
using WindingKeep.Workbench.Measures;

namespace WindingKeep.Workbench.Commands;

/// <summary>
/// Measures speed and prints one "name: value" per line. Machines differ, so the check compares ratios of two figures of the same run, and
/// plain figures only where they must hold everywhere.
/// </summary>
sealed class BenchCommand : Command
{
    const double Slack = 1.3;

    static readonly Measure[] measures = [new TableMeasure(), new MemoryMeasure(), new EveningMeasure(), new FrameMeasure(), new InterfaceMeasure(), new MenuMeasure(),
        new CardMeasure(), new ClanMeasure(), new FightMeasure(), new BattleMeasure(), new BoardMeasure(), new ScreenMeasure(), new DuelMeasure(),
        new EnemyMeasure(), new ServerMeasure(), new TownMeasure(), new StartMeasure()];

    public override string Name => "bench";
    public override string Usage => "[frame|battle|board...] [--check]";
    public override string Help => "Measures the speed of everything, or only of what is named. --check fails if something is more than 30 % slower than bench.json allows.";

    public override int Run(Arguments arguments)
    {
        var figures = new Dictionary<string, double>();
        // A word picks every measure whose type name begins with it, in any case: "frame" picks
        // FrameMeasure, "b" both BattleMeasure and BoardMeasure. No words pick all.
        foreach (var measure in measures.Where(m =>
            arguments.Plain.Count == 0 || arguments.Plain.Any(word => m.GetType().Name.StartsWith(word, StringComparison.OrdinalIgnoreCase))))
            measure.Run((name, value) =>
            {
                figures[name] = value;
                Console.WriteLine($"{name}: {value:0.###}");
            });
        return arguments.Has("check") ? Check(figures) : 0;
    }

    static int Check(Dictionary<string, double> figures)
    {
        using var file = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "bench.json")));
        var failed = 0;
        foreach (var limit in file.RootElement.EnumerateObject())
        {
            var names = limit.Name.Split(" / ");
            // A limit is skipped unless all its figures were measured, so --check also works on a
            // chosen few.
            if (!names.All(figures.ContainsKey)) continue;
            // A limit named "a / b" bounds the ratio of two figures, any other a plain figure. A
            // limit of 2 allows up to 2.6 with the slack.
            var value = names.Length == 1 ? figures[names[0]] : figures[names[0]] / figures[names[1]];
            var allowed = limit.Value.GetDouble() * Slack;
            if (value <= allowed) continue;
            failed++;
            Console.WriteLine($"TOO SLOW {limit.Name}: {value:0.##}, allowed {allowed:0.##}");
        }
        return failed > 0 ? 1 : 0;
    }
}
