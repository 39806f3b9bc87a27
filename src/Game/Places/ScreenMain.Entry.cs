namespace Tarvik.GUI.Pellix;

public sealed partial class ScreenMain
{
    const int Nowhere = -1;

    /// <summary>A player has come in, and sees his places as they are now.</summary>
    public event Action? Entered;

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
        Entered?.Invoke();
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
