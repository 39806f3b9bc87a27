/*
 * Moves the clock of a test town by minutes, days or weeks and checks what its residents have done
 * in the meantime: joined clans, asked to be let in, taken gifts, waved at speakers. Players act
 * through requests to the server, without a game. Time passes either by adding to town.Now or
 * through town.Sleep, and after Sleep the tests sign the player in again before asking anything.
 * The last test builds its own towns on one database instead of using the shared one.
 */
namespace WindingKeep.Server.Tests;

public sealed class ClanLifeTests : IDisposable
{
    readonly TestTown town = new();

    [Fact]
    public void A_lone_player_is_let_in_and_given_something()
    {
        var mira = town.Player("Mira");
        town.Now += TimeSpan.FromDays(10);
        // One search shows just a part of the clans, so forty of them are merged by ID below to
        // reach all of them.
        var looks = Enumerable.Range(0, 40).Select(_ => mira.Ask(ClanRequests.Search, new()).listClan!).ToList();
        Assert.All(looks, static clans => Assert.Equal(clans.OrderByDescending(static clan => clan.Trophy), clans));
        // Each search shows other clans, and many searches show all of them.
        Assert.All(looks, static clans => Assert.True(clans.Count < Residents.Clans.Count));
        var clans = looks.SelectMany(static look => look).DistinctBy(static clan => clan.ClanID).ToList();
        Assert.Equal(Residents.Clans.Count, clans.Count);
        Assert.All(clans, static clan => Assert.InRange(clan.memberCount, 4, 26));

        var closed = clans.Find(static clan => clan.recruitType == RecruitType.PrivateJoin)!;
        // A private clan first notes the request and leaves the player without a clan. Thirty
        // seconds later a resident has let her in.
        Assert.True(mira.Join(closed.ClanID).clanData!.IsAskedBy(mira.GID));
        Assert.Equal(0, mira.Home().clanID);
        town.Now += TimeSpan.FromSeconds(30);
        Assert.Equal(closed.ClanID, mira.Home().clanID);
        var before = mira.Read();
        Assert.NotEmpty(before);
        // Counts news without a gift from before she joined, so a new member finds one to four
        // older lines to read.
        Assert.InRange(before.Count(line => line.IsNews && line.RewardData is null && line.CreatTime < mira.Home().joinTime), 1, 4);
        // Gifts already there at the first read are refused to her, so taken starts at 0 and
        // counts later ones.
        Assert.All(before.Where(static line => line.RewardData is not null), line => Assert.False(mira.Take(line).IsOk));

        // Reading more often brings no more gifts, and later news never appears before what was already read.
        var (last, taken) = (before.Max(static line => line.ModTime), 0);
        for (var hour = 0; hour < 72; hour += 6)
        {
            town.Now += TimeSpan.FromHours(6);
            // A read from the last ModTime can return lines that are already known, so they are
            // told apart by ID. Without this a line would stand in the list twice and break the
            // comparison below.
            foreach (var line in mira.Read(last).Where(line => before.TrueForAll(known => known.ID != line.ID)))
            {
                before.Add(line);
                if (line.RewardData is not null && mira.Take(line).IsOk) taken++;
            }
            last = before.Max(static line => line.ModTime);
        }
        Assert.InRange(taken, 1, 8);
        var all = mira.Read().ConvertAll(static line => line.ID);
        // The full read may reach less far back than the lines gathered here, so it is compared
        // with the end of the list: if it has 40 lines, then with the last 40 gathered.
        Assert.Equal(all, before.ConvertAll(static line => line.ID)[^all.Count..]);
        Assert.Equal(before.OrderBy(static line => line.CreatTime), before);
    }

    [Fact]
    public void Whoever_founds_a_clan_soon_has_somebody_to_lead()
    {
        var mira = town.Player("Mira");
        town.Edit(mira.GID, static state => state.Account.gamer!.AddGem(1000));
        mira.SignIn();
        var hill = mira.Found("LanternHill");
        // Eleven minutes are enough for one resident to join, which makes two members with the
        // founder.
        town.Now += TimeSpan.FromMinutes(11);
        Assert.Equal(2, mira.Look(hill)!.memberCount);
        Assert.True(mira.Share(new ServerMessageChat { type = SrvMssType.LevelUpCommonSrvMss, str3 = "Crossbow_TowerName" }).IsOk);
        // The newcomer is taken from the end of the list, where the latest member stands.
        var newcomer = mira.Look(hill)!.memberGIDs[^1];
        // From now on residents have to ask instead of just joining, which gives the test
        // applicants to count and reject.
        Assert.True(mira.Ask(ClanOwnerRequests.ChangeRule, new() { id = (int)RecruitType.PrivateJoin }).IsOk);

        town.Sleep(TimeSpan.FromDays(5));
        mira.SignIn();
        var waiting = mira.Ask(ClanOwnerRequests.Applicants, new() { clanID = hill });
        Assert.InRange(waiting.listPlayer!.Count, 1, 5);
        // The gift taken here comes from news like the level that Mira shared above, so residents
        // claim gifts of real players too.
        Assert.Contains(mira.Read(), line => line.RewardData?.IsClaimed(newcomer) == true);
        Assert.True(mira.Ask(ClanOwnerRequests.Kick, new() { clanID = hill, userGid = newcomer }).IsOk);
        Assert.True(mira.Ask(ClanOwnerRequests.Reject, new() { clanID = hill, userGid = waiting.listPlayer[0].GID }).IsOk);
        town.Sleep(TimeSpan.FromDays(21));
        mira.SignIn();
        var clan = mira.Look(hill)!;
        // Three weeks would be time enough to come back. Whoever was kicked must be neither a
        // member nor an applicant, so both lists are searched.
        Assert.DoesNotContain(newcomer, clan.memberGIDs.Concat(clan.requestGID!));
        Assert.DoesNotContain(waiting.listPlayer[0].GID, clan.requestGID!);
    }

    /// <summary>Residents join however long the founder is away.</summary>
    [Fact]
    public void A_clan_that_nobody_looked_at_for_a_month_has_not_stayed_empty()
    {
        var mira = town.Player("Mira");
        town.Edit(mira.GID, static state => state.Account.gamer!.AddGem(1000));
        mira.SignIn();
        var hill = mira.Found("LanternHill");
        town.Sleep(TimeSpan.FromDays(29));
        mira.SignIn();
        // The bounds lie above the two members that a clan has after eleven minutes, so residents
        // must have gone on joining during the absence.
        Assert.InRange(mira.Look(hill)!.memberCount, 5, 13);
    }

    [Fact]
    public void Somebody_waves_at_whoever_speaks_but_not_at_every_word()
    {
        var mira = town.Player("Mira");
        town.Now += TimeSpan.FromDays(10);
        // An open clan is needed because joining it takes effect at once. The test relies on a
        // single search showing one.
        var clan = mira.Ask(ClanRequests.Search, new()).listClan!.Find(static clan => clan.recruitType == RecruitType.OpenToJoin)!.ClanID;
        mira.Join(clan);
        for (var said = 0; said < 3; said++)
        {
            town.Server.ActFor(mira.GID, mira.Login.Token, (all, now) => all.Chat.Say(clan, now, mira.GID, "Mira", "Hello!"));
            // A wave takes a moment, so right after the first word there is none: Math.Min(0, 1)
            // is 0. After the second and third word there is still the one from the first.
            Assert.Equal(Math.Min(said, 1), Waves());
            town.Now += TimeSpan.FromMinutes(1);
            Assert.Equal(1, Waves());
        }
        // After two days of silence the next word is greeted again, which makes two waves.
        town.Now += TimeSpan.FromDays(2);
        mira.SignIn();
        town.Server.ActFor(mira.GID, mira.Login.Token, (all, now) => all.Chat.Say(clan, now, mira.GID, "Mira", "Here I am again"));
        town.Now += TimeSpan.FromMinutes(1);
        Assert.Equal(2, Waves());

        // Looks for the type number of a wave and for her name in the message text, so her own
        // words and waves at others don't count.
        int Waves() => mira.Read().Count(static line => line.Message?.Contains($"\"type\":{(int)SrvMssType.WaveSrvMss}") == true && line.Message.Contains("Mira"));
    }

    [Fact]
    public void Where_residents_are_sent_away_their_clans_go_to_real_players()
    {
        var folder = Directory.CreateTempSubdirectory("winding-keep-town").FullName;
        using (var tables = new World(1, GameContent.Shared))
        using (tables.Enter())
        using (var store = new AccountStore(folder))
        {
            ConfigManager.Prepare(tables.Resources);
            var first = new Town(store.Database, town.Now, 1, hasResidents: true);
            first.Life.Settle(town.Now);
            // Player 7 is the one real member among residents, and clan 2 the one clan that may
            // outlast them.
            first.Admit(first.Clans.Find(2)!, 7, town.Now);
            // Opens a second town on the same database, so it finds the clans that the first one
            // stored, but has no residents to fill them.
            var alone = new Town(store.Database, town.Now, 1, hasResidents: false);
            alone.Life.Settle(town.Now);
            Assert.Equal([2L], alone.Clans.Search("").Select(static clan => clan.ID));
            Assert.Equal(7, alone.Clans.Find(2)!.Owner);
            // The residents are gone from the member list as well, and ownership has passed to the
            // player who remained.
            Assert.Equal([7L], alone.Clans.Everybody(2, town.Now));
        }
        Directory.Delete(folder, recursive: true);
    }

    public void Dispose() => town.Dispose();
}
