namespace WindingKeep.Menu;

/// <summary>
/// The bar at the top of the main screen: stamina with the time until the next point, gold, gems, and an arrow that opens the less
/// common currencies.
/// </summary>
public sealed class TopGroup : NetworkDataSync, IPutAwayByBackKey, IPurse
{
    const float Top = 24, Width = 244, ButtonWidth = 90, UnderTop = 112, BetweenRequests = 2, OpenSeconds = 0.2f, CountSeconds = 0.4f;
    const int Never = -1, RaisedBarOrder = 22;

    /// <summary>The drawing order of the bar: above the screens and below the popups. A popup can raise it.</summary>
    public const int BarOrder = 10;

    static readonly string[] money = [RewardChung.GOLD, RewardChung.GEM, RewardChung.RUNE, RewardChung.SHARD, RewardChung.PVPTICKET];

    readonly Label[] moneyTexts = new Label[money.Length];
    readonly SceneObject[] firsts = new SceneObject[3];
    readonly Label?[] firstTexts = new Label?[money.Length];
    readonly long[] shownMoney = [-1, -1, -1, -1, -1], writtenMoney = [-1, -1, -1, -1, -1];
    readonly Tween?[] counting = new Tween?[money.Length];
    readonly Dictionary<string, long> awaited = [];
    Label theLucText = null!, theLucCDText = null!;
    SceneObject containerUnder = null!, moreResources = null!, iconPremium = null!;
    ButtonAlert mailAlert = null!;
    (long Stamina, int Seconds) shownStamina = (-1, -1);
    long flying;
    double nextRequest;

    protected override void OnWake()
    {
        theLucText = Object.AddCounter("TheLuc", "", 12, Top, Width, static () => PopupPurchaseTheLuc.Creat(isNotEnoughEnergy: false));
        moneyTexts[0] = Object.AddCounter("Gold", "", 264, Top, Width, static () => ScreenMain.instance?.ShowGoldShop());
        moneyTexts[1] = Object.AddCounter("Gem", "", 516, Top, Width, static () => ScreenMain.instance?.ShowGemShop());
        firstTexts[2] = Object.AddCounter("Rune", "", 12, Top, Width, PressPlusRune);
        firstTexts[3] = Object.AddCounter("Shard", "", 12, Top, Width, PressPlusShard);
        (firsts[0], firsts[1], firsts[2]) = (theLucText.Object.Parent!, firstTexts[2]!.Object.Parent!, firstTexts[3]!.Object.Parent!);
        moreResources = Object.AddPictureButton("Arrow", "", 810, 58, ShowMoreResources, 56, ButtonWidth).Button.Object;
        moreResources.Name = "More";
        var mail = Object.AddPictureButton("Mail", "", 900, 58, ShowMail, 88, ButtonWidth);
        mailAlert = mail.Alert;
        Object.AddPictureButton("Settings", "", 1014, 58, static () => PopupSetting.Create(), 88, ButtonWidth);
        theLucCDText = Object.AddText("", 36, 80, 200, 44, Letters.Bright(32) with { Colour = Ink.Gold });
        iconPremium = Object.AddIcon("Premium", 62, 102, 40).Object;
        containerUnder = Object.AddBox("Under", 264, UnderTop, 3 * Width + 40, 92);
        containerUnder.AddFilledFrame("plate", Tint.Night, 1.4f).Shield();
        moneyTexts[2] = containerUnder.AddCounter("Rune", "", 12, 10, Width, PressPlusRune);
        moneyTexts[3] = containerUnder.AddCounter("Shard", "", Width + 20, 10, Width, PressPlusShard);
        moneyTexts[4] = containerUnder.AddCounter(RewardChung.PVPTICKET, "", 2 * Width + 28, 10, Width);
        ShowUnder(false);
        ShowTopGrpByState(BarState.Normal);
    }

    static void ShowMail()
    {
        if (GameClient.Instance is { IsLastConnectTimeOut: true }) PopupMessage.Say("ConnectToTheInternet");
        else PopupMail.Creat();
    }

    /// <summary>Shows a red dot while there is unread mail. Before the first battle it is a small one.</summary>
    public void CheckMailAlert() => mailAlert.ShowAlert(UserInfo.Current.ListMails?.Exists(static mail => mail.status == MailStatus.Unread) == true,
        isQuiet: !TutorialHelper.IsCompletedStage(UserInfo.Current, TutorialStage.BattleTraining));

    static void PressPlusRune() => PopupSmartHint.Creat(HintType.HintRune, null);
    static void PressPlusShard() => PopupSmartHint.Creat(HintType.HintShard, null);

    /// <summary>Tells whether stamina, runes or shards are shown first.</summary>
    public BarState StateTopGrp { get; private set; }

    void ShowTopGrpByState(BarState state)
    {
        StateTopGrp = state;
        for (var i = 0; i < firsts.Length; i++) firsts[i].SetActive(i == (int)state);
        theLucCDText.Object.SetActive(state == BarState.Normal);
    }

    /// <summary>Raises the bar above the popups when one of them asks for it. The latest such popup decides what is shown first.</summary>
    void CheckTopGroupSortingOrder()
    {
        BarState? wanted = null;
        if (PopupManager.instance is { } popups)
            for (var i = 0; i < popups.activePopups.Count; i++) wanted = popups.activePopups[i].BarAbove ?? wanted;
        // Money that is flying to the bar must be visible.
        if (flying > 0) wanted ??= BarState.Normal;
        Object.Get<InterfaceRoot>()!.Order = wanted is null ? BarOrder : RaisedBarOrder;
        if (StateTopGrp != (wanted ?? BarState.Normal)) ShowTopGrpByState(wanted ?? BarState.Normal);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // The language may have changed, and with it the format of numbers.
        for (var i = 0; i < money.Length; i++)
            if (writtenMoney[i] >= 0) WriteMoney(i, writtenMoney[i]);
        SyncNetworkData();
    }

    protected override void OnUpdate()
    {
        ShowStamina();
        CheckTopGroupSortingOrder();
        if (containerUnder.Active && World.Input.Pressed && !containerUnder.Rect!.Contains(World.Input.PressedAt)
            && !moreResources.Rect!.Contains(World.Input.PressedAt)) ShowUnder(false);
    }

    public void ShowMoreResources() => ShowUnder(!containerUnder.Active);

    public bool PutAway()
    {
        var wasOpen = containerUnder.Active;
        if (wasOpen) ShowUnder(false);
        return wasOpen;
    }

    /// <summary>Opens or closes the less common currencies and turns the arrow.</summary>
    void ShowUnder(bool isOpen)
    {
        containerUnder.SetActive(isOpen);
        moreResources.GetInChildren<Image>()!.Object.LocalRotation = new Vector3(0, 0, isOpen ? 90 : -90);
        if (!isOpen) return;
        containerUnder.LocalScale = new Vector3(1, 0.5f, 1);
        Tween.ScaleTo(containerUnder, 1, OpenSeconds).Ease(Ease.OutBack).InRealTime();
    }

    public override void SyncNetworkData()
    {
        ShowStamina();
        CheckMailAlert();
        UpdateTopGroup(runs: true);
    }

    /// <summary>Updates the amounts that have changed.</summary>
    void UpdateTopGroup(bool runs)
    {
        if (UserInfo.Current.gamer is not { } wallet) return;
        ReadOnlySpan<long> owned = [wallet.currentGolds, wallet.currentGems, wallet.currentRunes, wallet.currentShards,
            UserInfo.Current.GetVPQuantity(ConfigManager.pvpConfig.TicketName)];
        for (var i = 0; i < money.Length; i++)
        {
            var amount = Math.Max(0, owned[i] - AwaitedOf(money[i]));
            if (amount == shownMoney[i]) continue;
            shownMoney[i] = amount;
            CountTo(i, amount, runs);
        }
    }

    /// <summary>Writes the new amount. With "runs" the number counts up or down from what is shown now.</summary>
    void CountTo(int i, long amount, bool runs)
    {
        counting[i]?.Stop();
        counting[i] = null;
        var from = writtenMoney[i];
        if (!runs || from < 0 || !Object.ActiveInHierarchy) WriteMoney(i, amount);
        else counting[i] = Tween.Share(this, CountSeconds, share => WriteMoney(i, from + (long)((amount - from) * (double)share))).Ease(Ease.OutQuad).InRealTime();
    }

    void WriteMoney(int i, long amount)
    {
        writtenMoney[i] = amount;
        moneyTexts[i].Text = ConfigManager.RoundNumberToInt(amount);
        if (firstTexts[i] is { } first) first.Text = moneyTexts[i].Text;
    }

    /// <summary>Shows the stamina and the time until the next point.</summary>
    void ShowStamina()
    {
        if (GameClient.Instance is not { UInfo: { gamer.TheLuc: { } stamina } account } client) return;
        var secondsPerPoint = Stamina.SecondsPerPoint(account.IsHavePremium());
        iconPremium.SetActive(account.IsHavePremium() && StateTopGrp == BarState.Normal);
        var seconds = stamina.IsFull() ? Never : Math.Max(0, (int)Math.Ceiling((stamina.LastUpdate.AddSeconds(secondsPerPoint) - client.ServerTime).TotalSeconds));
        if (seconds == 0) AskForMore(client);
        var now = (Math.Max(0, stamina.Val - AwaitedOf(RewardChung.THELUC)), seconds);
        if (now == shownStamina) return;
        shownStamina = now;
        theLucText.Text = $"{now.Item1}/{stamina.MaxVal}";
        theLucCDText.Text = seconds != Never ? $"{seconds / 60:D2}:{seconds % 60:D2}" : "";
    }

    /// <summary>Asks the server for the next point of stamina, which is due now. At most every two seconds.</summary>
    void AskForMore(GameClient client)
    {
        if (!client.IsConnected || client.IsLastConnectTimeOut || World.Time.RealTime < nextRequest) return;
        nextRequest = World.Time.RealTime + BetweenRequests;
        client.RequestGetUserInfo(["gamer"], isRunInBackground: true);
    }

    /// <summary>The bar's counter of a currency. For hidden ones it is the arrow. Null when the bar doesn't show the currency.</summary>
    public Rect? CounterOf(string code) => code == RewardChung.THELUC ? theLucText.Rect : Array.IndexOf(money, code) switch
    {
        < 0 => null,
        var i when moneyTexts[i].Object.ActiveInHierarchy => moneyTexts[i].Rect,
        _ => moreResources.Rect,
    };

    public bool Take(string code, long amount, Vector2 from)
    {
        if (CounterOf(code) is not { } counter) return false;
        var (min, size) = counter.OnCanvas;
        flying += amount;
        Await(code, amount);
        SpawnResourceController.Instance!.Fly(code, amount, from, new Vector2(min.X, min.Y + size.Y / 2), share =>
        {
            flying -= share;
            Await(code, -share);
        });
        return true;
    }

    public void Await(string code, long amount)
    {
        awaited[code] = AwaitedOf(code) + amount;
        ShowStamina();
        UpdateTopGroup(runs: amount < 0);
    }

    long AwaitedOf(string code) => awaited.GetValueOrDefault(code);
}
