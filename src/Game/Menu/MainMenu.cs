namespace WindingKeep.Menu;

/// <summary>Puts the main menu together and starts what waits for a player who enters it.</summary>
static class MainMenu
{
    const float QueueAfter = 0.2f;

    /// <summary>The menu's places from left to right, in the order of the constants in <see cref="ScreenMain"/>.</summary>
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
            // If the player is already entering a battle, the news is shown after it.
            if (PopupLoadingBattle.Instance is not null) return;
            // The question about an interrupted battle comes first. Its answer shows the waiting popups.
            if (PopupConfirm.Instance is not { MustBeAnswered: true }) popups.CheckQueuePopup();
            if (TutorialHelper.IsShowTut(UserInfo.Current, TutorialStage.ShopTutorial)) PopupMenuTutorial.Creat(PopupMenuTutorial.Shop);
        });
    }
}
