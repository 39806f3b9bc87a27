namespace WindingKeep.Workbench.Measures;

/// <summary>Measures the first reading of all tables in a fresh process, including the runtime's own preparations.</summary>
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
