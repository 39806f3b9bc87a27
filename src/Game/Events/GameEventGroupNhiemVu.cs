namespace WindingKeep.Events;

/// <summary>The task list of an event or of the battle pass: claimable tasks first, claimed ones last. Rows are reused.</summary>
public sealed class GameEventGroupNhiemVu(SceneObject parentTrans, Action<int> claim, float rowHeight = 156)
{
    static readonly TaskState[] order = [TaskState.Done, TaskState.Running, TaskState.Claimed];

    readonly List<NhiemVuEventLimit> listNVs = [];

    /// <summary>Shows the tasks. With isOver nothing can be claimed any more.</summary>
    public void InitNhiemVu(IEnumerable<EventTask> tasks, bool isOver)
    {
        var shown = 0;
        foreach (var task in tasks.OrderBy(static task => Array.IndexOf(order, task.State)))
        {
            if (shown == listNVs.Count) listNVs.Add(NhiemVuEventLimit.Create(parentTrans, claim, rowHeight));
            listNVs[shown++].SetInfo(task, isOver);
        }
        for (var i = 0; i < listNVs.Count; i++) listNVs[i].Object.SetActive(i < shown);
    }
}
