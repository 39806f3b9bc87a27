namespace WindingKeep.Services;

/// <summary>
/// Reminds players who have left or closed the game. A reminder that comes due while the player looks at the game is dropped.
/// When the game ends, the desktop keeps the reminders until the next start, if it can.
/// </summary>
public sealed class NotificationManager : SingletonMono<NotificationManager>
{
    public const int idTheLuc = 1000, id24h = 1024, id72h = 1072, id144h = 1144, idFreeEpicChest = 1113;
    const string EpicChest = "Chest_Epic";
    const double LeastSeconds = 1200;

    static readonly (int Id, string Text, int Hours)[] comeBack = [(id24h, "Noti_24h", 24), (id72h, "Noti_72h", 72), (id144h, "Noti_144h", 144)];

    readonly Dictionary<int, (DateTime Due, string Text)> reminders = [];

    /// <summary>Null where the desktop can't show notifications. A new one drops what it still holds from the last run.</summary>
    public INotifier? Notifier
    {
        get;
        set
        {
            field = value;
            value?.Cancel([idTheLuc, id24h, id72h, id144h, idFreeEpicChest]);
        }
    }

    public IReadOnlyDictionary<int, (DateTime Due, string Text)> Reminders => reminders;

    protected override void OnFirstWake()
    {
        Object.Persistent = true;
        World.BackgroundChanged += OnBackgroundChanged;
        World.Ending += HandOver;
    }

    protected override void OnDestroy()
    {
        World.BackgroundChanged -= OnBackgroundChanged;
        World.Ending -= HandOver;
    }

    /// <summary>Hands the reminders over to the desktop when the game ends. Without an account there is nothing to remind of.</summary>
    void HandOver()
    {
        if (Notifier is null || UserInfo.Current.gamer is null) return;
        if (!World.IsInBackground) OnBackgroundChanged(true);
        foreach (var (id, (due, text)) in reminders) Notifier.ShowAt(due, id, Localization.Get($"{text}_Name"), Localization.Get($"{text}_Des"));
    }

    void OnBackgroundChanged(bool isLeft)
    {
        foreach (var (id, text, hours) in comeBack)
            if (isLeft) RepeatNotification(id, text, TimeSpan.FromHours(hours));
            else reminders.Remove(id);
        if (isLeft) SetFreeEpicChestNoti();
        else reminders.Remove(idFreeEpicChest);
    }

    /// <summary>Reminds the player when the stamina is full again. Called after a battle has taken some.</summary>
    public void SetTheLucNoti()
    {
        var missing = ConfigManager.GetGamerTheLucMax() - (UserInfo.Current.gamer?.TheLuc?.Val ?? int.MaxValue);
        if (missing > 0)
            RepeatNotification(idTheLuc, "Noti_FullTheLuc",
                TimeSpan.FromSeconds(Math.Max(ConfigManager.GetMinNotifyTheLucSeconds(), ConfigManager.GetGamerTheLucRegenSeconds() * missing)));
    }

    public void SetFreeEpicChestNoti()
    {
        if (UserInfo.Current.gamer is null
            || ConfigManager.shopConfig.chestInfos.Find(static chest => chest.codeName == EpicChest) is not { rewardCountdownTime: > 0 } chest) return;
        var seconds = (UserInfo.Current.FreeAgain(chest) - ServerClock.Now).TotalSeconds;
        RepeatNotification(idFreeEpicChest, "Noti_Free_Epic_Chest", TimeSpan.FromSeconds(Math.Max(LeastSeconds, seconds)));
    }

    /// <summary>Sets the reminder with this id, in place of an earlier one.</summary>
    void RepeatNotification(int id, string text, TimeSpan after) => reminders[id] = (World.UtcNow + after, text);

    protected override void OnUpdate()
    {
        if (reminders.Count == 0) return;
        foreach (var (id, (due, text)) in reminders)
        {
            if (due > World.UtcNow) continue;
            reminders.Remove(id);
            if (World.IsInBackground) Notifier?.Show(Localization.Get($"{text}_Name"), Localization.Get($"{text}_Des"));
        }
    }
}
