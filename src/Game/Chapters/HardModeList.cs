namespace WindingKeep.Chapters;

/// <summary>The rows of all chapters that have hard levels.</summary>
sealed class HardModeList : NetworkDataSync
{
    readonly List<SceneObject> rows = [];
    List<ChapterData>? shown;

    protected override void OnWake() => SyncNetworkData();

    /// <summary>Rebuilds the rows, but only when the chapters have changed. Otherwise a press that has just begun would be lost.</summary>
    public override void SyncNetworkData()
    {
        var account = UserInfo.Current;
        if (shown == account.chapterDatas) return;
        shown = account.chapterDatas;
        foreach (var row in rows) row.Destroy();
        rows.Clear();
        for (var chapter = PopupSelectHardMode.FirstChapter; chapter < ConfigManager.GetRealChapterCount(); chapter++)
            rows.Add(HardModeChapterObj.LoadChapterAndHardMode(Object, chapter - PopupSelectHardMode.FirstChapter, chapter, account));
    }
}
