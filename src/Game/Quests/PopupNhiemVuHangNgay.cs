namespace WindingKeep.Quests;

/// <summary>The list of today's quests.</summary>
public sealed class PopupNhiemVuHangNgay : Popup<PopupNhiemVuHangNgay>
{
    const float Height = 1424, Gap = 20, ListTop = 72;

    QuestList quests = null!;
    TimePill left = null!;
    DateTime end;

    public static readonly Template Template = Define(static popup =>
    {
        var panel = popup.AddPanel(Localization.Get("PopupNhiemVuHangNgay_Title"), Height, isWide: true, hasButtons: false);
        popup.quests = new QuestList(panel.AddColumn(Gap, ListTop).content!.Object);
        popup.left = panel.Content.AddTimePill("", TimeUtils.Now, 460, 26);
        popup.left.Countdown.Over = static () => GameClient.Instance!.RequestGetUserInfo(["quest", "ads"], isRunInBackground: true);
        popup.Object.Add<AccountView>().Changed = popup.ShowNewDay;
    });

    /// <summary>The home screen's button. It has a red dot while a reward can be claimed, and until the player has opened the quests once.</summary>
    public static IEnumerable<HomeButton> AtHome(UserInfo account) =>
        [new("Quests", Localization.Get("Home_Quests"), Enter) { HasAlert = QuestAlerts.CheckNhiemVuHangNgayAlert(account), IsQuiet = !QuestAlerts.HasQuestPrize(account) }];

    static void Enter()
    {
        if (UserInfo.Current.listNhiemVu is null) PopupMessage.Say("ConnectToTheInternet");
        else Creat();
    }

    public static PopupNhiemVuHangNgay Creat() => Open(static popup => popup.Init());

    public void RefeshPopup() => Init();

    void ShowNewDay()
    {
        if (end != Midnight) Init();
    }

    static DateTime Midnight => UserInfo.Current.adsData?.nextResetTime ?? default;

    /// <summary>Shows today's quests and the time until midnight. Rewards that aren't claimed by then are lost.</summary>
    void Init()
    {
        end = Midnight;
        quests.Show(static quest => quest.type == NhiemVuType.NhiemVuHangNgay);
        left.Show(Localization.Get("PopupNhiemVuHangNgay_Until"), GameClient.Instance!.ToDeviceTime(end));
    }

    public override void OnCloseBtnClick(bool playSound)
    {
        HomeButton.MarkAsOpened(PlayePrefKey.GetNhiemVuKey(UserInfo.Current));
        base.OnCloseBtnClick(true);
    }
}
