namespace WindingKeep.Chapters;

/// <summary>The menu's place for chapters. It shows the chosen chapter and starts its battle.</summary>
public sealed class GroupChapter : MenuPlace
{
    const float Float = 14, FloatSeconds = 2.4f, FirstScale = 0.8f;
    const float BackSeconds = 0.25f, IslandBack = 0.706f, IslandDown = 98, RibbonBack = 0.91f, RibbonDown = 204;

    Image chapterImg = null!;
    Label chapterNameText = null!, waveText = null!;
    SceneObject unlockHardMode = null!, island = null!, ribbon = null!;
    NormalChestGroup chestGroup = null!;
    HomeColumn left = null!, right = null!;
    int shownChapter = -1;

    static UserInfo Account => UserInfo.Current;

    public ButtonGrpChapterContainer grpButtons { get; private set; } = null!;
    public KitButton goBtn { get; private set; } = null!;
    public override KitButton MainButton => goBtn;

    protected override void OnWake()
    {
        island = Object.AddBox("Island", 200, 464, 680, 544);
        chapterImg = island.AddImage("", 0, 0, 680, 544);
        chapterImg.Object.Add<Button>().OnClick(ShowPopupChapter);
        chapterImg.Rect.SlideTo(chapterImg.Rect.AnchoredPosition + new Vector2(0, Float), FloatSeconds).Ease(Ease.InOutQuad).PingPong();
        chapterNameText = Object.AddRibbon("", 540, 424, 724, Tint.Blue, 1.1f, 48).Text;
        ribbon = chapterNameText.Object.Parent!;
        waveText = Object.AddPlate("", 370, 976, 340, 76);
        Object.AddPictureButton("Chapters", "", 812, 938, ShowPopupChapter, 112);
        goBtn = Object.AddButton(Localization.Get("Btn_Play"), 290, 1400, 500, 204, Tint.Yellow, LoadBattle, BattleFlow.Price, 74);
        (goBtn.Object.Name, goBtn.Button.IsWary) = ("Play", true);
        Object.AddIconButton("Cards", 820, 1426, 176, 168, Tint.Blue, ToTabCard, 116).Object.Name = "ToCards";
        var hardModeBtn = Object.AddIconButton("HardMode", 84, 1426, 176, 168, Tint.Blue, static () => PopupSelectHardMode.Creat(), 116);
        hardModeBtn.Object.Name = "HardModes";
        unlockHardMode = hardModeBtn.Object.AddLock(pressed: static () => ScreenMain.SayWhatOpens(EventModeType.HardMode));
        chestGroup = NormalChestGroup.Create(Object, (Canvas.Width - NormalChestGroup.Width) / 2, 1100);
        (left, right) = (HomeColumn.Create(Object, 100, 566), HomeColumn.Create(Object, 980, 566));
        grpButtons = Object.AddFilled("Events").Add<ButtonGrpChapterContainer>();
        grpButtons.Opened += StepBack;
    }

    /// <summary>Shows the buttons of the features that are available to this player.</summary>
    public void ShowButtons(IReadOnlyList<HomeButton> onCord, IReadOnlyList<HomeButton> atLeft, IReadOnlyList<HomeButton> atRight)
    {
        grpButtons.Show(onCord);
        left.Show(atLeft);
        right.Show(atRight);
    }

    /// <summary>Makes the island smaller and lower while a second cord of buttons is open, so that the cord doesn't cover it.</summary>
    void StepBack(bool isBack)
    {
        Move(island, isBack ? IslandBack : 1, 464 + 272 + (isBack ? IslandDown : 0));
        Move(ribbon, isBack ? RibbonBack : 1, 435 + (isBack ? RibbonDown : 0));
        foreach (var column in (HomeColumn[])[left, right]) column.StepDown(isBack, BackSeconds);
    }

    static void Move(SceneObject thing, float scale, float y)
    {
        Tween.StopAll(thing);
        Tween.ScaleTo(thing, scale, BackSeconds).InRealTime();
        Tween.LocalMoveTo(thing, new Vector3(0, Canvas.Height / 2 - y, 0), BackSeconds).InRealTime();
    }

    public void ToTabCard() => ScreenMain.instance!.mainScroll.GoToPanel(ScreenMain.Cards);

    public void ShowPopupChapter() => PopupSelectChapter.Creat(Account.currentChapter);

    /// <summary>Called when the menu opens. After a battle in a hard level the list of hard levels is opened again.</summary>
    public void LoadChapter()
    {
        if (GameClient.Instance is null) return;
        if (Account.currentHardMode > 0) PopupSelectHardMode.Creat();
        GameClient.Instance.ChangeCurrentHardmode(0);
        SyncNetworkData();
        chestGroup.LoadChestGroup();
    }

    public override void SyncNetworkData()
    {
        if (ConfigManager.chapterConfigs.Find(Account.currentChapter) is not { } chapter) return;
        unlockHardMode.SetActive(Account.IsLockedEventMode(EventModeType.HardMode));
        if (shownChapter != Account.currentChapter) ShowIsland(chapter);
        chapterNameText.Text = $"{Localization.Get("Chapter")} {Account.currentChapter + 1}. {Localization.Get(chapter.codeName)}";
        waveText.Text = $"{Localization.Get("MaxWave")} {Account.GetCurrentHighestWaveInHardMode(Account.currentChapter, 0) + 1}/{chapter.WaveCount}";
    }

    void ShowIsland(ChapterInfor chapter)
    {
        shownChapter = Account.currentChapter;
        chapterImg.SetPicture(ConfigManager.GetChapterImg(chapter.sprite) ?? "");
        chapterImg.Object.LocalScale = new Vector3(FirstScale);
        Tween.ScaleTo(chapterImg.Object, 1, 0.35f).Ease(Ease.OutBack).InRealTime();
    }

    /// <summary>Starts a battle in the chosen chapter. New players start with the training instead.</summary>
    public void LoadBattle()
    {
        if (TutorialHelper.IsCompletedStage(Account, TutorialStage.BattleTraining)) BattleFlow.Enter(Account.currentChapter);
        else
        {
            AppFlyerManager.LogFTUEStep(1, "training_battle_start");
            GameClient.Instance!.RequestDoneStepTutorialStage(TutorialStage.BattleTraining, 1);
        }
    }
}
