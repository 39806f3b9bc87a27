namespace WindingKeep.Battle;

/// <summary>Offers a revive for a few seconds after a defeat: for gems, for a video, or free. When the time runs out, the battle is lost.</summary>
public sealed class PopupRequestHoiSinh : Popup<PopupRequestHoiSinh>, IPointerDown
{
    const string Placement = "revive";
    const float ContentHeight = 560, SecondsBetweenVideos = 5, SecondsOfCalm = 0.4f, SecondsToSee = 2;

    Label textCountDown = null!;
    KitButton btnPrice = null!, btnFree = null!;
    OpacityGroup choice = null!;
    float _delayTime;
    double calmAt, seenAt;
    int shownSeconds = -1;
    bool countDown, preventDoubleClick;

    static BattleController? Battle => BattleController.Instance;

    public static readonly Template Template = Define(popup =>
    {
        var panel = popup.AddPanel(Localization.Get("PopupRequestHoiSinh_Title"), ContentHeight, ribbon: Tint.Red, hasClose: false);
        panel.AddCloseButton(popup.Dismiss);
        popup.choice = panel.Object.Add<OpacityGroup>();
        var castle = panel.Content.AddBox("Castle", 0, 0, 744, 400);
        castle.Add<ReadingOrder>().Follows = false;
        castle.AddIcon("BaseHPChallenge", 372, 160, 340).Object.Add<Tremble>();
        popup.textCountDown = castle.AddPlate("", 452, 250, 130, 130, Tint.Red);
        popup.textCountDown.Style = Letters.Bright(88);
        panel.Content.AddText(Offer, 12, 400, 720, 136, Letters.Dark(42, TextAlign.Centre), wraps: true);
        (popup.btnPrice, popup.btnFree) = panel.AddPair(Price, popup.OnBtnGemClick, Localization.Get("PopupRequestHoiSinh_Revive"), popup.ReviveNow, firstColour: Tint.Yellow);
        (popup.btnPrice.Object.Name, popup.btnFree.Object.Name) = ("ReviveForGems", "Revive");
    });

    /// <summary>The text of the offer. An invisible character keeps the coin on the same line as its number.</summary>
    static string Offer => Localization.Format("REVIVE_DES", ConfigManager.GetGoldRevive()).Replace("<sprite", "\u2060<sprite", StringComparison.Ordinal);

    static string Price => Prices.Write("Gem", ConfigManager.GetGemRevive().ToString());

    public static PopupRequestHoiSinh Create()
    {
        PopupMessage.Hush();
        TrackingEvent.LogEventAdRewardOffer("popup_hoi_sinh");
        return Open();
    }

    protected override void OnStart()
    {
        if (Battle?.Server is IReviveSeller) ShowPrices();
        else
        {
            btnPrice.Object.SetActive(false);
            PopupPanel.StandOnEdge(btnFree, 0);
        }
        _delayTime = GameClient.Instance is { IsLastConnectTimeOut: true } ? ConfigManager.GetCountDownTimeReviveForOffline() : ConfigManager.GetCountDownTimeRevive();
        countDown = true;
        ShowSeconds();
        seenAt = World.Time.RealTime + SecondsToSee;
        WaitForCalm();
    }

    /// <summary>
    /// Disables the buttons for a moment, because a player who is still tapping at the enemies hasn't chosen anything. Every tap
    /// restarts that moment, until <see cref="SecondsToSee"/> have passed.
    /// </summary>
    void WaitForCalm() => (choice.Interactable, calmAt) = (false, Math.Min(World.Time.RealTime + SecondsOfCalm, seenAt));

    /// <summary>Called only for presses that no enabled button takes.</summary>
    void IPointerDown.OnPointerDown(PointerEvent pointer)
    {
        if (!choice.Interactable) WaitForCalm();
    }

    /// <summary>Premium players need no video. When there is no video to watch, only the button for gems stays.</summary>
    void ShowPrices()
    {
        var isPremium = Battle!.isPremium;
        btnFree.Text = VideoExtra.Offer("Free");
        if (isPremium) return;
        btnFree.Clicked = OnBtnWatchAds;
        if (TarvikAdsManager.instance.IsCanShowVideo(Placement)) return;
        btnFree.Object.SetActive(false);
        PopupPanel.StandOnEdge(btnPrice, 0);
    }

    protected override void OnUpdate()
    {
        choice.Interactable |= World.Time.RealTime >= calmAt;
        if (!countDown) return;
        _delayTime -= World.Time.Delta;
        if (_delayTime < 0) Dismiss();
        else ShowSeconds();
    }

    void ShowSeconds()
    {
        var seconds = (int)_delayTime;
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        textCountDown.Text = seconds.ToString();
        textCountDown.Object.Parent!.DropIn();
        QuarnTools.PlaySound("heartbeat");
    }

    /// <summary>Closes the popup. The battle is lost for good.</summary>
    public void Dismiss()
    {
        Leave();
        if (Battle is { } battle) battle.Mode?.ComeToLose(false, false);
    }

    /// <summary>Revives the player. The lost wave begins again.</summary>
    public void ReviveNow()
    {
        Leave();
        if (Battle is not { } battle) return;
        battle.Mode?.RequestHoiSinh();
        QuarnTools.PlaySound("upgrade_power");
    }

    void Leave()
    {
        countDown = false;
        OnCloseBtnClick(false);
    }

    public override void OnBackBtnClick() => Dismiss();

    public void OnBtnGemClick()
    {
        if (Battle?.Server is not IReviveSeller seller) return;
        if (GameClient.Instance?.UInfo.gamer?.currentGems is not { } gems || gems < ConfigManager.GetGemRevive())
        {
            PopupMessage.Refuse("NotEnoughGem");
            return;
        }
        if (!countDown) return;
        countDown = false;
        seller.RequestReviveByGemBattle(ReviveNow, Dismiss, () => countDown = true);
    }

    public void OnBtnWatchAds()
    {
        if (preventDoubleClick || !countDown) return;
        AppFlyerManager.AppsFlyerLogRewardedAdEligible();
        if (!TarvikAdsManager.instance.IsCanShowVideo(Placement))
        {
            PopupMessage.Say("watch_ads_fail");
            return;
        }
        (countDown, preventDoubleClick) = (false, true);
        Delay.Real(this, SecondsBetweenVideos, () => preventDoubleClick = false);
        TarvikAdsManager.instance.ShowVideoAds(ReviveNow, () => GoOn("watch_ads_cancel"), () => GoOn("watch_ads_fail"), Placement);
    }

    void GoOn(string message)
    {
        (countDown, preventDoubleClick) = (true, false);
        PopupMessage.Say(message);
    }
}
