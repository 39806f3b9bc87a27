namespace Tarvik.GUI.Pellix;

public sealed partial class ScreenMain
{
    const float SecondsToSettle = 0.8f;

    PlaceInMenu[] entries = [];
    SceneObject?[] closed = [];
    SceneObject[] sceneries = [];
    int popups;
    double movedAt;
    SceneObject[] pages = [];

    /// <summary>Creates the places, from left to right. Their numbers are the constants of this class.</summary>
    public void Build(params PlaceInMenu[] all)
    {
        (entries, closed, sceneries) = (all, new SceneObject?[all.Length], new SceneObject[all.Length]);
        Object.Add<Rect>().Fill();
        (mainScroll, pages) = Object.AddPages(0, 0, Canvas.Width, Canvas.Height, entries.Length);
        // Within a group a large image doesn't keep the ones below it from being drawn, so no scenery hides parts of another place.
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

    /// <summary>
    /// True for the places that the player can drag into view: the present one and its neighbours. With an open popup only the
    /// present one.
    /// </summary>
    bool IsNear(int place) => Math.Abs(place - mainScroll.TargetPanel) <= (popups > 0 ? 0 : 1);

    /// <summary>
    /// Shows and frees the sceneries, each of which is as large as the window. Those on the player's way are shown at once. The
    /// others change only when he has settled, because nothing moves then that could stutter.
    /// </summary>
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

    /// <summary>
    /// Sets up the places after the first picture of the home page, one per frame. If the player goes to another place before,
    /// all are set up at once.
    /// </summary>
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

    /// <summary>Does what a press on the tab does: goes to the place, or says what opens it.</summary>
    public void GoTo(int place)
    {
        if (tabs.IsLocked(place)) SayWhatOpens(entries[place].Opens!.Value);
        else mainScroll.GoToPanel(place);
    }

    /// <summary>These two are called when the announcement of an unlocked place has reached its tab.</summary>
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
