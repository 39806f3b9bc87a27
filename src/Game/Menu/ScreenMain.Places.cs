using WindingKeep.Menu;

namespace Tarvik.GUI.Pellix;

public sealed partial class ScreenMain
{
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

    /// <summary>A finger can pull the neighbours into view, unless a popup is open. Whatever else is hidden does without its scenery, which is as large as the window.</summary>
    bool IsNear(int place) => Math.Abs(place - mainScroll.TargetPanel) <= (isBelowPopup ? 0 : 1);

    bool IsOnWay(int place) => place > MathF.Min(mainScroll.Place, mainScroll.TargetPanel) - 1 && place < MathF.Max(mainScroll.Place, mainScroll.TargetPanel) + 1;

    void ShowSceneries()
    {
        for (var i = 0; i < sceneries.Length; i++)
            if (IsNear(i) || IsOnWay(i)) sceneries[i].SetActive(true);
        TidyUpSoon();
    }

    void TidyUpSoon()
    {
        tidying.Cancel();
        tidying = Delay.Real(this, SecondsToSettle, LetGoOfFarPlaces);
    }

    /// <summary>As soon as the player has settled.</summary>
    void LetGoOfFarPlaces()
    {
        if (mainScroll.Place != mainScroll.TargetPanel)
        {
            TidyUpSoon();
            return;
        }
        for (var i = 0; i < sceneries.Length; i++)
        {
            if (IsNear(i)) continue;
            sceneries[i].SetActive(false);
            World.LetGoOfImages(sceneries[i]);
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
