namespace Tarvik.UI;

/// <summary>Gives labels that stand side by side the same size: the smallest that one of them needs. It never grows again.</summary>
public sealed class SyncTextSize : Component
{
    const int None = 10000;

    float[] smallest = [];
    int curMinSize = None;
    float cycleCheck;

    public IReadOnlyList<Label> texts { get; set; } = [];

    /// <summary>Seconds before the sizes are made equal. With 0 they are equal before anything is seen.</summary>
    public float timeDelaySync { get; set; } = 0.1f;

    /// <summary>Seconds from one check of changing texts to the next. 0 for texts that stay.</summary>
    public float cycleResizeOnUpdate { get; set; }

    protected override void OnStart()
    {
        smallest = [.. texts.Select(static t => TextFit.SmallestOf(t.Text, t.Style.Size))];
        cycleCheck = cycleResizeOnUpdate;
        if (timeDelaySync > 0) StartRoutine(RecalculateLater());
        else RecalculateSize();
    }

    IEnumerator<Wait> RecalculateLater()
    {
        yield return Wait.Real(timeDelaySync);
        RecalculateSize();
    }

    protected override void OnUpdate()
    {
        if (cycleCheck > 0) cycleCheck -= World.Time.RealDelta;
        else if (cycleResizeOnUpdate > 0)
        {
            cycleCheck = cycleResizeOnUpdate;
            RecalculateSize();
        }
    }

    public void RecalculateSize()
    {
        var least = GetMinSize();
        if (least == curMinSize) return;
        curMinSize = least;
        ApplySize();
    }

    public int GetMinSize()
    {
        if (texts.Count == 0 || texts[0] == null) return curMinSize;
        var least = (float)None;
        for (var i = 0; i < texts.Count; i++)
            if (IsShown(texts[i]) && texts[i].Text.Length > 0) least = MathF.Min(least, texts[i].Layout.Size);
        return (int)least;
    }

    static bool IsShown(Label text) => text != null && text.IsRunning;

    public void ApplySize()
    {
        for (var i = 0; i < texts.Count; i++)
            if (IsShown(texts[i])) texts[i].Style = texts[i].Style with { Size = MathF.Max(curMinSize, smallest[i]) };
    }
}
