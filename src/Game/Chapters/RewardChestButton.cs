namespace WindingKeep.Chapters;

/// <summary>A chest that belongs to a wave of a chapter. It shakes when it can be opened. Before that a press shows its contents.</summary>
public sealed class RewardChestButton : Component
{
    const float Middle = 132, Ground = 78, Closed = 164, Opened = 150, ShakeDegrees = 7;

    Image icon = null!, taken = null!;
    Label requireWave = null!;
    GeneralReward? reward;
    Action open = null!;
    int chapterID, chestID;
    bool isTake, canOpen;

    internal PreviewRewardInChest Preview { get; set; } = null!;
    internal ButtonAlert Notice { get; private set; } = null!;

    /// <summary>The share of waves survived since the chest before, from 0 to 1.</summary>
    public float Progress { get; private set; }

    /// <summary>True when the chest can be opened.</summary>
    public bool Waits => !isTake && canOpen;

    protected override void OnWake()
    {
        icon = Object.AddImage("", Middle - Closed / 2, Ground - Closed / 2, Closed, Closed);
        taken = Object.AddIcon("Check", Middle, Ground + 14, 76);
        Notice = Object.AddAlert(Middle + 62, 26);
        requireWave = Object.AddText("", 0, 160, 2 * Middle, 56, Letters.Bright(36));
        Object.Add<Button>().OnClick(TakeChest);
    }

    public void LoadChest(int chapterId, int chestId)
    {
        (chapterID, chestID) = (chapterId, chestId);
        var chests = ConfigManager.chapterConfigs.Find(chapterId)!.rewardInMode[0].rewardInWaves;
        var (require, before) = (chests[chestId].requireWave, chestId > 0 ? chests[chestId - 1].requireWave : 0);
        reward = chests[chestId].generalReward;
        open = Buttons.OncePerAnswer(() => GameClient.Instance!.RequestNhanThuongChapter(chapterId, 0, chestId));
        var chapter = UserInfo.Current.FindChapter(chapterId);
        var survived = chapter is null ? 0 : chapter.hardModeDatas[0].highestWave + 1;
        (isTake, canOpen) = (chapter?.IsTaken(chestId) ?? false, survived >= require);
        Progress = Math.Clamp((survived - before) / (float)(require - before), 0, 1);
        requireWave.Text = $"{chapterId + 1}-{require}";
        ShowState();
    }

    /// <summary>Shows the chest that the reward contains, or a gift when there is none.</summary>
    void ShowState()
    {
        var chest = PreviewRewardInChest.ContentsOf(reward!).Select(static thing => thing.Key)
            .FirstOrDefault(static code => code.StartsWith(RewardChung.ChestPrefix, StringComparison.Ordinal));
        var size = isTake ? Opened : Closed;
        icon.SetPicture("icons/" + (chest is null ? "Gift" : isTake ? chest + "_Open" : chest));
        icon.Object.PutAt(Middle - size / 2, Ground - size / 2, size, size);
        taken.Object.SetActive(isTake);
        // Only the shaking needs OnUpdate.
        Enabled = Waits;
        icon.Object.LocalRotation = default;
        Object.Name = $"Chest{chapterID + 1}-{chestID + 1}";
    }

    protected override void OnUpdate() => icon.Object.ShakeNowAndThen(ShakeDegrees);

    /// <summary>Opens the chest, or shows its contents. On a battle's result the chests can't be opened yet.</summary>
    public void TakeChest()
    {
        if (Waits && PopupEndGame.Instance == null) open();
        else if (reward is not null) Preview.ShowChestInfo(reward, Object);
        if (Waits && PopupEndGame.Instance != null) PopupMessage.Say("ChestWaitsAtHome");
    }
}
