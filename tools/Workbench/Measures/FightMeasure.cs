namespace WindingKeep.Workbench.Measures;

/// <summary>Measures a steady fight without drawing it: towers of all ways to shoot, with items of all skills, against a row of enemies.</summary>
sealed class FightMeasure : Measure
{
    const int Warmup = 60 * 30, Frames = 60 * 20;

    static readonly string[][] fights =
    [
        ["Crossbow", "Magic", "Bombard", "Blaze", "Hydra", "Slow"],
        ["Poison", "Lazer", "Radiance", "Blinder", "Stormeye", "Scout"],
        ["Solar", "Pirate", "Ninja", "Wukong", "FocusFire", "Sniper"],
    ];

    public override void Run(Action<string, double> report)
    {
        var (bytes, times) = (0L, new List<double>(Frames * fights.Length));
        foreach (var towers in fights) bytes += Run(towers, times);
        report("fight.allocated_bytes", (double)bytes / times.Count);
        report("fight.step_ms", Median(times));
    }

    /// <summary>Returns the item for the tower with this number. Together the six towers carry every skill.</summary>
    static List<CompleteItemInfor> Item(int number) =>
        [new CompleteItemInfor(new ItemType(ITEMTYPE.item_atk, 4, [new((AdditionalSkill)number, 3), new((AdditionalSkill)(9 - number), 3)]))];

    static long Run(string[] towers, List<double> times)
    {
        using var world = new World(resources: GameContent.Shared).Entered();
        var fight = new Fight(world);
        for (var i = 0; i < towers.Length; i++) fight.Put(i, towers[i], TOWERLEVEL.LEVEL3, Item(i));
        fight.Begin();
        for (var i = 0; i < Warmup; i++) fight.Step();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            fight.Step();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
