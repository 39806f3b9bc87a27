namespace WindingKeep.Workbench.Measures;

/// <summary>The first reading of all tables in a fresh process, the runtime's own preparations included.</summary>
sealed class TableMeasure : Measure
{
    public override void Run(Action<string, double> report)
    {
        var resources = GameContent.Shared;
        var start = Stopwatch.GetTimestamp();
        ConfigTables.LoadConfigs(new ConfigFiles(resources), null);
        report("tables.load_ms", Stopwatch.GetElapsedTime(start).TotalMilliseconds);
    }
}
