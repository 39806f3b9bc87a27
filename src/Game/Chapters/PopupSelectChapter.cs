/*
 * Shows the chapters in a scrolling list whose rows are numbered from the top, while chapters are
 * numbered from the bottom. Creat decides how many chapters to show, and Fill turns a row's place
 * into a chapter. Fill reads the chapters field, so that must be set before the list is shown.
 */
namespace WindingKeep.Chapters;

/// <summary>The list of chapters, from the first one at the bottom up to the next locked ones.</summary>
public sealed class PopupSelectChapter : Popup<PopupSelectChapter>
{
    const int LockedAhead = 2, RowsOnCanvas = 5;
    const float Header = 168;

    RowList list = null!;
    int chapters;

    public static readonly Template Template = Define(popup =>
    {
        var sky = popup.Object.AddFilled("Sky").Add<Image>();
        sky.Fit = ImageFit.Background;
        sky.SetPicture("ui/sky", only: "plain clouds");
        sky.Shield();
        popup.list = popup.Object.AddRowList(0, Header, Canvas.Width, Canvas.Height - Header, ChapterButton.Height, ChapterButton.Make, popup.Fill);
        popup.Object.AddFrame("panel", -30, -60, Canvas.Width + 60, Header + 70, Tint.Night).Shield();
        popup.Object.AddText(Localization.Get("PopupSelectChapter_Title"), 170, 24, Canvas.Width - 340, 120, Letters.Bright(64));
        var corner = popup.Object.AddBox("Corner", 0, 0, Canvas.Width, Header);
        corner.Add<ReadingOrder>();
        corner.AddIconButton("Close", 948, 24, 104, 112, Tint.Red, () => popup.OnCloseBtnClick(true), 58).Object.Name = "Close";
    });

    public static PopupSelectChapter Creat(int curentChapter)
    {
        var popup = Open();
        // The highest chapter counts from 0. If it is 6, the list wants 7 + 2 = 9 chapters, but
        // never more than exist and otherwise at least 5.
        popup.chapters = Math.Min(ConfigManager.GetRealChapterCount(), Math.Max(RowsOnCanvas, UserInfo.Current.GetHighestChapter() + 1 + LockedAhead));
        popup.list.Show(popup.chapters + 1);
        // Reverses the sum in Fill: with 9 chapters, chapter 8 is at place 1 and chapter 0 at
        // place 9.
        popup.list.ScrollTo(popup.chapters - curentChapter);
        return popup;
    }

    /// <summary>Fills a row. The top one stays empty, so that the close button covers no chapter.</summary>
    void Fill(SceneObject row, int place)
    {
        var button = row.GetInChildren<ChapterButton>(includeInactive: true)!;
        button.Object.SetActive(place > 0);
        if (place > 0) button.Init(chapters - place);
    }
}
