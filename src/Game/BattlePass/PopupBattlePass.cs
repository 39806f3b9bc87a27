namespace WindingKeep.BattlePass;

/// <summary>The battle pass, with one page for the road of rewards and one for the tasks.</summary>
public sealed class PopupBattlePass : Popup<PopupBattlePass>
{
    const int Rewards = 0, Tasks = 1;
    const float TasksTop = 474, TasksBelow = 44, TaskGap = 13, ShareHeight = -600;

    EventPanel panel = null!;
    KitTabs tabs = null!;
    KitBar sliderExp = null!;
    Label lbNextLevel = null!;
    Countdown lbEventEndTime = null!, lbEventEndTimeExchange = null!;
    GroupNhanThuongBattlePass grpNhanThuong = null!;
    GameEventGroupNhiemVu grpNhiemVu = null!;
    SceneObject tasks = null!, effectActivePremium = null!;

    public GamerBattlePassData? data { get; private set; }

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        panel = this.AddEventPanel("BattlePass", Localization.Get("PopupBattlePass_Title"), "4DB356", colourBelow: "2C8A52");
        var body = panel.Object;
        panel.Title.Object.PutAt(66, 40, 420, 84);
        lbEventEndTime = panel.AddEnds("", 118).CountDown("LabelTimeEndEvent", "LabelTimeEndTaskEventOver");
        lbEventEndTime.Over = Refill;
        lbEventEndTimeExchange = panel.AddEnds("", 178, colour: Ink.White).CountDown("LabelTimeEndPrizes", "LabelTimeEndPrizesOver");
        sliderExp = body.AddBar(66, 266, 380, 56, colour: Tint.Blue);
        // The icon at the end of the bar shows the next level.
        body.AddIcon("BattlePassExp", 446, 292, 104);
        lbNextLevel = body.AddText("", 406, 256, 80, 72, Letters.Bright(46));
        grpNhanThuong = body.AddFilled("Rewards").Add<GroupNhanThuongBattlePass>(rewards => rewards.Build(OnClickBuyPremium));
        tasks = body.AddFilled("Tasks");
        grpNhiemVu = new(tasks.AddColumn(48, TasksTop, 920, body.Rect!.Height - TasksTop - TasksBelow, TaskGap).content!.Object,
            place => GameClient.Instance!.RequestClaimNhiemVuBattlePass(GetEventID(), place));
        tabs = body.AddTabs(48, 346, 920, [Localization.Get("PopupBattlePass_Rewards"), Localization.Get("Event_Tasks")], ShowPage, onColour: true);
        effectActivePremium = body.AddBox("Confetti", 820, 700, 0, 0);
        effectActivePremium.SetActive(false);
        effectActivePremium.Add<Confetti>();
        ShowPage(Rewards);
        Object.Add<AccountView>().Changed = Refill;
    }

    /// <summary>The home screen's button. It is shown once the battle pass is unlocked. Progress made before that counts.</summary>
    public static IEnumerable<HomeButton> AtHome(UserInfo account) =>
        account.BattlePass is not { } pass || account.IsLockedEventMode(EventModeType.BattlePass) || GameClient.Instance is not { } client ? [] :
        [new("BattlePass", Localization.Get("Home_Pass"), () => Create(pass)) { HasAlert = CheckBattlePassAlert(pass, client), IsQuiet = !HasPassPrize(pass) }];

    static bool CheckBattlePassAlert(GamerBattlePassData pass, GameClient client) => !client.IsOpenedBattlePass(pass.ID) || HasPassPrize(pass);

    static bool HasPassPrize(GamerBattlePassData pass) => pass.HaveRewardCanClaim() || pass.HaveTaskCanClaim();

    public static PopupBattlePass Create(GamerBattlePassData data) => Open(popup => popup.Init(data));

    public string GetEventID() => data?.ID ?? "";

    public void ShowTasks() => tabs.Selected = Tasks;

    void ShowPage(int page)
    {
        grpNhanThuong.Object.SetActive(page == Rewards);
        tasks.SetActive(page == Tasks);
        FillPage();
    }

    /// <summary>Fills the visible page only. The other one is filled when it is opened.</summary>
    void FillPage()
    {
        if (data is null) return;
        if (tabs.Selected == Rewards) grpNhanThuong.LoadRewardBattlePass(data);
        else grpNhiemVu.InitNhiemVu(EventTask.Of(data.Tasks), data.GetTimeEndEvents() < GameClient.Instance!.ServerTime);
    }

    void Init(GamerBattlePassData pass)
    {
        var isGilded = data is { Premium: false } && pass.Premium;
        data = pass;
        panel.Paint(pass.BGColor);
        panel.ShowBanner(pass.UrlBanner);
        var client = GameClient.Instance!;
        (lbEventEndTime.End, lbEventEndTimeExchange.End) = (client.ToDeviceTime(pass.GetTimeEndEvents()), client.ToDeviceTime(pass.GetTimeEndDoiThuong()));
        ShowLevel(pass);
        FillPage();
        UpdateAlert();
        if (isGilded) EffectActivePremium();
    }

    void ShowLevel(GamerBattlePassData pass)
    {
        var isAtEnd = pass.CurrentLevel >= pass.MaxLevel;
        var experience = isAtEnd ? pass.ExpPerLevel : pass.CurrentExp;
        lbNextLevel.Text = Math.Min(pass.MaxLevel, pass.CurrentLevel + 1).ToString();
        sliderExp.Share = pass.ExpPerLevel > 0 ? experience / pass.ExpPerLevel : 1;
        sliderExp.Text = $"{experience}/{pass.ExpPerLevel}";
    }

    /// <summary>Shows the account's current battle pass, which may be a new record or the next season.</summary>
    void Refill()
    {
        if (data is not null) Init(UserInfo.Current.BattlePass ?? data);
    }

    void UpdateAlert()
    {
        tabs.SetDot(Rewards, data!.HaveRewardCanClaim());
        tabs.SetDot(Tasks, data.HaveTaskCanClaim());
        GameClient.Instance?.OnOpenBattlePass(data.ID);
    }

    public void OnClickBuyPremium() => PopupConfirmBuyPremiumBattlePass.Create(data!.Shops, data.ID);

    void EffectActivePremium()
    {
        grpNhanThuong.Gild();
        effectActivePremium.SetActive(false);
        effectActivePremium.SetActive(true);
        QuarnTools.PlaySound("reward_screen");
        ClanShare.Offer(ShareHeight, ClanShare.Of(SrvMssType.BuyBattlePassSrvMss));
    }
}
