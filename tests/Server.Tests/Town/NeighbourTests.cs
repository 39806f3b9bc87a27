/*
 * Lets several players, and the residents where they are on, look at each other through boards,
 * profiles, clans and chat. Tests that compare whole lists turn the residents off, and the others
 * check order, limits and agreement between screens. Time passes by moving the town's clock, and
 * trophies are booked straight into the stored state, which restarts the server.
 */
namespace WindingKeep.Server.Tests;

/// <summary>What players see of each other.</summary>
public sealed class NeighbourTests
{
    /// <summary>
    /// Each row holds a wish and the name that others then see, or null if the wish is refused.
    /// What is left after a tag is removed must not form a new one: "&lt;&lt;b&gt;b&gt;Mira" ends
    /// as "bMira". Of five accents on one letter two stay. "Mir" is too short once its tags are
    /// gone, and a space inside is refused. SQL without spaces is kept as it is, because it is just
    /// text.
    /// </summary>
    [Theory]
    [InlineData("Mira", "Mira")]
    [InlineData("  Zoë_7 ", "Zoë_7")]
    [InlineData("<size=900>Mira</size>", "Mira")]
    [InlineData("<<b>b>Mira", "bMira")]
    [InlineData("Mi\u202Era\u200B\n!", "Mira!")]
    [InlineData("Mira\u0301\u0302\u0303\u0304\u0305", "Mira\u0301\u0302")]
    [InlineData("Mira Hill", null)]
    [InlineData("\u3164\u3164\u2800\uFFA0\u115F", null)]
    [InlineData("<b></b>Mir", null)]
    [InlineData("Anna'); DROP TABLE standing;--", null)]
    [InlineData("Anna');DROP/**/TABLE--", "Anna');DROP/**/TABLE--")]
    [InlineData(null, null)]
    public void A_name_is_nothing_but_letters_to_the_others(string? wish, string? name)
    {
        using var town = new TestTown(hasResidents: false);
        var (mira, tomm) = (town.Player(), town.Player("Tomm"));
        var answer = mira.Ask(ProfileRequests.ChangeName, new() { displayName = wish! });
        Assert.Equal(name is null ? "[LOCAL]MessRuleInputName" : null, answer.ErrorMessage);
        Assert.Equal(name ?? "", mira.Account.gamer!.displayName);
        // After a refusal the player's own name stays empty, and others see a guest name made from
        // the GID.
        Assert.Equal(name ?? $"Guest{mira.GID}", tomm.Ask(ProfileRequests.Show, new() { userGid = mira.GID }).critData!.Name);
    }

    [Fact]
    public void Boards_show_the_best_first_and_what_they_wish_to_be()
    {
        using var town = new TestTown(hasResidents: false);
        var (mira, tomm, fenn) = (town.Player("Mira"), town.Player("Tomm"), town.Player("Fenn"));
        Assert.Empty(fenn.Ask(BoardRequests.MostTrophies, new()).topTrophy!);
        // Tomm gets to 300 first and still comes second below, so a tie isn't settled by who was
        // earlier.
        tomm.Win(300);
        mira.Win(300);
        // Mira's win has restarted the server since Tomm signed in, so a login has to outlast a
        // restart.
        Assert.True(tomm.Ask(ProfileRequests.ChangeFlag, new() { id = 7 }).IsOk);
        // Refused numbers leave the flag alone: the board below still shows 7.
        foreach (var flag in (int[])[-1, 40, int.MaxValue]) Assert.False(tomm.Ask(ProfileRequests.ChangeFlag, new() { id = flag }).IsOk);
        // A higher card level raises the critical damage, which puts Fenn on top of that board
        // without a single trophy.
        town.Edit(fenn.GID, static player => player.Account.listTower![0].towerCardLevel = 9);
        fenn.SignIn();

        Assert.Equal([("Mira", 0, 300), ("Tomm", 7, 300)], fenn.Ask(BoardRequests.MostTrophies, new()).topTrophy!.Select(static row => (row.Name, row.avatar, row.highestTrophy)));
        var crit = fenn.Ask(BoardRequests.HardestHits, new()).topCrit!;
        Assert.Equal(["Fenn", "Mira", "Tomm"], crit.ConvertAll(static row => row.Name));
        Assert.True(crit[0].critDMG > crit[1].critDMG && crit[1].critDMG == crit[2].critDMG);
        Assert.False(mira.Ask(ProfileRequests.Show, new() { userGid = 99 }).IsOk);
    }

    /// <summary>The board has room for half of the residents only, and must show the stronger half.</summary>
    [Fact]
    public void Nobody_better_than_the_last_of_a_board_is_missing_there()
    {
        using var town = new TestTown();
        var mira = town.Player("Mira");
        // The server reads this clock through a delegate, so it sees the 40 days without a
        // restart.
        town.Now += TimeSpan.FromDays(40);
        mira.SignIn();
        mira.Win(2500);
        var board = mira.Ask(BoardRequests.MostTrophies, new()).topTrophy!;
        var (last, place) = (board[^1].highestTrophy, board.FindIndex(row => row.GID == mira.GID) + 1);
        Assert.Equal(100, board.Count);
        // Counts among all residents, not just those on the board. If 30 of them have more than
        // 2500, Mira must be 31st and the text "31 True". The second part fails if 100 or more
        // residents beat the last row, since one of them would then be missing.
        Assert.Equal($"{place} True", town.Server.ActFor(mira.GID, mira.Login.Token, (all, now) =>
        {
            var season = Season.At(now);
            return $"{1 + all.Residents.At(now).Count(one => one.BestTrophy(now, season.Begins) > 2500)} {all.Residents.At(now).Count(one => one.BestTrophy(now, season.Begins) > last) < 100}";
        }));
    }

    [Fact]
    public void Nobody_is_invented_where_residents_are_off()
    {
        using var town = new TestTown(hasResidents: false);
        var mira = town.Player("Mira");
        mira.Win(50);
        town.Sleep(TimeSpan.FromDays(30));
        mira.SignIn();
        Assert.Equal([mira.GID], mira.Ask(BoardRequests.MostTrophies, new()).topTrophy!.Select(static row => row.GID));
        Assert.Equal([mira.GID], mira.Ask(BoardRequests.HardestHits, new()).topCrit!.Select(static row => row.GID));
        // The GID of a resident leads to no profile either.
        Assert.False(mira.Ask(ProfileRequests.Show, new() { userGid = Residents.First }).IsOk);
    }

    [Fact]
    public void A_board_and_a_place_are_found_at_once_among_a_hundred_thousand()
    {
        using var town = new TestTown();
        var mira = town.Player("Mira");
        mira.Win(2500);
        // Adds 100,001 rows, with GIDs from 1000 to 101000. The remainders scatter the trophies
        // over 1 to 5000 and the critical damage over 150 to 1146, so the rows don't arrive sorted
        // and about half of the crowd is above Mira. No columns are named, so the values must
        // follow the order of the table's columns.
        town.Server.Store.Database.Run("""
            WITH RECURSIVE crowd (gid) AS (SELECT 1000 UNION ALL SELECT gid + 1 FROM crowd WHERE gid < 101000)
            INSERT INTO standing SELECT gid, $season, 1 + gid * 7919 % 5000, 1, 150 + gid * 104729 % 997, 'Player' || gid, 0, $now FROM crowd
            """, ("$season", Season.At(town.Now).Number), ("$now", town.Now.Ticks));
        Assert.InRange(Milliseconds(() => Assert.Equal(100, mira.Ask(BoardRequests.MostTrophies, new()).topTrophy!.Count)), 0, 5);
        Assert.InRange(Milliseconds(() => Assert.Equal(100, mira.Ask(BoardRequests.HardestHits, new()).topCrit!.Count)), 0, 5);
        Assert.InRange(Milliseconds(() => town.Server.ActFor(mira.GID, mira.Login.Token, (all, now) => $"{all.PlaceAtEnd(Season.At(now), mira.GID, 2500)}")), 0, 5);
    }

    /// <summary>Returns the shortest of 30 runs, because other programs may be using the machine.</summary>
    static double Milliseconds(Action look) => Enumerable.Range(0, 30).Min(_ =>
    {
        var begun = Stopwatch.GetTimestamp();
        look();
        return Stopwatch.GetElapsedTime(begun).TotalMilliseconds;
    });

    /// <summary>Also on a server where residents have lived before, whatever they did there.</summary>
    [Fact]
    public void Nothing_is_left_of_residents_who_are_sent_away()
    {
        using var town = new TestTown();
        var mira = town.Player("Mira");
        town.Edit(mira.GID, static state =>
        {
            state.Account.OpenModes();
            Trophies.Book(state, 300);
        });
        mira.SignIn();
        // The clan, the shared news and the climb give residents places to appear in.
        var hill = mira.Found("FirstHill");
        Assert.True(mira.Share(new ServerMessageChat { type = SrvMssType.LevelUpCommonSrvMss, str3 = "Crossbow_TowerName" }).IsOk);
        town.Now += TimeSpan.FromDays(3);
        mira.Look(hill);
        Assert.True(mira.Ask(ClimbRequests.Join, new()).IsOk);
        town.Now += TimeSpan.FromDays(1);
        // Without this check the test could pass because residents had never shown up at all.
        Assert.All((string[])[.. Everything()], static answer => Assert.True(IsAboutResidents(answer)));

        town.SendResidentsAway();
        mira.SignIn();
        Assert.All((string[])[.. Everything()], static answer => Assert.False(IsAboutResidents(answer), answer));
        Assert.Equal(1, mira.Look(hill)!.memberCount);
        Assert.Equal(["Mira"], mira.Read().Select(static line => line.DisplayName));

        // Asks the server anew at each call, so the same six screens are compared before and
        // after.
        IEnumerable<string> Everything() =>
        [
            Json.Write(mira.Ask(BoardRequests.MostTrophies, new())), Json.Write(mira.Ask(BoardRequests.HardestHits, new())), Json.Write(mira.Ask(ClimbRequests.Join, new())),
            Json.Write(mira.Ask(ClanRequests.Search, new())), Json.Write(mira.Ask(ClanRequests.Show, new() { clanID = hill })), Json.Write(mira.Ask(ClanChatRequests.Next, new())),
        ];

        // A name counts if it is a whole JSON string, or the end of one in JSON that is itself
        // inside a string, where a backslash comes before the closing quote. A longer word that
        // merely contains the name doesn't match the first form.
        static bool IsAboutResidents(string answer) =>
            Residents.Names.Any(name => answer.Contains($"\"{name}\"", StringComparison.Ordinal) || answer.Contains($"{name}\\", StringComparison.Ordinal))
            || answer.Contains("10995116", StringComparison.Ordinal);
    }

    [Fact]
    public void Residents_keep_a_lonely_player_company_on_every_screen()
    {
        using var town = new TestTown();
        var mira = town.Player("Mira");
        mira.Win(440);
        var board = mira.Ask(BoardRequests.MostTrophies, new()).topTrophy!;
        Assert.InRange(board.Count, 50, 100);
        // The sort is stable, so rows with equal trophies keep their order and can't fail this.
        Assert.Equal(board.OrderByDescending(static row => row.highestTrophy).Select(static row => row.GID), board.Select(static row => row.GID));
        Assert.Contains(board, row => row.GID == mira.GID);
        var above = board[0];
        var profile = mira.Ask(ProfileRequests.Show, new() { userGid = above.GID });
        Assert.Equal((above.Name, above.Trophy), (profile.trophyData!.Name, profile.trophyData.Trophy));
        // The profile and both boards must agree about the same resident.
        Assert.Contains(mira.Ask(BoardRequests.HardestHits, new()).topCrit!, row => row.GID == above.GID && row.critDMG == profile.critData!.critDMG);

        // The prize depends on the place that the board showed.
        var place = 1 + board.FindIndex(row => row.GID == mira.GID);
        // A missing row would give place 0 and fail here too.
        Assert.InRange(place, 11, 100);
        // Moves the clock exactly to the end of the season, so that the next sign-in brings the
        // mail about it.
        town.Sleep(mira.Account.pvpTrophy!.ETime - town.Now);
        mira.SignIn();
        Assert.Contains(mira.Account.ListMails!, static mail => mail.content!.text == "Mail_Season_Text");
    }
}
