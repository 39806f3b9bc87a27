/*
 * Plays many battles with scripted players on several threads, then prints a table of results, the
 * offers met and the faults. Run gives every battle a number, from which Play or PlayOther derives
 * mode, chapter, strength and player by division and remainder. Each battle has its own BattleRun,
 * and only the finished records meet in a concurrent bag. The exit code is 1 if any report holds a
 * fault.
 */
namespace WindingKeep.Workbench.Commands;

sealed class SoakCommand : Command
{
    const int MostExamples = 3, HardLevels = 4;
    /// <summary>The towers of the random player hardly miss an enemy, because otherwise he would never see a late wave.</summary>
    const float PowerOfRandom = 30;
    /// <summary>The strength that an account usually has when the climb opens.</summary>
    const float PowerOfClimber = 1.75f;
    const int OtherModeEvery = 4, RockBoards = 17, RushBoards = 8, Teams = 3;
    static readonly BattleMode[] otherModes = [BattleMode.LeoThap, BattleMode.RockBuilder, BattleMode.TowerRush];
    static readonly string[] players = ["greedy", "random", "decent", "careless"];

    sealed record Played(BattlePlan Plan, string Player, BattleReport Report)
    {
        /// <summary>
        /// Written as a command line, so that a battle can be repeated from it. The chapter counts
        /// from 0 in the plan and from 1 here.
        /// </summary>
        public override string ToString() =>
            $"battle {BattleCommand.Option(Plan.Mode)}--chapter {Plan.Chapter + 1} --hard {Plan.HardLevel} --seed {Plan.Seed} --power {Plan.Power} --player {Player}";
    }

    public override string Name => "soak";
    public override string Usage => "[--battles 100] [--seconds 100] [--seed S]";
    public override string Help => "Plays battles of all modes, chapters and hard levels, until all are done or the time is over. Fails if one shows a fault, and prints how to repeat it.";

    public override int Run(Arguments arguments)
    {
        var (battles, seed, seconds) = (arguments.Int("battles", 100), arguments.Int("seed", 1), arguments.Float("seconds", 100));
        var chapters = BattleCommand.CountChapters();
        var (done, start) = (new ConcurrentBag<Played>(), Stopwatch.GetTimestamp());
        Parallel.For(0, battles, (i, loop) =>
        {
            // Stop only keeps further battles from starting. Those already running are finished
            // and counted, so the whole run can last longer than --seconds.
            if (Stopwatch.GetElapsedTime(start).TotalSeconds > seconds) loop.Stop();
            else done.Add(Play(i, chapters, (ulong)(seed + i)));
        });
        Console.WriteLine($"{done.Count} battles in {Stopwatch.GetElapsedTime(start).TotalSeconds:0} s");
        // Only normal battles are split by chapter; the others share -1, which gives one row for
        // each mode and player.
        foreach (var group in done.GroupBy(static p => (p.Plan.Mode, Chapter: p.Plan.Mode == BattleMode.Normal ? p.Plan.Chapter : -1, p.Player)).OrderBy(static g => g.Key))
            Console.WriteLine(Row(group.Key.Mode, group.Key.Chapter, group.Key.Player, [.. group]));
        Console.WriteLine($"met: {string.Join(", ", done.SelectMany(static p => p.Report.Offers).CountBy(static o => o).OrderByDescending(static o => o.Value).Select(static o => $"{o.Value} {o.Key}"))}");
        return ShowFaults(done) ? 1 : 0;
    }

    /// <summary>
    /// Plays the battle with this number. Neighbouring numbers differ in everything, so that even a short run has some of each kind.
    /// </summary>
    static Played Play(int number, int chapters, ulong seed)
    {
        // Numbers 0, 4, 8 and so on go to the other modes, which see them as 0, 1, 2.
        if (number % OtherModeEvery == 0) return PlayOther(number / OtherModeEvery, seed);
        // With 10 chapters, number 23 is chapter index 3 at hard level 2.
        var (chapter, hard) = (number % chapters, number / chapters % HardLevels);
        // The first term shifts the players whenever all chapters and hard levels have been
        // passed. With 10 chapters, 23 and 63 share chapter and level, but get players 3 and 0;
        // without the shift both would get 3.
        var player = players[(number / chapters / HardLevels + number) % players.Length];
        return Play(new BattlePlan(chapter, hard, seed, AccountPower.Usual(chapter, hard) * (player == "random" ? PowerOfRandom : 1)), player);
    }

    static Played PlayOther(int number, ulong seed)
    {
        // The mode changes with each number and the player after every 3, so 12 numbers cover all
        // pairs before round grows. Number 40 is RockBuilder with the random player in round 3.
        var (mode, player) = (otherModes[number % otherModes.Length], players[number / otherModes.Length % players.Length]);
        var round = number / otherModes.Length / players.Length;
        // TowerRush goes through all boards before it changes the team: round 10 is board 2 with
        // team 1.
        return Play(mode switch
        {
            BattleMode.RockBuilder => new BattlePlan(round % RockBoards, 0, seed, Mode: mode),
            BattleMode.TowerRush => new BattlePlan(round % RushBoards, round / RushBoards % Teams, seed, Mode: mode),
            _ => new BattlePlan(0, 0, seed, player == "random" ? PowerOfRandom : PowerOfClimber, mode),
        }, player);
    }

    static Played Play(BattlePlan plan, string player)
    {
        using var run = new BattleRun(GameContent.Shared, plan);
        // The plan's seed also drives the player.
        return new Played(plan, player, run.Play(ScriptedPlayer.Create(player, plan.Seed)));
    }

    /// <summary>
    /// All figures are averages or shares of the group, except the number of waves, which comes
    /// from its first battle.
    /// </summary>
    static string Row(BattleMode mode, int chapter, string player, List<Played> played) =>
        $"{(mode == BattleMode.Normal ? $"chapter {chapter + 1}" : mode),-11} {player,-8} {played.Count,4} battles {100 * played.Average(static p => p.Report.Share),3:0} % done {100.0 * played.Count(static p => p.Report.Result == "WIN") / played.Count,3:0} % won {played.Average(static p => p.Report.Waves),4:0.0} of {played[0].Report.OfWaves} waves {played.Average(static p => p.Report.Seconds) / 60,4:0.0} minutes";

    static bool ShowFaults(IEnumerable<Played> done)
    {
        // Battles are grouped by the text of the fault, the most frequent first. One with two
        // different faults appears under both.
        var faults = done.SelectMany(static p => p.Report.Faults.Select(f => (Fault: f, Battle: p))).GroupBy(static f => f.Fault).OrderByDescending(static g => g.Count()).ToList();
        foreach (var fault in faults)
        {
            Console.WriteLine($"\nFAULT, {fault.Count()} times: {fault.Key}");
            foreach (var (_, battle) in fault.Take(MostExamples)) Console.WriteLine($"    {battle}");
        }
        return faults.Count > 0;
    }
}
