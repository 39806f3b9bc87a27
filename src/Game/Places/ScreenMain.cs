namespace Tarvik.GUI.Pellix;

/// <summary>
/// Where a player comes after the title and after every battle: five places side by side. Which they are and what happens on
/// coming in is in the other parts of this class.
/// </summary>
public sealed partial class ScreenMain : ScreenBase
{
    public const int Shop = 0, Cards = 1, Home = 2, Modes = 3, Talents = 4;

    readonly List<MenuPlace> places = [];
    KitTabBar tabs = null!;

    /// <summary>None before the first player has come in.</summary>
    public static ScreenMain? instance => GUIManager.Instance?.GetScreen<ScreenMain>();

    public PagedScroller mainScroll { get; private set; } = null!;

    public T Find<T>() where T : MenuPlace => places.OfType<T>().First();

    public bool IsShowingShopPanel() => mainScroll.CurrentPanel == Shop;
    public bool IsShowingCardPanel() => mainScroll.CurrentPanel == Cards;
    public bool IsShowingChapterPanel() => mainScroll.CurrentPanel == Home;
    public bool IsShowingEventPanel() => mainScroll.CurrentPanel == Modes;
    public bool IsShowingTalentPanel() => mainScroll.CurrentPanel == Talents;

    /// <summary>There is something new in a place: the red dot on its tab.</summary>
    public void ShowNotify(int place, bool isShown, bool isQuiet = false) => tabs.SetDot(place, isShown, isQuiet);

    /// <summary>The way home, then out.</summary>
    public override bool OnBackBtnClick()
    {
        if (places[mainScroll.CurrentPanel].PutAway()) return true;
        if (mainScroll.CurrentPanel == Home) return false;
        mainScroll.GoToPanel(Home);
        return true;
    }

    public Button ButtonOf(int place) => tabs.ButtonOf(place);

    /// <summary>That of the place where the player is.</summary>
    public KitButton? MainButton => places[mainScroll.TargetPanel].MainButton;

    void OnPanelSelected(int selected)
    {
        foreach (var page in pages) page.SetActive(true);
        for (var i = 0; i < places.Count; i++)
            if (i == selected) places[i].OnPanelSelected();
            else places[i].OnPanelLeft();
    }

    protected override void OnLateUpdate()
    {
        tabs.Place = mainScroll.Place;
        WatchSceneries();
    }
}
