/*
 * Builds the result panel once, hidden, and fills it in two steps. Show sets the title, picture
 * and wave and lets Arrange place everything below the wave, already leaving room for the rewards.
 * ShowRewards comes later and makes the header, the rewards and the record tag visible in that
 * room. Show must therefore come first, with a count that matches the reward passed afterwards.
 */
namespace WindingKeep.Chapters;

/// <summary>A battle's results: the chapter or mode, the wave reached, and the rewards.</summary>
public sealed class ResultPanel : Component
{
    const float Width = 920, PictureY = 210, PictureWidth = 600, ModeWidth = 460, WaveTop = 430, WaveHeight = 170, WaveBottom = 620, HeaderHeight = 80, AtHomeHeight = 56;

    PopupPanel panel = null!;
    Image chapterImg = null!;
    Label wave = null!, atHome = null!;
    SceneObject newScore = null!, rewardHeader = null!, premium = null!;
    SumariesContainer sumariesContainer = null!;
    NormalChestGroup chestGroup = null!;

    public static ResultPanel Create(PopupBase popup, Action goOn)
    {
        var panel = popup.AddPanel("", WaveBottom, isWide: true, ribbon: Tint.Gold, hasClose: false);
        var result = panel.Object.Add<ResultPanel>();
        result.panel = panel;
        result.Build(panel.Content);
        panel.AddMainButton(Localization.Get("Btn_Continue"), goOn).Object.Name = "NextBattle";
        // The panel stays inactive until Show. PopupEndGame takes its active state as the sign
        // that the back key may leave for the menu.
        panel.Object.SetActive(false);
        return result;
    }

    void Build(SceneObject content)
    {
        content.AddPicture("ui/rays", Width / 2, PictureY + 20, 900, parts: "glow").Opacity = 0.8f;
        chapterImg = content.AddImage("", 0, 0, PictureWidth, PictureWidth);
        wave = content.AddText("", 40, WaveTop, Width - 80, WaveHeight, Letters.Bright(120));
        newScore = content.AddTag(Localization.Get("PopupEndGame_NewRecord"), 736, 404, 250, Tint.Green).Object.Parent!;
        chestGroup = NormalChestGroup.Create(content, (Width - NormalChestGroup.Width) / 2, WaveBottom);
        atHome = content.AddText(Localization.Get("ChestsWaitAtHome"), 40, WaveBottom, Width - 80, AtHomeHeight, Letters.Strong(40, TextAlign.Centre));
        rewardHeader = content.AddBox("Header", 0, 0, Width, HeaderHeight);
        rewardHeader.AddText(Localization.Get("Rewards"), 0, 0, Width, HeaderHeight, Letters.Strong(48, TextAlign.Centre));
        premium = rewardHeader.AddIcon("Premium", 640, HeaderHeight / 2 - 6, 84).Object;
        sumariesContainer = content.AddBox("Rewards", 0, 0, Width, 220).Add<SumariesContainer>();
        // The premium icon is hidden on its own although it lies in the header, because activating
        // the header would otherwise show it too.
        foreach (var later in new[] { newScore, chestGroup.Object, rewardHeader, premium }) later.SetActive(false);
    }

    /// <summary>Shows the results. "elsewhere" is the mode of battles outside the chapters; those have no chests.</summary>
    public void Show(ResultInfor result, int rewardCount, bool hasChests, BattleMode? elsewhere)
    {
        // A mode outside the chapters takes precedence, and the result's chapter is then not read.
        if (elsewhere is { } mode) ShowPlace($"icons/{mode}", Localization.Get(mode.ToString()), ModeWidth);
        else ShowChapter(result.chapter, result.currentHardMode);
        panel.Ribbon!.Colour = result._result == ResultBattle.LOSE ? Tint.Red : Tint.Gold;
        Object.SetActive(true);
        // Arrange sets the panel's height, so it runs before the panel's motion starts.
        Arrange(rewardCount, hasChests);
        panel.Popup.Object.Get<PopupMotion>()!.Come();
        wave.CountTo(0, result.newWave, static n => Localization.Format("WaveLeoThap", n));
    }

    void ShowChapter(int chapter, int hardMode)
    {
        // Chapters count from 0 but their names from 1, so chapter 0 reads Chapter_Name_1. A hard
        // level's title puts the level after the name; otherwise the chapter's number comes before
        // it.
        var number = (chapter + 1).ToString();
        var name = Localization.Get($"Chapter_Name_{number}");
        var title = hardMode > 0 ? $"{name}. {Localization.Format("BattlePlayerLevel", hardMode)}" : $"{Localization.Get("Chapter")} {number}. {name}";
        ShowPlace(ConfigManager.GetChapterImg(ConfigManager.chapterConfigs.Find(chapter)?.sprite) ?? "", title, PictureWidth);
    }

    void ShowPlace(string picture, string name, float width)
    {
        chapterImg.SetPicture(picture);
        // Keeps the picture's centre at PictureY for any width, in a box 0.8 times as high as
        // wide. A width of 600 gives a top of -30 and a height of 480; 460 gives 26 and 368.
        chapterImg.Object.PutAt((Width - width) / 2, PictureY - width * 0.4f, width, width * 0.8f);
        panel.TitleText = name;
    }

    /// <summary>
    /// Stacks the parts below the wave: the note about waiting chests, the chests, then the
    /// rewards. A part that is absent takes no room. Without chests the rewards' header starts at
    /// 620; with the note, the chests start at 676 and the header follows them.
    /// </summary>
    void Arrange(int rewardCount, bool hasChests)
    {
        // The row begins with the first unopened chest, which may belong to an earlier chapter than the battle.
        var isCalled = hasChests && NormalChestGroup.HasWaiting(UserInfo.Current);
        atHome.Object.SetActive(isCalled);
        var chests = WaveBottom + (isCalled ? AtHomeHeight : 0);
        chestGroup.Object.PutAt((Width - NormalChestGroup.Width) / 2, chests, NormalChestGroup.Width, NormalChestGroup.Height);
        var top = hasChests ? chests + NormalChestGroup.Height : WaveBottom;
        rewardHeader.PutAt(0, top, Width, HeaderHeight);
        sumariesContainer.Object.PutAt(0, top + HeaderHeight + 10, Width, 220);
        // The rewards begin 90 below top, so the 30 here leaves 20 free beneath them. Without
        // rewards the panel ends at top, and the header's place lies outside it.
        panel.ContentHeight = rewardCount > 0 ? top + HeaderHeight + 30 + SumariesContainer.HeightFor(rewardCount) : top;
        chestGroup.Object.SetActive(hasChests);
        if (hasChests) chestGroup.LoadChestGroup();
    }

    public void ShowRewards(GeneralReward? reward, bool isRecord)
    {
        if (isRecord)
        {
            newScore.SetActive(true);
            newScore.DropIn();
        }
        // With a null or empty reward the header stays hidden, but a record has been shown by
        // then.
        if (reward is not { Count: > 0 }) return;
        rewardHeader.SetActive(true);
        // The icon lies inside the header, so it needs setting only when there are rewards.
        // Without a client it stays hidden.
        premium.SetActive(GameClient.Instance?.UInfo.IsHavePremium() ?? false);
        sumariesContainer.LoadContainer(reward);
    }
}
