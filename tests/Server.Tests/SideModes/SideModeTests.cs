/*
 * Asks a test server for side modes without a game: Start takes a try and gets a board with an id,
 * End reports the share that was done under that id, and OpenLastTry pays the last try of the day
 * with a video. The constructor opens the modes for the player, since a new account has them
 * closed. Signing in stands for a game that was closed and opened again, and Restart for a server
 * that must remember what it has paid. The choice of boards is tested by itself, over many players
 * and games.
 */
namespace WindingKeep.Server.Tests;

/// <summary>Tries, boards and prizes of rock builder and tower rush.</summary>
public sealed class SideModeTests : IDisposable
{
    const int Rocks = (int)BattleMode.RockBuilder, Rush = (int)BattleMode.TowerRush;

    readonly TestServer server = new();

    public SideModeTests() => server.Edit(static player => player.Account.OpenModes());

    public void Dispose() => server.Dispose();

    StartModPhuResponse Start(int mode, bool gems = false) =>
        server.Ask<StartModPhuResponse>("RequestGoToModPhu", new StartModPhuRequest { modPhuType = mode, payGemToPlay = gems });

    EndModPhuResponse End(string? id, int mode, float share) =>
        server.Ask<EndModPhuResponse>("RequestEndModPhu", new EndModPhuRequest { battleModePhuId = id, battleType = mode, perFinished = share });

    UserInfoResponse OpenLastTry(int mode) => server.Ask<UserInfoResponse>("SoldAdsPlayModPhu", new PayAdsPlayModPhuRequest { modPhuType = mode });

    [Fact]
    public void Every_board_comes_once_before_one_returns_and_none_twice_a_day()
    {
        // The tables in ConfigManager are static and have to be prepared before the counts below
        // are read.
        using var world = new World(1, GameContent.Shared).Entered();
        ConfigManager.Prepare(world.Resources);
        var (rocks, rushes) = (ConfigManager.modPhuConfig.rockMods, ConfigManager.modPhuConfig.towerMods);
        foreach (var (mode, beginners, others) in (ReadOnlySpan<(BattleMode, int, int)>)[(BattleMode.RockBuilder, rocks.beginers.Count, rocks.random.Count),
            (BattleMode.TowerRush, rushes.beginers.Count, rushes.random.Count)])
            for (var gid = 1; gid <= 30; gid++)
            {
                // Covers the beginners' boards and four full rounds of the others. With 2
                // beginners' boards and 5 others that is 22 games: boards 0 and 1 in order, then
                // four rounds that each hold 2 to 6 once.
                var boards = Enumerable.Range(0, beginners + 4 * others).Select(game => SideModeBoards.Choose(mode, gid, game)).ToList();
                Assert.Equal(Enumerable.Range(0, beginners), boards.Take(beginners));
                var rounds = boards.Skip(beginners).Chunk(others).ToList();
                Assert.All(rounds, round => Assert.Equal(Enumerable.Range(beginners, others), round.Order()));
                // The order must change between rounds, or the boards could be foretold.
                Assert.NotEqual(rounds[0], rounds[1]);
                // A day has three tries, so any three games in a row need different boards, also
                // where one round passes into the next.
                for (var game = 2; game < boards.Count; game++) Assert.Equal(3, boards.Skip(game - 2).Take(3).Distinct().Count());
            }
    }

    [Fact]
    public void Three_tries_a_day_and_the_last_one_has_its_price()
    {
        var gems = server.Account.GetCurrentGem();
        // A free try costs nothing, even if the request offers gems.
        Assert.Equal((0, gems), (Start(Rocks, gems: true).modPhuOption, server.Account.GetCurrentGem()));
        // The last try can't be paid for while a free one is left.
        Assert.False(OpenLastTry(Rocks).IsOk);
        Assert.Equal(1, Start(Rocks).modPhuOption);
        // The two free tries are used up, and this request offers no gems.
        Assert.Equal(ERROR_CODE.INVALID_REQUEST, Start(Rocks).ErrorCode);
        Assert.Equal(gems - 20, Start(Rocks, gems: true).UInfo!.GetCurrentGem());
        Assert.Equal("[LOCAL]OutOfAttempt", Start(Rocks, gems: true).ErrorMessage);

        Start(Rush);
        Start(Rush);
        // The video only marks the last try as paid; Start still has to use it. A second video is
        // refused both before and after that.
        Assert.True(OpenLastTry(Rush).UInfo!.GetPayPlayModPhuType(BattleMode.TowerRush));
        Assert.False(OpenLastTry(Rush).IsOk);
        Assert.True(Start(Rush).IsOk);
        Assert.False(OpenLastTry(Rush).IsOk);
        Assert.Equal(gems - 20, server.Account.GetCurrentGem());

        // The next midnight gives the tries back, so the count begins at 1 again.
        server.Now = server.Now.Date.AddDays(1);
        Assert.Equal(1, Start(Rocks).UInfo!.FindSideMode(BattleMode.RockBuilder)!.numPlay);
        // One gem less than the price of 20.
        server.Edit(static player => player.Account.gamer!.currentGems = 19);
        Start(Rocks);
        Assert.Equal("[LOCAL]NotEnoughGem", Start(Rocks, gems: true).ErrorMessage);
    }

    [Fact]
    public void A_game_that_was_closed_before_its_wave_is_played_again_on_the_same_board()
    {
        End(Start(Rocks).battleModPhuId, Rocks, 1);
        // Without an End in between, signing in gives back a try that was begun. The finished one
        // before it stays counted, hence 1.
        server.SignIn();
        var board = Start(Rocks).modPhuOption;
        Assert.Equal(1, server.SignIn().UInfo!.FindSideMode(BattleMode.RockBuilder)!.numPlay);
        Assert.Equal(board, Start(Rocks).modPhuOption);

        var last = Start(Rocks, gems: true).modPhuOption;
        var gems = server.SignIn().UInfo!.GetCurrentGem();
        // The paid try was given back too, so it starts again on its board without offering gems
        // or losing any.
        var again = Start(Rocks);
        Assert.Equal((last, gems), (again.modPhuOption, server.Account.GetCurrentGem()));
        // Even a share of 0 ends the try, so the next sign-in doesn't give it back.
        End(again.battleModPhuId, Rocks, 0);
        server.SignIn();
        Assert.Equal("[LOCAL]OutOfAttempt", Start(Rocks).ErrorMessage);
    }

    /// <summary>
    /// The share is kept between 0 and 1: half of 30 gems is 15, 3 still pays 30, and -1 pays
    /// nothing. A tenth of 658 gold is 65.8 and is paid as 66.
    /// </summary>
    [Theory]
    [InlineData(Rocks, 0.5f, 15, 0)]
    [InlineData(Rocks, 3f, 30, 0)]
    [InlineData(Rocks, -1f, 0, 0)]
    [InlineData(Rocks, float.MaxValue, 30, 0)]
    // 500 gold in the third chapter, and more in the fourth by the ratio of their base gold.
    [InlineData(Rush, 1f, 0, 658)]
    [InlineData(Rush, 0.1f, 0, 66)]
    public void A_prize_is_worth_what_was_done_and_given_once(int mode, float share, long gems, long gold)
    {
        var before = server.Account;
        var id = Start(mode).battleModPhuId;
        // Rocks + Rush - mode is the other of the two modes. A wrong mode or an empty id must be
        // refused without spoiling the board, which is paid right after.
        Assert.False(End(id, Rocks + Rush - mode, 1).IsOk);
        Assert.False(End("", mode, 1).IsOk);
        var answer = End(id, mode, share);
        Assert.Equal((gems, gold), (answer.reward!.GetGem(), answer.reward.GetGold()));
        Assert.Equal((before.GetCurrentGem() + gems, before.GetCurrentGold() + gold), (answer.UInfo!.GetCurrentGem(), answer.UInfo.GetCurrentGold()));

        server.Restart();
        // Reporting again, even with a larger share, returns the first reward and pays nothing
        // more. The restart shows that this is remembered beyond the server's memory.
        Assert.Equal(Json.Write(answer.reward), Json.Write(End(id, mode, 1).reward));
        Assert.Equal((before.GetCurrentGem() + gems, before.GetCurrentGold() + gold), (server.Account.GetCurrentGem(), server.Account.GetCurrentGold()));
        Start(mode);
        // A new board has taken the place of the old one, whose id is now refused.
        Assert.False(End(id, mode, 1).IsOk);
    }

    [Fact]
    public void A_rush_lends_its_teams_but_the_first_is_the_own_deck()
    {
        // Changes the player's deck first, so that the first team can match only if it is read
        // from the account.
        server.Edit(static player => player.Account.listDoiHinh![0].towerCodeNames[4] = "Solar");
        var teams = Start(Rush).towerpacks!;
        Assert.Equal(server.Account.GetTowerInDeck(0), teams[0].towerNames);
        Assert.Equal([5, 5, 5], teams.Select(static team => team.towerNames.Length));
        // The own deck is lent at level 1 as well, whatever level its cards have.
        Assert.All(teams, static team => Assert.All(team.towerLevels, static level => Assert.Equal(1, level)));
    }

    [Fact]
    public void Modes_that_are_closed_or_none_cannot_be_played()
    {
        // A new device gets an account of its own, for which the constructor has opened nothing.
        server.SignIn("a new device");
        // Two modes that are closed, a climb, which isn't a side mode, and two numbers that belong
        // to no mode. Neither request may succeed for them.
        foreach (var mode in (int[])[Rocks, Rush, (int)BattleMode.LeoThap, -1, 99]) Assert.False(Start(mode).IsOk || OpenLastTry(mode).IsOk);
        Assert.False(server.Ask<JoinLeoThapResponse>("RequestJoinLeoThap", new GIDRequest()).IsOk);
    }
}
