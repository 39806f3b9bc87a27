/*
 * Announces the chapter an account has just reached. Creat compares the number of the account's
 * chapters with the one stored in the settings, stores the new number and opens the popup. Init
 * then fills what Build has laid out and starts the animation: the road, the rising island, and
 * the signs one after another. Closing also takes the announcement out of PopupManager's queue.
 */
namespace WindingKeep.Menu;

/// <summary>Announces a new chapter: a path leads from the last island to the new one.</summary>
public sealed class PopupNewChapter : Popup<PopupNewChapter>
{
    const float RoadSeconds = 0.8f, RiseSeconds = 0.6f, Rise = 200, OldWidth = 400, NewWidth = 980;

    Image oldIsland = null!, newIsland = null!;
    DottedWay road = null!;
    Label chapterText = null!;
    /// <summary>
    /// The ribbon, the chapter's plate and the button, in the order in which they appear.
    /// </summary>
    SceneObject[] signs = [];
    /// <summary>
    /// Set on the first close, so that the queue is told only once even if closing is called again.
    /// </summary>
    bool isClose;

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        var sky = Object.AddFilled("Sky").Add<Image>();
        sky.Fit = ImageFit.Background;
        sky.SetPicture("ui/sky", only: "plain clouds");
        sky.Shield();
        Object.AddLight(760).Opacity = 0.5f;
        road = Object.AddWay([new(222, 1381), new(290, 1290), new(520, 1290), new(800, 1300), new(860, 1210), new(700, 1130), new(560, 1080)]);
        oldIsland = AddIsland(210, 1480, OldWidth);
        newIsland = AddIsland(540, 780, NewWidth);
        var ribbon = Object.AddRibbon(Localization.Get("PopupNewChapter_Title"), 540, 230, 840, Tint.Gold, 1.5f, 88).Ground.Object;
        chapterText = Object.AddPlate("", 300, 1076, 480, 116);
        chapterText.Style = Letters.Bright(72);
        // Stands below the home screen's play button, so that a double press doesn't start a battle.
        var button = Object.AddButton(Localization.Get("Btn_Continue"), 320, 1660, 440, 168, clicked: OnClose).Object;
        button.Name = "Continue";
        button.Add<PressedByEnter>();
        signs = [ribbon, chapterText.Object.Parent!, button];
    }

    /// <summary>
    /// Takes the centre and turns it into a left and top edge. The new island at 540, 780 with
    /// width 980 gets left 50, top 388 and height 784.
    /// </summary>
    Image AddIsland(float x, float y, float width) => Object.AddImage("", x - width / 2, y - width * 0.4f, width, width * 0.8f);

    /// <summary>Opens the popup. Returns null when there is no new chapter, or when the player hasn't finished the training.</summary>
    public static PopupNewChapter? Creat()
    {
        var account = UserInfo.Current;
        var (reached, key) = (account.chapterDatas?.Count ?? 0, KeyOf(account));
        // A count above the number of real chapters means that there is no further chapter to
        // announce. A stored number equal to the count means that this one was already announced.
        if (!TutorialHelper.IsCompletedStage(account, TutorialStage.BattleTraining) || reached > ConfigManager.GetRealChapterCount()
            || World.Current.Settings.GetInt(key) == reached) return null;
        // Stored before the popup opens, so the chapter counts as announced even if the popup is
        // never closed properly.
        World.Current.Settings.Set(key, reached);
        var popup = Open();
        popup.Init(reached);
        return popup;
    }

    /// <summary>
    /// Creat and MarkAsSeen must use the same key, or a chapter marked as seen would still be
    /// announced.
    /// </summary>
    static string KeyOf(UserInfo account) => PlayePrefKey.Of("NewChapter", account);

    /// <summary>Marks the current chapter as announced.</summary>
    public static void MarkAsSeen(UserInfo account) => World.Current.Settings.Set(KeyOf(account), account.chapterDatas?.Count ?? 0);

    void Init(int reached)
    {
        chapterText.Text = Localization.Format("PopupNewChapterLabel", reached);
        // Chapters are looked up from zero: with three reached, the new island is number 2 and the
        // old one number 1.
        Show(newIsland, reached - 1);
        Show(oldIsland, reached - 2);
        road.Object.SetActive(reached > 1);
        foreach (var sign in signs) sign.SetActive(false);
        newIsland.Opacity = 0;
        // With a road, the island rises from 0.8 to 1.4 seconds and the signs follow at 1.4, 1.6
        // and 1.8. For the first chapter there is no road and everything starts 0.8 earlier.
        var after = reached > 1 ? RoadSeconds : 0;
        if (reached > 1) road.Run(RoadSeconds);
        // The final place must be read before the island is shifted, since the tween leads back to
        // it.
        var place = newIsland.Object.LocalPosition;
        newIsland.Object.LocalPosition = place - new Vector3(0, Rise, 0);
        Tween.LocalMoveTo(newIsland.Object, place, RiseSeconds).Ease(Ease.OutBack).After(after).InRealTime();
        newIsland.FadeTo(1, RiseSeconds / 2).After(after);
        Delay.Real(this, after, static () => QuarnTools.PlaySound("upgrade_power"));
        for (var i = 0; i < signs.Length; i++)
        {
            // A fresh variable for each round. The delayed action would otherwise read the loop's
            // shared counter after it has run past the end.
            var sign = signs[i];
            Delay.Real(this, after + RiseSeconds + i * 0.2f, () =>
            {
                sign.SetActive(true);
                sign.DropIn();
            });
        }
    }

    static void Show(Image island, int chapter) => island.SetPicture(ConfigManager.GetChapterImg(ConfigManager.chapterConfigs.Find(chapter)?.sprite) ?? "");

    public void OnClose() => OnCloseBtnClick(false);

    public override void OnCloseBtnClick(bool playSound)
    {
        if (!isClose)
        {
            isClose = true;
            PopupManager.instance!.ClosePopupInQueue(FeatureType.NewChapter);
        }
        base.OnCloseBtnClick(false);
    }

    /// <summary>
    /// Left empty so that the back key doesn't skip the announcement.
    /// </summary>
    public override void OnBackBtnClick() { }
}
