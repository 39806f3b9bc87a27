using WindingKeep.Menu;

namespace Tarvik.GUI.Pellix;

public sealed partial class ScreenMain
{
    const float QueueAfter = 0.2f;
    const int Nowhere = -1;

    /// <summary>From the title, from a battle, or because the game has changed something that the whole menu shows.</summary>
    public override void OnActive()
    {
        SimplePool.ClearPool();
        var account = UserInfo.Current;
        if (account.startingPanel != Nowhere) mainScroll.GoToPanel(account.startingPanel, atOnce: true);
        account.startingPanel = Nowhere;
        for (var i = 0; i < places.Count; i++) ShowLock(i);
        StartRoutine(SetUpPlaces());
        NetworkDataSync.SyncAll();
        grpChapter.LoadChapter();
        ClanChatClient.Instance?.CheckConnection();
        var popups = PopupManager.instance!;
        popups.AddNewFeature(FeatureType.NewChapter);
        popups.AddNewFeature(FeatureType.NewOffer);
        Delay.Real(this, QueueAfter, () =>
        {
            // Whoever is already on his way into the next battle hears all of it when he comes back.
            if (PopupLoadingBattle.Instance is not null) return;
            // Whoever may have lost a battle hears of that first; the answer lets the news follow.
            if (PopupConfirm.Instance is not { MustBeAnswered: true }) popups.CheckQueuePopup();
            if (TutorialHelper.IsShowTut(UserInfo.Current, TutorialStage.ShopTutorial)) PopupMenuTutorial.Creat(PopupMenuTutorial.Shop);
        });
    }

    /// <summary>Which chapter opens a feature.</summary>
    static string TextOfLock(EventModeType feature) =>
        Localization.Format(feature == EventModeType.Event ? "EventIsLocked" : feature + "Locked", ConfigManager.GetChapterUnLockEventMode(feature) - 1);

    /// <summary>Whoever presses what is locked learns what opens it.</summary>
    public static void SayWhatOpens(EventModeType feature)
    {
        if (UserInfo.Current.IsLockedEventMode(feature)) PopupMessage.Create(MessagePopupType.TEXT, TextOfLock(feature));
    }
}
