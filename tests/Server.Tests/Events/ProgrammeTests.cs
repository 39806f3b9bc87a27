/*
 * Checks the calendar of live events against a TestServer whose clock the tests set forward and
 * back. Requests go through Ask, and Why turns a refusal into a bare key that can be compared.
 * Tests arrange state with server.Edit and read it back from server.Account, which follows the
 * clock even without a new sign-in. The calendar repeats every 28 days from the opening: festival,
 * patron, hatchery and workshop take a week each, while one pass spans all four. What was earned
 * but not claimed when an event ends comes as mail, which TakeMail collects.
 */
namespace WindingKeep.Server.Tests;

/// <summary>Festivals, the hatchery, patrons, the workshop and the pass come and go by the calendar.</summary>
public sealed class ProgrammeTests : IDisposable
{
    const string Gifts = "VP_Gift", Hammers = "VP_Hammer";

    /// <summary>A Monday on which a cycle of four weeks begins.</summary>
    static readonly DateTime opening = new(2030, 5, 20, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// xUnit creates a new object of this class for each test case, so each case has its own
    /// server, clock and account.
    /// </summary>
    readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    /// <summary>
    /// The request carries both types, so the compiler matches the question with its answer. Only
    /// the name is passed on to the server.
    /// </summary>
    T Ask<TAsk, T>(Request<TAsk, T> what, TAsk ask) where TAsk : GIDRequest where T : ExDataBase => server.Ask<T>(what.Name, ask);

    /// <summary>
    /// Cuts off as many characters as the marker in front of a translated key has. An answer
    /// without an error gives null.
    /// </summary>
    static string? Why(ExDataBase answer) => answer.ErrorMessage?[GameClient.Translated.Length..];

    /// <summary>
    /// Assert.Single makes each read a check as well: it fails if there is no event of this kind or
    /// more than one.
    /// </summary>
    GamerEventData Festival => Assert.Single(server.Account.ListEvents!);
    GamerDapTrungEventData Hatchery => Assert.Single(server.Account.ListDapTrungEvents!);
    GamerBattlePassData Pass => server.Account.BattlePass!;

    /// <summary>Wins a battle of the first chapter, with all enemies and bosses that count for tasks. Does nothing without stamina.</summary>
    void Win()
    {
        // The end of a battle must name the ID that its start returned, so the two requests depend
        // on each other.
        if (server.Start().battleUInfo is { } battle) Ask(ChapterRequests.EndBattle, new() { battleID = battle.id, waveClear = 10, countBotDie = 300, countBossDie = 8 });
    }

    /// <summary>
    /// Claims the event mail that hasn't been received yet and adds up its contents. Other mail is
    /// left alone, and a second call with nothing new gives an empty reward.
    /// </summary>
    GeneralReward TakeMail()
    {
        var all = new GeneralReward();
        foreach (var mail in server.Account.ListMails!.Where(static mail => mail.status != MailStatus.Received && mail.name == "Mail_Event_Name"))
            all.MergeReward(Ask(MailRequests.Claim, new() { claimMailData = mail }).generalReward!.ShortenToRewardChung());
        return all;
    }

    [Fact]
    public void For_a_year_something_is_always_on()
    {
        server.Now = opening.AddHours(1);
        // The patron doesn't come to a player who hasn't won a battle yet, so without this win the
        // second week would be empty.
        Win();
        HashSet<string> passes = [], seen = [];
        for (var day = 0; day < 13 * 28; day++, server.Now = server.Now.AddDays(1))
        {
            var account = server.SignIn().UInfo!;
            var now = server.Now;
            // Integer division gives the week within the cycle: day 27 is 27 / 7 = 3, the
            // workshop, and day 28 is 4 % 4 = 0, the festival again.
            var week = day / 7 % 4;
            LiveEvent[] running = [.. account.ListEvents!, .. account.ListDapTrungEvents!, .. account.ListPurchaseEvents!, .. account.ListManulOffers!];
            // The lists may also hold events that aren't running, so only running ones are
            // counted. The part of the ID before the first underscore tells the kind.
            Assert.Equal(((string[])["LanternFestival", "Patron", "Hatchery", "Workshop"])[week], Assert.Single(running, live => live.IsRunning(now)).ID.Split('_')[0]);
            Assert.True(account.BattlePass!.IsOpen(now));
            // The pass starts on the first day of its cycle: day 30 gives 30 / 28 * 28 = 28.
            Assert.Equal(opening.AddDays(day / 28 * 28), account.BattlePass.STime);
            passes.Add(account.BattlePass.ID);
            foreach (var live in running) seen.Add(live.ID);
        }
        // In 364 days there are 13 cycles, and each must bring a new pass and four events with IDs
        // not used before. A repeated ID would make the sets smaller.
        Assert.Equal((13, 4 * 13), (passes.Count, seen.Count));
    }

    /// <summary>The player comes at random, claims some prizes and forgets others. Every finished task pays once, at the latest by mail.</summary>
    [Fact]
    public void Nothing_is_paid_twice_or_lost_in_a_year_of_visits()
    {
        // The fixed seed makes each run repeat the same visits, so a failure can be reproduced.
        var random = new RandomSource(1);
        // The key is the event's ID and the task's place, so a task seen finished on several
        // visits is expected to pay once.
        var finished = new Dictionary<string, long>();
        for (var end = server.Now.AddYears(1); server.Now < end;)
        {
            server.SignIn();
            TakeMail();
            for (var battles = random.Next(4); battles > 0; battles--) Win();
            var account = server.Account;
            foreach (var live in account.ListEvents!) Note(live.ID, live.Tasks, EventRequests.ClaimTask);
            foreach (var house in account.ListDapTrungEvents!) Note(house.ID, house.Tasks, EventRequests.ClaimEggTask);
            // Between 1 and 900 hours.
            server.Now += TimeSpan.FromHours(Math.Pow(900, random.Float()));
        }
        // After four more weeks the events of the last visit are over, and what they still owed
        // must be in the mail.
        server.Now = server.Now.AddDays(28);
        TakeMail();
        // Guards against a year in which hardly anything was finished, where the sum below would
        // prove little.
        Assert.True(finished.Count > 20);
        // Nothing is spent in this test, so the balance must equal the rewards noted. Less means
        // that a reward was lost, more that one was paid twice.
        Assert.Equal(finished.Values.Sum(), server.Account.GetVPQuantity(Gifts) + server.Account.GetVPQuantity(Hammers));

        void Note(string id, NhiemVuEventConfig[] tasks, Request<ClaimNhiemVuEventRequest, ClaimRewardResponse> claim)
        {
            for (var place = 0; place < tasks.Length; place++)
            {
                if (tasks[place].progress < tasks[place].stat) continue;
                finished[$"{id} {place}"] = tasks[place].reward.Values.Sum();
                // About half of the finished tasks are asked for on each visit, perhaps one that
                // was claimed before. The answer is ignored, because the final sum shows whether
                // it paid again.
                if (random.Next(2) == 0) Ask(claim, new() { eventID = id, nvIdx = place });
            }
        }
    }

    /// <summary>The player comes every day, plays the side modes, and claims the idle rewards twice.</summary>
    [Fact]
    public void Every_task_can_be_fulfilled_by_playing()
    {
        // The tasks of the pass end after 25 of its 28 days, so all of them must be finished by
        // then.
        const int Battles = 8, DaysOfPass = 25;
        server.Edit(static player => player.Account.OpenModes());
        server.Now = opening;
        for (var day = 0; day < DaysOfPass; day++)
        {
            server.Now = opening.AddDays(day).AddHours(8);
            server.SignIn();
            // Each battle takes an hour, so the idle claims come at 16:00 and 17:00. The hour
            // between them matters, as a claim without any time behind it is refused.
            for (var battle = 0; battle < Battles; battle++, server.Now = server.Now.AddHours(1)) Win();
            for (var idle = 0; idle < 2; idle++, server.Now = server.Now.AddHours(1)) Assert.True(Ask(IdleRequests.Claim, new()).IsOk);
            // The inner request starts the mode and supplies the ID that the outer one needs to
            // end it.
            foreach (var mode in (int[])[(int)BattleMode.RockBuilder, (int)BattleMode.TowerRush])
                Ask(SideModeRequests.End, new() { battleModePhuId = Ask(SideModeRequests.Start, new() { modPhuType = mode }).battleModPhuId, battleType = mode, perFinished = 1 });
            // Day 6 is the last day of the festival's week and day 20 the last of the hatchery's,
            // so this is the final chance to finish their tasks.
            if (day == 6) Assert.Equal([], Unfinished(Festival.Tasks));
            if (day == 20) Assert.Equal([], Unfinished(Hatchery.Tasks));
        }
        // A task of the pass has several stages, and the last one holds the highest goal.
        // Comparing with an empty list makes a failure name the tasks that fell short.
        Assert.Equal([], Pass.Tasks.Where(static task => task.progress < task.statsNhiemVu[^1].stat).Select(static task => (task.function, task.progress)));

        static IEnumerable<(NhiemVuFunction, int)> Unfinished(NhiemVuEventConfig[] tasks) =>
            tasks.Where(static task => !task.CanClaim()).Select(static task => (task.function, task.progress));
    }

    [Fact]
    public void Gifts_are_swapped_for_prizes_while_there_are_some()
    {
        server.Now = opening;
        var (id, prizes) = (Festival.ID, Festival.Exchanges);
        // The prizes are found by what they hold, so the test doesn't depend on their order in the
        // table.
        var skin = Array.FindIndex(prizes, static prize => prize.Reward.IsHaveSkin());
        var chest = Array.FindIndex(prizes, static prize => prize.Reward.ContainsKey("Chest_Epic"));
        // Enough for seven chests, the skin and one refill.
        var (chestPrice, skinPrice, resetPrice) = ((int)prizes[chest].VPRequired, (int)prizes[skin].VPRequired, Festival.GetCostReset());
        // These are used up exactly: the skin and two chests, then the refill, then five more
        // chests, which leaves 0.
        server.Edit(player => player.Account.ListVPTT!.Add(new VPTT { Name = Gifts, Quantity = 7 * chestPrice + skinPrice + resetPrice }));

        foreach (var (prize, count) in ((int, int)[])[(-1, 1), (prizes.Length, 1), (chest, 0), (chest, -1)]) Assert.Equal("InvalidRequest", Why(Swap(prize, count)));
        // This count exceeds both the swaps left and the gifts held, and the answer must name the
        // swaps.
        Assert.Equal("HetLuotDoiThuongEvent", Why(Swap(chest, int.MaxValue)));
        Assert.True(Swap(skin, 1).rewards!.IsHaveSkin());
        // A refill would only bring back the skin, which the player can't take twice.
        Assert.Equal("Event_NothingToRefill", Why(Reset()));
        // Two chests are now swapped, so a refill has something to bring back and is accepted
        // below.
        Assert.Equal(2, Swap(chest, 2).rewards!.Chests!.Length);
        Assert.Equal((5 * chestPrice + resetPrice, 2), (server.Account.GetVPQuantity(Gifts), Festival.Exchanges[chest].Exchanged));

        Assert.True(Reset().IsOk);
        // Each refill is dearer than the one before it.
        Assert.True(Festival.GetCostReset() > resetPrice);
        Assert.Equal((5 * chestPrice, 0), (server.Account.GetVPQuantity(Gifts), Festival.Exchanges[chest].Exchanged));
        // The refill doesn't make the skin available again, because the player owns it.
        Assert.Equal("YouOwnedSkinMessage", Why(Swap(skin, 1)));
        Assert.True(Swap(chest, 5).IsOk);
        Assert.Equal("NotEnoughMaterial", Why(Reset()));
        Assert.Equal(0, server.Account.GetVPQuantity(Gifts));

        ClaimRewardResponse Swap(int prize, int count) => Ask(EventRequests.Exchange, new() { eventID = id, nvIdx = prize, quantity = count });
        UserInfoResponse Reset() => Ask(EventRequests.ResetExchanges, new() { eventID = id });
    }

    /// <summary>A festival lasts seven days. Players with enough gifts for a prize can swap them for three days more.</summary>
    [Theory]
    [InlineData(6.9, 0, true)]
    [InlineData(7, 0, false)]
    [InlineData(7, 400, true)]
    [InlineData(9.9, 400, true)]
    [InlineData(10, 400, false)]
    public void Saved_gifts_outlive_their_festival(double day, int held, bool isOpen)
    {
        // The gifts are in place before the clock moves, so they count when it is decided whether
        // the festival stays.
        server.Edit(player => player.Account.ListVPTT!.Add(new VPTT { Name = Gifts, Quantity = held }));
        server.Now = opening.AddDays(day);
        Assert.Equal(isOpen, server.Account.ListEvents!.Count == 1);
        // The gifts themselves stay with the player, also when the festival is gone.
        Assert.Equal(held, server.Account.GetVPQuantity(Gifts));
    }

    [Fact]
    public void A_few_eggs_are_opened_each_dearer_than_the_last_and_each_with_another_prize()
    {
        server.Now = opening.AddDays(14);
        // The five eggs cost 150 together, so 10 hammers remain.
        server.Edit(static player => player.Account.ListVPTT!.Add(new VPTT { Name = Hammers, Quantity = 160 }));
        // Places are counted from 0, and 20 is already beyond the last one.
        foreach (var egg in (int[])[-1, 20]) Assert.Equal("InvalidRequest", Why(Smash(egg)));
        for (var egg = 0; egg < 5; egg++)
        {
            Assert.NotEmpty(Smash(egg * 3).rewards!.ShortenToRewardChung());
            // The same place can't be smashed twice, and the refusal costs neither a hammer nor an
            // attempt.
            Assert.Equal("InvalidRequest", Why(Smash(egg * 3)));
        }
        // The sixth egg is refused for the number of eggs, although the 10 hammers left wouldn't
        // pay for it either.
        Assert.Equal("HetLuotDoiThuongEvent", Why(Smash(1)));
        Assert.Equal((10, 5), (server.Account.GetVPQuantity(Hammers), Hatchery.OpenedEggs));
        Assert.Equal(5, Hatchery.DapTrungDatas.OfType<DapTrungConfig>().DistinctBy(static prize => prize.Name).Count());

        // With one egg counted there are attempts left again, so now the price of a second egg is
        // what stops the player.
        server.Edit(static player => player.Account.ListDapTrungEvents![0].OpenedEggs = 1);
        Assert.Equal("NotEnoughMaterial", Why(Smash(1)));

        // All other prizes are taken, so the last one must come.
        server.Edit(static player =>
        {
            var house = player.Account.ListDapTrungEvents![0];
            // Every prize but the first is placed in an egg. Egg 0 is made whole and the count set
            // to 0, so the price falls back to that of a first egg, which 10 hammers can pay.
            for (var prize = 1; prize < house.DapTrungCfg.Length; prize++) house.DapTrungDatas[prize] = house.DapTrungCfg[prize];
            (house.DapTrungDatas[0], house.OpenedEggs) = (null, 0);
        });
        Assert.True(Smash(0).IsOk);
        Assert.Equal(Hatchery.DapTrungCfg[0].Name, Hatchery.DapTrungDatas[0]!.Name);

        ClaimRewardResponse Smash(int egg) => Ask(EventRequests.SmashEgg, new() { eventID = Hatchery.ID, nvIdx = egg });
    }

    [Fact]
    public void Tasks_of_the_pass_lead_to_its_rewards()
    {
        server.Now = opening;
        var id = Pass.ID;
        Assert.Equal("InvalidRequest", Why(Ask(BattlePassRequests.ClaimRewards, new() { eventID = id })));
        // Progress is set to the goal of the third stage, so three claims must succeed and a
        // fourth must fail.
        server.Edit(static player => player.Account.BattlePass!.Tasks[0].progress = player.Account.BattlePass.Tasks[0].statsNhiemVu[2].stat);
        // A stage pays experience for the pass and no goods, hence the empty rewards. Three of
        // them make level 1 with 80 points left over.
        for (var stage = 0; stage < 3; stage++) Assert.Empty(ClaimTask().rewards!);
        Assert.Equal("InvalidRequest", Why(ClaimTask()));
        Assert.Equal((1, 80), (Pass.CurrentLevel, Pass.CurrentExp));

        var gems = server.Account.GetCurrentGem();
        Assert.True(Ask(BattlePassRequests.BuyLevel, new() { eventID = id }).IsOk);
        Assert.Equal((2, gems - 60), (Pass.CurrentLevel, server.Account.GetCurrentGem()));
        // A level costs 60 gems, and after one purchase there isn't enough for another.
        Assert.Equal("NotEnoughGem", Why(Ask(BattlePassRequests.BuyLevel, new() { eventID = id })));

        // One request takes everything open up to the current level, so asking again at once finds
        // nothing.
        var free = ClaimRewards().rewards!;
        Assert.True(free.GetGold() > 0 && free.Chests!.Length == 1);
        Assert.Equal("InvalidRequest", Why(ClaimRewards()));
        // Buying the pass opens its paid rewards for levels already reached. The next claim brings
        // these alone, without the free ones again.
        Assert.True(server.Ask<PurchaseResponse>("RequestPurchase", new PurchaseRequest { PackageName = Pass.Shops.PackageName, Type = OfferType.BattlePassOffer }).IsOk);
        Assert.Equal(40, ClaimRewards().rewards!.GetGem());

        // Level 30 is the last, so buying another is refused even with 1000 gems.
        server.Edit(static player => (player.Account.BattlePass!.CurrentLevel, player.Account.gamer!.currentGems) = (30, 1000));
        Assert.Equal("InvalidRequest", Why(Ask(BattlePassRequests.BuyLevel, new() { eventID = id })));
        Assert.True(ClaimRewards().rewards!.IsHaveSkin());

        ClaimRewardResponse ClaimTask() => Ask(BattlePassRequests.ClaimTask, new() { eventID = id, nvIdx = 0 });
        ClaimRewardResponse ClaimRewards() => Ask(BattlePassRequests.ClaimRewards, new() { eventID = id });
    }

    [Theory]
    [InlineData(28)]
    [InlineData(75)]
    public void What_a_pass_still_held_comes_by_mail(int day)
    {
        // With 28 the player looks in on day 25 and returns in the next cycle. With 75 the server
        // has to settle the old pass in one leap over a whole cycle.
        server.Now = opening;
        var id = Pass.ID;
        server.Edit(static player => player.Account.BattlePass!.Tasks[0].progress = player.Account.BattlePass.Tasks[0].statsNhiemVu[2].stat);
        if (day == 28)
        {
            // The tasks are over, but progress made in time counts.
            server.Now = opening.AddDays(25);
            // Nobody claimed the three stages, yet they have been turned into level 1 on the same
            // pass.
            Assert.Equal((1, id), (Pass.CurrentLevel, Pass.ID));
        }
        server.Now = opening.AddDays(day);
        Assert.Equal((0, false), (Pass.CurrentLevel, Pass.ID == id));
        Assert.True(TakeMail().GetGold() > 0);
        // The mail has been received, so the old pass can't pay a second time.
        Assert.Empty(TakeMail());
    }

    [Fact]
    public void A_patron_thanks_once_for_what_was_spent()
    {
        server.Now = opening.AddDays(7);
        server.Edit(static player => player.Account.pocketMoney!.Money = 30);
        // It is the patron's week, but the patron appears only after the win below.
        Assert.Empty(server.Account.ListPurchaseEvents!);
        Win();
        // Clears the event mail now, so that the mail at the end holds only what the patron owes.
        TakeMail();
        var id = Assert.Single(server.Account.ListPurchaseEvents!).ID;
        Assert.Equal("InvalidRequest", Why(Claim(0)));
        server.Ask<PurchaseResponse>("RequestPurchase", new PurchaseRequest { PackageName = "GemPack_4", Type = OfferType.GemOffer });
        server.Ask<PurchaseResponse>("RequestPurchase", new PurchaseRequest { PackageName = "GemPack_1", Type = OfferType.GemOffer });
        Assert.Equal(50, Claim(0).rewards!.GetGem());
        // The third milestone is still out of reach after both purchases.
        Assert.Equal(("Claimed", "InvalidRequest"), (Why(Claim(0)), Why(Claim(2))));
        server.Now = server.Now.AddDays(40);
        // The second milestone was reached but never claimed, so its 200 gems come by mail. The
        // first one was claimed and isn't in it.
        Assert.Equal(200, TakeMail().GetGem());

        ClaimRewardResponse Claim(int milestone) => Ask(EventRequests.ClaimMilestone, new() { eventID = id, nvIdx = milestone, quantity = 1 });
    }

    [Fact]
    public void Where_nothing_is_sold_no_patron_comes()
    {
        server.Restart(hasPurse: false);
        server.Now = opening.AddDays(7);
        Assert.Empty(server.Account.ListPurchaseEvents!);
    }

    /// <summary>Rewards that the player claimed or was sent while the clock was ahead aren't paid again.</summary>
    [Theory, InlineData(12), InlineData(26), InlineData(400)]
    public void A_clock_that_was_ahead_takes_neither_a_bought_pass_nor_a_festival(int days)
    {
        server.Now = opening.AddDays(3);
        server.SignIn();
        server.Edit(static player =>
        {
            (player.Account.BattlePass!.Premium, player.Account.BattlePass.CurrentExp) = (true, 150);
            // The edit sets the experience directly, so the level must be worked out from it here:
            // 150 points make level 1.
            player.Account.BattlePass.UpdateLevel();
            player.Account.ListEvents![0].Exchanges[0].Exchanged = 1;
            player.Account.ListEvents[0].Tasks[0].progress = 7;
        });
        server.SignIn();
        // From day 3, 12 days lead past the festival but stay within the same pass, 26 lead into
        // the next cycle, and 400 skip many cycles.
        server.Now += TimeSpan.FromDays(days);
        server.SignIn();
        TakeMail();
        server.Now -= TimeSpan.FromDays(days);
        server.SignIn();
        // Back on day 3, the purchase, the level, the swap and the task progress must all be as
        // they were.
        Assert.Equal((true, 1, 1, 7), (Pass.Premium, Pass.CurrentLevel, Festival.Exchanges[0].Exchanged, Festival.Tasks[0].progress));
        // After 12 days the pass hadn't ended, so its rewards are still open. After 26 or 400 they
        // were already sent by mail and must be refused.
        Assert.Equal(days < 26, Ask(BattlePassRequests.ClaimRewards, new() { eventID = Pass.ID }).IsOk);
        Assert.DoesNotContain(server.Account.ListMails!, static mail => mail is { status: not MailStatus.Received, content.text: "Mail_Event_Pass" or "Mail_Event_Festival" });
    }

    /// <summary>The same festival ends twice, each time with another unclaimed task.</summary>
    [Fact]
    public void What_is_earned_after_a_clock_was_put_right_comes_by_mail_as_well()
    {
        server.Now = opening.AddDays(1);
        Finish(0);
        server.Now += TimeSpan.FromDays(60);
        var first = TakeMail()[Gifts];
        server.Now -= TimeSpan.FromDays(60);
        Finish(1);
        server.Now += TimeSpan.FromDays(12);
        // The second mail must hold the second task's 20 gifts alone: 40 would pay the first task
        // again, and 0 would treat the festival as already settled.
        Assert.Equal((20, 20), (first, TakeMail()[Gifts]));

        void Finish(int task)
        {
            server.SignIn();
            server.Edit(player => player.Account.ListEvents![0].Tasks[task].progress = player.Account.ListEvents[0].Tasks[task].stat);
        }
    }

    [Fact]
    public void A_pass_that_was_bought_too_early_is_there_when_its_time_comes()
    {
        // Day 29 lies in the second cycle, so the pass bought here is the second one. Day 1 shows
        // the first, day 30 the second again, and day 58 the third.
        server.Now = opening.AddDays(29);
        server.SignIn();
        server.Edit(static player => player.Account.BattlePass!.Premium = true);
        server.Now = opening.AddDays(1);
        Assert.False(Pass.Premium);
        server.Now = opening.AddDays(30);
        Assert.True(Pass.Premium);
        server.Now = opening.AddDays(58);
        Assert.False(Pass.Premium);
    }

    /// <summary>The clock was a year ahead for one start.</summary>
    [Fact]
    public void A_clock_that_is_put_right_leaves_no_event_of_the_future()
    {
        server.Now = opening.AddYears(1);
        server.SignIn();
        server.Now = opening;
        // Both must belong to the present cycle again, without another sign-in.
        Assert.Equal((opening, opening), (Festival.STime, Pass.STime));
    }

    [Fact]
    public void The_growth_fund_pays_once_for_each_chapter_that_is_cleared()
    {
        Assert.Equal("BuyGrowthFunds", Why(Claim(0)));
        // The fund is now open but no chapter is cleared, so the reason for the refusal changes.
        server.Edit(static player => (player.Account.growthInfor!.isUnLock, player.Account.growthInfor.nameGrowthFund) = (true, "Growth_Fund"));
        Assert.Equal("InvalidRequest", Why(Claim(0)));
        Win();
        // Read after the win, so that gems from the battle aren't mistaken for a payment of the
        // fund.
        var gems = server.Account.GetCurrentGem();
        var paid = Claim(0).reward;
        Assert.True(paid > 0);
        Assert.Equal("Claimed", Why(Claim(0)));
        foreach (var chapter in (int[])[-1, 1, 1000]) Assert.Equal("InvalidRequest", Why(Claim(chapter)));
        Assert.Equal(gems + paid, server.Account.GetCurrentGem());

        RewardChapterGrowthResponse Claim(int chapter) => Ask(ShopRequests.ClaimChapterGrowth, new() { chapter = chapter });
    }
}
