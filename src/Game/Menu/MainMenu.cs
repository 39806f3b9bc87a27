namespace WindingKeep.Menu;

/// <summary>Who lives in the places of the menu, and what waits there for a player who comes in.</summary>
static class MainMenu
{
    const float QueueAfter = 0.2f;

    /// <summary>The places from the left, as <see cref="ScreenMain"/> numbers them.</summary>
    public static readonly Template Template = new("Screens/ScreenMain", static screen =>
    {
        var menu = screen.Add<ScreenMain>();
        menu.Build(
            new("Shop", "Tab_Shop", "screens/shop", static page => page.Add<GroupShop>()),
            new("Cards", "Tab_Cards", "screens/cards", static page => page.Add<GroupCard>()),
            new("Battle", "Tab_Battle", "screens/home", HomeButtons.AddHome),
            new("Modes", "Tab_Modes", "screens/modes", static page => page.Add<GroupEvent>(), EventModeType.Event),
            new("Talent", "Tab_Talents", "screens/talents", static page => page.Add<GroupClan>(), EventModeType.Talent));
        menu.Entered += () => Welcome(menu);
    });

    static void Welcome(ScreenMain menu)
    {
        menu.grpChapter.LoadChapter();
        ClanChatClient.Instance?.CheckConnection();
        var popups = PopupManager.instance!;
        popups.AddNewFeature(FeatureType.NewChapter);
        popups.AddNewFeature(FeatureType.NewOffer);
        Delay.Real(menu, QueueAfter, () =>
        {
            // Whoever is already on his way into the next battle hears all of it when he comes back.
            if (PopupLoadingBattle.Instance is not null) return;
            // Whoever may have lost a battle hears of that first; the answer lets the news follow.
            if (PopupConfirm.Instance is not { MustBeAnswered: true }) popups.CheckQueuePopup();
            if (TutorialHelper.IsShowTut(UserInfo.Current, TutorialStage.ShopTutorial)) PopupMenuTutorial.Creat(PopupMenuTutorial.Shop);
        });
    }
}
