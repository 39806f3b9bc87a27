namespace WindingKeep.Menu;

/// <summary>Chapters that were cleared can be played again under harder rules; the first two are too short for it.</summary>
public sealed class PopupSelectHardMode : Popup<PopupSelectHardMode>
{
    const int FirstChapter = 2;
    const float Height = 1460;

    readonly List<SceneObject> rows = [];
    PopupPanel panel = null!;
    SceneObject list = null!;

    public static readonly Template Template = Define(popup =>
        popup.panel = popup.AddPanel(Localization.Get("PopupSelectHardMode_Title"), Height, isWide: true, ribbon: Tint.Red, hasButtons: false));

    static int Chapters => ConfigManager.GetRealChapterCount();

    public static PopupSelectHardMode Creat()
    {
        var popup = Open();
        var height = (Chapters - FirstChapter) * HardModeChapterObj.Step;
        var scroll = popup.panel.Content.AddScroll(0, 0, 920, Height + 20, height);
        popup.list = scroll.content!.Object;
        popup.ShowChapters();
        scroll.verticalNormalizedPosition = 1 - Math.Clamp((AlmostDone - FirstChapter) * HardModeChapterObj.Step / (height - Height), 0, 1);
        return popup;
    }

    /// <summary>The last chapter with only its hardest level left: there the list begins.</summary>
    static int AlmostDone => Enumerable.Range(0, GameClient.Instance!.UInfo.GetHighestChapter() + 1).LastOrDefault(static c => GameClient.Instance!.UInfo.GetHighestHardModeClearInChapter(c) == HardModeChapterObj.Levels - 1);

    void ShowChapters()
    {
        for (var chapter = FirstChapter; chapter < Chapters; chapter++) rows.Add(HardModeChapterObj.AddChapter(list, chapter - FirstChapter, chapter, GameClient.Instance!.UInfo));
    }

    /// <summary>What was claimed looks different from now on.</summary>
    public void LoadAfterTakeReward()
    {
        foreach (var row in rows) row.Destroy();
        rows.Clear();
        ShowChapters();
    }
}
