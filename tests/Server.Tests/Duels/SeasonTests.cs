/*
 * Moves the clock of a TestTown forwards and backwards and checks what becomes of trophies,
 * prizes, boards and claims. Players get their trophies with Win, the clock is moved by Sleep or
 * by setting Now, and they sign in before their accounts are examined. Several tests restart the
 * server in between, so that what it has saved is checked as well. The last test pins down the
 * calendar itself, on which the steps of 14 days in the others rest.
 */
namespace WindingKeep.Server.Tests;

/// <summary>Seasons end by themselves and pay once.</summary>
public sealed class SeasonTests : IDisposable
{
    /// <summary>
    /// The tests expect exact places, such as a board with Mira alone, so other ranked players in
    /// the town would upset them.
    /// </summary>
    readonly TestTown town = new(hasResidents: false);

    public void Dispose() => town.Dispose();

    static readonly Func<MailData, bool> isPrize = static mail => mail.content!.text == "Mail_Season_Text";

    /// <summary>
    /// Adds up all prize mails instead of taking one, so a season that is paid twice shows as a
    /// larger sum.
    /// </summary>
    static long Prize(TestPlayer player) => player.Account.ListMails!.Where(isPrize).Sum(static mail => mail.content!.reward!.GetGem());

    [Fact]
    public void A_server_that_was_off_for_weeks_ends_the_season_as_if_it_had_been_on()
    {
        // 21 days pass the end of two seasons only if the town's clock starts in the second week
        // of one. Another starting time would change the numbers below.
        var (mira, tomm, fenn) = (town.Player("Mira"), town.Player("Tomm"), town.Player("Fenn"));
        mira.Win(7000);
        mira.Win(-500);
        tomm.Win(700);
        var season = mira.Account.pvpTrophy!;

        town.Sleep(TimeSpan.FromDays(21));
        // The best player signs in last, so a place given by the order of arrival would be
        // noticed. Fenn has never duelled and gets neither a prize nor a record.
        foreach (var player in (TestPlayer[])[tomm, fenn, mira]) player.SignIn();
        Assert.Equal((500, 300, 0), (Prize(mira), Prize(tomm), Prize(fenn)));
        Assert.Empty(fenn.Account.lastSeasonPVP!);
        var ended = Assert.Single(mira.Account.lastSeasonPVP!);
        // The record keeps both the peak of 7000 and the 6500 that were left after the loss.
        Assert.Equal((season.ID, 7000, 6500, false), (ended.ID, ended.highestTrophy, ended.Trophy, ended.isClaimEndReward));
        // Two seasons have ended, and each took a part of the trophies: 7000 became 5000, then 4333.
        Assert.Equal((4333, 700), (mira.Account.pvpTrophy!.Trophy, tomm.Account.pvpTrophy!.Trophy));
        Assert.True(mira.Account.pvpTrophy!.STime <= town.Now && town.Now < mira.Account.pvpTrophy.ETime);

        // This reward of 600 comes with the answer to the claim and is separate from the 500 in
        // the mail. A second claim is refused.
        var claim = mira.Ask(TrophyRequests.ClaimSeason, new() { seasonID = season.ID! });
        Assert.Equal(600, claim.generalReward!.GetGem());
        Assert.Equal("[LOCAL]Claimed", mira.Ask(TrophyRequests.ClaimSeason, new() { seasonID = season.ID! }).ErrorMessage);

        town.Sleep(TimeSpan.FromDays(14));
        mira.SignIn();
        // Mira hasn't duelled since, so another season's end adds neither gems nor a record.
        Assert.Equal((500, 1), (Prize(mira), mira.Account.lastSeasonPVP!.Count));
    }

    [Fact]
    public void A_clock_that_was_once_a_year_ahead_ends_no_season()
    {
        var (mira, tomm) = (town.Player("Mira"), town.Player("Tomm"));
        mira.Win(5000);
        Assert.True(Claims(8));
        var (today, season) = (town.Now, mira.Account.pvpTrophy!);
        town.Sleep(TimeSpan.FromDays(365));
        mira.SignIn();
        // The span is negative here and takes the clock back to the day that was noted.
        town.Sleep(today - town.Now);

        mira.SignIn();
        // Step 8 was paid before the clock jumped. If the return brought back the season but
        // forgot its claims, it would pay twice.
        Assert.False(Claims(8));
        var now = mira.Account;
        Assert.Equal((season.ID, 5000, 0), (now.pvpTrophy!.ID, now.pvpTrophy.Trophy, now.lastSeasonPVP!.Count));
        Assert.Equal([mira.GID], tomm.Ask(BoardRequests.MostTrophies, new()).topTrophy!.Select(static row => row.GID));
        // Mail from the year ahead would carry a time that has not come yet.
        Assert.All(now.ListMails!, mail => Assert.True(mail.sendTime <= town.Now));

        town.Sleep(TimeSpan.FromDays(14));
        mira.SignIn();
        Assert.Equal((500, 1), (Prize(mira), mira.Account.lastSeasonPVP!.Count));

        // A player who hasn't duelled this season also gets back the trophies that the year ahead took.
        var left = mira.Account.pvpTrophy!.Trophy;
        // Makes sure that the year ahead has something to take. With exactly 4000 left, the check
        // at the end would pass even if nothing were given back.
        Assert.True(left > 4000);
        today = town.Now;
        town.Sleep(TimeSpan.FromDays(365));
        mira.SignIn();
        Assert.Equal(4000, mira.Account.pvpTrophy!.Trophy);
        town.Sleep(today - town.Now);
        mira.SignIn();
        Assert.Equal(left, mira.Account.pvpTrophy!.Trophy);

        bool Claims(int step) => mira.Ask(TrophyRequests.ClaimStep, new() { index = step }).generalReward is not null;
    }

    /// <summary>The machine's clock had stopped, and the network sets it right only after the start.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_clock_that_begins_years_ago_ends_no_season_and_takes_no_mail(bool restarts)
    {
        var mira = town.Player("Mira");
        mira.Win(5000);
        // One season ends properly first, so there is a prize mail and a record that the wrong
        // clock could destroy.
        town.Sleep(TimeSpan.FromDays(14));
        mira.SignIn();
        var (today, before) = (town.Now, Described());
        town.Now = new DateTime(2016, 3, 1, 12, 0, 0, DateTimeKind.Utc);
        if (restarts) town.Restart();
        mira.SignIn();
        // The hour must not reach the next season, or the ID would rightly change.
        town.Now = today.AddHours(1);
        if (restarts) town.Restart();
        mira.SignIn();
        Assert.Equal(before, Described());
        Assert.Equal(500, Prize(mira));

        string Described() =>
            $"{mira.Account.pvpTrophy!.ID} {mira.Account.pvpTrophy.Trophy} {mira.Account.lastSeasonPVP!.Count} {string.Join(' ', mira.Account.ListMails!.ConvertAll(static mail => mail.sendTime))}";
    }

    /// <summary>Players who weren't there while the clock was wrong keep their place as well.</summary>
    [Theory]
    [InlineData(365, true)]
    [InlineData(378, true)]
    [InlineData(378, false)]
    public void Everybody_keeps_the_place_when_the_clock_was_ahead(int days, bool restarts)
    {
        // 378 days are exactly 27 seasons, while 365 are 26 and a day. Only Mira signs in while
        // the clock is ahead, so the places of the other two depend on what the server itself
        // keeps.
        var (mira, tomm, fenn) = (town.Player("Mira"), town.Player("Tomm"), town.Player("Fenn"));
        mira.Win(7000);
        tomm.Win(6000);
        fenn.Win(700);
        town.Sleep(TimeSpan.FromDays(days));
        mira.SignIn();
        town.Restart();
        town.Now -= TimeSpan.FromDays(days);
        if (restarts) town.Restart();
        fenn.SignIn();
        Assert.Equal([7000, 6000, 700], fenn.Ask(BoardRequests.MostTrophies, new()).topTrophy!.Select(static row => row.highestTrophy));

        town.Sleep(TimeSpan.FromDays(14));
        foreach (var player in (TestPlayer[])[fenn, tomm, mira]) player.SignIn();
        Assert.Equal((500, 300, 300), (Prize(mira), Prize(tomm), Prize(fenn)));
    }

    [Fact]
    public void A_place_that_nobody_remembers_is_not_the_first()
    {
        var (mira, tomm) = (town.Player("Mira"), town.Player("Tomm"));
        mira.Win(5000);
        tomm.Win(700);
        // Mira signs in after every season and Tomm after none. His 700 trophies were worth second
        // place, but so long afterwards he gets nothing, rather than the prize of a winner.
        for (var season = 0; season < 27; season++)
        {
            town.Sleep(TimeSpan.FromDays(14));
            mira.SignIn();
        }
        tomm.SignIn();
        Assert.Equal(0, Prize(tomm));
    }

    [Fact]
    public void Steps_of_the_road_pay_once_and_the_upper_ones_once_a_season()
    {
        var mira = town.Player("Mira");
        mira.Win(5000);
        // A step that was reached once stays reached.
        mira.Win(-2000);
        // The claims run from left to right: step 0 pays and then refuses, step 8 pays although
        // only 3000 trophies are left, step 9 is out of reach, and -1 is no step.
        Assert.Equal((true, false, true, false, false), (Claim(0), Claim(0), Claim(8), Claim(9), Claim(-1)));
        town.Sleep(TimeSpan.FromDays(14));
        mira.SignIn();
        mira.Win(2000);
        // The new season opens step 8 again, for one payment, but not step 0.
        Assert.Equal((false, true, false), (Claim(0), Claim(8), Claim(8)));

        bool Claim(int step) => mira.Ask(TrophyRequests.ClaimStep, new() { index = step }) is { IsOk: true, generalReward: not null };
    }

    [Theory]
    [InlineData("2026-01-04T23:59:59Z", -1)]
    [InlineData("2026-01-05T00:00:00Z", 0)]
    [InlineData("2026-01-18T23:59:59Z", 0)]
    [InlineData("2026-01-19T00:00:00Z", 1)]
    public void A_season_is_two_weeks(string now, int number)
    {
        // Parse turns the time into the machine's local one, so it is converted back. The rows are
        // the seconds on either side of a season's start and end.
        var season = Season.At(DateTime.Parse(now, System.Globalization.CultureInfo.InvariantCulture).ToUniversalTime());
        var record = new ServerSeasonPVPConfig();
        season.Describe(record);
        // Describe fills the record, whose lock falls six hours before the season ends.
        Assert.Equal((number, season.Ends.AddHours(-6)), (season.Number, record.GetTimeLockSeason()));
    }
}
