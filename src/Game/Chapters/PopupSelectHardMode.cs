namespace WindingKeep.Chapters;

/// <summary>
/// The list of hard levels, in which cleared chapters can be played again under harder rules. The first two chapters are too short to
/// have any.
/// </summary>
public sealed class PopupSelectHardMode : Popup<PopupSelectHardMode>
{
    internal const int FirstChapter = 2;
    const float Height = 1460;

    PopupPanel panel = null!;

    public static readonly Template Template = Define(popup =>
        popup.panel = popup.AddPanel(Localization.Get("PopupSelectHardMode_Title"), Height, isWide: true, ribbon: Tint.Red, hasButtons: false));

    static int Chapters => ConfigManager.GetRealChapterCount();

    public static PopupSelectHardMode Creat()
    {
        var popup = Open();
        var height = (Chapters - FirstChapter) * HardModeChapterObj.Step;
        var scroll = popup.panel.Content.AddScroll(0, 0, 920, Height + 20, height);
        scroll.content!.Object.Add<HardModeList>();
        scroll.verticalNormalizedPosition = 1 - Math.Clamp((AlmostDone - FirstChapter) * HardModeChapterObj.Step / (height - Height), 0, 1);
        return popup;
    }

    /// <summary>The last chapter in which only the hardest level is left. The list opens there.</summary>
    static int AlmostDone => Enumerable.Range(0, UserInfo.Current.GetHighestChapter() + 1)
        .LastOrDefault(static c => UserInfo.Current.GetHighestHardModeClearInChapter(c) == HardModeChapterObj.Levels - 1);
}
