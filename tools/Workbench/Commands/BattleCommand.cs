/*
 * Plays battles without a window and prints how they went. Run turns the arguments into a
 * BattlePlan and a player kind, and Play carries out one plan in a BattleRun of its own and
 * returns a BattleReport. Without --times that report is printed as text or JSON, and the exit
 * code is 1 when it lists faults. With --times, Many plays one plan per seed in parallel and
 * prints averages and figures for each wave.
 */
namespace WindingKeep.Workbench.Commands;

sealed class BattleCommand : Command
{
    /// <summary>The share of its way after which an enemy is near the castle.</summary>
    const float NearCastle = 2 / 3f;

    static readonly JsonSerializerOptions asJson = new() { WriteIndented = true, PropertyNamingPolicy = JsonNamingPolicy.CamelCase };

    /// <summary>
    /// Normal has no entry: an empty --mode falls back to it in Run, and Option returns an empty
    /// string for it. Option looks up any other mode by value, and First throws if it is not listed
    /// here.
    /// </summary>
    static readonly Dictionary<string, BattleMode> modes = new() { ["climb"] = BattleMode.LeoThap, ["rocks"] = BattleMode.RockBuilder, ["rush"] = BattleMode.TowerRush };

    /// <summary>
    /// The text ends in a space so that more options can follow directly: LeoThap gives "--mode
    /// climb ".
    /// </summary>
    public static string Option(BattleMode mode) => mode == BattleMode.Normal ? "" : $"--mode {modes.First(m => m.Value == mode).Key} ";

    public override string Name => "battle";
    public override string Usage => "[--chapter 1] [--mode climb|rocks|rush] [--hard L] [--seed S] [--player decent|greedy|careless|random|none] [--power P] [--times N] [--json]";
    public override string Help =>
        "Plays a chapter, a climb or a board of a side mode without a window, and prints how it went. In a rush, --hard chooses the team. --times plays N seeds, beginning with S, and prints their averages.";

    public override int Run(Arguments arguments)
    {
        var name = arguments.Text("mode", "");
        if (name != "" && !modes.ContainsKey(name)) throw new UsageException($"Modes are {string.Join(", ", modes.Keys)}");
        var mode = modes.GetValueOrDefault(name, BattleMode.Normal);
        // Chapters are typed from 1 and kept from 0, so --chapter 3 becomes 2. Only a normal
        // battle is checked against the number of chapters; the side modes take the number as it
        // is.
        var chapter = mode == BattleMode.Normal ? ChapterOf(arguments) : arguments.Int("chapter", 1) - 1;
        var plan = new BattlePlan(chapter, arguments.Int("hard", 0), (ulong)arguments.Int("seed", 1), arguments.Float("power", 1), mode);
        var kind = arguments.Player("player", "greedy");
        if (arguments.Has("times")) return Many(plan, kind, arguments.Int("times", 1));
        var report = Play(plan, kind);
        Console.WriteLine(arguments.Has("json") ? JsonSerializer.Serialize(report, asJson) : Describe(report));
        return report.Faults.Count > 0 ? 1 : 0;
    }

    /// <summary>Returns the chapter that the arguments name, counted from 0.</summary>
    public static int ChapterOf(Arguments arguments)
    {
        var (chapter, chapters) = (arguments.Int("chapter", 1), CountChapters());
        return chapter >= 1 && chapter <= chapters ? chapter - 1 : throw new UsageException($"There are {chapters} chapters");
    }

    public static int CountChapters()
    {
        // The configuration is static and is asked while a world is entered; that world lives only
        // for this count.
        using var world = new World(resources: GameContent.Shared).Entered();
        return ConfigManager.GetRealChapterCount();
    }

    static BattleReport Play(BattlePlan plan, string kind)
    {
        // Each call has its own run and its own player, which is what lets Many call this from
        // several threads. Player and battle get the same seed.
        using var run = new BattleRun(GameContent.Shared, plan);
        return run.Play(ScriptedPlayer.Create(kind, plan.Seed));
    }

    /// <summary>
    /// Each fault brings its own line break, so the state starts a new line whether there are
    /// faults or none.
    /// </summary>
    static string Describe(BattleReport r) =>
        $"{r.Result}: {r.Waves} of {r.OfWaves} waves, {r.Share:P0}, {r.Lives} lives, {r.Seconds:0} s, {r.Towers} towers, {r.Merges} merges, {r.Kills} enemies gone\nsilver before each wave: {string.Join(' ', r.Silver)}\nhearts before each wave: {string.Join(' ', r.Hearts)}\n{string.Concat(r.Faults.Select(static f => $"FAULT {f}\n"))}state {r.Hash}";

    static int Many(BattlePlan plan, string kind, int times)
    {
        var reports = new BattleReport[times];
        // Each battle writes only its own slot, so no lock is needed and the reports stay in the
        // order of the seeds: S = 5 and three times give 5, 6, 7. The first report is thus that of
        // S itself.
        Parallel.For(0, times, i => reports[i] = Play(plan with { Seed = plan.Seed + (ulong)i }, kind));
        var won = reports.Count(static r => r.Result == "WIN");
        // Needs at least one battle, for the averages and reports[0]. Lives are averaged over won
        // battles only, and DefaultIfEmpty gives 0 when none was won, where Average would throw.
        Console.WriteLine($"{plan.Mode} {plan.Chapter + 1}, hard {plan.HardLevel}, power {plan.Power}: {100.0 * won / times:0} % won, {100.0 * reports.Count(static r => r.IsFlawless) / times:0} % without losing a heart, {reports.Where(static r => r.Result == "WIN").Select(static r => r.Lives).DefaultIfEmpty(0).Average():0.0} lives left then, {reports.Average(static r => r.Share):P0} done, {reports.Average(static r => r.Waves):0.0} of {reports[0].OfWaves} waves, {reports.Average(static r => r.Seconds) / 60:0.0} minutes; state of the first {reports[0].Hash}");
        // Divides by all battles, also those that ended before the wave; the lines below count
        // only battles that have a value for it.
        Console.WriteLine($"    per cent of them that lost hearts in each wave: {string.Join(' ', Enumerable.Range(0, reports[0].OfWaves).Select(wave => (100.0 * reports.Count(r => LostHearts(r, wave)) / times).ToString("0")))}");
        Console.WriteLine($"    seconds that they watched each wave: {EachWave(reports, static r => r.WaveSeconds, static seconds => seconds.Average().ToString("0"))}");
        Console.WriteLine($"    per cent of their way that the first enemy came in each wave: {EachWave(reports, static r => r.Reached, static reached => (100 * reached.Average()).ToString("0"))}");
        // EachWave stops at the longest list, so a wave has at least one value and the division is
        // never by zero. Values 0.5, 0.7 and 0.9 give 67, as two of three exceed the limit.
        var near = EachWave(reports, static r => r.Reached, static reached => (100.0 * reached.Count(static r => r > NearCastle) / reached.Length).ToString("0"));
        Console.WriteLine($"    per cent of them in which one came near the castle: {near}");
        return 0;
    }

    /// <summary>Returns a figure for each wave, made of the values of all battles that came so far.</summary>
    static string EachWave<T>(BattleReport[] reports, Func<BattleReport, IReadOnlyList<T>> values, Func<T[], string> figure) =>
        string.Join(' ', Enumerable.Range(0, reports.Max(r => values(r).Count))
            .Select(wave => figure([.. reports.Select(values).Where(v => wave < v.Count).Select(v => v[wave])])));

    /// <summary>
    /// Hearts holds the count before each wave, so a loss shows in the next entry, or in the final
    /// lives after the last one. Hearts 5, 5, 3 with 3 lives left mean a loss in wave 1 only,
    /// counted from 0. A wave that was not reached counts as no loss.
    /// </summary>
    static bool LostHearts(BattleReport report, int wave) =>
        wave < report.Hearts.Count && (wave + 1 < report.Hearts.Count ? report.Hearts[wave + 1] : report.Lives) < report.Hearts[wave];
}
