namespace WindingKeep.Workbench.Measures;

/// <summary>Measures something and reports its figures by name.</summary>
abstract class Measure
{
    protected const double Megabyte = 1 << 20;

    public abstract void Run(Action<string, double> report);

    /// <summary>Drags a finger by one step in each frame and lets go. Also logs the frames in which the content glides on.</summary>
    protected static void Drag(World world, Film film, Vector2 from, Vector2 step, int frames, int gliding, FrameLog log)
    {
        world.Input.PointerDown(from);
        for (var i = 1; i <= frames + gliding; i++)
        {
            if (i <= frames) world.Input.PointerMove(from + i * step);
            if (i == frames) world.Input.PointerUp(from + i * step);
            log.Watch(film.Step);
        }
    }

    /// <summary>The memory that the process takes now, in megabytes.</summary>
    protected static double Resident => Environment.WorkingSet / Megabyte;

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
