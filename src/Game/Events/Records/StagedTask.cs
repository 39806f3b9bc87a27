namespace WindingKeep.Events;

/// <summary>A task with several stages that share one progress count.</summary>
public class NhiemVuArrEventConfig
{
    public string codename = "";
    public NhiemVuFunction function;
    public StatsNhiemVu[] statsNhiemVu = [];
    public int progress;
    public int requireStat;

    public NhiemVuArrEventConfig() { }

    /// <summary>Copies a task without its progress.</summary>
    public NhiemVuArrEventConfig(NhiemVuArrEventConfig design)
    {
        (codename, function, requireStat) = (design.codename, design.function, design.requireStat);
        statsNhiemVu = Array.ConvertAll(design.statsNhiemVu, stage => new StatsNhiemVu(stage));
    }

    /// <summary>Returns the index of the first unclaimed stage, else that of the last one; -1 when there are no stages.</summary>
    public int GetStatIdxCurrent()
    {
        var open = Array.FindIndex(statsNhiemVu, stage => stage.claimed == 0);
        return open >= 0 ? open : statsNhiemVu.Length - 1;
    }

    public StatsNhiemVu? GetStatCurrent() => GetStatCurrent(out _);

    public StatsNhiemVu? GetStatCurrent(out int index)
    {
        index = GetStatIdxCurrent();
        return index < 0 ? null : statsNhiemVu[index];
    }

    public bool NhiemVuClaimedAll() => Array.TrueForAll(statsNhiemVu, stage => stage.claimed != 0);

    /// <summary>True when a stage can be claimed.</summary>
    public bool NhiemVuComplete() => Array.Exists(statsNhiemVu, stage => stage.claimed == 0 && progress >= stage.stat);
}

public class StatsNhiemVu
{
    public RewardChung reward = new();
    public int stat;
    public int claimed;

    public StatsNhiemVu() { }

    public StatsNhiemVu(StatsNhiemVu design) => (reward, stat) = (new RewardChung(design.reward), design.stat);
}
