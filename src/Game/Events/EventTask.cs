namespace WindingKeep.Events;

/// <summary>A task of an event or of the battle pass, ready to be shown in a row. Place is its index in the event's own list.</summary>
public readonly record struct EventTask(int Place, Prize Pays, string Text, int Progress, int Stat, TaskState State, int Stages = 0, int ClaimedStages = 0)
{
    const string Pass = "BattlePass";

    /// <summary>The tasks of an event. A newer server may leave out a task (null). It gets no row, but the others keep their places.</summary>
    public static List<EventTask> Of(NhiemVuEventConfig[] tasks)
    {
        var all = new List<EventTask>();
        for (var i = 0; i < tasks.Length; i++)
            if (tasks[i] is { } task)
            {
                var (money, amount) = task.reward.FirstOrDefault(static thing => thing.Key.StartsWith(RewardChung.ItemPrefix, StringComparison.Ordinal));
                var state = task.claimed > 0 ? TaskState.Claimed : task.progress >= task.stat ? TaskState.Done : TaskState.Running;
                all.Add(new(i, Tile(ConfigManager.GetVPSprite(money), amount), Describe($"{task.function}", task.function, task.stat), task.progress, task.stat, state));
            }
        return all;
    }

    /// <summary>The tasks of the battle pass. Each shows its first unclaimed stage, or the last one when all are claimed.</summary>
    public static List<EventTask> Of(NhiemVuArrEventConfig[] tasks)
    {
        var all = new List<EventTask>();
        for (var i = 0; i < tasks.Length; i++)
            if (tasks[i] is { } task && task.GetStatCurrent() is { } stage)
            {
                var amount = stage.reward.FirstOrDefault(static thing => thing.Key.StartsWith(Pass, StringComparison.Ordinal)).Value;
                var state = task.NhiemVuClaimedAll() ? TaskState.Claimed : task.NhiemVuComplete() ? TaskState.Done : TaskState.Running;
                all.Add(new(i, Tile("icons/BattlePassExp", amount), Describe(task.codename, task.function, stage.stat), task.progress, stage.stat, state,
                    task.statsNhiemVu.Length, task.statsNhiemVu.Count(static part => part.claimed != 0)));
            }
        return all;
    }

    static Prize Tile(string? picture, long amount) => new(picture ?? "", amount.ToString(), Tint.Paper);

    static string Describe(string name, NhiemVuFunction function, int stat) =>
        Localization.Format($"NhiemVu_{name}_Desc", stat, ConfigManager.GetLocalizedNameModePhu(GetModeChoiByEventTaskFunc(function)));

    static BattleMode GetModeChoiByEventTaskFunc(NhiemVuFunction function) => function switch
    {
        NhiemVuFunction.PLAY_ROCK_BUILDER => BattleMode.RockBuilder,
        NhiemVuFunction.PLAY_GOBLIN_HUNTER => BattleMode.TowerRush,
        _ => BattleMode.Normal,
    };
}
