/*
 * Moves the clock of a TestServer by hand and checks what the server then renews, keeps or
 * refuses: daily quests, shop deals, purchase limits, stamina, side modes and duel tickets. Most
 * tests set server.Now, send a request or read server.Account, and compare the result with the
 * state before. Two tests skip the server's messages and call Calendar.BringUpToDate on a player
 * of their own, so that they can choose the time of the visit exactly. The lesson test at the end
 * leaves the clock alone.
 */
namespace WindingKeep.Server.Tests;

/// <summary>What changes for a player as time passes, also when the clock was wrong.</summary>
public sealed class CalendarTests : IDisposable
{
    readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    /// <summary>
    /// Reads the count of a quest from the account as it stands at server.Now, so a test may move
    /// the clock and ask again without signing in. Fails if no quest has that code.
    /// </summary>
    int Quest(string code) => server.Account.listNhiemVu!.Find(quest => quest.Codename == code)!.Luot;

    /// <summary>
    /// Serves the gem purchase as well as the video requests, since they all take a
    /// WatchAdsRequest. The ID marks one purchase: repeating it is refused, so pass NewId for each
    /// purchase that should succeed.
    /// </summary>
    UserInfoResponse BuyStamina(string id, string request = "RequestGemBuyTheLuc") => server.Ask<UserInfoResponse>(request, new WatchAdsRequest { adsId = id });

    static string NewId => Guid.NewGuid().ToString();

    [Fact]
    public void Deeds_count_for_their_quests_and_those_of_a_day_start_anew_at_midnight()
    {
        Assert.Equal((1, 1, 0), (Quest("Daily_LOGIN"), Quest("Day1_LOGIN"), Quest("Day2_LOGIN")));
        // The two battles claim 4 and 8 waves, 12 together, yet the wave quest stops at 10. In the
        // same way int.MaxValue kills leave the minion quest at 200 without overflowing, and -5
        // bosses take nothing away from the 1 of the first battle.
        server.Ask<EndBattleRespone>("RequestEndBattleData", new EndBattleRequest { battleID = server.Start().battleUInfo!.id, waveClear = 4, countBotDie = 31, countBossDie = 1 });
        server.Ask<EndBattleRespone>("RequestEndBattleData",
            new EndBattleRequest { battleID = server.Start().battleUInfo!.id, waveClear = 8, countBotDie = int.MaxValue, countBossDie = -5 });
        Assert.Equal((2, 200), (Quest("Daily_PLAY_CHAPTER"), Quest("Daily_KILL_MINIONS")));
        Assert.Equal(1, server.Account.BattlePass!.Tasks.Single(static task => task.function == NhiemVuFunction.KILL_BOSSES).progress);
        Assert.Equal((10, 0), (Quest("Day1_COMPLETE_WAVE"), Quest("Day2_COMPLETE_WAVE")));

        // One second before midnight another sign-in changes nothing. One second later the daily
        // count of chapters is back at 0, while the Day1 quest keeps its 10.
        server.Now = server.Now.Date.AddDays(1).AddSeconds(-1);
        server.SignIn();
        Assert.Equal((2, 1), (Quest("Daily_PLAY_CHAPTER"), server.Account.gamer!.loginAchievementData!.dayLogin));
        server.Now += TimeSpan.FromSeconds(1);
        // Playing on after midnight counts as signing in.
        Assert.Equal((0, 1, 10), (Quest("Daily_PLAY_CHAPTER"), Quest("Daily_LOGIN"), Quest("Day1_COMPLETE_WAVE")));
        // Two more sign-ins on the same day add nothing: the daily login stays at 1 and dayLogin
        // goes from 1 to 2, not to 4.
        server.SignIn();
        server.SignIn();
        Assert.Equal((1, 1, 0, 2), (Quest("Daily_LOGIN"), Quest("Day2_LOGIN"), Quest("Day3_LOGIN"), server.Account.gamer!.loginAchievementData!.dayLogin));
    }

    /// <summary>The answer with a board has no room for the account, so the changes come with the next answer that has.</summary>
    [Fact]
    public void Whoever_looks_at_a_board_after_midnight_hears_of_the_new_day_with_the_next_deed()
    {
        server.Now = server.Now.Date.AddDays(1);
        // This is the first request of the new day, so it is the one that brings the account up to
        // date, though its answer cannot say so.
        server.Ask<TopTrophyRespone>("RequestGetTopTrophy", new GIDRequest());
        var told = BuyStamina(NewId).UInfo!;
        Assert.True(told is { dailyTodays: not null, listNhiemVu: not null, pocketMoney: not null });
        // The news is told once. The second purchase of the day no longer carries the deals.
        Assert.Null(BuyStamina(NewId).UInfo!.dailyTodays);
    }

    [Fact]
    public void Stamina_is_sold_a_few_times_a_day()
    {
        server.Start();
        // Starting the battle has left 25 stamina.
        var (stamina, gems) = (25, server.Account.GetCurrentGem());
        // Refused IDs must not use up one of the day's five purchases, which the loop below would
        // notice.
        foreach (var id in (string[])["", "gift", null!]) Assert.False(BuyStamina(id).IsOk);

        var first = NewId;
        for (var bought = 1; bought <= 5; bought++)
        {
            // Each purchase gives 15 stamina for 20 gems. After the second one the wallet holds 25
            // + 30 = 55 stamina and 40 gems less. The figures come from the answer itself, not
            // from a later look at the account.
            Assert.Equal((stamina + 15 * bought, gems - 20 * bought), Wallet(BuyStamina(bought == 1 ? first : NewId)));
            // The first ID stays spent, however many purchases follow it, and trying it again
            // costs no attempt.
            Assert.Equal("[LOCAL]InvalidRequest", BuyStamina(first).ErrorMessage);
        }
        Assert.Equal("[LOCAL]OutOfAttempt", BuyStamina(NewId).ErrorMessage);
        server.Now += TimeSpan.FromDays(1);
        // The different error shows that the attempts have started anew: now the gems are what
        // stops the purchase. The stamina stays at 25 + 5 * 15 = 100, although that is more than
        // grows back by itself.
        Assert.Equal("[LOCAL]NotEnoughGem", BuyStamina(NewId).ErrorMessage);
        Assert.Equal(100, server.Account.gamer!.TheLuc!.Val);

        static (int, long) Wallet(UserInfoResponse answer) => (answer.UInfo!.gamer!.TheLuc!.Val, answer.UInfo.GetCurrentGem());
    }

    /// <summary>A game that falsely claims to have shown videos gains no more than a day's worth of them.</summary>
    [Theory]
    [InlineData("RequestAdsBuyTheLuc", 5)]
    [InlineData("RequestAdsRefeshShop", 1)]
    public void What_videos_bring_is_limited_by_the_day(string request, int most)
    {
        var id = NewId;
        Assert.True(BuyStamina(id, request).IsOk);
        foreach (var wrong in (string[])[id, "", "video", null!]) Assert.Equal("[LOCAL]InvalidRequest", BuyStamina(wrong, request).ErrorMessage);
        // The video above was the first, so this loop adds most - 1: four for stamina, none for
        // the shop. The wrong IDs in between must not have counted.
        for (var watched = 1; watched < most; watched++) Assert.True(BuyStamina(NewId, request).IsOk);
        Assert.Equal("[LOCAL]OutOfAttempt", BuyStamina(NewId, request).ErrorMessage);
        server.Now += TimeSpan.FromDays(1);
        Assert.True(BuyStamina(NewId, request).IsOk);
    }

    [Fact]
    public void A_video_brings_other_deals_until_the_same_hour()
    {
        var before = Deals();
        server.Now += TimeSpan.FromHours(1);
        Assert.True(BuyStamina(NewId, "RequestAdsRefeshShop").IsOk);
        var after = Deals();
        Assert.Equal(before.Count, after.Count);
        Assert.Empty(before.Intersect(after));
        // Together with the hour above this makes 11.9 hours, and the next step makes 12. The
        // deals that the video brought therefore last 11 hours: asking for others does not put off
        // the regular change.
        server.Now += TimeSpan.FromHours(10.9);
        Assert.Equal(after, Deals());
        server.Now += TimeSpan.FromHours(0.1);
        Assert.Empty(after.Intersect(Deals()));

        List<int> Deals() => server.Account.dailyTodays!.ConvertAll(static deal => deal.dealId);
    }

    [Fact]
    public void The_shop_has_other_offers_every_half_day_and_keeps_them_that_long()
    {
        var noon = Offers();
        Assert.Equal(6, noon.Count);
        Assert.Equal(6, noon.Select(static offer => offer.Deal).Distinct().Count());
        server.Now += TimeSpan.FromHours(11.9);
        Assert.Equal(noon, Offers());
        server.Now += TimeSpan.FromHours(0.1);
        var midnight = Offers();
        // Compares the deal IDs alone, because the same kind of deal may turn up again in the next
        // half day.
        Assert.Empty(midnight.Select(static offer => offer.Id).Intersect(noon.Select(static offer => offer.Id)));
        // The offers must outlast the running server, or a restart would hand out new ones.
        server.Restart();
        Assert.Equal(midnight, Offers());

        List<(int Id, int Deal)> Offers() => server.Account.dailyTodays!.ConvertAll(static deal => (deal.dealId, deal.dailyDealId));
    }

    /// <summary>The machine's clock was a year ahead for one start.</summary>
    [Fact]
    public void A_clock_that_is_put_right_again_stops_nothing()
    {
        var today = server.Now;
        server.Now = today.AddYears(1);
        server.SignIn();
        var days = server.Account.gamer!.loginAchievementData!.dayLogin;
        // Uses up the purchases of the wrong day and wins a battle in it, so that there is
        // something that could wrongly block or count for today.
        for (var bought = 0; bought < 5; bought++) BuyStamina(NewId);
        Win();
        var offers = server.Account.dailyTodays!.ConvertAll(static deal => deal.dealId);

        server.Now = today;
        server.SignIn();
        // Today counts as a new day for the quests, but going back in time adds no day to
        // dayLogin.
        Assert.Equal((1, 0, days), (Quest("Daily_LOGIN"), Quest("Daily_PLAY_CHAPTER"), server.Account.gamer!.loginAchievementData!.dayLogin));
        Assert.Empty(offers.Intersect(server.Account.dailyTodays!.ConvertAll(static deal => deal.dealId)));
        // The purchase may still fail for want of gems. What matters is that the attempts used in
        // the future do not count today.
        Assert.NotEqual("[LOCAL]OutOfAttempt", BuyStamina(NewId).ErrorMessage);
        while (Win());
        var left = server.Account.gamer!.TheLuc!.Val;
        // Stamina also grows back for a player who looks only once an hour.
        for (var hour = 0; hour < 10; hour++)
        {
            server.Now += TimeSpan.FromHours(1);
            var now = server.Account.gamer!.TheLuc!;
            // Each look must find more than the last one or a full store. If looking restarted the
            // growth, an hourly visitor could stay at the same value.
            Assert.True(now.Val > left || now.IsFull());
            left = now.Val;
        }
        Assert.Equal(30, left);

        // The clock had brought a day too many, which the second real day makes up for.
        foreach (var (later, count) in new[] { (1, days), (2, days + 1) })
        {
            server.Now = today.AddDays(later);
            server.SignIn();
            Assert.Equal(count, server.Account.gamer!.loginAchievementData!.dayLogin);
        }

        // False when the server starts no battle or does not accept its end, which ends the loop
        // that spends the stamina.
        bool Win() => server.Start().battleUInfo is { } battle && server.End(battle, 10).IsOk;
    }

    [Fact]
    public void Side_modes_can_be_tried_anew_at_midnight()
    {
        using var world = new World(3, GameContent.Shared).Entered();
        var player = new PlayerState { Account = NewAccount.Create(1, server.Now) };
        foreach (var mode in player.Account.modePhuDatas!) (mode.numPlay, mode.payPlay) = (2, true);
        Assert.All(TriesAt(server.Now.Date.AddDays(1).AddSeconds(-1)), static tries => Assert.Equal((2, true), tries));
        Assert.All(TriesAt(server.Now.Date.AddDays(1)), static tries => Assert.Equal((0, false), tries));

        // Both calls visit the same player, so the order matters: the late evening must leave the
        // tries as they are before midnight clears them.
        IEnumerable<(int, bool)> TriesAt(DateTime now)
        {
            Calendar.BringUpToDate(new Visit(player, now, world.Random));
            return player.Account.modePhuDatas!.Select(static mode => (mode.numPlay, mode.payPlay));
        }
    }

    /// <summary>
    /// A ticket takes four hours. Nine hours bring two and leave one hour begun, so the cooldown
    /// dates from hour 8. With 2 held, the purse stops at 3. Holding 5 is more than a full purse,
    /// which is left alone, and after three hours the cooldown still dates from the start.
    /// </summary>
    [Theory]
    [InlineData(0, 9, 2, 1)]
    [InlineData(2, 9, 3, 1)]
    [InlineData(5, 3, 5, 3)]
    public void Duel_tickets_come_back_every_few_hours_up_to_a_full_purse(int held, int hours, int after, int begun)
    {
        using var world = new World(3, GameContent.Shared).Entered();
        var (ticket, start) = (ConfigManager.pvpConfig.TicketName, server.Now);
        var player = new PlayerState { Account = NewAccount.Create(1, start) };
        player.Account.ListVPTT!.Find(item => item.Name == ticket)!.Quantity = held;
        Calendar.BringUpToDate(new Visit(player, start.AddHours(hours), world.Random));
        Assert.Equal((after, start.AddHours(hours - begun)), (player.Account.GetVPQuantity(ticket), player.Account.rewardTrophy!.lastTimeTicketCooldown));
    }

    [Fact]
    public void A_lesson_goes_forward_only()
    {
        foreach (var (stage, step, isFine) in ((TutorialStage, int, bool)[])
                 [(TutorialStage.BattleTraining, 2, true), (TutorialStage.BattleTraining, 1, true), (TutorialStage.CardTutorial, -1, false), ((TutorialStage)9, 1, false)])
        {
            var answer = server.Ask<DoneStepTutorialResponse>("RequestDoneStepTutorial", new DoneStepTutorialRequest { stage = stage, step = step });
            Assert.Equal(isFine, answer.IsOk);
        }
        Assert.Equal([(3, TutorialStats.Done), (1, TutorialStats.Doing), (1, TutorialStats.Doing), (1, TutorialStats.Doing)],
            server.Account.tutorialInfors!.infor.Select(static lesson => (lesson.step, lesson.stats)));
    }
}
