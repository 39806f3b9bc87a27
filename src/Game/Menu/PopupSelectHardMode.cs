namespace WindingKeep.Menu;

/// <summary>Chapters that were cleared can be played again under harder rules; the first two are too short for it.</summary>
public sealed class PopupSelectHardMode : Popup<PopupSelectHardMode>
{
    const int FirstChapter = 2;
    const float Height = 1460;

    PopupPanel panel = null!;

    public static readonly Template Template = Define(popup =>
        popup.panel = popup.AddPanel(Localization.Get("PopupSelectHardMode_Title"), Height, isWide: true, ribbon: Tint.Red, hasButtons: false));

    public static PopupSelectHardMode Creat()
    {
        var popup = Open();
        var (account, chapters) = (GameClient.Instance!.UInfo, ConfigManager.GetRealChapterCount());
        var list = popup.panel.Content.AddScroll(0, 0, 920, Height + 20, (chapters - FirstChapter) * HardModeChapterObj.Step);
        for (var chapter = FirstChapter; chapter < chapters; chapter++) HardModeChapterObj.AddChapter(list.content!.Object, chapter - FirstChapter, chapter, account);
        return popup;
    }
}
