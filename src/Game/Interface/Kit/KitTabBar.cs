using WindingKeep.Engine;

namespace WindingKeep.Interface.Kit;

/// <summary>The main menu's five places at the lower edge. Their order never turns.</summary>
public sealed class KitTabBar : Component
{
    const float Width = 216, OnWidth = 232, Height = 208;

    readonly record struct Tab(Image Icon, SceneObject Lock, SceneObject Dot, string Name);

    readonly List<Tab> tabs = [];
    readonly HashSet<int> locked = [];
    Image on = null!;
    Label name = null!;
    int selected;

    /// <summary>A tab was pressed, locked ones included.</summary>
    public event Action<int>? Pressed;

    public int Selected
    {
        get => selected;
        set
        {
            selected = value;
            for (var i = 0; i < tabs.Count; i++) Paint(i);
            on.Rect.Place(MiddleOf(value) - OnWidth / 2, 0, OnWidth, Height);
            name.Rect.Place(MiddleOf(value) - Width / 2, 146, Width, 48);
            name.Text = tabs[value].Name;
        }
    }

    public void SetLocked(int tab, bool isLocked)
    {
        if (isLocked ? !locked.Add(tab) : !locked.Remove(tab)) return;
        Paint(tab);
    }

    public bool IsLocked(int tab) => locked.Contains(tab);

    public void SetDot(int tab, bool shown) => tabs[tab].Dot.SetActive(shown);

    static float MiddleOf(int tab) => Width / 2 + tab * Width;

    void Paint(int tab)
    {
        var (icon, width, y) = (tabs[tab].Icon, tab == selected ? 148f : 118f, tab == selected ? 84f : 124f);
        icon.Rect.Place(MiddleOf(tab) - width / 2, y - width / 2, width, width);
        icon.Opacity = locked.Contains(tab) ? 0.45f : 1;
        tabs[tab].Lock.SetActive(locked.Contains(tab));
    }

    internal void Build((string Icon, string Name)[] places)
    {
        Object.AddFilledFrame("tab-bar", parts: "bar").CatchesPointer = true;
        on = Object.AddFrame("tab-bar", 0, 0, OnWidth, Height, parts: "on");
        name = Object.AddText("", 0, 146, Width, 48, Letters.Bright(38));
        for (var i = 0; i < places.Length; i++)
        {
            var tab = i;
            var middle = MiddleOf(i);
            var icon = Object.AddIcon(places[i].Icon, middle, 124, 118);
            var isLocked = Object.AddIcon("Lock", middle, 136, 72).Object;
            var dot = Object.AddDot(middle + 50, 68).Object;
            isLocked.SetActive(false);
            dot.SetActive(false);
            tabs.Add(new Tab(icon, isLocked, dot, places[i].Name));
            Object.AddBox(places[i].Icon, i * Width, 0, Width, Height).Add<Button>().OnClick(() => Pressed?.Invoke(tab));
        }
        Selected = 0;
    }
}

public static class Menus
{
    public static KitTabBar AddTabBar(this SceneObject parent, (string Icon, string Name)[] places)
    {
        var made = Pieces.Begin(parent, "TabBar", 0, 1712, Canvas.Width, 208);
        var bar = made.Add<KitTabBar>();
        bar.Build(places);
        made.Ready();
        return bar;
    }

    /// <summary>An icon on scenery with its name below it. All of it is the button.</summary>
    public static (Button Button, Label Name, SceneObject Dot) AddPictureButton(this SceneObject parent, string icon, string text, float x, float y, Action clicked, float size = 132)
    {
        var made = Pieces.Begin(parent, icon, x - 90, y - size / 2, 180, size + 48);
        var button = made.Add<Button>();
        button.OnClick(clicked);
        made.AddIcon(icon, 90, size / 2, size);
        var name = made.AddText(text, 0, size - 2, 180, 48, Letters.Bright(32));
        var dot = made.AddDot(90 + size / 2 - 10, 10).Object;
        dot.SetActive(false);
        made.Ready();
        return (button, name, dot);
    }

    /// <summary>A night-blue ground for lists on scenery. It runs out below the canvas.</summary>
    public static Image AddSheet(this SceneObject parent, float top)
    {
        var sheet = parent.AddFrame("panel", -30, top, 1140, Canvas.Height - top + 60, Tint.Night);
        sheet.CatchesPointer = true;
        return sheet;
    }
}
