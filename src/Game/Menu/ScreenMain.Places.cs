using WindingKeep.Menu;

namespace Tarvik.GUI.Pellix;

public sealed partial class ScreenMain
{
    const float SecondsToSettle = 0.8f;

    /// <summary>A place as it stands in the menu. One that opens with progress names the feature that it belongs to.</summary>
    sealed record Entry(string Icon, string Name, string Scenery, Func<SceneObject, MenuPlace> Make, EventModeType? Opens = null);

    /// <summary>From the left. Their numbers are known all over the game.</summary>
    static readonly Entry[] entries =
    [
        new("Shop", "Tab_Shop", "screens/shop", static page => page.Add<GroupShop>()),
        new("Cards", "Tab_Cards", "screens/cards", static page => page.Add<GroupCard>()),
        new("Battle", "Tab_Battle", "screens/home", static page => page.Add<GroupChapter>()),
        new("Modes", "Tab_Modes", "screens/modes", static page => page.Add<GroupEvent>(), EventModeType.Event),
        new("Talent", "Tab_Talents", "screens/talents", static page => page.Add<GroupClan>(), EventModeType.Talent),
    ];

    public static readonly Template Template = new("Screens/ScreenMain", static screen => screen.Add<ScreenMain>().Build());

    readonly SceneObject?[] closed = new SceneObject?[entries.Length];
    readonly SceneObject[] sceneries = new SceneObject[entries.Length];
    int popups;
    double movedAt;
    SceneObject[] pages = [];

    public GroupShop grpShop => (GroupShop)places[Shop];
    public GroupCard grpCard => (GroupCard)places[Cards];
    public GroupChapter grpChapter => (GroupChapter)places[Home];
    public GroupEvent grpEvent => (GroupEvent)places[Modes];
    public GroupClan grpTalent => (GroupClan)places[Talents];

    void Build()
    {
        Object.Add<Rect>().Fill();
        (mainScroll, pages) = Object.AddPages(0, 0, Canvas.Width, Canvas.Height, entries.Length);
        // One group for the eye: the scenery of one place hides nothing of the others.
        mainScroll.Object.Add<OpacityGroup>();
        mainScroll.GoToPanel(Home, atOnce: true);
        for (var i = 0; i < entries.Length; i++)
        {
            sceneries[i] = pages[i].AddFilled("Scenery");
            sceneries[i].Add<Scenery>(s => s.PictureName = entries[i].Scenery);
            sceneries[i].SetActive(IsNear(i));
            places.Add(entries[i].Make(pages[i].AddFilled(entries[i].Icon + "Place")));
            if (entries[i].Opens is { } feature) closed[i] = pages[i].AddClosed(TextOfLock(feature));
            pages[i].SetActive(i == Home);
        }
        tabs = Object.AddTabBar(Array.ConvertAll(entries, static e => (e.Icon, Localization.Get(e.Name))));
        tabs.Pressed += GoTo;
        mainScroll.PanelSelected += OnPanelSelected;
    }

    /// <summary>A finger can pull the neighbours into view, unless a popup is open.</summary>
    bool IsNear(int place) => Math.Abs(place - mainScroll.TargetPanel) <= (popups > 0 ? 0 : 1);

    /// <summary>Each scenery is as large as the window. Those on the way are shown at once; the others come and go when the player has settled, and nothing moves that could stutter.</summary>
    void WatchSceneries()
    {
        var (place, target, open) = (mainScroll.Place, mainScroll.TargetPanel, PopupManager.instance?.BackStackPopups ?? 0);
        if (place != target)
            for (var i = 0; i < sceneries.Length; i++)
                if (i > MathF.Min(place, target) - 1 && i < MathF.Max(place, target) + 1) sceneries[i].SetActive(true);
        if (place != target || open != popups) (popups, movedAt) = (open, World.Time.RealTime);
        else if (World.Time.RealTime - movedAt > SecondsToSettle) Settle();
    }

    void Settle()
    {
        movedAt = double.MaxValue;
        for (var i = 0; i < sceneries.Length; i++)
        {
            sceneries[i].SetActive(IsNear(i));
            if (!IsNear(i)) World.LetGoOfImages(sceneries[i]);
        }
        World.LetGoOfHidden();
    }

    /// <summary>The home is seen first. The others are set up one after the other, unless somebody goes there at once.</summary>
    IEnumerator<Wait> SetUpPlaces()
    {
        yield return Wait.EndOfFrame;
        foreach (var page in pages)
        {
            if (page.Active) continue;
            yield return Wait.Frame;
            page.SetActive(true);
        }
    }

    /// <summary>As if its tab was pressed: what is locked says what opens it.</summary>
    public void GoTo(int place)
    {
        if (tabs.IsLocked(place)) SayWhatOpens(entries[place].Opens!.Value);
        else mainScroll.GoToPanel(place);
    }

    /// <summary>The announcement of a new place has reached its tab.</summary>
    public void CheckUnlockEvent() => ShowLock(Modes);
    public void CheckUnlockTalent() => ShowLock(Talents);

    void ShowLock(int place)
    {
        if (entries[place].Opens is not { } feature) return;
        var isLocked = UserInfo.Current.IsLockedEventMode(feature);
        places[place].Object.SetActive(!isLocked);
        closed[place]!.SetActive(isLocked);
        tabs.SetLocked(place, isLocked);
    }
}
