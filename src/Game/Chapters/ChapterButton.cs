/*
 * Builds a row of the chapter list and fills it for a given chapter. Make adds the component,
 * OnWake creates the pieces, and Init places and fills them, so it can be called again when the
 * chapter or the account changes. The island and the button both lead to ChooseChapter, which
 * switches the chapter or explains the lock. Chapters count from zero in the code and from one on
 * the screen.
 */
namespace WindingKeep.Chapters;

/// <summary>A chapter in the list, with its island on one side, its texts on the other, and a dotted path to the next chapter.</summary>
public sealed class ChapterButton : Component
{
    public const float Height = 400;
    const float Width = 460, LargeWidth = 540, Middle = 190, IslandX = 290, TextWidth = 480;
    const int Steps = 12;

    readonly Shade[] steps = new Shade[Steps];
    Image chapterImg = null!, blockImg = null!;
    SceneObject texts = null!, press = null!;
    Label chapterNumberText = null!, chapterNameText = null!, waveText = null!, opensText = null!;
    KitButton chooseChapterBtn = null!;
    int chapter;

    static UserInfo Account => UserInfo.Current;

    /// <summary>
    /// Worked out afresh at each use, so a tap follows the account's present state even if the row
    /// was drawn earlier.
    /// </summary>
    bool IsLocked => chapter > Account.GetHighestChapter();

    /// <summary>
    /// Returns the outer row, while the ChapterButton sits on its child.
    /// </summary>
    internal static SceneObject Make(SceneObject parent)
    {
        var row = parent.AddBox("Row", 0, 0, Canvas.Width, Height);
        row.AddFilled("Chapter").Add<ChapterButton>();
        return row;
    }

    /// <summary>
    /// Most positions are provisional, because the sides depend on the chapter number that only
    /// Init knows.
    /// </summary>
    protected override void OnWake()
    {
        for (var i = 0; i < Steps; i++) steps[i] = Object.AddShade(0, 0, 18, 18, SkiaSharp.SKColors.White, 9);
        chapterImg = Object.AddImage("", 0, 0, Width, Width * 0.8f);
        blockImg = Object.AddIcon("Lock", 0, 0, 120);
        press = Object.AddBox("Island", 0, 0, Width, Height - 60);
        press.Add<Button>().OnClick(ChooseChapter);
        texts = Object.AddBox("Texts", 0, 0, TextWidth, Height);
        chapterNumberText = texts.AddText("", 0, Middle - 140, TextWidth, 56, Letters.Bright(36) with { Colour = Ink.Gold });
        chapterNameText = texts.AddText("", 0, Middle - 92, TextWidth, 72, Letters.Bright(52));
        waveText = texts.AddText("", 0, Middle - 24, TextWidth, 56, Letters.Bright(36));
        opensText = texts.AddText("", 20, Middle + 30, TextWidth - 40, 110, Letters.Bright(36) with { Colour = Ink.Gold }, wraps: true);
        chooseChapterBtn = texts.AddButton(Localization.Get("Btn_Choose"), (TextWidth - 300) / 2, Middle + 44, 300, 116, Tint.Blue, ChooseChapter, size: 44);
    }

    public void Init(int number)
    {
        chapter = number;
        var design = ConfigManager.chapterConfigs.Find(number)!;
        // Even numbers put the island on the left and odd ones on the right, so the path swings
        // from side to side.
        var (isLocked, isChosen, isLeft) = (IsLocked, Account.currentChapter == number, number % 2 == 0);
        var (x, width) = (isLeft ? IslandX : Canvas.Width - IslandX, isChosen ? LargeWidth : Width);
        chapterImg.SetPicture(ConfigManager.GetChapterImg(design.sprite) ?? "");
        chapterImg.Look = isLocked ? Look.Grey : Look.Normal;
        // The picture stays centred on Middle at any size. A chosen one is 540 by 432 and starts
        // at -26, slightly above the row; others are 460 by 368 and start at 6.
        chapterImg.Object.PutAt(x - width / 2, Middle - width * 0.4f, width, width * 0.8f);
        blockImg.Object.PutAt(x - 60, Middle - 50, 120, 120);
        blockImg.Object.SetActive(isLocked);
        press.PutAt(x - Width / 2, 30, Width, Height - 60);
        texts.PutAt((isLeft ? Canvas.Width - 300 : 300) - TextWidth / 2, 0, TextWidth, Height);
        // The stored wave counts from zero, so index 4 shows as 5. A locked chapter shows 0.
        var best = isLocked ? 0 : Account.GetCurrentHighestWaveInHardMode(number, 0) + 1;
        chapterNumberText.Text = $"{Localization.Get("Chapter")} {number + 1}";
        chapterNameText.Text = Localization.Get(design.codeName);
        waveText.Text = $"{Localization.Get("MaxWave")} {best}/{design.WaveCount}";
        // The index equals the displayed number of the chapter before: index 3 is shown as chapter
        // 4 and asks for chapter 3.
        opensText.Text = isLocked ? Localization.Format("ClearChapterToUnlock", number) : "";
        (chooseChapterBtn.Object.Name, press.Name) = ($"Choose{number + 1}", $"Island{number + 1}");
        chooseChapterBtn.Colour = isChosen ? Tint.Green : Tint.Blue;
        chooseChapterBtn.Object.SetActive(!isLocked);
        ShowWayOn(x, isLocked || number == Account.GetHighestChapter());
    }

    /// <summary>Draws the dotted path to the next chapter on the other side. It is pale until that chapter is unlocked.</summary>
    void ShowWayOn(float x, bool isAhead)
    {
        var isLast = chapter + 1 >= ConfigManager.GetRealChapterCount();
        for (var i = 0; i < Steps; i++)
        {
            // Runs from about 0.07 to 0.86, so the dots begin just off the curve's start and stop
            // short of its end.
            var t = (i + 1f) / Steps * 0.86f;
            var far = Canvas.Width - x;
            // Negative heights lie above the row, so the curve climbs out of it and ends on the
            // opposite side.
            var at = Cubic(new(x, 70), new(x, -90), new(far, 40), new(far, -90), t);
            steps[i].Object.PutAt(at.X - 9, at.Y - 9, 18, 18);
            steps[i].Opacity = isAhead ? 0.5f : 1;
            steps[i].Object.SetActive(!isLast);
        }
    }

    /// <summary>
    /// Evaluates a Bézier curve by repeated interpolation: t = 0 gives a, t = 1 gives d, and b and
    /// c only bend the way between.
    /// </summary>
    static Vector2 Cubic(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t) =>
        Vector2.Lerp(Vector2.Lerp(Vector2.Lerp(a, b, t), Vector2.Lerp(b, c, t), t), Vector2.Lerp(Vector2.Lerp(b, c, t), Vector2.Lerp(c, d, t), t), t);

    /// <summary>Chooses the chapter. A locked one tells what unlocks it.</summary>
    public void ChooseChapter()
    {
        // Needed although Init hides the button of a locked chapter, because its island still
        // takes taps.
        if (IsLocked)
        {
            PopupMessage.Create(MessagePopupType.TEXT, Localization.Format("ClearChapterToUnlock", chapter));
            return;
        }
        GameClient.Instance!.ChangeCurrentChapter(chapter);
        NetworkDataSync.SyncAll();
        PopupSelectChapter.Instance!.OnCloseBtnClick(false);
    }
}
