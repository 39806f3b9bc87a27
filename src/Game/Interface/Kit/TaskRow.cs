using WindingKeep.Engine;

namespace WindingKeep.Interface.Kit;

public enum TaskState : byte { Running, Done, Claimed }

/// <summary>Something to do: what it pays, how far it is, and a button. Where there is no button, text and bar take its room.</summary>
public sealed class TaskRow : Component
{
    const float Margin = 20, Gap = 20, TileGap = 6, TileSize = 108, BarHeight = 48, TextHeight = 56, BarBelow = 64, ButtonWidth = 240, ButtonHeight = 120, Lip = 8;

    RewardTiles tiles = null!;
    float height;

    public Label Text { get; private set; } = null!;
    public KitBar Bar { get; private set; } = null!;
    public KitButton Button { get; private set; } = null!;

    /// <summary>Without a way to go, a running task has no button.</summary>
    public void Show(IReadOnlyList<Prize> pays, string text, long have, long need, TaskState state, Action claim, Action? go = null)
    {
        var left = tiles.Show(pays, TileSize) + Gap;
        Object.Paint(state switch { TaskState.Done => Tint.Good, TaskState.Claimed => Tint.Grey, _ => Tint.Plain });
        ShowButton(state, claim, go);
        var right = Object.Rect!.Width - Margin - (Button.Object.Active ? ButtonWidth + Gap : 0);
        var top = (height - Lip - BarBelow - BarHeight) / 2;
        Text.Object.PutAt(left, top - 2, right - left, TextHeight);
        Text.Text = text;
        Bar.Object.PutAt(left, top + BarBelow, right - left, BarHeight);
        Bar.ShowCount(have, need);
    }

    void ShowButton(TaskState state, Action claim, Action? go)
    {
        Button.Object.SetActive(state != TaskState.Running || go is not null);
        Button.Text = Localization.Get(state switch { TaskState.Done => "BtnClaim", TaskState.Claimed => "Claimed", _ => "BtnQuestGuide" });
        Button.Colour = state == TaskState.Done ? Tint.Green : Tint.Blue;
        Button.Interactable = state != TaskState.Claimed;
        Button.Clicked = state == TaskState.Done ? claim : go;
    }

    internal void Build(float rowHeight)
    {
        height = rowHeight;
        tiles = new RewardTiles(Object, Margin, (height - Lip - TileSize) / 2 - 2, TileGap);
        Text = Object.AddText("", 0, 0, 100, TextHeight, Letters.Dark());
        Bar = Object.AddBar(0, 0, 100, BarHeight);
        Button = Object.AddButton("", Object.Rect!.Width - Margin - ButtonWidth, (height - Lip - ButtonHeight) / 2, ButtonWidth, ButtonHeight);
    }
}

public static class TaskRows
{
    /// <summary>From 156 high, in lists of events, to 192 for daily quests.</summary>
    public static TaskRow AddTaskRow(this SceneObject parent, float left, float top, float width = 920, float height = 156)
    {
        var task = parent.AddRow(left, top, width, height, corners: 0.9f).Add<TaskRow>();
        task.Build(height);
        return task;
    }
}
