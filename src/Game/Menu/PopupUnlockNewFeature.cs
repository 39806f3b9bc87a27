/*
 * Plays a chain of tweens in which each step starts the next: Creat opens the popup, Init fills it
 * for one feature, then come Shake and Burst. There it waits for a press, on which OnClick sends
 * the icon to its tab, and Arrive refreshes the menu's lock and closes. Between the steps,
 * lastType keeps the feature and the Interactable flag of anywhere tells whether a press counts.
 */
namespace WindingKeep.Menu;

/// <summary>Announces an unlocked feature. The chains around its icon burst, and the icon flies to the tab where the feature is found.</summary>
public sealed class PopupUnlockNewFeature : Popup<PopupUnlockNewFeature>
{
    const float X = 540, Y = 830, Size = 460, TabWidth = 216, TabTop = 1736, TabMargin = 4, ChainsWidth = 660;
    const float ComeSeconds = 0.7f, ShakeSeconds = 1, BurstSeconds = 0.3f, GlowSeconds = 0.6f, FlySeconds = 1, LockDegrees = 20;

    /// <summary>
    /// Init looks the type up without a check and throws KeyNotFoundException for one that has no
    /// entry here.
    /// </summary>
    static readonly Dictionary<FeatureType, (string Icon, string Text, int Place)> features = new()
    {
        [FeatureType.UnlockEvent] = ("icons/Modes", "EventUnlocked", ScreenMain.Modes),
        [FeatureType.UnlockTalent] = ("icons/Talent", "TalentUnlocked", ScreenMain.Talents),
        [FeatureType.UnlockMastery] = ("icons/MasteryExp", "MasteryUnlocked", ScreenMain.Cards),
    };

    Spotlight cover = null!;
    SceneObject icon = null!, button = null!;
    Image iconImg = null!, iconImgGray = null!, iconLock = null!, tabLock = null!;
    PictureWindow glow = null!;
    FigureImage chains = null!;
    Label desText = null!;
    FeatureType lastType;
    Button anywhere = null!;

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        cover = Object.AddSpotlight(0.93f);
        glow = Object.AddLight(Y - 10);
        Object.AddRibbon(Localization.Get("PopupUnlockNewFeature_Title"), X, 400, 820, Tint.Purple, 1.4f, 76);
        icon = Object.AddBox("Icon", X - Size / 2, Y - Size / 2, Size, Size);
        iconImg = icon.AddImage("", 0, 0, Size, Size);
        iconImgGray = icon.AddImage("", 0, 0, Size, Size);
        iconImgGray.Look = Look.Grey;
        // Scales the chains to a width of 660 whatever the picture's own: one 330 wide gets a
        // factor of 2.
        chains = Object.AddFigure("ui/chains", X, Y + 10, ChainsWidth / World.Resources.Pictures.Get("ui/chains").Box.Width);
        iconLock = Object.AddIcon("Lock", X, Y + 20, 270);
        desText = Object.AddText("", 70, 1130, 940, 140, Letters.Bright(50), wraps: true);
        tabLock = Object.AddIcon("Lock", X, 0, 96);
        // A press anywhere continues.
        anywhere = Object.AddFilled("Go").Add<Button>();
        anywhere.OnClick(OnClick);
        anywhere.Interactable = false;
        button = Object.AddButton(Localization.Get("Btn_Continue"), 330, 1598, 420, 132, clicked: OnClick, size: 60).Object;
        button.Add<PressedByEnter>();
    }

    public static PopupUnlockNewFeature Creat(FeatureType type) => Open(popup => popup.Init(type));

    void Init(FeatureType type)
    {
        lastType = type;
        var (picture, text, place) = features[type];
        // Leaves the feature's tab uncovered, less a margin of 4 at the sides: place 3 spans 652
        // to 860.
        cover.Show(new SKRect(place * TabWidth + TabMargin, TabTop, (place + 1) * TabWidth - TabMargin, Canvas.Height - TabMargin));
        tabLock.Object.Position = PlaceOf(place);
        // The tab with the cards was never locked.
        tabLock.Object.SetActive(type != FeatureType.UnlockMastery);
        iconImg.SetPicture(picture);
        iconImgGray.SetPicture(picture);
        desText.Text = Localization.Get(text);
        button.SetActive(false);
        glow.Opacity = 0;
        icon.LocalScale = new Vector3(2);
        Tween.ScaleTo(icon, 1, ComeSeconds).Ease(Ease.InCubic).InRealTime().OnDone(Shake);
    }

    void Shake()
    {
        _guiManager.PlaySound("purchase_anything");
        var padlock = iconLock.Object;
        // Five full swings that widen with t: 5 degrees at t = 0.25, 17 at 0.85. The sine is zero
        // again at t = 1, so the padlock ends upright.
        Tween.Share(padlock, ShakeSeconds, t => padlock.LocalRotation = new Vector3(0, 0, LockDegrees * t * MathF.Sin(t * 10 * MathF.PI)))
            .Ease(Ease.Linear).InRealTime().OnDone(Burst);
    }

    void Burst()
    {
        iconLock.FadeTo(0, BurstSeconds);
        Tween.ScaleTo(iconLock.Object, 3, BurstSeconds).InRealTime();
        tabLock.FadeTo(0, BurstSeconds);
        Tween.ScaleTo(tabLock.Object, 2, BurstSeconds).InRealTime();
        chains.Play("fall", hold: true);
        glow.ShineUp(GlowSeconds);
        // The grey copy lies over the coloured icon, so fading it out brings the colour back.
        // Presses count only once it is gone.
        Tween.To(iconImgGray, 1, 0, ComeSeconds, o => iconImgGray.Opacity = o).Ease(Ease.InQuint).InRealTime().OnDone(() =>
        {
            anywhere.Interactable = true;
            button.SetActive(true);
            button.DropIn();
        });
    }

    public void OnClick()
    {
        // Both the button and the press anywhere lead here. Clearing the flag at the first press
        // keeps a second one from starting another flight and running Arrive twice.
        if (!anywhere.Interactable) return;
        anywhere.Interactable = false;
        button.SetActive(false);
        glow.FadeTo(0, BurstSeconds);
        Tween.MoveTo(icon, PlaceOf(features[lastType].Place), FlySeconds).Ease(Ease.InOutQuart).InRealTime();
        // Same duration and easing as the move, so the end of this tween also marks the landing.
        // At 0.4 the icon is 184 wide and fits the tab's 216.
        Tween.ScaleTo(icon, 0.4f, FlySeconds).Ease(Ease.InOutQuart).InRealTime().OnDone(Arrive);
    }

    static Vector3 PlaceOf(int tab) => new((tab + 0.5f) * TabWidth, Canvas.FromTop((TabTop + Canvas.Height) / 2), 0);

    /// <summary>
    /// The menu's checks read the lock state from the account again; they don't unlock anything
    /// themselves. Mastery needs none.
    /// </summary>
    void Arrive()
    {
        PopupManager.instance!.CheckQueuePopup();
        if (lastType == FeatureType.UnlockTalent) ScreenMain.instance?.CheckUnlockTalent();
        if (lastType == FeatureType.UnlockEvent) ScreenMain.instance?.CheckUnlockEvent();
        OnCloseBtnClick(false);
    }

    /// <summary>
    /// Back is ignored, so the popup can't be left before Arrive has refreshed the tab.
    /// </summary>
    public override void OnBackBtnClick() { }
}
