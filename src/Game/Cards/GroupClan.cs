/*
 * Shows all configured talents as a grid with one shared details panel that opens under the line
 * of the selected talent. Presses lead through OnTalentClicked to OnSelectedTalent, which marks
 * the avatar, rearranges the grid and fills the panel. SyncNetworkData refreshes levels from the
 * account without changing the selection.
 */
namespace WindingKeep.Cards;

/// <summary>The menu's place for talents, which make all towers stronger.</summary>
public sealed class GroupClan : MenuPlace
{
    const int PerLine = 3;
    const float Top = 176, Step = 344, Line = 372, Opened = 376;

    readonly List<TalentItemAvatar> talentAvater = [];
    TalentItemInfo talentInfo = null!;
    /// <summary>
    /// The selected talent's code name; empty when none is selected and the panel is closed.
    /// </summary>
    string mArmorySelected = "";

    protected override void OnWake()
    {
        Object.Add<ReadingOrder>();
        foreach (var talent in ConfigManager.talentConfig.talents)
        {
            var avatar = Object.AddBox(talent.codeName, 0, 0, TalentItemAvatar.Width, TalentItemAvatar.Height).Add<TalentItemAvatar>();
            avatar.Build(talent.codeName, OnTalentClicked);
            talentAvater.Add(avatar);
        }
        talentInfo = Object.AddBox("Info", 32, 0, 1016, TalentItemInfo.Height).Add<TalentItemInfo>();
        talentInfo.Build();
        // Must come last: it places the avatars for the first time and hides the panel, so both
        // have to exist.
        OnSelectedTalent("");
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        SyncNetworkData();
    }

    public override void OnPanelSelected() => SyncNetworkData();

    public override void SyncNetworkData()
    {
        // Without talent data the earlier display stays.
        if (UserInfo.Current.talentData is null) return;
        // A talent that the account has no entry for is shown at level 0.
        foreach (var avatar in talentAvater) avatar.SetItem(UserInfo.Current.GetTalentInfo(avatar.Talent)?.currentLv ?? 0);
        if (mArmorySelected.Length > 0) talentInfo.SetInfo(mArmorySelected, UserInfo.Current.GetTalentInfo(mArmorySelected));
    }

    public override bool PutAway()
    {
        // False tells the caller that there was nothing to close.
        if (mArmorySelected.Length == 0) return false;
        OnSelectedTalent("");
        return true;
    }

    /// <summary>Selects a talent. A press on the selected one closes it.</summary>
    void OnTalentClicked(string talent) => OnSelectedTalent(talent == mArmorySelected ? "" : talent);

    public void OnSelectedTalent(string talent)
    {
        mArmorySelected = talent;
        foreach (var avatar in talentAvater) avatar.Select(avatar.Talent == talent);
        Arrange();
        talentInfo.Object.SetActive(talent.Length > 0);
        if (talent.Length == 0) return;
        talentInfo.SetInfo(talent, UserInfo.Current.GetTalentInfo(talent));
        talentInfo.Open();
    }

    /// <summary>Arranges the talents. Those below the selected one's line move down to make room for its details.</summary>
    void Arrange()
    {
        // Is -1 when nothing is selected, so no line moves and the panel is not placed.
        var open = talentAvater.FindIndex(avatar => avatar.Talent == mArmorySelected);
        for (var i = 0; i < talentAvater.Count; i++)
        {
            var line = i / PerLine;
            var down = open >= 0 && line > open / PerLine ? Opened : 0;
            talentAvater[i].Object.PutAt(32 + i % PerLine * Step, Top + line * Line + down, TalentItemAvatar.Width, TalentItemAvatar.Height);
        }
        if (open >= 0) talentInfo.Object.PutAt(32, Top + (open / PerLine + 1) * Line + 8, 1016, TalentItemInfo.Height);
    }
}
