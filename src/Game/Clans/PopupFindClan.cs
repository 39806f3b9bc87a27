/*
 * Switches one panel between three pages: the list of clans, the details of one clan and the form
 * for founding one. ShowPage activates the wanted page and resets what the pages share, such as
 * the spinner, the buttons and the height. A press on a clan only sends a request; ShowClanInfo
 * turns to the details when the answer is there, and LoadClanHeader stores the clan's number for
 * the join button. Meanwhile OnUpdate keeps asking for the player's own data, and CheckData
 * replaces this popup with PopupClan once they name a clan.
 */
namespace WindingKeep.Clans;

/// <summary>The clan search for players without a clan. They can look at clans, join one or found their own.</summary>
public sealed class PopupFindClan : Popup<PopupFindClan>
{
    const int JoinTab = 0, CreateTab = 1;
    const float Width = 920, RunsOn = 20, ListTop = 264, ListHeight = 1478, DetailsHeight = 1404, MembersTop = 506, BetweenChecks = 10;

    PopupPanel panel = null!;
    KitTabs tabs = null!;
    SceneObject searchObj = null!, infoClanObj = null!, loadingListClan = null!, approving = null!;
    InputField searchNameField = null!;
    ClanScrollController scrollClan = null!;
    ClanHeader header = null!;
    LeaderBoardScrollController scrollUserInClan = null!;
    Label words = null!, standing = null!;
    KitButton joinClan = null!;
    CreateClanTab creatTab = null!;
    /// <summary>
    /// Set by LoadClanHeader and read by OnBtnJoinClick, so a request to join goes to the clan
    /// whose header was loaded last.
    /// </summary>
    long currentClanId;
    /// <summary>
    /// The real time from which OnUpdate may ask the server again.
    /// </summary>
    double needCheck;

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        isModal = true;
        panel = this.AddPanel(Localization.Get("PopupFindClan_Title"), ListHeight, isWide: true);
        tabs = panel.Content.AddTabs(0, 0, Width, [Localization.Get("PopupFindClan_Join"), Localization.Get("PopupFindClan_Create")], ShowTab);
        BuildSearch(searchObj = panel.Content.AddFilled("Search"));
        BuildDetails(infoClanObj = panel.Content.AddFilled("Details"));
        creatTab = panel.Content.AddFilled("Create").Add<CreateClanTab>();
        creatTab.Build(panel);
        loadingListClan = panel.Content.AddSpinner(Width / 2, 760, 130);
    }

    void BuildSearch(SceneObject search)
    {
        searchNameField = search.AddInput(Localization.Get("PopupFindClan_SearchHint"), 0, 132, 688, ConfigManager.LongestName);
        searchNameField.Submitted += _ => RequestSearchClan();
        search.AddIconButton("Search", 700, 130, 104, 116, Tint.Blue, RequestSearchClan, 64).Object.Name = "SearchClan";
        search.AddIconButton("Refresh", 816, 130, 104, 116, Tint.Blue, RequestGetRandomClan, 64).Object.Name = "OtherClans";
        // The list is 1478 - 264 + 20 = 1234 high, so it runs 20 past the end of the panel's
        // content.
        var height = ListHeight - ListTop + RunsOn;
        scrollClan = search.AddBox("Clans", 0, ListTop, Width, height).Add<ClanScrollController>();
        scrollClan.Build(Width, height, OnPressClanInfo);
    }

    void BuildDetails(SceneObject details)
    {
        header = details.AddClanHeader(0);
        details.AddIconButton("Back", 0, 378, 104, 112, Tint.Blue, CloseClanInfo).Object.Name = "BackToClans";
        words = details.AddText("", 132, 380, 780, 104, Letters.Dark() with { IsPlain = true, IsSpoken = true }, wraps: true);
        scrollUserInClan = details.AddLeaderBoard(MembersTop, Width, DetailsHeight - MembersTop + RunsOn);
        joinClan = panel.AddMainButton(Localization.Get("PopupFindClan_Join"), OnBtnJoinClick);
        joinClan.Object.Name = "JoinClan";
        standing = panel.Object.AddPlate("", 138, 0, 740, 112);
        // The label's parent is the whole plate. It is kept because switching it shows or hides
        // the text and the icon together.
        approving = standing.Object.Parent!;
        approving.Rect!.AnchorMin = approving.Rect.AnchorMax = new(0.5f, 0);
        approving.Rect.AnchoredPosition = new(0, 12);
        approving.AddIcon("IdleReward", 72, 52, 84);
        // The text starts at 126 to leave room for the icon on its left.
        standing.Object.PutAt(126, 16, 580, 76);
    }

    public static PopupFindClan Create()
    {
        var popup = Open();
        // The first check is due ten seconds after opening, not in the first frame.
        popup.needCheck = popup.World.Time.RealTime + BetweenChecks;
        popup.ShowJoinTab();
        if (string.IsNullOrEmpty(UserInfo.Current.gamer?.displayName)) PopupChooseYourName.Create();
        return popup;
    }

    void ShowTab(int tab)
    {
        if (tab == JoinTab) ShowJoinTab();
        else ShowCreatTab();
    }

    /// <summary>
    /// Asks for clans each time it runs, unlike CloseClanInfo, which returns to the same page with
    /// the results it already had.
    /// </summary>
    public void ShowJoinTab()
    {
        ShowPage(searchObj);
        RequestGetRandomClan();
    }

    public void ShowCreatTab()
    {
        // A caller may come here without a press on the tab, so the selection is set to match the
        // page.
        tabs.Selected = CreateTab;
        ShowPage(creatTab.Object);
        creatTab.ShowCreatTab();
    }

    /// <summary>Shows a page and adapts the panel's height to it.</summary>
    void ShowPage(SceneObject page)
    {
        // The pages are compared by object, so the argument must be one of these three; with
        // another, all of them would be hidden.
        foreach (var one in (ReadOnlySpan<SceneObject>)[searchObj, infoClanObj, creatTab.Object]) one.SetActive(one == page);
        tabs.Object.SetActive(page != infoClanObj);
        loadingListClan.SetActive(false);
        // The join button and the plate start hidden on each page. On the details page
        // LoadClanHeader then shows the one that applies, so it has to run after this method.
        joinClan.Object.SetActive(false);
        approving.SetActive(false);
        creatTab.createButton.Object.SetActive(page == creatTab.Object);
        // The list is the only page without a row of buttons; the others need it for joining or
        // creating.
        panel.HasButtons = page != searchObj;
        panel.ContentHeight = page == searchObj ? ListHeight : page == infoClanObj ? DetailsHeight : CreateClanTab.Height;
    }

    public void RequestGetRandomClan() => Ask("");

    /// <summary>
    /// Spaces around the name are cut off, so " Oak " searches for "Oak".
    /// </summary>
    public void RequestSearchClan() => Ask(searchNameField.Text.Trim());

    /// <summary>Searches clans. The previous results stay until the new ones arrive.</summary>
    void Ask(string name)
    {
        loadingListClan.SetActive(true);
        if (GameClient.Instance is { IsConnected: true } client) client.RequestGetListRandomClan(name);
    }

    public void ShowListClan(List<ClanData>? clanDatas, bool clanNotFound)
    {
        loadingListClan.SetActive(false);
        scrollClan.listClanData = clanDatas;
        scrollClan.Init();
        if (clanNotFound) PopupMessage.Say("ClanNotFound");
    }

    /// <summary>
    /// The list stays in view under the spinner, as the page changes only when ShowClanInfo
    /// receives a clan.
    /// </summary>
    public void OnPressClanInfo(long clanID)
    {
        loadingListClan.SetActive(true);
        GameClient.Instance!.RequestGetClanInfo(clanID);
    }

    /// <summary>Hides the spinner when the request has failed or been answered.</summary>
    public void StopLoading() => loadingListClan.SetActive(false);

    public void ShowClanInfo(ClanData? clanData, List<LeaderBoardTrophyData>? listPlayer)
    {
        // This precedes the check below so that an answer that is then ignored still ends the
        // spinner.
        StopLoading();
        // The player may have changed to the other tab before the answer came.
        if (clanData is null || creatTab.Object.Active) return;
        // The page must be active before LoadClanHeader is called, which otherwise returns without
        // doing anything.
        ShowPage(infoClanObj);
        LoadClanHeader(clanData);
        (scrollUserInClan.topTrophyData, scrollUserInClan.clanOwner) = (listPlayer, clanData.OwnerGID);
        scrollUserInClan.Init();
    }

    /// <summary>Shows a clan with the join button, or with a note that the player has already asked or is a member.</summary>
    public void LoadClanHeader(ClanData clanData)
    {
        // Keeps an update that arrives on another page from bringing up the join button or the
        // plate there.
        if (!infoClanObj.Active) return;
        currentClanId = clanData.ClanID;
        header.LoadClanHeader(clanData);
        words.Text = string.IsNullOrEmpty(clanData.clanDes) ? Localization.Get("ClanDes") : clanData.clanDes;
        var gid = UserInfo.Current.GID;
        // Membership outweighs a request. A member sees the member note, a player who has only
        // asked sees the waiting note, and anyone else sees the join button; in that last case the
        // waiting text is set too, but its plate stays hidden.
        var (isMember, hasAsked) = (clanData.HasMember(gid), clanData.IsAskedBy(gid));
        standing.Text = Localization.Get(isMember ? "PopupFindClan_Member" : "PopupFindClan_Waiting");
        approving.SetActive(isMember || hasAsked);
        joinClan.Object.SetActive(!isMember && !hasAsked);
    }

    /// <summary>
    /// Changes nothing on the page itself. The button gives way to the waiting note only when
    /// LoadClanHeader runs again with a clan that lists the player's request.
    /// </summary>
    public void OnBtnJoinClick() => GameClient.Instance!.RequestJoinClan(currentClanId);

    public void CloseClanInfo()
    {
        QuarnTools.PlaySound("button_click");
        ShowPage(searchObj);
    }

    /// <summary>Closes the popup. While a clan is shown, the close button leads back to the list instead.</summary>
    public override void OnCloseBtnClick(bool playSound)
    {
        // Only a call with playSound leads back to the list. CheckData passes false and so closes
        // the popup even while a clan is shown.
        if (playSound && infoClanObj.Active) CloseClanInfo();
        else base.OnCloseBtnClick(playSound);
    }

    /// <summary>Checks every ten seconds whether a clan's leader has accepted the player.</summary>
    protected override void OnUpdate()
    {
        if (World.Time.RealTime < needCheck) return;
        // Counted from now and set even without a connection, so a late frame delays the following
        // check: opened at 100, a check at 110.3 puts the next one at 120.3.
        needCheck = World.Time.RealTime + BetweenChecks;
        if (GameClient.Instance is { IsConnected: true } client) client.RequestGetClanUserData();
    }

    public void CheckData()
    {
        // Missing clan data and a clanID of 0 both mean that the player has no clan yet, and the
        // search stays open.
        if (UserInfo.Current.userClanData is not { clanID: not 0 }) return;
        PopupClan.Create();
        PopupMessage.Say("CongratJoinClan");
        OnCloseBtnClick(false);
    }
}
