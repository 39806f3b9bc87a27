/*
 * Sends quest requests straight to a test server, without a game, and checks prizes, refusals and
 * what remains in the account. Tests bring about a situation by editing the stored account or by
 * moving the server's clock, then ask through small helpers that wrap one request each. The cases
 * cover daily quests, videos, the quests and stars of the first days, the login calendar and
 * quests that no longer exist.
 */
namespace WindingKeep.Server.Tests;

/// <summary>Quests pay once when they are done, and daily ones once a day.</summary>
public sealed class QuestTests : IDisposable
{
    const string SignedIn = "Daily_LOGIN", Played = "Daily_PLAY_CHAPTER";

    readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    /// <summary>
    /// Sends a count of 1000 along with the name. Refusals below show that this number doesn't
    /// finish a quest; the server goes by its own count.
    /// </summary>
    static NhiemVuRequest Naming(string? quest) => new() { nhiemvuData = quest is null ? null : new NhiemVuData { Codename = quest, Luot = 1000 } };

    NhiemVuResponse Claim(string? quest) => server.Ask<NhiemVuResponse>("RequestTakeRewardNhiemVu", Naming(quest));

    /// <summary>
    /// Gives null for a quest that the account doesn't have, in spite of the exclamation mark, so
    /// callers name only quests that it contains.
    /// </summary>
    static NhiemVuData Find(UserInfo account, string quest) => account.listNhiemVu!.Find(own => own.Codename == quest)!;

    [Fact]
    public void A_finished_quest_pays_once_a_day()
    {
        // The sums below, up to the last line, need these amounts to stay as they were before the
        // first claim.
        var before = server.Account;
        var paid = Claim(SignedIn);
        Assert.Equal(10, paid.reward!.GetGem());
        Assert.True(paid.reward.GetGold() > 0);
        Assert.Equal((before.GetCurrentGem() + 10, before.GetCurrentGold() + paid.reward.GetGold()), (paid.UInfo!.GetCurrentGem(), paid.UInfo.GetCurrentGold()));
        Assert.True(Find(paid.UInfo, SignedIn).GetReward);
        Assert.Equal("[LOCAL]Claimed", Claim(SignedIn).ErrorMessage);

        // Three plays finish this quest, but midnight passes before it is claimed. The claim is
        // then refused, and the refusal itself carries the renewed account: the count is back at 0
        // and the login quest is open again.
        server.Edit(static player => Find(player.Account, Played).Luot = 3);
        server.Now = server.Now.Date.AddDays(1);
        var tooLate = Claim(Played);
        Assert.Equal("[LOCAL]InvalidRequest", tooLate.ErrorMessage);
        Assert.Equal((0, false), (Find(tooLate.UInfo!, Played).Luot, Find(tooLate.UInfo!, SignedIn).GetReward));
        Assert.True(Claim(SignedIn).IsOk);
        // Two paid claims of the login quest, 10 gems on each day, make 20. The refused claims
        // added nothing.
        Assert.Equal(before.GetCurrentGem() + 20, server.Account.GetCurrentGem());
    }

    /// <summary>Accounts of older games still contain such quests.</summary>
    [Fact]
    public void A_quest_that_has_left_the_game_is_paid_to_whoever_had_done_it_and_then_forgotten()
    {
        // The first quest is done and unpaid, the second is done and already paid. So just one
        // mail with 10 gems may come.
        server.Edit(static player => player.Account.listNhiemVu!.AddRange(
            [new() { Codename = "Daily_CLEAR_WAVE", Luot = 20 }, new() { Codename = "Daily_KILL_BOSSES", Luot = 3, GetReward = true }]));
        // The second round runs after a restart and must still find a single mail, which shows
        // that the payment isn't repeated.
        for (var start = 0; start < 2; start++, server.Restart())
        {
            var account = server.SignIn().UInfo!;
            Assert.Equal(10, Assert.Single(account.ListMails!, static mail => mail.name == "Mail_Event_Name").content!.reward!.GetGem());
            Assert.DoesNotContain(account.listNhiemVu!, static quest => quest.Codename is "Daily_CLEAR_WAVE" or "Daily_KILL_BOSSES");
        }
    }

    /// <summary>
    /// The player clears a new chapter every other day. Each day's quests can be done in chapters that are already cleared, and
    /// the next day's quests name others.
    /// </summary>
    [Fact]
    public void Every_day_leads_to_other_chapters_that_lie_behind_the_player()
    {
        // Collects the chapters named over all days, and keeps the last day's quests for
        // comparison.
        var (seen, yesterday) = (new HashSet<int>(), new List<NhiemVuConfigInfo>());
        for (var day = 0; day < 30; day++, server.Now = server.Now.Date.AddDays(1))
        {
            server.Restart();
            // The index of the newest chapter is also the number of chapters before it: with five
            // chapters it is 4, and four lie behind.
            var newest = server.Account.chapterDatas!.Count - 1;
            var today = server.Table(() =>
                ConfigManager.nhiemVuConfig.nhiemVu.FindAll(design => design.TakesTurns() && server.Account.listNhiemVu!.Exists(own => own.Codename == design.codename)));
            // Quests that take turns need chapters to choose from: none come with fewer than two
            // behind the player, two with two or three, and three from four on.
            Assert.Equal(newest switch { < 2 => 0, < 4 => 2, _ => 3 }, today.Count);
            // No chapter was cleared since yesterday, so both days have had the same choice.
            if (newest > 4 && day % 2 == 0) Assert.Empty(today.Intersect(yesterday));
            foreach (var quest in today)
            {
                // Quests count chapters from 1, battles from 0, so a quest for chapter 3 is won in
                // battle chapter 2. Level 1 is the hard mode.
                Win(quest.chapter - 1, quest.function == NhiemVuFunction.FINISH_HARD_MODE ? 1 : 0);
                Assert.True(Claim(quest.codename).IsOk);
                seen.Add(quest.chapter);
            }
            // Comes after the day's claims, so that the wider choice counts only from the next
            // day.
            if (day % 2 == 0) Win(newest);
            yesterday = today;
        }
        Assert.Equal(9, seen.Count);

        void Win(int chapter, int level = 0)
        {
            // The battle has to be started first, because the report needs its id and its number
            // of waves to pass as a full victory.
            var battle = server.Start(chapter, level).battleUInfo!;
            Assert.True(server.Ask<EndBattleRespone>("RequestEndBattleData",
                new EndBattleRequest { battleID = battle.id, waveClear = battle.allWaveInfor!.waveInfors.Count, countBossDie = 2 }).IsOk);
        }
    }

    /// <summary>
    /// In order: no name, an unknown name, two plays where three are needed, a quest of the second
    /// day on the first, and a video quest, which pays through another request.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("Nothing")]
    [InlineData(Played, 2)]
    [InlineData("Day2_LOGIN", 1000)]
    [InlineData("Ads_Gem", 1000)]
    public void Nothing_is_paid_for_what_is_unfinished_not_yet_open_or_paid_otherwise(string? quest, int count = 0)
    {
        // The null and unknown names have no count, as there is no quest in the account to put it
        // on.
        if (count > 0) server.Edit(player => Find(player.Account, quest!).Luot = count);
        var gems = server.Account.GetCurrentGem();
        Assert.Equal("[LOCAL]InvalidRequest", Claim(quest).ErrorMessage);
        Assert.Equal(gems, server.Account.GetCurrentGem());
    }

    /// <summary>Three videos a day pay, each by itself.</summary>
    [Fact]
    public void Every_video_pays_until_there_are_no_more_for_today()
    {
        var gems = server.Account.GetCurrentGem();
        // The tuple is evaluated from left to right, so the count is read after the video was paid
        // and already includes it.
        for (var watched = 1; watched <= 3; watched++) Assert.Equal((5, watched), (Watch("Ads_Gem").reward!.GetGem(), Find(server.Account, "Ads_Gem").Luot));
        Assert.Equal("[LOCAL]OutOfAttempt", Watch("Ads_Gem").ErrorMessage);
        // A quest that isn't a video can't be paid this way, even when it is finished like the
        // login quest.
        foreach (var other in new[] { SignedIn, "Nothing", null }) Assert.Equal("[LOCAL]InvalidRequest", Watch(other).ErrorMessage);
        Assert.Equal(gems + 15, server.Account.GetCurrentGem());
        server.Now += TimeSpan.FromDays(1);
        Assert.True(Watch("Ads_Gem").IsOk);

        NhiemVuResponse Watch(string? quest) => server.Ask<NhiemVuResponse>("RequestNhiemVuWatchAds", Naming(quest));
    }

    [Fact]
    public void Stars_of_the_first_days_open_each_prize_once()
    {
        Assert.Equal("[LOCAL]InvalidRequest", Open(12).ErrorMessage);
        // With these 8 stars, the 4 of the next claim make exactly the 12 that the first prize
        // needs.
        server.Edit(static player => player.Account.gamer!.loginAchievementData!.missionProgress = 8);
        Assert.Equal(4, Claim("Day1_LOGIN").reward!["Star"]);
        var opened = Open(12);
        Assert.Single(opened.generalReward!.Chests!);
        Assert.Equal(12, Assert.Single(opened.UInfo!.loginAchievementRewards!).requireWave);
        // 12 has been opened, 28 isn't reached yet, and 5 is refused although there are enough
        // stars for it.
        Assert.Equal(("[LOCAL]Claimed", "[LOCAL]InvalidRequest", "[LOCAL]InvalidRequest"), (Open(12).ErrorMessage, Open(28).ErrorMessage, Open(5).ErrorMessage));

        LoginRewardResponse Open(int stars) => server.Ask<LoginRewardResponse>("ClaimLoginRewardAchievement", new LoginRewardRequest { requireWave = stars });
    }

    /// <summary>The first days last seven days to the second. Then finished quests come by mail, with the prizes that their stars open.</summary>
    [Fact]
    public void What_the_first_days_still_held_comes_by_mail_once()
    {
        server.Edit(static player => player.Account.gamer!.loginAchievementData!.missionProgress = 8);
        // Exactly seven days still belong to the first days; the second added below ends them.
        server.Now = server.Account.gamer!.loginAchievementData!.RegisterTime.AddDays(7);
        Assert.Empty(Sent());
        server.Now += TimeSpan.FromSeconds(1);
        var gift = Assert.Single(Sent()).content!.reward!;
        // The finished quest's stars aren't sent. They have counted towards the chest, which lies
        // in the mail instead.
        Assert.Equal((20, 1, false), (gift.GetGem(), gift["Chest_Rare"], gift.ContainsKey("Star")));
        // Another sign-in must neither send the mail again nor let quests of the first days be
        // claimed.
        server.SignIn();
        Assert.Equal("[LOCAL]InvalidRequest", Claim("Day3_LOGIN").ErrorMessage);
        Assert.Single(Sent());

        // Leaves out mails of the same name that bring no gems.
        IEnumerable<MailData> Sent() => server.Account.ListMails!.Where(static mail => mail.name == "Mail_Event_Name" && mail.content!.reward!.GetGem() > 0);
    }

    [Fact]
    public void Coming_pays_once_a_day_and_more_each_day_of_a_week()
    {
        List<long> paid = [];
        for (var day = 0; day < 8; day++, server.Now += TimeSpan.FromDays(1))
        {
            paid.Add(Take().generalReward!.GetGem());
            Assert.Equal("[LOCAL]Claimed", Take().ErrorMessage);
        }
        // The prize is 5 gems times the day, up to 35 on the seventh, and the eighth day begins
        // again at 5.
        Assert.Equal([5, 10, 15, 20, 25, 30, 35, 5], paid);

        LoginRewardResponse Take() => server.Ask<LoginRewardResponse>("TakeLoginReward", new LoginRewardRequest());
    }

    [Fact]
    public void What_a_game_says_about_its_progress_counts_nothing()
    {
        // The request is answered as a success, so a game that sends it sees no error, but the
        // 1000 in it is not taken over.
        Assert.True(server.Ask<NhiemVuResponse>("RequestUpdateTienDoNhiemVu", Naming(Played)).IsOk);
        Assert.Equal(0, Find(server.Account, Played).Luot);
    }
}
