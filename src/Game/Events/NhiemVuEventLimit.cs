/*
 * Wraps a task row so that it can be refilled with another task at any time. Create wires the
 * buttons once, and SetInfo then stores the task's place and redraws everything that depends on
 * it. A press hands the stored place to the claim action of the list's owner.
 */
namespace WindingKeep.Events;

/// <summary>The row of a task of an event or of the battle pass, with a star for each of its stages.</summary>
public sealed class NhiemVuEventLimit : Component
{
    const float Faded = 0.72f, DoneSize = 60;

    TaskRow row = null!;
    OpacityGroup fade = null!;
    SceneObject grpClaimed = null!;
    Action<int> claim = null!;

    /// <summary>The task's index in the event's own list.</summary>
    public int NhiemVuIdx { get; private set; } = -1;

    internal static NhiemVuEventLimit Create(SceneObject list, Action<int> claim, float height)
    {
        var row = list.AddTaskRow(0, 0, height: height);
        return row.Object.Add<NhiemVuEventLimit>(made =>
        {
            (made.row, made.claim, made.fade) = (row, claim, row.Object.Add<OpacityGroup>());
            made.grpClaimed = row.Object.AddDone(872, 44, DoneSize).Object;
            row.Button.Refused = OnBtnClaimedClick;
        });
    }

    public void SetInfo(EventTask task, bool isOver)
    {
        NhiemVuIdx = task.Place;
        Object.Name = $"Task{task.Place}";
        // After the end even a finished task is passed as running, so the row doesn't present it
        // as claimable.
        row.Show([task.Pays], task.Text, task.Progress, task.Stat, isOver ? TaskState.Running : task.State, OnBtnClaimClick);
        row.ShowStages(task.ClaimedStages, task.Stages);
        row.Button.Object.Name = $"Claim{task.Place}";
        if (isOver) Object.Paint(task.State == TaskState.Claimed ? Tint.Grey : Tint.Plain);
        fade.Opacity = isOver ? Faded : 1;
        // Since an ended event's row is shown as running, a claimed task needs this separate mark.
        grpClaimed.SetActive(isOver && task.State == TaskState.Claimed);
    }

    /// <summary>
    /// Reads the place at the moment of the press, so a reused row claims the task it shows now.
    /// </summary>
    void OnBtnClaimClick() => claim(NhiemVuIdx);

    static void OnBtnClaimedClick() => PopupMessage.Say("Claimed");
}
