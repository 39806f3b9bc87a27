using System.Globalization;
using System.Numerics;

namespace WindingKeep.Menu;

/// <summary>The chosen chapter, and the way into its battle.</summary>
public sealed class GroupChapter : MenuPlace
{
    const float Float = 14, FloatSeconds = 2.4f, FirstScale = 0.8f;

    Image chapterImg = null!;
    Label chapterNameText = null!, waveText = null!;
    SceneObject unlockHardMode = null!;
    NormalChestGroup chestGroup = null!;
    int shownChapter = -1;

    static UserInfo Account => GameClient.Instance!.UInfo;

    protected override void OnWake()
    {
        chapterImg = Object.AddImage("", 200, 464, 680, 544);
        chapterImg.Object.Add<Button>().OnClick(ShowPopupChapter);
        chapterImg.Rect.SlideTo(chapterImg.Rect.AnchoredPosition + new Vector2(0, Float), FloatSeconds).Ease(Ease.InOutQuad).PingPong();
        chapterNameText = Object.AddRibbon("", 540, 424, 724, Tint.Blue, 1.1f, 48).Text;
        waveText = Object.AddPlate("", 370, 976, 340, 76);
        Object.AddButton(Localization.Get("Btn_Play"), 290, 1400, 500, 204, Tint.Yellow, LoadBattle, BattleFlow.Price, 84).Object.Name = "Play";
        Object.AddIconButton("Modes", 820, 1426, 176, 168, Tint.Blue, ShowPopupChapter, 116).Object.Name = "Chapters";
        var hardModeBtn = Object.AddIconButton("HardMode", 84, 1426, 176, 168, Tint.Blue, static () => PopupSelectHardMode.Creat(), 116);
        hardModeBtn.Object.Name = "HardModes";
        unlockHardMode = hardModeBtn.Object.AddLock(pressed: SayWhatOpensHardMode);
        chestGroup = NormalChestGroup.Create(Object, (Canvas.Width - NormalChestGroup.Width) / 2, 1100);
    }

    public void ShowPopupChapter() => PopupSelectChapter.Creat(Account.currentChapter);

    static void SayWhatOpensHardMode() =>
        PopupMessage.Create(MessagePopupType.TEXT, Localization.Format("HardModeLocked", ConfigManager.GetChapterUnLockEventMode(EventModeType.HardMode) - 1));

    /// <summary>Whoever comes from a hard battle finds the list of them open again.</summary>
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
        chapterNameText.Text = string.Create(CultureInfo.InvariantCulture, $"{Localization.Get("Chapter")} {Account.currentChapter + 1}. {Localization.Get(chapter.codeName)}");
        waveText.Text = string.Create(CultureInfo.InvariantCulture, $"{Localization.Get("MaxWave")} {Account.GetCurrentHighestWaveInHardMode(Account.currentChapter, 0) + 1}/{chapter.WaveCount}");
    }

    void ShowIsland(ChapterInfor chapter)
    {
        shownChapter = Account.currentChapter;
        chapterImg.SetPicture(ConfigManager.GetChapterImg(chapter.sprite) ?? "");
        chapterImg.Object.LocalScale = new Vector3(FirstScale);
        Tween.ScaleTo(chapterImg.Object, 1, 0.35f).Ease(Ease.OutBack).InRealTime();
    }

    public void LoadBattle() => BattleFlow.Enter(Account.currentChapter);
}
