namespace WindingKeep.Chapters;

/// <summary>
/// The chests at waves of the chapters, as one long row. It shows the chests around the first unopened one and the progress between
/// them.
/// </summary>
public sealed class NormalChestGroup : NetworkDataSync
{
    public const float Width = 796, Height = 236;
    const int Buttons = 4, Before = 2;
    const float Step = 265, BarTop = 96, Seconds = 1;

    readonly List<(int Chapter, int Chest)> listNormalRewards = [];
    readonly RewardChestButton[] rewardChestButtons = new RewardChestButton[Buttons];
    Rect content = null!;
    KitBar bar = null!;
    Vector2 origin;
    List<ChapterData>? shown;
    int first;
    bool isStart;

    /// <summary>The visible chests. One more lies beyond the edge, for the sliding animation.</summary>
    Span<RewardChestButton> InSight => rewardChestButtons.AsSpan(isStart ? 0 : 1, Buttons - 1);

    static UserInfo Account => UserInfo.Current;

    /// <summary>True when a chest can be opened.</summary>
    public static bool HasWaiting(UserInfo account) =>
        account.chapterDatas?.Exists(static chapter =>
            chapter.hardModeDatas is [var normal, ..] && ConfigManager.chapterConfigs.Find(chapter.chapterID)?.rewardInMode[0].rewardInWaves
        .Where((chest, place) => normal.highestWave + 1 >= chest.requireWave && !chapter.IsTaken(place)).Any() == true) == true;

    /// <summary>Creates the group. The place is counted from the parent's upper left corner.</summary>
    public static NormalChestGroup Create(SceneObject parent, float left, float top)
    {
        var made = parent.AddBox("Chests", left, top, Width, Height);
        made.Add<ReadingOrder>();
        return made.Add<NormalChestGroup>();
    }

    protected override void OnWake()
    {
        bar = Object.AddBar(0, BarTop, Width, 40);
        var window = Object.AddBox("Window", 0, 0, Width, Height);
        window.Add<Mask>();
        var row = window.AddBox("Row", 0, 0, Buttons * Step, Height);
        (content, origin) = (row.Rect!, row.Rect!.AnchoredPosition);
        var preview = Object.AddBox("Preview", 0, 0, Width, 0).Add<PreviewRewardInChest>();
        for (var i = 0; i < Buttons; i++)
        {
            rewardChestButtons[i] = row.AddBox("Chest", i * Step, 0, Step, Height).Add<RewardChestButton>();
            rewardChestButtons[i].Preview = preview;
        }
    }

    /// <summary>Updates the chests when the chapters have changed. The row doesn't slide on while a visible chest can be opened.</summary>
    public override void SyncNetworkData()
    {
        if (shown is null || shown == Account.chapterDatas) return;
        shown = Account.chapterDatas;
        SetChestButton();
        foreach (var chest in InSight)
            if (chest.Waits) return;
        LoadChestGroup();
    }

    /// <summary>Slides to the first unopened chest.</summary>
    public void LoadChestGroup()
    {
        if (listNormalRewards.Count == 0) ListAll();
        shown = Account.chapterDatas;
        var next = listNormalRewards.FindIndex(static r => Account.FindChapter(r.Chapter) is { } chapter && !chapter.IsTaken(r.Chest));
        // When all chests have been opened, the last ones are shown.
        if (next < 0 && listNormalRewards is [.., var last] && Account.FindChapter(last.Chapter) is not null) next = listNormalRewards.Count - 1;
        LoadGroup(Math.Max(0, next) - Before);
    }

    void ListAll()
    {
        for (var chapter = 0; chapter < ConfigManager.GetRealChapterCount(); chapter++)
            for (var chest = 0; chest < ConfigManager.chapterConfigs.Find(chapter)!.rewardInMode[0].rewardInWaves.Count; chest++) listNormalRewards.Add((chapter, chest));
    }

    /// <summary>
    /// Shows three chests from this index, with the first unopened one in the middle. At the start of the row it is further left. Some
    /// tables have only three chests.
    /// </summary>
    void LoadGroup(int id)
    {
        var last = listNormalRewards.Count - Buttons;
        (first, isStart) = (Math.Clamp(id, 0, Math.Max(0, last)), id < 0 || last < 0);
        SetChestButton();
        content.AnchoredPosition = Shifted(isStart ? Step : 0);
        content.SlideTo(Shifted(isStart ? 0 : -Step), Seconds).Ease(Ease.OutCubic);
    }

    void SetChestButton()
    {
        for (var i = 0; i < Buttons; i++)
        {
            var place = first + i;
            rewardChestButtons[i].Object.SetActive(place < listNormalRewards.Count);
            if (place < listNormalRewards.Count) rewardChestButtons[i].LoadChest(listNormalRewards[place].Chapter, listNormalRewards[place].Chest);
        }
        bar.Share = ProgressAlong(InSight) / Width;
        // All chests that can be opened shake, but only the first one gets a red dot.
        var hasCaller = false;
        foreach (var chest in InSight)
        {
            chest.Notice.ShowAlert(chest.Waits && !hasCaller);
            hasCaller |= chest.Waits;
        }
    }

    Vector2 Shifted(float on) => origin + new Vector2(ReadingOrder.IsMirrored(Object) ? -on : on, 0);

    /// <summary>The length of the progress bar. It ends at the last reached chest, plus a share of the way to the next one.</summary>
    static float ProgressAlong(ReadOnlySpan<RewardChestButton> shown)
    {
        var reached = 0f;
        for (var i = 0; i < shown.Length; i++)
        {
            var middle = (i + 0.5f) * Step;
            if (shown[i].Progress < 1) return reached + (middle - reached) * shown[i].Progress;
            reached = middle;
        }
        return Width;
    }
}
