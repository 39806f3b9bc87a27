namespace WindingKeep.Workbench.Measures;

/// <summary>Measures something and hands on its figures by name.</summary>
abstract class Measure
{
    public abstract void Run(Action<string, double> report);

    protected static double Median(List<double> values)
    {
        values.Sort();
        return values[values.Count / 2];
    }

    protected static double Percentile(List<double> values, double share)
    {
        values.Sort();
        return values[Math.Min(values.Count - 1, (int)(values.Count * share))];
    }
}
