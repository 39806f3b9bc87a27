namespace WindingKeep.Clans;

/// <summary>The player's clan, with a page for the members and one for the chat.</summary>
public sealed class PopupClan : Popup<PopupClan>
{
    const int Members = 0, Chat = 1;
    const float Height = 1524, Top = 128, Side = 20, Width = 920 + 2 * Side, PageHeight = Height + 20 - Top;
    static readonly TimeSpan readDelay = TimeSpan.FromSeconds(0.5);

    KitTabs tabs = null!;
    PagedScroller pages = null!;
    SceneObject loadingObj = null!;
    bool firstOpen = true;

    public GroupClanMember groupClanMember { get; private set; } = null!;
    public GroupChat groupChat { get; private set; } = null!;

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        var content = this.AddPanel(Localization.Get("PopupClan_Title"), Height, isWide: true, hasButtons: false).Content;
        tabs = content.AddTabs(0, 0, 920, [Localization.Get("PopupClan_Members"), Localization.Get("PopupClan_Chat")], tab => pages.GoToPanel(PageOf(tab)));
        // The pages don't swap sides in languages written from right to left, but their contents do.
        var window = content.AddBox("Window", -Side, Top, Width, PageHeight);
        window.Add<ReadingOrder>().Follows = false;
        window.Add<Mask>();
        (pages, var places) = window.AddPages(0, 0, Width, PageHeight, 2);
        pages.PanelSelected += page => tabs.Selected = PageOf(page);
        groupClanMember = Fill(places[PageOf(Members)]).Add<GroupClanMember>();
        groupChat = Fill(places[PageOf(Chat)]).Add<GroupChat>();
        loadingObj = content.AddSpinner(460, Height / 2, 130);
    }

    static SceneObject Fill(SceneObject page)
    {
        page.Add<ReadingOrder>();
        return page.AddBox("Page", Side, 0, 920, PageHeight);
    }

    /// <summary>The page of a tab. In languages written from right to left the first tab's page is on the right.</summary>
    int PageOf(int tab) => ReadingOrder.IsMirrored(tabs.Object) ? Chat - tab : tab;

    /// <summary>
    /// The home screen's button for the player's clan, or for all clans. It has a red dot until the player has opened it once, because
    /// nothing else announces that clans are unlocked.
    /// </summary>
    public static IEnumerable<HomeButton> AtHome(UserInfo account)
    {
        if (GameClient.Instance is not { IsConnected: true }) yield break;
        var hasNews = HasNews(account);
        yield return new("Clan", Localization.Get("Home_Clan"), Enter) { Opens = EventModeType.Clan,
            HasAlert = hasNews || !World.Current.Settings.Has(SeenKey(account)), IsQuiet = !hasNews };
    }

    static string SeenKey(UserInfo account) => PlayePrefKey.Of("Clans", account);

    static void Enter()
    {
        World.Current.Settings.Set(SeenKey(UserInfo.Current), 1);
        if (UserInfo.Current.userClanData is { clanID: not 0 }) Create();
        else PopupFindClan.Create();
    }

    static bool HasNews(UserInfo account) => account.userClanData is { clanID: not 0 } clan && ClanChatClient.Instance is { HaveChatData: true } chat
        && CheckClanNoti(account, [.. chat.cachedChat.Values], GroupChat.LastRead, clan.joinTime);

    /// <summary>True when the chat holds an unread message or a gift that the player can claim.</summary>
    public static bool CheckClanNoti(UserInfo account, IReadOnlyList<ClanChatData> chat, DateTime lastRead, DateTime joined) =>
        chat.Any(message => message.CreatTime - lastRead >= readDelay
            || message.RewardData is { Attempt: > 0 } gift && message.GID != account.GID && !gift.IsClaimed(account.GID) && message.CreatTime >= joined);

    public static PopupClan Create()
    {
        var popup = Open();
        popup.pages.GoToPanel(popup.PageOf(Members), atOnce: true);
        popup.RequestInfo();
        if (string.IsNullOrEmpty(UserInfo.Current.gamer?.displayName)) PopupChooseYourName.Create();
        return popup;
    }

    /// <summary>Celebrates that the player has just founded the clan.</summary>
    public void Celebrate()
    {
        Object.AddBox("Confetti", 540, 560, 0, 0).Add<Confetti>();
        QuarnTools.PlaySound("upgrade_power");
    }

    /// <summary>The number of the clan that is shown, else that of the player's clan.</summary>
    long ClanID => groupClanMember.clan?.ClanID is > 0 and var shown ? shown : UserInfo.Current.userClanData?.clanID ?? 0;

    /// <summary>Loads the clan again, as its members may have changed.</summary>
    public void OnClanListMemberRespone()
    {
        if (GameClient.Instance is { IsConnected: true } client) client.RequestGetClanInfo(ClanID);
    }

    public void OnClanMemberChange() => ClanChatClient.Instance?.OnClanMemberChange(ClanID);

    public void OnClickSendMessage(string newMessage) => ClanChatClient.Instance?.OnClickSendMessage(newMessage);

    public void LeaveClanChat() => ClanChatClient.Instance?.OnLeaveClanMessage(ClanID);

    void RequestInfo()
    {
        loadingObj.SetActive(true);
        OnClanListMemberRespone();
    }

    public void StopLoading() => loadingObj.SetActive(false);

    public void ShowClanInfo(ClanData? clanData, List<LeaderBoardTrophyData>? listPlayer)
    {
        StopLoading();
        // While this popup is open, the clan search may have asked for another clan.
        if (clanData is not null && clanData.ClanID != ClanID) return;
        if (clanData is null) PopupMessage.Create(MessagePopupType.ERROR, Localization.Get("ClanNotFound"));
        else if (listPlayer?.Exists(static player => player.GID == UserInfo.Current.GID) != true) LookForAnother();
        else Show(clanData, listPlayer);
    }

    void Show(ClanData clanData, List<LeaderBoardTrophyData> listPlayer)
    {
        groupClanMember.ShowClanInfo(clanData, listPlayer);
        // The chat isn't opened first when the player is the only member.
        if (listPlayer.Count == 1) pages.GoToPanel(PageOf(Members));
        else if (firstOpen)
        {
            firstOpen = false;
            pages.GoToPanel(PageOf(Chat), atOnce: true);
        }
    }

    /// <summary>Closes the popup and opens the clan search, because the player is no longer a member.</summary>
    public void LookForAnother()
    {
        GameClient.Instance!.RequestGetClanUserData();
        var clan = ClanID;
        OnCloseBtnClick(false);
        PopupFindClan.Create();
        PopupMessage.Say("ClanChanged");
        ClanChatClient.Instance?.OnLeaveClanMessage(clan);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (ClanChatClient.Instance is { } client) client.MembersChanged += OnClanListMemberRespone;
    }

    protected override void OnDisable()
    {
        // This must come first: the home screen checks for unread messages as soon as the popup is gone.
        groupChat.MarkAsRead();
        base.OnDisable();
        if (ClanChatClient.Instance is { } client) client.MembersChanged -= OnClanListMemberRespone;
    }
}
