namespace WindingKeep.Interface.Kit;

/// <summary>The main menu's bar at the lower edge, with a tab for each of its five places. Their order is the same in every script.</summary>
public sealed class KitTabBar : Component
{
    internal const float Height = 208;
    /// <summary>Height of the picture. It reaches past the canvas's lower edge, where the last row of pixels may be only half covered.</summary>
    const float Drawn = Height + 6;
    const float Width = 216, OnWidth = 232, IconSize = 148, SmallIcon = 118f / IconSize, IconY = 84, SmallIconY = 124, LockedOpacity = 0.45f;

    readonly record struct Tab(Image Icon, SceneObject Lock, ButtonAlert Alert, Label Name);

    readonly List<Tab> tabs = [];
    readonly List<Button> buttons = [];
    readonly HashSet<int> locked = [];
    Image on = null!;
    float place = -1;

    /// <summary>Raised with the number of the pressed tab, even if it is locked.</summary>
    public event Action<int>? Pressed;

    /// <summary>The selected tab. A fraction lies between two tabs, while the player swipes from one to the other.</summary>
    public float Place
    {
        get => place;
        set
        {
            value = Math.Clamp(value, 0, tabs.Count - 1);
            if (place == value) return;
            place = value;
            on.Object.LocalPosition = At(value, Drawn / 2);
            for (var i = 0; i < tabs.Count; i++) Lift(i);
        }
    }

    public void SetLocked(int tab, bool isLocked)
    {
        if (isLocked ? !locked.Add(tab) : !locked.Remove(tab)) return;
        tabs[tab].Icon.Opacity = isLocked ? LockedOpacity : 1;
        tabs[tab].Lock.SetActive(isLocked);
    }

    public bool IsLocked(int tab) => locked.Contains(tab);

    public Button ButtonOf(int tab) => buttons[tab];

    public void SetDot(int tab, bool shown, bool isQuiet = false) => tabs[tab].Alert.ShowAlert(shown, isQuiet);

    /// <summary>The middle of a tab at a height below the bar's upper edge, in the bar's own coordinates.</summary>
    static Vector3 At(float tab, float y) => new((tab + 0.5f) * Width - Canvas.Width / 2, Height / 2 - y, 0);

    /// <summary>Lays out a tab: the nearer <see cref="Place"/> is, the higher and larger is its icon, and the clearer its name.</summary>
    void Lift(int tab)
    {
        var (icon, _, _, name) = tabs[tab];
        var near = Math.Max(0, 1 - MathF.Abs(place - tab));
        icon.Object.LocalPosition = At(tab, SmallIconY + (IconY - SmallIconY) * near);
        icon.Object.LocalScale = new Vector3(SmallIcon + (1 - SmallIcon) * near);
        name.Opacity = Math.Max(0, near * 2 - 1);
    }

    internal void Build((string Icon, string Name)[] places)
    {
        Object.AddFrame("tab-bar", 0, 0, Canvas.Width, Drawn, parts: "bar").CatchesPointer = true;
        on = Object.AddFrame("tab-bar", 0, 0, OnWidth, Drawn, parts: "on");
        for (var i = 0; i < places.Length; i++)
        {
            var tab = i;
            var icon = Object.AddIcon(places[i].Icon, (i + 0.5f) * Width, SmallIconY, IconSize);
            var padlock = icon.Object.AddIcon("Lock", IconSize / 2, IconSize / 2 + 15, 90).Object;
            var alert = icon.Object.AddAlert(IconSize / 2 + 62, 4, 66);
            padlock.SetActive(false);
            tabs.Add(new Tab(icon, padlock, alert, Object.AddText(places[i].Name, i * Width, 146, Width, 48, Letters.Bright(38))));
            buttons.Add(Object.AddBox(places[i].Icon, i * Width, 0, Width, Height).Add<Button>());
            buttons[i].OnClick(() => Pressed?.Invoke(tab));
        }
        Place = 0;
    }
}

public static class TabBars
{
    public static KitTabBar AddTabBar(this SceneObject parent, (string Icon, string Name)[] places)
    {
        var made = Pieces.Begin(parent, "TabBar", 0, Canvas.Height - KitTabBar.Height, Canvas.Width, KitTabBar.Height);
        var bar = made.Add<KitTabBar>();
        bar.Build(places);
        made.Ready();
        return bar;
    }
}
