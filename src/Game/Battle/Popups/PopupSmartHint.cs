namespace WindingKeep.Battle;

/// <summary>
/// Shows one hint at a time. Tips for a battle start as a light bulb, which goes out unless the player presses it. Guides for the
/// menu wait until nothing else is open, and leave the buttons free that lead to their subject and into the next battle. A curse
/// takes effect when its notice is closed. The pictures are in <see cref="HintPictures"/>.
/// </summary>
public sealed class PopupSmartHint : Popup<PopupSmartHint>
{
    const float PictureSize = 240, TextTop = 270, TextWidth = 700, LeastText = 110, SecondsBetweenLooks = 1;
    const float Dim = 0.6f, InTab = -24;
    const float BulbLeft = 4, BulbTop = 150, BulbWidth = 88, BulbHeight = 96, BulbIcon = 70;

    PopupPanel scaleObj = null!;
    Shade blackBG = null!;
    Spotlight ways = null!;
    KitButton buttonLightBulb = null!, closeButton = null!;
    Image fill = null!, hintImg = null!, hintMark = null!;
    Label des = null!;
    HintType type;
    int shownAt;
    Routine? waiting, hiding;

    public static readonly Template Template = Define(popup =>
    {
        popup.addToBackStack = false;
        var panel = popup.scaleObj = popup.AddPanel(Localization.Get("PopupSmartHint_Title"), TextTop + LeastText, hasClose: false);
        panel.AddCloseButton(popup.HideHint);
        popup.hintImg = panel.Content.AddImage("", 372 - PictureSize / 2, 10, PictureSize, PictureSize);
        popup.hintMark = panel.Content.AddImage("", 372 - PictureSize / 2, 10, PictureSize, PictureSize);
        popup.des = panel.Content.AddText("", 22, TextTop, TextWidth, LeastText, Letters.Dark(42, TextAlign.Centre), wraps: true);
        popup.closeButton = panel.AddMainButton("", popup.Go);
        popup.closeButton.Object.Name = "FollowHint";
        popup.blackBG = popup.Object.Get<PopupMotion>()!.Ground!;
        popup.ways = popup.Object.AddSpotlight(Dim);
        popup.ways.Object.SiblingIndex = 0;
        popup.AddLightBulb();
        popup.ShowParts(panel: false, bulb: false);
    });

    void AddLightBulb()
    {
        buttonLightBulb = Object.AddIconButton("Hint", BulbLeft, BulbTop, BulbWidth, BulbHeight, Tint.Yellow, ShowHint, BulbIcon);
        buttonLightBulb.Icon!.Look = Look.Grey;
        fill = buttonLightBulb.Face.AddIcon("Hint", 0, 0, BulbIcon);
        fill.Rect.AnchoredPosition = buttonLightBulb.Icon.Rect.AnchoredPosition;
        fill.FillFrom = FillFrom.Bottom;
        buttonLightBulb.Object.Add<AttentionPulse>();
    }

    /// <summary>Raised when the player has reached the place that a guide leads to.</summary>
    public event Action? Followed;

    static int Group(HintType type) => (int)type / 100;
    static bool IsTip(HintType type) => Group(type) == 0;
    static bool IsGuide(HintType type) => Group(type) == 1;
    static bool IsCurse(HintType type) => Group(type) == 3;

    /// <summary>Opens a hint. Returns null while another one is open, but a curse replaces a tip, because it must be announced.</summary>
    public static PopupSmartHint? Creat(HintType hintType, string? des)
    {
        if (hintType == HintType.None || Instance is { } open && !(IsTip(open.type) && IsCurse(hintType))) return null;
        var popup = Open();
        popup.type = hintType;
        popup.des.Text = des ?? Localization.Get(hintType + "Des");
        if (IsGuide(hintType) || IsCurse(hintType)) popup.waiting = popup.StartRoutine(popup.WaitToShow());
        else popup.Init(IsTip(hintType));
        return popup;
    }

    /// <summary>Shows a curse that is still waiting, so that the player reads it before the wave. Returns false when there is none.</summary>
    public static bool ShowCurse()
    {
        if (Instance is not { waiting: { } wait } hint || !IsCurse(hint.type)) return false;
        wait.Stop();
        hint.Init(false);
        return true;
    }

    /// <summary>Waits until nothing else is open, then shows the hint. Closes a guide for the menu when a battle is on the screen.</summary>
    IEnumerator<Wait> WaitToShow()
    {
        do
        {
            yield return Wait.Real(SecondsBetweenLooks);
            if (!IsGuide(type) || _guiManager.CurrentScreen != GUIManager.Battle) continue;
            OnCloseBtnClick(false);
            yield break;
        }
        while (IsCurse(type) && BattleController.Instance?.battleEvent.Offer is not null || PopupManager.instance!.activePopups.Any(other => other != this));
        Init(false);
    }

    void Init(bool showLightBulb)
    {
        waiting = null;
        if (!showLightBulb)
        {
            ShowHint();
            return;
        }
        ShowParts(panel: false, bulb: true);
        hiding = StartRoutine(GoOut());
    }

    IEnumerator<Wait> GoOut()
    {
        var (begun, seconds) = (World.Time.GameTime, ConfigManager.GetTimeShowHintSeconds());
        while (World.Time.GameTime < begun + seconds)
        {
            fill.FillAmount = 1 - (float)((World.Time.GameTime - begun) / seconds);
            yield return Wait.Frame;
        }
        HideHint();
    }

    public void ShowHint()
    {
        hiding?.Stop();
        (scaleObj.TitleText, scaleObj.Ribbon!.Colour) = IsCurse(type) ? (Localization.Get("PopupSmartHint_Curse"), Tint.Purple)
            : (Localization.Get("PopupSmartHint_Title"), Tint.Blue);
        var (picture, mark) = HintPictures.Of(type);
        hintImg.SetPicture(picture);
        hintMark.SetPicture(mark);
        closeButton.Text = Localization.Get(IsGuide(type) ? "BtnQuestGuide" : "BtnOk");
        var height = MathF.Max(LeastText, des.PreferredHeight);
        scaleObj.ContentHeight = TextTop + height;
        des.Object.PutAt(22, TextTop, TextWidth, height);
        ShowParts(panel: true, bulb: false);
        addToBackStack = true;
        if (IsGuide(type) && Menu is { } menu) ShowWays(menu);
    }

    void ShowParts(bool panel, bool bulb)
    {
        scaleObj.Object.SetActive(panel);
        blackBG.Object.SetActive(panel && !IsGuide(type));
        ways.Object.SetActive(panel && IsGuide(type));
        buttonLightBulb.Object.SetActive(bulb);
        if (panel) Object.Get<PopupMotion>()!.Come();
    }

    public void HideHint()
    {
        hiding?.Stop();
        if (GameClient.Instance?.UInfo is { } account && type is HintType.MergeItem or HintType.PutItem)
            World.Settings.Set(type == HintType.MergeItem ? PlayePrefKey.GetMergeItemHint(account) : PlayePrefKey.GetPutItemHintKey(account), 1);
        if (IsCurse(type) && BattleController.Instance is { } battle) battle._hardModeController.ActiveCurseAfterBoss();
        OnCloseBtnClick(false);
    }

    static ScreenMain? Menu => ScreenMain.instance;

    /// <summary>The place in the menu that a guide leads to.</summary>
    int Goal => type == HintType.UpgradeTalent ? ScreenMain.Talents : ScreenMain.Cards;

    void ShowWays(ScreenMain menu)
    {
        shownAt = menu.mainScroll.TargetPanel;
        var goal = Spotlight.Around(menu.ButtonOf(Goal).Object, InTab);
        if (shownAt == ScreenMain.Home) ways.Show(goal, Spotlight.Around(menu.MainButton!.Object));
        else ways.Show(goal);
    }

    /// <summary>Closes the guide when the player goes to another place or into a battle.</summary>
    protected override void OnUpdate()
    {
        if (!ways.Object.Active || Menu is not { } menu) return;
        if (menu.mainScroll.TargetPanel != shownAt) Follow();
        else if (PopupLoadingBattle.Instance is not null) HideHint();
    }

    void Go()
    {
        if (IsGuide(type)) Menu?.mainScroll.GoToPanel(Goal);
        Follow();
    }

    void Follow()
    {
        HideHint();
        if (IsGuide(type) && Menu?.mainScroll.TargetPanel == Goal) Followed?.Invoke();
    }

    public override void OnBackBtnClick() => HideHint();
}
