namespace WindingKeep.Quests;

/// <summary>A quest in a list: its reward, its progress, and a button that leads to where it is done or claims the reward.</summary>
public sealed class NhiemVuItem : Component
{
    const float Height = 192;

    VideoExtra? video;
    TaskRow row = null!;
    NhiemVuData _nhiemVuData = null!;
    NhiemVuConfigInfo _nhiemVuConfigInfo = null!;

    /// <summary>Sorts the list: 1 for quests that can be claimed, 0 for running ones, -1 for claimed ones.</summary>
    public int orderLayer { get; private set; }

    public static NhiemVuItem Create(SceneObject list)
    {
        var row = list.AddTaskRow(0, 0, height: Height);
        return row.Object.Add<NhiemVuItem>(item => item.row = row);
    }

    public void SetItem(NhiemVuData data, NhiemVuConfigInfo design)
    {
        (_nhiemVuData, _nhiemVuConfigInfo) = (data, design);
        Show(data.Luot < design.luot ? TaskState.Running : data.GetReward ? TaskState.Claimed : TaskState.Done);
    }

    /// <summary>Shows the quest's state in this account. Does nothing when the list has been closed before the answer came.</summary>
    internal void ShowAsIn(UserInfo? account)
    {
        if (this != null && account?.listNhiemVu?.Find(quest => quest.Codename == _nhiemVuData.Codename) is { } now) SetItem(now, _nhiemVuConfigInfo);
    }

    void Show(TaskState state)
    {
        var design = _nhiemVuConfigInfo;
        orderLayer = state switch { TaskState.Done => 1, TaskState.Claimed => -1, _ => 0 };
        row.Show(Prizes(design.reward), Localization.Format(design.localize, design.luot, design.stat, design.chapter),
            _nhiemVuData.Luot, design.luot, state, TakeReward, OnClickGo);
        if (state == TaskState.Running && design.function == NhiemVuFunction.WATCH_ADS) OfferVideo();
    }

    /// <summary>Turns the button into one that plays the video right here.</summary>
    void OfferVideo()
    {
        video ??= new VideoExtra(this, "nhiem_vu");
        (row.Button.Text, row.Button.Clicked) = (VideoExtra.Offer("Free"), () => video.Ask(RequestReceiveReward));
        TrackingEvent.LogEventAdRewardOffer("quest_watch_ads");
    }

    void RequestReceiveReward() => GameClient.Instance!.RequestNhiemVuWatchAds(_nhiemVuData, row.Button.Object.Rect!, ShowAsIn);

    static List<Prize> Prizes(GeneralReward reward)
    {
        return
        [
            .. reward.Select(thing => Tile(thing.Key, Amount(thing.Key, thing.Value))),
            .. (reward.Chests ?? []).CountBy(static chest => chest.Name).Select(chests => Tile(chests.Key, chests.Value)),
        ];

        static Prize Tile(string code, long count) => new(RewardPictures.PictureOf(code), count.ToString(), Tint.Paper);
    }

    /// <summary>The amount of a reward. Negative gold and experience are multiples of what the player's chapter pays.</summary>
    static long Amount(string code, long count) =>
        code == RewardChung.GOLD ? UserInfo.Current.GetTotalGoldRewardByBaseVal(count)
        : code.Contains(RewardChung.RandomMastery, StringComparison.Ordinal) ? UserInfo.Current.GetTotalExpByBaseVal(count)
        : count;

    /// <summary>Claims the reward. The row shows it as claimed at once, so that a second press does nothing.</summary>
    public void TakeReward()
    {
        Show(TaskState.Claimed);
        GameClient.Instance!.TakeRewardNhiemVu(_nhiemVuData, this);
    }

    public void OnClickGo()
    {
        PopupNhiemVuHangNgay.Instance?.OnCloseBtnClick(false);
        PopupLoginAchievement.Instance?.OnCloseBtnClick(false);
        QuestGuide.Lead(_nhiemVuConfigInfo);
    }
}
