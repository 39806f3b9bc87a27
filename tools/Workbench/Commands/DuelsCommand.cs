/*
 * Plays duels between two scripted players and prints shares of wins, length and deciding wave.
 * Run starts one Play per seed in parallel, each with its own DuelPair, and gathers the results by
 * index. Whatever Play notes as a difference makes the command return 1, including duels that
 * never end.
 */
namespace WindingKeep.Workbench.Commands;

sealed class DuelsCommand : Command
{
    const double Longest = 1800;

    sealed record Played(long Winner, double Seconds, int Wave, string[] Differences);

    public override string Name => "duels";
    public override string Usage => "[--times 40] [--player decent] [--rival decent] [--trophies N] [--power P] [--seed S] [--enemies all]";
    public override string Help =>
        "Plays duels without windows and prints who won and how long they took. Fails if the opponent saw a board differently. --power is the rival's; without it, the rival fits the trophies.";

    public override int Run(Arguments arguments)
    {
        var (times, seed, trophies) = (arguments.Int("times", 40), arguments.Int("seed", 1), arguments.Int("trophies", 0));
        // Without --power, the strength is worked out from the trophies, so these must be read
        // first.
        var power = arguments.Float("power", Rivals.Power(trophies));
        var (player, rival) = (arguments.Player("player", "decent"), arguments.Player("rival", DuelRoom.RivalKind));
        var hasAllEnemies = arguments.Text("enemies", "usual") == "all";
        var played = new Played[times];
        Parallel.For(0, times, i => played[i] = Play(player, rival, (ulong)(seed + i), power, trophies, hasAllEnemies));
        double Share(Func<Played, bool> which) => 100.0 * played.Count(which) / times;
        Console.WriteLine($"{player} won {Share(static p => p.Winner == DuelPair.First):0} %, {rival} {Share(static p => p.Winner == DuelPair.Second):0} %, draws {Share(static p => p.Winner == 0):0} %; {played.Average(static p => p.Seconds) / 60:0.0} minutes, decided in wave {played.Average(static p => p.Wave):0.0}");
        var differences = played.SelectMany(static p => p.Differences).ToList();
        Console.WriteLine($"{differences.Count} differences between a board and its mirror");
        foreach (var difference in differences.Take(5)) Console.WriteLine($"    {difference}");
        return differences.Count > 0 ? 1 : 0;
    }

    static Played Play(string player, string rival, ulong seed, float power, int trophies, bool hasAllEnemies)
    {
        using var pair = new DuelPair(player, rival, seed, power, trophies, hasAllEnemies);
        // A lasting difference is reported again at each step; the set keeps equal texts once.
        var differences = new HashSet<string>();
        // The limit is in the duel's own time, not real time. It stops a duel that neither side
        // can finish, which is then noted below and fails the run.
        while (!pair.IsOver && pair.Time < Longest)
        {
            pair.Step();
            differences.UnionWith(pair.LastingDifferences().Select(difference => $"seed {seed}, {difference}"));
        }
        if (!pair.IsOver) differences.Add($"seed {seed} never ended");
        // Both players are honest here, so any lie that was counted is a wrong judgement and is
        // listed with the differences.
        if (pair.Duel.A.Lies + pair.Duel.B.Lies > 0) differences.Add($"seed {seed}, what {pair.Duel.A.Lies} + {pair.Duel.B.Lies} times was honest the hall took for a lie");
        return new Played(pair.Winner, pair.Time, pair.One.Wave, [.. differences]);
    }
}
