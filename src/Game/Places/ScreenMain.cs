namespace Tarvik.GUI.Pellix;

/// <summary>
/// The main screen, to which the player comes after the title and after every battle: five places side by side. <c>.Places.cs</c>
/// creates and shows them, <c>.Entry.cs</c> does what happens when the player comes in.
/// </summary>
public sealed partial class ScreenMain : ScreenBase
{
    public const int Shop = 0, Cards = 1, Home = 2, Modes = 3, Talents = 4;

    readonly List<MenuPlace> places = [];
    KitTabBar tabs = null!;

    /// <summary>Null before the first player has come in.</summary>
    public static ScreenMain? instance => GUIManager.Instance?.GetScreen<ScreenMain>();

    public PagedScroller mainScroll { get; private set; } = null!;

    public T Find<T>() where T : MenuPlace => places.OfType<T>().First();

    public bool IsShowingShopPanel() => mainScroll.CurrentPanel == Shop;
    public bool IsShowingCardPanel() => mainScroll.CurrentPanel == Cards;
    public bool IsShowingChapterPanel() => mainScroll.CurrentPanel == Home;
    public bool IsShowingEventPanel() => mainScroll.CurrentPanel == Modes;
    public bool IsShowingTalentPanel() => mainScroll.CurrentPanel == Talents;

    /// <summary>Shows or hides the red dot on a place's tab.</summary>
    public void ShowNotify(int place, bool isShown, bool isQuiet = false) => tabs.SetDot(place, isShown, isQuiet);

    /// <summary>Closes what is open in the place, or else leads home. Returns false at home, where the player can leave the game.</summary>
    public override bool OnBackBtnClick()
    {
        if (places[mainScroll.CurrentPanel].PutAway()) return true;
        if (mainScroll.CurrentPanel == Home) return false;
        mainScroll.GoToPanel(Home);
        return true;
    }

    public Button ButtonOf(int place) => tabs.ButtonOf(place);

    /// <summary>The main button of the place where the player is.</summary>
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
