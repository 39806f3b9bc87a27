/*
 * Plays whole careers of one kind of player and prints their progress. Run finds the habit by
 * name, lives each career in parallel with a seed of its own, and prints only after all have
 * ended, so the output keeps the order of the seeds. A single career also gets a table of days
 * from ShowDays; each gets a summary from ShowSummary, with figures by weeks. The exit code is 1
 * if any career recorded a fault.
 */
using WindingKeep.Workbench.Careers;

namespace WindingKeep.Workbench.Commands;

sealed class CareerCommand : Command
{
    const int Week = 7;

    /// <summary>
    /// The days that get a row in the table. A row also sums up the days since the row before, so
    /// gaps lose nothing, but days after the last one listed here are not shown.
    /// </summary>
    static readonly int[] shown = [1, 2, 3, 4, 5, 7, 10, 14, 18, 22, 26, 30, 35, 40, 45, 50, 55, 60];

    public override string Name => "career";
    public override string Usage => "[--days 60] [--player decent|careless|greedy] [--seed S] [--times N]";
    public override string Help =>
        "Plays the game as one player would, day by day, with real battles and a server, and prints the progress. Fails if the server refuses something sensible. --times plays N careers and prints a summary of each.";

    public override int Run(Arguments arguments)
    {
        var (days, times, seed) = (arguments.Int("days", 60), arguments.Int("times", 1), (ulong)arguments.Int("seed", 1));
        var name = arguments.Text("player", "decent");
        var habit = Array.Find(Habit.All, habit => habit.Name == name)
            ?? throw new UsageException($"Players are {string.Join(", ", Habit.All.Select(static habit => habit.Name))}");
        var start = Stopwatch.GetTimestamp();
        var careers = new Career[times];
        Parallel.For(0, times, i =>
        {
            // The career is disposed when its days are over but stays in the array, so what the
            // printing reads from it must remain readable after Dispose.
            using var career = careers[i] = new Career(habit, seed + (ulong)i);
            career.Live(days);
        });
        if (times == 1) ShowDays(careers[0]);
        foreach (var career in careers) ShowSummary(career);
        Console.WriteLine($"{Stopwatch.GetElapsedTime(start).TotalSeconds:0} s");
        // Equal faults of all careers are merged into one line with their count.
        var faults = careers.SelectMany(static career => career.Faults).CountBy(static fault => fault).ToList();
        foreach (var (fault, count) in faults) Console.WriteLine($"FAULT, {count} times: {fault}");
        return faults.Count > 0 ? 1 : 0;
    }

    static void ShowDays(Career career)
    {
        Console.WriteLine("day chapter hard  deck towers   power   won   cards learned choices      gold   gems  runes shards  news");
        var last = 0;
        foreach (var day in career.Days.Where(static day => shown.Contains(day.Number)))
        {
            // Relies on day N standing at index N - 1. After the row of day 7, the row of day 10
            // takes indexes 7 to 9, which are days 8, 9 and 10. Bought, learned, choices, won and
            // news cover this span; the other columns show the day itself.
            var since = career.Days[last..day.Number];
            last = day.Number;
            Console.WriteLine($"{day.Number,3} {day.Chapter,7} {day.HardLevels,4} {day.DeckLevel,5:0.0} {day.Towers,6} {day.Power,7:0.00} {Share(career, since[0].Number, day.Number),4}% {since.Average(static d => d.Bought),7:0.0} {since.Average(static d => d.Learned),7:0.0} {since.Average(static d => d.Choices),7:0.0} {day.Gold,9} {day.Gems,6} {day.Runes,6} {day.Shards,6}  {string.Join(' ', since.SelectMany(static d => d.News))}");
        }
    }

    /// <summary>Returns how many per cent of the battles on these days were won.</summary>
    static string Share(Career career, int from, int to)
    {
        var days = career.Days.FindAll(day => day.Number >= from && day.Number <= to);
        // Adds up battles before dividing, so a day with many battles weighs more than one with
        // few. Days without battles give 0 instead of a division by zero.
        return (100.0 * days.Sum(static day => day.Won) / Math.Max(1, days.Sum(static day => day.Battles))).ToString("0");
    }

    /// <summary>
    /// Flawless battles are a share of the won ones, not of all. Power is listed in the order of
    /// its keys.
    /// </summary>
    static void ShowSummary(Career career) => Console.WriteLine($"""
        chapters cleared on day {Row(career.ClearedOn)}, after {Row(career.Defeats)} defeats, entered with power {string.Join(' ', career.PowerAt.OrderBy(static p => p.Key).Select(static p => p.Value.ToString("0.0")))}
            won {string.Join(' ', career.Days.Chunk(Week).Select(week => Share(career, week[0].Number, week[^1].Number)))} % by weeks, {ByWeek(career, static days => 100.0 * days.Sum(static d => d.Flawless) / Math.Max(1, days.Sum(static d => d.Won)))} % of that without losing a heart; {career.HardLevels} hard levels cleared; {career.Days.Count(static day => day.Choices == 0)} days without a choice, {career.Days.Count(static day => day.Bought + day.Learned == 0)} without a step forward
            for each piece of gold that waited {ByWeek(career, static days => (double)days.Sum(static d => d.Earned) / Math.Max(1, days.Sum(static d => d.Found)), "0.0")} were fought for
            new legendary towers on day {string.Join(' ', career.LegendsOn)}; {career.DuelsWon} duels won, {career.DuelsLost} lost, {career.Trophies} trophies; {string.Join(", ", career.Events.Select(static e => $"{e.Key} {e.Value}"))}
        """);

    /// <summary>
    /// The last group may be shorter than a week: 60 days give eight full weeks and one of four
    /// days.
    /// </summary>
    static string ByWeek(Career career, Func<Day[], double> figure, string format = "0") => string.Join(' ', career.Days.Chunk(Week).Select(week => figure(week).ToString(format)));

    /// <summary>
    /// Keys count from 0 and are printed from 1: the pairs 0 to 2 and 1 to 5 become "1:2 2:5".
    /// </summary>
    static string Row(Dictionary<int, int> chapters) => string.Join(' ', chapters.OrderBy(static c => c.Key).Select(static c => $"{c.Key + 1}:{c.Value}"));
}
