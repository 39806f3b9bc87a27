/*
 * Tests clans through a TestTown, in which players send requests to a real server while the test
 * moves the clock by hand. The town has no residents, so members, applicants and search results
 * come from the test alone. A typical test lets a Rich player found a clan, lets others join or
 * ask to join, and then checks both the answers and what the other players see. Places, waiting
 * times, daily gifts and limits depend on what happened before, so the steps within a test can't
 * be reordered freely.
 */
namespace WindingKeep.Server.Tests;

public sealed class ClanTests : IDisposable
{
    /// <summary>
    /// The name, the number and the last text are false on purpose. The gift test checks that the
    /// server puts in the sender's own name and number and drops str4, while str3 is kept.
    /// </summary>
    static readonly ServerMessageChat newLevel = new() { type = SrvMssType.LevelUpCommonSrvMss, str0 = "The server", str1 = "999", str3 = "Crossbow_TowerName", str4 = "Anything" };

    /// <summary>
    /// Gems that founding a clan costs.
    /// </summary>
    const int Price = 200;

    readonly TestTown town = new(hasResidents: false);

    [Fact]
    public void Nobody_is_in_two_clans_however_slowly_a_leader_decides()
    {
        // Founders must be rich enough to pay the price, while those who merely join need no gems.
        var (mira, tomm, fenn) = (Rich("Mira"), town.Player("Tomm"), Rich("Fenn"));
        var gems = mira.Account.gamer!.currentGems;
        var (hill, mill) = (mira.Found("LanternHill", RecruitType.PrivateJoin), fenn.Found("QuietMill"));
        Assert.Equal(gems - Price, mira.Account.gamer!.currentGems);
        // A private clan answers with a list of requests instead of a new member, and the player's
        // own list of requested clans mirrors it.
        Assert.Equal([tomm.GID], tomm.Join(hill).clanData!.requestGID);
        Assert.Equal([hill], tomm.Home().requestedClan);

        // Joining another clan withdraws the request.
        Assert.True(tomm.Join(mill).clanData!.HasMember(tomm.GID));
        // The leader may still have the old request on screen. Approving it must fail and leave
        // the player where he is, with one member in the first clan.
        Assert.Equal("[LOCAL]PlayerInOtherClan", mira.Approve(hill, tomm).ErrorMessage);
        Assert.Equal((mill, 1), (tomm.Home().clanID, mira.Look(hill)!.memberCount));
        // A member can't ask for another clan either, and the failed attempt must leave no request
        // behind, which the last check confirms.
        Assert.False(tomm.Join(hill).IsOk);
        Assert.Equal(mill, tomm.Account.userClanData!.clanID);
        Assert.Empty(tomm.Home().requestedClan);
    }

    [Fact]
    public void A_leader_lets_in_hands_over_and_sends_away()
    {
        var (mira, tomm, fenn) = (Rich("Mira"), town.Player("Tomm"), town.Player("Fenn"));
        var hill = mira.Found("LanternHill", RecruitType.PrivateJoin);
        tomm.Join(hill);
        fenn.Join(hill);
        // A repeated request gets the same answer and is carried out once.
        Assert.Equal(2, mira.Approve(hill, tomm, "same").listPlayer!.Count);
        Assert.Equal(2, mira.Approve(hill, tomm, "same").clanData!.memberCount);
        Assert.Equal([fenn.GID], mira.Ask(ClanOwnerRequests.Applicants, new() { clanID = hill }).listPlayer!.Select(static row => row.GID));
        Assert.True(mira.Ask(ClanOwnerRequests.Reject, new() { clanID = hill, userGid = fenn.GID }).IsOk);
        Assert.Empty(fenn.Home().requestedClan);

        // The leader can't leave while another member remains. He has to hand over first, after
        // which the new leader can send him away.
        Assert.Equal("[LOCAL]OwnerCantLeave", mira.Ask(ClanRequests.Leave, new()).ErrorMessage);
        Assert.Equal(tomm.GID, mira.Transfer(hill, tomm).clanData!.OwnerGID);
        Assert.False(mira.Kick(hill, tomm).IsOk);
        Assert.Equal([tomm.GID], tomm.Kick(hill, mira).listPlayer!.Select(static row => row.GID));
        // Clan number 0 means no clan, and without a clan the chat is refused.
        Assert.Equal((0, false), (mira.Home().clanID, mira.Ask(ClanChatRequests.Next, new()).IsOk));
        // A line of news is JSON behind a prefix of seven characters, which [7..] cuts off. [..^6]
        // removes the ending SrvMss, so JoinSrvMss becomes Join. Being sent away is told as Leave,
        // and the rejected request leaves no line.
        Assert.Equal(["Join", "ClanOwnerChange", "Leave"], tomm.Read().Select(static line => Json.Read<ServerMessageChat>(line.Message![7..])!.type.ToString()[..^6]));

        // The clan and its chat end with the last member.
        Assert.True(tomm.Ask(ClanRequests.Leave, new()).IsOk);
        Assert.Null(mira.Look(hill));
        Assert.True(mira.Ask(ClanRequests.Search, new() { name = "Lantern" }).clanNotFound);
    }

    [Fact]
    public void A_clan_has_so_many_places_and_nobody_comes_and_goes_all_the_time()
    {
        var usual = GameContent.Shared.Find<TextAsset>("Configs/ClanConfig")!.Text;
        // The size is replaced in the text of the usual configuration, so all other rules stay as
        // they are. If that entry were written differently, Replace would change nothing and the
        // checks for a full clan would fail.
        town.PlayBy(TablesTests.Zip(("Configs/ClanConfig.json", usual.Replace("\"ClanMaxSize\": 30", "\"ClanMaxSize\": 2"))));
        var (mira, tomm, fenn) = (Rich("Mira"), town.Player("Tomm"), town.Player("Fenn"));
        var hill = mira.Found("LanternHill", RecruitType.PrivateJoin);
        // Requests take up no place: with a size of 2, the leader and two applicants are fine. The
        // second approval is the one that is refused.
        Assert.True(tomm.Join(hill).IsOk && fenn.Join(hill).IsOk);
        Assert.True(mira.Approve(hill, tomm).IsOk);
        Assert.Equal("[LOCAL]ClanIsFull", mira.Approve(hill, fenn).ErrorMessage);
        // Once the clan is full, even asking to join is refused.
        Assert.Equal("[LOCAL]ClanIsFull", town.Player().Join(hill).ErrorMessage);

        Assert.True(tomm.Ask(ClanRequests.Leave, new()).IsOk);
        // The place is free again, so the refusal comes from the wait after leaving. One minute
        // later the same request passes.
        Assert.Equal("[LOCAL]WaitToJoinClan", tomm.Join(hill).ErrorMessage);
        town.Now += TimeSpan.FromMinutes(1);
        Assert.True(tomm.Join(hill).IsOk);

        // Fenn's request to LanternHill is still open, so these four make five. The sixth, to the
        // clan of Leader5, is one too many.
        for (var clan = 1; clan < 5; clan++) Assert.True(fenn.Join(Rich($"Leader{clan}").Found($"QuietMill{clan}", RecruitType.PrivateJoin)).IsOk);
        Assert.Equal("[LOCAL]TooManyRequests", fenn.Join(Rich("Leader5").Found("QuietMill5", RecruitType.PrivateJoin)).ErrorMessage);
    }

    [Fact]
    public void Only_the_leader_changes_a_clan()
    {
        var (mira, tomm) = (Rich("Mira"), town.Player("Tomm"));
        var hill = mira.Found("LanternHill");
        tomm.Join(hill);
        // The member tries first and is refused, then the leader sends the same values and
        // succeeds.
        foreach (var (player, isLeader) in new[] { (tomm, false), (mira, true) })
        {
            Assert.Equal(isLeader, player.Ask(ClanOwnerRequests.ChangeFlag, new() { id = 7 }).IsOk);
            Assert.Equal(isLeader, player.Ask(ClanOwnerRequests.ChangeRule, new() { id = 1 }).IsOk);
            // The mark that reverses the writing direction is dropped, the line break becomes a
            // space and the space at the end is cut, which gives "Good people 🏰" below.
            Assert.Equal(isLeader, player.Ask(ClanOwnerRequests.ChangeWords, new() { des = "\u202eGood\npeople 🏰 " }).IsOk);
        }
        // One number below and one far above the valid ones. The test fails if either request is
        // accepted.
        foreach (var wrong in (int[])[-1, 2000])
            Assert.False(mira.Ask(ClanOwnerRequests.ChangeFlag, new() { id = wrong }).IsOk || mira.Ask(ClanOwnerRequests.ChangeRule, new() { id = wrong }).IsOk);
        Assert.False(mira.Ask(ClanOwnerRequests.ChangeWords, new() { des = new string('x', ClanData.LongestWords + 1) }).IsOk);
        var clan = tomm.Look(hill)!;
        Assert.Equal((7, RecruitType.PrivateJoin, "Good people 🏰"), (clan.Avatar, clan.recruitType, clan.clanDes));
        // The search also finds a clan by its number.
        Assert.Equal(hill, Assert.Single(tomm.Ask(ClanRequests.Search, new() { name = $"{hill}" }).listClan!).ClanID);
        Assert.Equal("LanternHill", tomm.Ask(ProfileRequests.Show, new() { userGid = mira.GID }).clanData!.Name);
    }

    [Fact]
    public void A_gift_is_taken_once_by_each_who_was_there()
    {
        var (mira, tomm, fenn) = (Rich("Mira"), town.Player("Tomm"), town.Player("Fenn"));
        var hill = mira.Found("LanternHill");
        tomm.Join(hill);
        // The news is shared before Fenn joins, so he wasn't there and gets nothing from it later.
        Assert.True(mira.Share(newLevel).IsOk);
        town.Now += TimeSpan.FromMinutes(1);
        fenn.Join(hill);

        var gift = Assert.Single(tomm.Read(), static line => line.RewardData is not null);
        var news = Json.Read<ServerMessageChat>(gift.Message![7..])!;
        Assert.Equal(("Mira", "Crossbow_TowerName", null), (news.str0, news.str3, news.str4));
        Assert.NotEqual("999", news.str1);
        var gems = tomm.Account.gamer!.currentGems;
        Assert.Equal(5, tomm.Take(gift).reward!.GetGem());
        var again = tomm.Take(gift);
        // The second attempt is refused but still brings the message with its count of claims,
        // which stays at 1. The gems are checked as well, since they must be paid once.
        Assert.Equal(("[LOCAL]Claimed", 1), (again.ErrorMessage, again.clanChatData!.RewardData!.Claimed));
        Assert.Equal(gems + 5, tomm.Account.gamer!.currentGems);
        // The sender can't take the gift of his own news.
        Assert.False(mira.Take(gift).IsOk);
        Assert.False(fenn.Take(gift).IsOk);
        var stranger = Rich("Stranger");
        Assert.False(stranger.Take(gift).IsOk);
        // Membership in another clan is no help: the gift stays out of reach and that clan's chat
        // is empty.
        stranger.Found("QuietMill");
        Assert.Equal((false, 0), (stranger.Take(gift).IsOk, stranger.Read().Count));

        // Only three pieces of news a day bring a gift, even if other messages have pushed the earlier ones out of the chat.
        // News that no game can send are refused.
        for (var i = 0; i < 3; i++) Assert.True(mira.Share(newLevel).IsOk);
        // With the one at the start, four pieces of news were shared on this day, and three of
        // them carry a gift.
        Assert.Equal(3, tomm.Read().Count(static line => line.RewardData is not null));
        // Fills the chat from inside the server, which spares the test a request for each line.
        // Select is lazy, so without ToList the lines would not be written within this call.
        town.Server.ActFor(tomm.GID, tomm.Login.Token,
            (all, now) => Enumerable.Range(0, ClanChatData.MostKept).Select(_ => all.Chat.Say(hill, now, tomm.GID, "Tomm", "Hello")).ToList());
        Assert.True(mira.Share(newLevel).IsOk);
        // The earlier gifts have left the chat, but they still count for the day, so this news
        // comes without one.
        Assert.DoesNotContain(tomm.Read(), static line => line.RewardData is not null);
        foreach (var forged in (SrvMssType[])[SrvMssType.JoinSrvMss, SrvMssType.ClanOwnerChangeSrvMss, SrvMssType.BuyBattlePassSrvMss,
            SrvMssType.GetLegendSrvMss, SrvMssType.Top1LeoThapSrvMss, (SrvMssType)99])
            Assert.Equal("[LOCAL]InvalidRequest", mira.Share(new ServerMessageChat { type = forged, str0 = "Server", str3 = "Crossbow_TowerName" }).ErrorMessage);
        // Fifty pieces in five requests use up what a player may share. The answers don't matter
        // here, as the next request must be refused in any case.
        for (var i = 0; i < 5; i++) mira.Share([.. Enumerable.Repeat(newLevel, 10)]);
        Assert.Equal("[LOCAL]EnoughNews", mira.Share(newLevel).ErrorMessage);
        Assert.False(town.Player().Share(newLevel).IsOk);
    }

    /// <summary>The clock is put right at the next start, or while the server runs.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_clan_lives_on_after_a_clock_that_was_ahead(bool restarts)
    {
        var (mira, tomm) = (Rich("Mira"), town.Player("Tomm"));
        var hill = mira.Found("LanternHill");
        Assert.True(mira.Share(newLevel).IsOk);
        town.Sleep(TimeSpan.FromDays(365));
        // Both sign in again after the clock jumps, and once more after it is put back.
        mira.SignIn();
        tomm.SignIn();
        tomm.Join(hill);
        Assert.True(mira.Share(newLevel).IsOk);
        town.Now -= TimeSpan.FromDays(365);
        if (restarts) town.Restart();
        mira.SignIn();
        tomm.SignIn();
        // The join was stamped a year ahead. It must be pulled back to the present, or rules that
        // count from it would hold for a year.
        Assert.Equal((town.Now, hill), (tomm.Home().joinTime, tomm.Home().clanID));
        town.Now += TimeSpan.FromMinutes(2);
        Assert.True(mira.Share(newLevel).IsOk);
        // News shared after the correction comes last and has the right time, while what came
        // before it is dated to the moment of the correction, two minutes earlier.
        Assert.Equal([town.Now.AddMinutes(-2), town.Now], tomm.Read().Select(static line => line.CreatTime));
        var line = tomm.Read()[1];
        Assert.True(tomm.Take(line).IsOk);
        Assert.True(tomm.Ask(ClanRequests.Leave, new()).IsOk);
    }

    [Fact]
    public void A_gift_lasts_for_fifty()
    {
        var folder = Directory.CreateTempSubdirectory("winding-keep-chat").FullName;
        // The store is closed at the end of this block, before the folder with its database is
        // deleted.
        using (var store = new AccountStore(folder))
        {
            var chat = new Chat(store.Database, town.Now);
            var line = chat.Say(1, town.Now, 7, "Mira", "Here you are", new GeneralReward(new RewardChung { [RewardChung.GEM] = 5 }));
            // Players 10 to 59 are exactly fifty, so the last of them uses up the gift. The line
            // itself stays in the chat.
            for (var gid = 10; gid < 60; gid++) chat.Take(long.Parse(line.ID), gid, town.Now);
            var last = Assert.Single(chat.Since(1, default, default, town.Now));
            Assert.Equal((50, false), (last.RewardData!.Claimed, last.CheckHaveReward()));
        }
        Directory.Delete(folder, recursive: true);
    }

    public void Dispose() => town.Dispose();

    /// <summary>
    /// Adds 1000 gems, enough for a clan at 200. The sign-in follows the edit, because tests read
    /// the balance from player.Account.
    /// </summary>
    TestPlayer Rich(string name)
    {
        var player = town.Player(name);
        town.Edit(player.GID, static state => state.Account.gamer!.AddGem(1000));
        player.SignIn();
        return player;
    }
}
