/*
 * Builds the menu screen from its template: scenery, the chapter group and a tab bar. Build stores
 * the chapter group in grpChapter, which OnActive needs to load the chapter each time the screen
 * is activated. Shortly after that, the queued popups get their turn.
 */
using WindingKeep.Menu;

namespace Tarvik.GUI.Pellix;

/// <summary>Where a player comes after the title and after every battle. Of its five places only the chapters are open yet.</summary>
public sealed class ScreenMain : ScreenBase
{
    /// <summary>
    /// Index of the battle tab in places, so it must follow when their order changes.
    /// </summary>
    const int Home = 2;
    const float QueueAfter = 0.2f;

    static readonly (string Icon, string Name)[] places = [("Shop", "Tab_Shop"), ("Cards", "Tab_Cards"), ("Battle", "Tab_Battle"), ("Modes", "Tab_Modes"), ("Talent", "Tab_Talents")];

    public static readonly Template Template = new("Screens/ScreenMain", Build);

    public GroupChapter grpChapter { get; private set; } = null!;

    static void Build(SceneObject screen)
    {
        screen.Add<Rect>().Fill();
        screen.AddFilled("Scenery").Add<Scenery>(s => s.PictureName = "screens/home");
        screen.Add<ScreenMain>().grpChapter = screen.AddFilled("Chapter").Add<GroupChapter>();
        var tabs = screen.AddTabBar(Array.ConvertAll(places, static p => (p.Icon, Localization.Get(p.Name))));
        tabs.Selected = Home;
        for (var place = 0; place < places.Length; place++) tabs.SetLocked(place, place != Home);
        // Only locked tabs answer. Home is the one left unlocked, and pressing it does nothing
        // here.
        tabs.Pressed += place =>
        {
            if (tabs.IsLocked(place)) PopupMessage.Create(MessagePopupType.TEXT, Localization.Get("ComingSoon"));
        };
    }

    public override void OnActive()
    {
        SimplePool.ClearPool();
        grpChapter.LoadChapter();
        Delay.Real(this, QueueAfter, static () => PopupManager.instance!.CheckQueuePopup());
    }
}
