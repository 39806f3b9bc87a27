/*
 * Builds a sky with the star prizes, a row of seven leaves and a pager with one quest list per
 * day. Creat opens the popup, fills it through Show and turns to the newest open day. Show is also
 * hooked to the AccountView, so it can run again while the popup is open and reads everything
 * afresh from UserInfo.Current. A press on a leaf goes through GoTo to the pager, whose
 * PanelSelected event makes ShowChosen mark the leaf.
 */
namespace WindingKeep.Quests;

/// <summary>The quests of a new player's first seven days, with a page for each day. Finished quests bring stars, which unlock prizes.</summary>
public sealed class PopupLoginAchievement : Popup<PopupLoginAchievement>, IPurse
{
    const int Days = 7;
    /// <summary>
    /// Seven leaves in steps of 131 fill the width of 920: the last one starts at 1 + 6 * 131 = 787
    /// and ends at 917.
    /// </summary>
    const float SkyHeight = 430, LeavesTop = 454, LeafStep = 131, PagesTop = 612, PagesHeight = 632, Gap = 16, DaysUntilCountdown = 3;

    readonly NodePagination[] leaves = new NodePagination[Days];
    readonly QuestList[] pages = new QuestList[Days];
    StarSky sky = null!;
    PagedScroller mainScroll = null!;

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        var content = this.AddPanel(Localization.Get("PopupLoginAchievement_Title"), PagesTop + PagesHeight, isWide: true, hasButtons: false).Content;
        sky = content.AddBox("Sky", 0, 0, 920, SkyHeight).Add<StarSky>();
        var window = content.AddBox("Window", 0, PagesTop, 920, PagesHeight);
        // The pages don't swap sides in languages written from right to left, but their contents do.
        window.Add<ReadingOrder>().Follows = false;
        window.Add<Mask>();
        (mainScroll, var days) = window.AddPages(0, 0, 920, PagesHeight, Days);
        for (var i = 0; i < Days; i++)
        {
            // Each press needs its own copy. The loop has a single i, which is 7 by the time a
            // leaf is pressed.
            var day = i;
            days[i].Add<ReadingOrder>();
            pages[i] = new QuestList(days[i].AddColumn(0, 0, 920, PagesHeight, Gap).content!.Object);
            leaves[i] = content.AddBox($"Day{i + 1}", 1 + i * LeafStep, LeavesTop, 130, 146).Add<NodePagination>();
            leaves[i].Build(i + 1, () => GoTo(day));
        }
        mainScroll.PanelSelected += ShowChosen;
        Object.Add<AccountView>().Changed = Show;
    }

    /// <summary>The home screen's button. It is only there until the first days are over.</summary>
    public static IEnumerable<HomeButton> AtHome(UserInfo account) =>
        account.gamer?.loginAchievementData is not { } days || days.GetTimeEnd() < GameClient.Instance?.ServerTime ? [] :
        [new("LoginCalendar", Localization.Get("Home_SevenDays"), Enter) { HasAlert = QuestAlerts.CheckLoginAchievementAlert(account),
            IsQuiet = !QuestAlerts.HasDayPrize(account, days) }];

    static void Enter()
    {
        if (UserInfo.Current.listNhiemVu is null) PopupMessage.Say("ConnectToTheInternet");
        else Creat();
    }

    public static PopupLoginAchievement Creat()
    {
        var popup = Open();
        popup.Show();
        // Show has to come first, because it sets Pages from the days that are open. The last page
        // is the newest open day.
        popup.mainScroll.GoToPanel(popup.mainScroll.Pages - 1, atOnce: true);
        popup.ShowChosen(popup.mainScroll.TargetPanel);
        return popup;
    }

    void Show()
    {
        var data = UserInfo.Current.gamer?.loginAchievementData ?? new LoginAchievementData();
        // At least one page exists even without any data, and a dayLogin beyond 7 still gives 7
        // pages.
        mainScroll.Pages = Math.Clamp(data.dayLogin, 1, Days);
        for (var i = 0; i < Days; i++)
        {
            var day = i + 1;
            var isOpen = day <= data.dayLogin;
            // Days to come get an empty list, so HasFinished has no quest of theirs to report to
            // the leaf.
            pages[i].Show(quest => isOpen && quest.type == NhiemVuType.NhiemVuLoginAchievement && quest.dayMission == day, staysPut: true);
            leaves[i].Show(isOpen, pages[i].HasFinished);
        }
        // With three days or more left, the sky shows a plain title. Below that it counts down, so
        // 2 days and 5 hours give 2, 5 and 0. After the end all three numbers stay at 0.
        var left = data.GetTimeEnd() - GameClient.Instance!.ServerTime;
        sky.Title = left.TotalDays >= DaysUntilCountdown ? Localization.Get("Popup7DayTittle")
            : Localization.Format("RemainingDaysLoginAchievement", Math.Max(0, left.Days), Math.Max(0, left.Hours), Math.Max(0, left.Minutes));
        sky.LoadRewardMilestone();
    }

    /// <summary>
    /// Here day counts from 0 while dayLogin counts from 1, hence the strict comparison: a dayLogin
    /// of 3 opens 0, 1 and 2. Without any data the comparison is false and the message appears.
    /// </summary>
    void GoTo(int day)
    {
        if (day < UserInfo.Current.gamer?.loginAchievementData?.dayLogin) mainScroll.GoToPanel(day);
        else PopupMessage.Say("Popup7DayWaitNextDay");
    }

    void ShowChosen(int chosen)
    {
        for (var i = 0; i < Days; i++) leaves[i].IsChosen = i == chosen;
    }

    /// <summary>Lets stars that the player has won fly to the large star.</summary>
    public void SpawnStar(long stars, Vector2 from) => sky.Await(stars, from);

    /// <summary>
    /// Takes only stars and returns true for them. For any other code it returns false and nothing
    /// flies.
    /// </summary>
    public bool Take(string code, long amount, Vector2 from)
    {
        if (code == RewardChung.STAR) SpawnStar(amount, from);
        return code == RewardChung.STAR;
    }

    public override void OnCloseBtnClick(bool playSound)
    {
        // QuestAlerts reads the same key to decide whether the home button is still new.
        HomeButton.MarkAsOpened(PlayePrefKey.GetLoginAchievementKey(UserInfo.Current));
        base.OnCloseBtnClick(true);
    }
}
