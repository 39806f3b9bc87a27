/*
 * Shows the idle reward, its hourly rates and a running clock, and offers the claim. The home
 * button asks the server first, and the answer opens the popup through Create. Init then reads the
 * account once and keeps its record in rewardData, from which UpdateTimer works out the clock, the
 * heap of gold and the state of the claim button on each update. Closing marks the home button's
 * key as opened, which CheckAfkRewardAlert looks at.
 */
namespace WindingKeep.Idle;

/// <summary>The reward that the towers have earned while the player was away.</summary>
public sealed class PopupAfkReward : Popup<PopupAfkReward>
{
    /// <summary>
    /// Two rows span 84 to 360 and 384 to 660, which leaves 84 free on both sides of the 744 wide
    /// content. A single row at 234 has its centre at 234 + 138 = 372, the middle.
    /// </summary>
    const float RateLeft = 84, RateMiddle = 234, RateRight = 384, RateTop = 456, RateWidth = 276, RateHeight = 88;
    static readonly TimeSpan idleUntilAlert = TimeSpan.FromHours(3);
    const float Height = 744;
    const int Heaps = 3;

    PopupPanel panel = null!;
    SumariesContainer sumariesContainer = null!;
    SceneObject emptyList = null!, goldRateup = null!, masteryRateup = null!;
    Label timerText = null!, goldTextRateup = null!, masteryTextRateup = null!, learners = null!;
    FigureImage[] guards = null!;
    Image heap = null!;
    KitButton btnClaim = null!;
    AFKRewardData rewardData = new();
    /// <summary>
    /// The second that the clock last showed. It starts at -1, which no clamped time can equal, so
    /// the first update always writes the text.
    /// </summary>
    long shownSeconds = -1;

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        panel = this.AddPanel(Localization.Get("PopupAfkReward_Title"), Height);
        var content = panel.Content;
        var camp = content.AddBox("Camp", 0, 0, 744, 400);
        // The camp isn't mirrored in languages written from right to left.
        camp.Add<ReadingOrder>().Follows = false;
        camp.AddPictureWindow("ui/camp", 0, 0, 744, 400, 34);
        guards = [camp.AddFigure("", 186, 332, 1.5f), camp.AddFigure("", 566, 332, 1.5f, flipped: true)];
        heap = camp.AddIcon("Gold_1", 372, 270, 210);
        timerText = content.AddPlate("", 142, 364, 460, 72);
        (goldRateup, goldTextRateup) = AddRate(content, RewardChung.GOLD);
        (masteryRateup, masteryTextRateup) = AddRate(content, "MasteryExp");
        learners = masteryRateup.AddText("", 24, 40, 72, 44, Letters.Bright(30));
        sumariesContainer = content.AddBox("Collected", 0, 566, 744, 160).Add<SumariesContainer>(static list => list.Size = 126);
        emptyList = content.AddText(Localization.Get("PopupAfkReward_Empty"), 20, 580, 704, 110, Letters.Soft(36, TextAlign.Centre), wraps: true).Object;
        (var extra, btnClaim) = panel.AddPair(Localization.Get("PopupAfkReward_Extra"), static () => PopupAfkExtra.Creat(),
            Localization.Get("BtnClaim"), static () => GameClient.Instance!.RequestClaimAFKReward());
        (extra.Object.Name, btnClaim.Object.Name) = ("More", "ClaimIdle");
        btnClaim.Refused = static () =>
            PopupMessage.Create(MessagePopupType.TEXT, Localization.Format("PopupAfkReward_Soon", ConfigManager.afkRewardConfig!.minAFKTimeGetRewardByMinute));
    }

    static (SceneObject Row, Label Amount) AddRate(SceneObject content, string icon)
    {
        var row = content.AddRow(RateRight, RateTop, RateWidth, RateHeight, corners: 0.7f);
        row.AddIcon(icon, 54, 41, 72);
        return (row, row.AddText("", 102, 10, 160, 62, Letters.Strong(40)));
    }

    /// <summary>
    /// Without a connected client there is no button, since both the request and the server's time
    /// come from it. A button can have an alert and still be quiet: that happens when its key is
    /// new but three hours haven't passed.
    /// </summary>
    public static IEnumerable<HomeButton> AtHome(UserInfo account) => GameClient.Instance is not { IsConnected: true } client ? [] :
        [new("IdleReward", Localization.Get("Home_Idle"), client.RequestGetAFKReward) { HasAlert = CheckAfkRewardAlert(account, client.ServerTime),
            IsQuiet = !HasIdlePrize(account, client.ServerTime) }];

    public static bool CheckAfkRewardAlert(UserInfo account, DateTime serverTime) =>
        HomeButton.IsNew(PlayePrefKey.GetAFKReward(account)) || HasIdlePrize(account, serverTime);

    /// <summary>
    /// False without idle data. Exactly three hours since the last claim already count.
    /// </summary>
    static bool HasIdlePrize(UserInfo account, DateTime serverTime) => account.afkRewardData is { } idle && serverTime - idle.lastClaimTime >= idleUntilAlert;

    /// <summary>Opens the popup. The server must have calculated the reward before.</summary>
    public static PopupAfkReward Create() => Open(static popup => popup.Init());

    void Init()
    {
        var account = UserInfo.Current;
        // Zip stops at the shorter side: the first two towers of the deck become guards, and with
        // a single tower the second guard's picture isn't set here.
        foreach (var (guard, tower) in guards.Zip(account.GetTowerInDeck(account.GetCurrentDeck())))
            guard.SetPicture(ConfigManager.GetTowerPicture(tower, account.FindTower(tower)?.skinName));
        // The empty record keeps rewardData from being null, as UpdateTimer reads it on every
        // update.
        rewardData = account.afkRewardData ?? new AFKRewardData();
        emptyList.SetActive(rewardData.afkRewards is not { Count: > 0 });
        sumariesContainer.LoadContainer(rewardData.afkRewards);
        panel.ContentHeight = Height + sumariesContainer.MoreRoom;
        // WriteRate labels both results as hourly, so the 60 passed here and that suffix must
        // change together.
        goldTextRateup.Text = WriteRate(ConfigManager.CalculateBaseGoldAFK(account.GetHighestChapter(), 60));
        masteryTextRateup.Text = WriteRate(ConfigManager.CalculateBaseEXPTowerAFK(account.GetHighestChapter(), 60));
        // Find takes the first chapter in list order whose id is at least the required one minus
        // 1, and only that chapter's plays count. With a requirement of 3, the first entry with id
        // 2 or higher must have been played. No list or no match hides the mastery row.
        var learns = account.chapterDatas?.Find(static chapter => chapter.chapterID >= ConfigManager.afkRewardConfig!.chapterRequireGetMasteryExp - 1) is { numPlays: > 0 };
        masteryRateup.SetActive(learns);
        // This is the number of towers that learn. Each of them gets the whole amount; the list below shows the sum.
        learners.Text = $"x{account.FindLearners().Count()}";
        goldRateup.PutAt(learns ? RateLeft : RateMiddle, RateTop, RateWidth, RateHeight);
        UpdateTimer();
    }

    static string WriteRate(long amount) => amount.ToString() + Localization.Get("/h");

    protected override void OnUpdate() => UpdateTimer();

    void UpdateTimer()
    {
        // The time since the last claim by the server's clock, held between zero and the longest
        // idle time. A claim time ahead of that clock shows 00:00:00.
        var passed = GameClient.Instance!.ServerTime - rewardData.lastClaimTime;
        if (passed > ConfigManager.GetMaxAFKTime()) passed = ConfigManager.GetMaxAFKTime();
        if (passed < TimeSpan.Zero) passed = TimeSpan.Zero;
        // Updates run far more often than the clock changes, so the rest is done only when the
        // whole second differs.
        if ((long)passed.TotalSeconds == shownSeconds) return;
        shownSeconds = (long)passed.TotalSeconds;
        // Each third of the longest idle time adds a heap. With 12 hours as the limit, 5 hours
        // give 3 * 5 / 12 = 1.25, cut to 1, so size 2. At the full time the quotient is 3, and Min
        // holds it at 2 for size 3.
        ShowHeap(1 + Math.Min(Heaps - 1, (int)(Heaps * passed / ConfigManager.GetMaxAFKTime())));
        // Hours are taken from the total, because the Hours property starts again at 0 after a
        // day: 25 hours read 25:00:00.
        timerText.Text = Localization.Format("PopupAFKRewardTimer", $"{(int)passed.TotalHours:00}:{passed.Minutes:00}:{passed.Seconds:00}");
        btnClaim.Interactable = passed.TotalMinutes >= ConfigManager.afkRewardConfig!.minAFKTimeGetRewardByMinute;
    }

    /// <summary>Shows a heap of gold from 1 to 3. When it grows, it gives a little hop.</summary>
    void ShowHeap(int size)
    {
        var picture = $"icons/Gold_{size}";
        // UpdateTimer calls this with each new second, so without this check the heap would hop
        // every second. Build starts with Gold_1, so a first size of 1 doesn't hop.
        if (heap.PictureName == picture) return;
        heap.SetPicture(picture);
        Tween.PunchScale(heap.Object, new(0.15f), 0.4f, 2).InRealTime();
    }

    public override void OnCloseBtnClick(bool playSound)
    {
        HomeButton.MarkAsOpened(PlayePrefKey.GetAFKReward(UserInfo.Current));
        base.OnCloseBtnClick(true);
    }
}
