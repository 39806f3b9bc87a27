/*
 * Plays the opening of a chest as a loop driven by its animation. Creat opens the popup and Init
 * starts the first clip; when a clip passes its "opened" mark, OnChestBoom flashes and starts
 * ShowNext, which shows the item at currentCard, moves on, and either plays the next clip or calls
 * ShowSumaries. Closing merges the grant, and IsOfClaim then decides whether the gold is handed to
 * the surrounding claim popup or spawned from here.
 */
namespace WindingKeep.Rewards;

/// <summary>Opens a chest: first its gold comes out, then the cards one by one, and finally everything is shown side by side.</summary>
public sealed class PopupOpenChest : Popup<PopupOpenChest>
{
    const float ChestX = 540, ChestGround = 1490, ChestSize = 600, DrawnSize = 144, MouthY = 1390, FlashSeconds = 0.5f;

    Grant grant = null!;
    List<ChestContent> sumariesTowers = [];
    SceneObject bgOpen = null!;
    PrizePage bgSumaries = null!;
    Label chestNameText = null!, goldCollectedCountText = null!;
    FigureImage chest = null!;
    ChestCard card = null!;
    Image boomFlash = null!;
    long goldCollected;
    /// <summary>
    /// 0 stands for the gold, and n from 1 up for sumariesTowers[n - 1]. With gold and two cards it
    /// runs 0, 1, 2, and on reaching 3 the summary comes.
    /// </summary>
    int currentCard;
    bool isClosed;

    public bool isShowSummaries { get; private set; }

    public static readonly Template Template = Define(popup =>
    {
        var sky = popup.Object.AddFilled("Sky").Add<Image>();
        sky.Fit = ImageFit.Background;
        sky.SetPicture("ui/sky", Tint.Violet, "plain gems");
        sky.Shield();
        popup.bgOpen = popup.Object.AddFilled("Opening");
        popup.BuildOpening(popup.bgOpen);
        popup.bgSumaries = popup.Object.AddPrizePage("", Localization.Get("Btn_Continue"), () => popup.OnCloseBtnClick(true), Tint.Purple);
        popup.bgSumaries.Button.Object.Name = "CloseChest";
        sky.Object.Add<Button>().Clicked = popup.bgSumaries.HurryUp;
        popup.bgSumaries.Object.SetActive(false);
        popup.Object.Add<PopupMotion>();
    });

    void BuildOpening(SceneObject view)
    {
        view.AddLight(760);
        chestNameText = view.AddRibbon("", 540, 120, 700, Tint.Purple).Text;
        goldCollectedCountText = view.AddCounter(RewardChung.GOLD, "0", 430, 208, 220);
        var figure = Pieces.Begin(view, "Chest", ChestX - 50, ChestGround - 50, 100, 100);
        chest = figure.Add<FigureImage>();
        chest.Scale = ChestSize / DrawnSize;
        chest.Listener.Passed += mark =>
        {
            // This mark is what leads on to the next item, so both the "open" and the "reopen"
            // clip have to carry it; without it the sequence would wait until the player skips.
            if (mark == "opened") OnChestBoom();
        };
        figure.Ready();
        boomFlash = view.AddPicture("ui/rays", ChestX, MouthY, 1100, parts: "glow");
        boomFlash.Opacity = 0;
        card = ChestCard.Create(view);
        var corner = view.AddFilled("Corner");
        corner.Add<ReadingOrder>();
        corner.AddButton(Localization.Get("Btn_Skip"), 800, 1768, 248, 116, Tint.Blue, ShowSumaries, size: 44).Object.Name = "Skip";
    }

    /// <summary>Opens the chest. The account is taken over when the popup closes, or by the reward popup that the chest belongs to.</summary>
    public static PopupOpenChest Creat(UserInfo? userInfo, ChestReward chestReward) =>
        Open(popup => popup.Init(PopupNhanThuongChung.Instance is { } claim && claim.Grant.Answer == userInfo ? claim.Grant : new Grant(userInfo), chestReward));

    /// <summary>True when the chest belongs to a larger reward. Its popup then lets all money fly at the end.</summary>
    bool IsOfClaim => PopupNhanThuongChung.Instance is { } claim && claim.Grant == grant;

    void Init(Grant from, ChestReward chestReward)
    {
        (grant, goldCollected) = (from, Math.Max(0, chestReward.GetGold()));
        // IsOfClaim compares with grant, so grant has to be set before this line. Inside a claim
        // the call is left out, and OnCloseBtnClick reports the gold to the claim popup instead.
        if (!IsOfClaim) grant.Await(RewardChung.GOLD, goldCollected);
        sumariesTowers = ChestContent.Of(chestReward, grant);
        chestNameText.Text = bgSumaries.Title.Text = Localization.Get(chestReward.Name + "_name");
        chest.SetPicture(RewardPictures.PictureOf(chestReward.Name));
        goldCollectedCountText.Object.Parent!.SetActive(goldCollected > 0);
        // Without gold, step 0 is left out. A chest with neither gold nor cards starts at 1, opens
        // once, shows no item and goes to the summary, since 2 > 0.
        currentCard = goldCollected > 0 ? 0 : 1;
        OpenChest("open");
    }

    void OpenChest(string clip)
    {
        chest.Play(clip, hold: true);
        QuarnTools.PlaySound("open_chest");
    }

    /// <summary>Called when the lid is open. Shows the next item.</summary>
    void OnChestBoom()
    {
        Flash();
        StartRoutine(ShowNext());
    }

    void Flash()
    {
        boomFlash.Object.LocalScale = new Vector3(0.4f);
        Tween.ScaleTo(boomFlash.Object, 1, FlashSeconds).Ease(Ease.OutCubic).InRealTime();
        boomFlash.Opacity = 1;
        boomFlash.FadeTo(0, FlashSeconds);
    }

    IEnumerator<Wait> ShowNext()
    {
        if (currentCard == 0)
        {
            // ShowGold gets the middle of the counter's left edge as its point, and the counter
            // starts only after that routine has ended.
            var (min, size) = goldCollectedCountText.Rect.OnCanvas;
            yield return Wait.For(StartRoutine(card.ShowGold(goldCollected, new Vector2(min.X, min.Y + size.Y / 2))));
            goldCollectedCountText.CountTo(0, goldCollected, static n => ConfigManager.RoundNumberToInt(n));
        }
        else if (currentCard <= sumariesTowers.Count) yield return Wait.For(StartRoutine(card.ShowCard(sumariesTowers[currentCard - 1])));
        currentCard++;
        if (currentCard > sumariesTowers.Count) ShowSumaries();
        else OpenChest("reopen");
    }

    /// <summary>Shows everything side by side. The player can skip to this.</summary>
    public void ShowSumaries()
    {
        // Skip and the end of ShowNext both lead here; a second run would add the clan offer and
        // the items again.
        if (isShowSummaries) return;
        isShowSummaries = true;
        // Stops a ShowNext that is still waiting, which would otherwise go on to reopen the hidden
        // chest. When ShowNext itself made the call, it has nothing left to do.
        StopAllRoutines();
        bgOpen.SetActive(false);
        bgSumaries.Object.SetActive(true);
        var items = new List<GrantedItem>();
        if (goldCollected > 0) items.Add(new GrantedItem(RewardChung.GOLD, goldCollected.ToString(), goldCollected));
        items.AddRange(sumariesTowers.Select(static c => new GrantedItem(RewardChung.CardPrefix + c.Tower.codeName, "x" + c.Count.ToString(), IsNew: c.Before.Level < 1)));
        // Subscribed before ShowItems, so that Shown can't be raised before the handler is there.
        bgSumaries.Shown += () => ClanShare.Offer(bgSumaries, items);
        bgSumaries.ShowItems(items);
    }

    public override void OnCloseBtnClick(bool playSound)
    {
        // A second call would hand on the gold again.
        if (isClosed) return;
        isClosed = true;
        grant.Merge();
        base.OnCloseBtnClick(playSound);
        if (IsOfClaim) PopupNhanThuongChung.Instance!.OnChestClosed(goldCollected);
        else
        {
            grant.LetGo();
            SpawnResourceController.Instance?.SpawnGold(goldCollected);
        }
    }

    /// <summary>Takes the account over even if the popup is removed early.</summary>
    protected override void OnDestroy()
    {
        base.OnDestroy();
        // grant is still null if the popup goes before Init. After a normal close these calls come
        // a second time, so Merge and LetGo have to bear repetition.
        grant?.Merge();
        if (!IsOfClaim) grant?.LetGo();
    }
}
