/*
 * Shows two leaderboards in tabs that share one spinner and one note for an empty list. Build
 * makes the controls, and Init fills the season banner and opens the trophy tab. Showing a tab
 * either requests a list through GameClient, whose answer comes back to a Spawn method, or uses
 * the list that the client already holds. Both ways end in SayIfEmpty, which settles the spinner
 * and the note.
 */
namespace WindingKeep.Boards;

/// <summary>The leaderboards: players with the most trophies of the season and those with the highest critical damage.</summary>
public sealed class PopupLeaderboard : Popup<PopupLeaderboard>
{
    const float Height = 1524, Width = 920, TabsHeight = 130, BannerHeight = 300, ListGap = 16, RunsOn = 20;

    SceneObject trophyTab = null!, critTab = null!, loadingObj = null!, emptyList = null!, season = null!;
    LeaderBoardScrollController trophyScroll = null!, critScroll = null!;
    Label currentTrophy = null!, cooldownSeasonTime = null!;
    bool isTrophyShown, isCritShown;

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        var content = this.AddPanel(Localization.Get("PopupLeaderboard_Title"), Height, isWide: true, hasButtons: false).Content;
        (trophyTab, critTab) = (content.AddFilled("Trophies"), content.AddFilled("Crits"));
        // The callback uses loadingObj and emptyList, which are set further down, so it may run
        // only after Build has finished.
        content.AddTabs(0, 0, Width, [Localization.Get("PopupLeaderboard_Trophies"), Localization.Get("PopupLeaderboard_Crit")], tab =>
        {
            if (tab == 0) ShowTrophyTab();
            else ShowCritTab();
        });
        BuildSeason(trophyTab.AddScene("banners/Season", 0, TabsHeight, Width, BannerHeight, turns: true, focus: 1).Object);
        // The trophy list starts at 130 + 300 + 16 = 446 and is 1524 - 446 + 20 = 1098 high, so it
        // ends 20 past Height. The critical damage list has no banner above it and starts at 146.
        const float Below = TabsHeight + BannerHeight + ListGap;
        trophyScroll = trophyTab.AddLeaderBoard(Below, Width, Height - Below + RunsOn);
        critScroll = critTab.AddLeaderBoard(TabsHeight + ListGap, Width, Height - TabsHeight - ListGap + RunsOn);
        loadingObj = content.AddSpinner(Width / 2, Height * 0.6f, 130);
        emptyList = content.AddEmpty("Leaderboard", Localization.Get("PopupLeaderboard_Empty"));
    }

    void BuildSeason(SceneObject banner)
    {
        currentTrophy = banner.AddText("", 40, 34, 430, 80, Letters.Bright(54, TextAlign.Start));
        // The timer icon and the countdown sit in one box, so Init can hide both at once.
        season = banner.AddBox("Season", 38, 128, 300, 72);
        season.AddIcon("Timer", 36, 36, 72);
        cooldownSeasonTime = season.AddText("", 84, 1, 216, 70, Letters.Bright(48, TextAlign.Start) with { Colour = Ink.Gold });
        banner.AddIconButton("Gift", 776, 140, 120, 128, Tint.Blue, ShowRewardTrophy, 92).Object.Name = "Prizes";
    }

    public static PopupLeaderboard Create() => Open(static popup => popup.Init(UserInfo.Current.pvpTrophy));

    void Init(LeaderBoardTrophyData? trophyData)
    {
        currentTrophy.Text = Localization.Format("YourCurrentTrophy", trophyData?.highestTrophy ?? 0);
        // Without trophy data the end is the default DateTime, which lies before the server time,
        // so the season box stays hidden.
        var end = trophyData?.ETime ?? default;
        season.SetActive(end > GameClient.Instance!.ServerTime);
        if (season.Active)
            cooldownSeasonTime.Object.Add<Countdown>(clock => (clock.End, clock.Write) = (GameClient.Instance.ToDeviceTime(end), ConfigManager.GetHighestElementTimeRemain));
        ShowTrophyTab();
    }

    public void ShowTrophyTab()
    {
        Open(trophyTab, critTab);
        // A request needs a connection and a missing or outdated list. Otherwise the first visit
        // fills the rows from what the client holds, even if that is old or null, and later visits
        // keep the rows and only update the shared note.
        if (GameClient.Instance is { IsConnected: true, NeedsTopTrophy: true } client) Wait(client.RequestGetTopTrophy);
        else if (!isTrophyShown) SpawnTopTrophy();
        else SayIfEmpty(trophyScroll);
    }

    public void ShowCritTab()
    {
        Open(critTab, trophyTab);
        if (GameClient.Instance is { IsConnected: true, NeedsTopCrit: true } client) Wait(client.RequestGetTopCrit);
        else if (!isCritShown) SpawnTopCrit();
        else SayIfEmpty(critScroll);
    }

    void Open(SceneObject tab, SceneObject other)
    {
        other.SetActive(false);
        tab.SetActive(true);
        loadingObj.SetActive(false);
    }

    void Wait(Action request)
    {
        // The spinner goes on before the request, so that even an immediate answer can switch it
        // off again.
        loadingObj.SetActive(true);
        emptyList.SetActive(false);
        request();
    }

    public void SpawnTopTrophy()
    {
        isTrophyShown = true;
        trophyScroll.topTrophyData = GameClient.Instance!.topTrophy;
        trophyScroll.Init();
        // The player may have changed tabs while waiting. The rows are filled anyway, but the
        // spinner and the note belong to the visible tab.
        if (trophyTab.Active) SayIfEmpty(trophyScroll);
    }

    public void SpawnTopCrit()
    {
        isCritShown = true;
        // The data must be set before Init, which reads the row count from it. A null list counts
        // as 0 rows.
        critScroll.topCritData = GameClient.Instance!.topCrit;
        critScroll.Init();
        if (critTab.Active) SayIfEmpty(critScroll);
    }

    void SayIfEmpty(LeaderBoardScrollController board)
    {
        loadingObj.SetActive(false);
        emptyList.SetActive(board.itemCount == 0);
    }

    public void ShowRewardTrophy() => PopupRewardLeaderboard.Creat(ConfigManager.leaderBoardConfig.listRewardTrophy);
}
