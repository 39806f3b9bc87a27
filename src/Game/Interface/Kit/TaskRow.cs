namespace WindingKeep.Interface.Kit;

public enum TaskState : byte { Running, Done, Claimed }

/// <summary>A task in a list: what it pays, how far it has come, and a button. Without a button, the text and the bar take its room.</summary>
public sealed class TaskRow : Component
{
    const float Margin = 20, Gap = 20, TileGap = 6, TileSize = 108, BarHeight = 48, TextHeight = 56, BarBelow = 64, ButtonWidth = 240, ButtonHeight = 120, Lip = 8;
    const float StarSize = 48, StarStep = 42, StarOpacity = 0.3f;

    readonly List<Image> stars = [];
    RewardTiles tiles = null!;
    float height, left, right, top;

    public Label Text { get; private set; } = null!;
    public KitBar Bar { get; private set; } = null!;
    public KitButton Button { get; private set; } = null!;

    /// <summary>Shows a task. One that is still running has a button only if <paramref name="go"/> is given.</summary>
    public void Show(IReadOnlyList<Prize> pays, string text, long have, long need, TaskState state, Action claim, Action? go = null)
    {
        left = tiles.Show(pays, TileSize) + Gap;
        Object.Paint(state switch { TaskState.Done => Tint.Good, TaskState.Claimed => Tint.Grey, _ => Tint.Plain });
        ShowButton(state, claim, go);
        right = Object.Rect!.Width - Margin - (Button.Object.Active ? ButtonWidth + Gap : 0);
        top = (height - Lip - BarBelow - BarHeight) / 2;
        Text.Object.PutAt(left, top - 2, right - left, TextHeight);
        Text.Text = text;
        Bar.Object.PutAt(left, top + BarBelow, right - left, BarHeight);
        Bar.ShowCount(have, need);
    }

    /// <summary>Adds a star after the bar for each stage. Those of claimed stages shine.</summary>
    public void ShowStages(int claimed, int stages)
    {
        for (var i = 0; i < Math.Max(stars.Count, stages); i++)
        {
            if (i == stars.Count) stars.Add(Object.AddIcon("Star", 0, 0, StarSize));
            stars[i].Object.SetActive(i < stages);
            (stars[i].Look, stars[i].Opacity) = i < claimed ? (Look.Normal, 1) : (Look.Shadow, StarOpacity);
            stars[i].Object.PutAt(right - (stages - i) * StarStep - (StarSize - StarStep) / 2, top + BarBelow + (BarHeight - StarSize) / 2, StarSize, StarSize);
        }
        Bar.Object.PutAt(left, top + BarBelow, right - left - (stages > 0 ? stages * StarStep + 10 : 0), BarHeight);
        Bar.Refit();
    }

    void ShowButton(TaskState state, Action claim, Action? go)
    {
        Button.Object.SetActive(state != TaskState.Running || go is not null);
        Button.Text = Localization.Get(state switch { TaskState.Done => "BtnClaim", TaskState.Claimed => "Claimed", _ => "BtnQuestGuide" });
        Button.Colour = state == TaskState.Done ? Tint.Green : Tint.Blue;
        Button.Interactable = state != TaskState.Claimed;
        Button.Clicked = state == TaskState.Done ? Buttons.OncePerAnswer(claim) : go;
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
    /// <summary>Adds a task. Rows are 156 high in lists of events, and up to 192 for daily quests.</summary>
    public static TaskRow AddTaskRow(this SceneObject parent, float left, float top, float width = 920, float height = 156)
    {
        var task = parent.AddRow(left, top, width, height, corners: 0.9f).Add<TaskRow>();
        task.Build(height);
        return task;
    }
}
