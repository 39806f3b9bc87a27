/*
 * Builds a row of equally wide tabs with one sliding highlight and keeps the number of the
 * selected tab. A press only sets Selected; its setter starts the slide, repaints the labels and
 * then raises Changed, so code that sets Selected takes the same path. AddTabs subscribes the
 * handler after Build, and Build raises nothing, so the owner isn't told of the first tab.
 */
namespace WindingKeep.Interface.Kit;

/// <summary>A row of tabs, one of which is selected. The owner shows the page that belongs to it.</summary>
public sealed class KitTabs : Component
{
    const float Seconds = 0.15f, Inset = 4, MarkWidth = 52, TroughRadius = 36;

    static readonly SkiaSharp.SKColor dark = new(0x66140A30), pale = new(0xFFE6DBFF);

    readonly List<Label> labels = [];
    readonly List<SceneObject> dots = [];
    bool isOnColour;
    Image on = null!;
    int selected;

    public event Action<int>? Changed;

    public int Selected
    {
        get => selected;
        set
        {
            // Setting the tab that is already selected starts no slide and raises no event.
            if (selected == value) return;
            selected = value;
            Tween.To(this, on.Rect.AnchoredPosition.X, PlaceOf(value), Seconds, Slide).Ease(Ease.OutQuad).InRealTime();
            Paint();
            Changed?.Invoke(value);
        }
    }

    /// <summary>Marks a tab whose page has something new.</summary>
    public void SetDot(int tab, bool shown) => dots[tab].SetActive(shown);

    float Step => (Object.Rect!.Width - 2 * Inset) / labels.Count;

    /// <summary>
    /// Offset from the row's centre, where the highlight is anchored. With a width of 908 and three
    /// tabs, Step is 300, so tab 0 lies at 150 - 450 = -300, or at 300 when mirrored.
    /// </summary>
    float PlaceOf(int tab) => (ReadingOrder.IsMirrored(Object) ? -1 : 1) * ((tab + 0.5f) * Step - Step * labels.Count / 2);

    void Slide(float x) => on.Rect.AnchoredPosition = new Vector2(x, 0);

    void Paint()
    {
        // Each label keeps its current size, so a size changed since Build survives a new
        // selection.
        for (var i = 0; i < labels.Count; i++) labels[i].Style = (i == selected ? Letters.Bright(42) : Resting) with { Size = labels[i].Style.Size };
    }

    TextStyle Resting => isOnColour ? Letters.Bright(42) with { Colour = pale } : Letters.Strong(42, TextAlign.Centre);

    internal void Build(string[] names, bool onColour)
    {
        isOnColour = onColour;
        var (width, height) = (Object.Rect!.Width, Object.Rect.Height);
        if (onColour) Object.AddShade(0, 0, width, height, dark, TroughRadius);
        else Object.AddFilledFrame("tabs", parts: "trough");
        var step = (width - 2 * Inset) / names.Length;
        on = Object.AddFrame("tabs", Inset, Inset, step, height - 2 * Inset, parts: "on");
        on.Rect.AnchorMin = on.Rect.AnchorMax = new Vector2(0.5f);
        for (var i = 0; i < names.Length; i++)
        {
            // Each handler needs its own copy: the loop variable is shared and would equal
            // names.Length by the time of a press.
            var number = i;
            var tab = Object.AddBox(names[i], Inset + i * step, 0, step, height);
            tab.Add<Button>().OnClick(() => Selected = number);
            labels.Add(tab.AddText(names[i], 16, -4, step - 32, height, Resting));
            dots.Add(tab.AddDot(step - 34, 14, MarkWidth).Object);
            dots[i].SetActive(false);
        }
        Object.Add<SyncTextSize>(s => (s.texts, s.timeDelaySync) = (labels, 0));
        // Must follow the loop, because Step divides by labels.Count.
        Slide(PlaceOf(0));
        Paint();
    }
}

public static class Tabs
{
    /// <summary>Adds tabs that stand on paper or, with <paramref name="onColour"/>, on the colour of an event.</summary>
    public static KitTabs AddTabs(this SceneObject parent, float left, float top, float width, string[] names, Action<int>? changed = null, bool onColour = false)
    {
        var made = Pieces.Begin(parent, "Tabs", left, top, width, 112);
        made.Add<ReadingOrder>();
        var tabs = made.Add<KitTabs>();
        tabs.Build(names, onColour);
        if (changed is not null) tabs.Changed += changed;
        made.Ready();
        return tabs;
    }
}
