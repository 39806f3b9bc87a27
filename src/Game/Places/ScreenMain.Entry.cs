namespace Tarvik.GUI.Pellix;

public sealed partial class ScreenMain
{
    const int Nowhere = -1;

    /// <summary>Raised when the main screen has opened and shows the present account.</summary>
    public event Action? Entered;

    /// <summary>Called when the player comes from the title or a battle, and when the game has changed something that the whole menu shows.</summary>
    public override void OnActive()
    {
        SimplePool.ClearPool();
        var account = UserInfo.Current;
        if (account.startingPanel != Nowhere) mainScroll.GoToPanel(account.startingPanel, atOnce: true);
        account.startingPanel = Nowhere;
        for (var i = 0; i < places.Count; i++) ShowLock(i);
        StartRoutine(SetUpPlaces());
        NetworkDataSync.SyncAll();
        Entered?.Invoke();
    }

    /// <summary>Returns the text that says which chapter opens a feature.</summary>
    static string TextOfLock(EventModeType feature) =>
        Localization.Format(feature == EventModeType.Event ? "EventIsLocked" : feature + "Locked", ConfigManager.GetChapterUnLockEventMode(feature) - 1);

    /// <summary>Tells the player what opens a locked feature. Does nothing when it is open.</summary>
    public static void SayWhatOpens(EventModeType feature)
    {
        if (UserInfo.Current.IsLockedEventMode(feature)) PopupMessage.Create(MessagePopupType.TEXT, TextOfLock(feature));
    }
}
