namespace WindingKeep.Clans;

/// <summary>The members' page of the player's clan: castle, description and member list. The leader can change them here.</summary>
public sealed class GroupClanMember : Component
{
    const float WordsTop = 382, ListTop = 506, Height = 1416, BelowFounder = 660;

    ClanHeader header = null!;
    ClanWords clanDes = null!;
    LeaderBoardScrollController scrollUserInClan = null!;
    ClanMenu clanMenu = null!;
    SceneObject alertNewRequest = null!, alone = null!;

    /// <summary>The clan as the server last described it.</summary>
    public ClanData? clan { get; set; }

    bool IsOwner => clan?.OwnerGID == UserInfo.Current.GID;

    protected override void OnWake()
    {
        header = Object.AddClanHeader(2);
        header.AddTools(ChangeRecruitType, () => PopupChooseAvatar.Create(clan!.Avatar, SetAvatar));
        clanDes = Object.AddRow(0, WordsTop, 800, 108, corners: 0.7f).Add<ClanWords>();
        var more = Object.AddIconButton("More", 816, WordsTop - 2, 104, 112, Tint.Blue, () => clanMenu.Show(clan));
        more.Object.Name = "ClanMenu";
        alertNewRequest = more.Object.AddDot(96, 12, 52).Object;
        scrollUserInClan = Object.AddLeaderBoard(ListTop, 920, Height - ListTop);
        scrollUserInClan.MemberPressed = ShowClanMemberMenu;
        alone = Object.AddBox("Alone", 0, BelowFounder, 920, Height - BelowFounder).AddEmpty("Profile", Localization.Get("GroupClanMember_Alone"));
        clanMenu = Object.AddBox("Menu", 380, ListTop, 540, ClanMenu.Height).Add<ClanMenu>();
        clanMenu.Hidden += CheckAlertNewRequest;
        SetVisible(false);
    }

    /// <summary>Hides everything until the clan has been loaded.</summary>
    void SetVisible(bool isVisible)
    {
        foreach (var child in Object.Children)
            if (child != clanMenu.Object) child.SetActive(isVisible);
    }

    public void ShowClanInfo(ClanData clanData, List<LeaderBoardTrophyData> listPlayer)
    {
        SetVisible(true);
        LoadClanHeader(clanData);
        (scrollUserInClan.topTrophyData, scrollUserInClan.clanOwner) = (listPlayer, clanData.OwnerGID);
        scrollUserInClan.Init();
        alone.SetActive(listPlayer.Count == 1);
    }

    public void LoadClanHeader(ClanData clanData)
    {
        clan = clanData;
        header.LoadClanHeader(clanData);
        header.IsOwn = IsOwner;
        clanDes.Show(clanData.clanDes, IsOwner);
        CheckAlertNewRequest();
    }

    public void CheckAlertNewRequest() => alertNewRequest.SetActive(IsOwner && clan?.requestGID is { Count: > 0 });

    public void SetAvatar(int id)
    {
        if (!IsOwner) return;
        header.ShowFlag(id);
        GameClient.Instance!.RequestSetClanAvatar(id);
    }

    /// <summary>Switches the rule for joining. It is shown at once, before the server has answered.</summary>
    public void ChangeRecruitType()
    {
        if (!IsOwner) return;
        clan!.recruitType = clan.recruitType == RecruitType.PrivateJoin ? RecruitType.OpenToJoin : RecruitType.PrivateJoin;
        header.ShowRule(clan.recruitType);
        GameClient.Instance!.RequestSetClanRecruitType((int)clan.recruitType);
    }

    /// <summary>Opens a member's profile. The leader also gets the buttons to remove the member or to hand over the clan.</summary>
    public void ShowClanMemberMenu(LeaderBoardTrophyData dat)
    {
        if (!IsOwner || dat.GID == UserInfo.Current.GID) PopupProfile.Create(dat.GID);
        else PopupProfile.Create(dat.GID, clan, dat);
    }
}
