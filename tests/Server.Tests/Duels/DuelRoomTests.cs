/*
 * Tests the duel room against a town's accounts: the search, the pairing, the booking of tickets
 * and trophies, and the claim. Seek prepares an account, Open makes a room on the town's server,
 * and Enter adds a RivalGame that plays for the account and starts searching. Run then moves the
 * games and the room together until a condition holds. The tests set the field room before they
 * call Enter, because each game is bound to the hall of the room that is current at that moment.
 */
namespace WindingKeep.Server.Tests;

/// <summary>Duels from the search for an opponent to the claim of the result.</summary>
public sealed class DuelRoomTests : IDisposable
{
    const double Frame = 1.0 / 30;

    readonly TestTown town = new();
    /// <summary>
    /// Holds one game per GID. Run advances them and Dispose ends them.
    /// </summary>
    readonly Dictionary<long, RivalGame> games = [];
    DuelRoom room;

    public DuelRoomTests() => room = Open();

    /// <summary>
    /// The games use the room's hall and the room uses the town's server, so they are taken down in
    /// that order.
    /// </summary>
    public void Dispose()
    {
        foreach (var game in games.Values) game.Dispose();
        room.Dispose();
        town.Dispose();
    }

    /// <summary>
    /// The room has no clock, so its time is the played time that Run gives it and doesn't depend
    /// on the speed of the machine.
    /// </summary>
    DuelRoom Open() => new(town.Server, static () => new World(5, GameContent.Shared)) { HasClock = false };

    /// <summary>Signs in a player who has chosen a team and can look for a duel.</summary>
    TestPlayer Seek(string name, int trophies = 0)
    {
        var player = town.Player(name);
        // Without a team the search would be refused, so the choice must have gone through.
        Assert.True(player.Ask(DuelRequests.ChooseTeam, new() { packIdx = 1 }).IsOk);
        if (trophies > 0) player.Win(trophies);
        return player;
    }

    IPvPClient Enter(TestPlayer player, string kind = "greedy")
    {
        // The GID also seeds the world and the player, so the same accounts lead to the same play.
        var game = games[player.GID] = new RivalGame(new World((ulong)player.GID, GameContent.Shared), room.Hall, player.GID, kind, (ulong)player.GID);
        room.Enter(game.Client);
        room.FindMatch(player.GID, game.Client, BattlePvpClient.CompatibilityVersion);
        return game.Client;
    }

    /// <summary>
    /// Allows so many seconds of played time in steps of a thirtieth: 2 seconds are about 60 steps.
    /// The condition is checked once more at the end, so running out of time fails the test.
    /// </summary>
    void Run(Func<bool> isReached, double seconds = 1200)
    {
        for (; seconds > 0 && !isReached(); seconds -= Frame)
        {
            foreach (var game in games.Values) game.Frame(Frame);
            room.Advance(Frame);
        }
        Assert.True(isReached());
    }

    static GetPVPBattleResultResponse Last(TestPlayer player) => player.Ask(DuelRequests.LastDuel, new());

    static long Tickets(TestPlayer player) => player.Account.GetVPQuantity("VP_PVPTicket");

    [Fact]
    public void Two_players_duel_and_both_accounts_tell_the_same_story()
    {
        var (mira, tomm) = (Seek("Mira", 150), Seek("Tomm", 100));
        room = Open();
        var tickets = Tickets(mira);
        Enter(mira);
        // Tomm builds nothing, which settles who will win.
        Enter(tomm, "none");
        Run(() => !room.Hall.IsEmpty, 2);
        // The ticket is taken when the duel begins. Both accounts start with the same number, so
        // Mira's count serves for both.
        Assert.Equal((tickets - 1, tickets - 1), (Tickets(mira), Tickets(tomm)));
        Assert.Equal(PvpResult.NOT_END, Last(mira).result!.Result);
        // A duel that is still being played can't be claimed.
        Assert.False(mira.Ask(DuelRequests.ClaimResult, new() { battleID = Last(mira).pvpBattleUInfor!.id }).IsOk);

        Run(() => room.Hall.IsEmpty);
        var (won, lost) = (Last(mira), Last(tomm));
        Assert.Equal((PvpResult.WIN, PvpResult.LOSE), (won.result!.Result, lost.result!.Result));
        // The trophies are booked at the end of the duel, before any claim, and don't fall below
        // 0. With a result of 40, Mira has 190 and Tomm 60.
        Assert.Equal((150 + won.result.trophy, Math.Max(0, 100 + lost.result.trophy)), (mira.Account.pvpTrophy!.Trophy, tomm.Account.pvpTrophy!.Trophy));
        Assert.InRange(won.result.trophy, 25, 100);
        Assert.Equal(-won.result.trophy, lost.result.trophy);

        var (gold, claim) = (mira.Account.GetCurrentGold(), new ClaimPvpBattleRequest { battleID = won.pvpBattleUInfor!.id, watchAds = true });
        var paid = mira.Ask(DuelRequests.ClaimResult, claim);
        Assert.Equal(gold + paid.Reward!.GetGold(), mira.Account.GetCurrentGold());
        // Claiming with watchAds adds adsTrophy on top of the trophies already booked, and clears
        // the name of the last duel.
        Assert.Equal((150 + won.result.trophy + won.pvpBattleUInfor.adsTrophy, ""), (mira.Account.pvpTrophy.Trophy, mira.Account.rewardTrophy!.lastPVPBattle));
        // The same claim pays only once.
        Assert.False(mira.Ask(DuelRequests.ClaimResult, claim).IsOk);
        Assert.Null(Last(mira).pvpBattleUInfor);
    }

    [Fact]
    public void Whoever_has_waited_for_a_while_meets_also_somebody_much_stronger()
    {
        var (mira, tomm) = (Seek("Mira", 60), Seek("Tomm", 760));
        room = Open();
        Enter(mira);
        Enter(tomm);
        // The two are 700 trophies apart, so they get 12 seconds, where two with 50 between them
        // must meet within 2.
        Run(() => !room.Hall.IsEmpty, 12);
        // Tells Tomm from the rival whom a player gets who finds nobody.
        Assert.Equal(tomm.GID, Last(mira).pvpBattleUInfor!.enemyTeam!.GID);
    }

    /// <summary>Games ask again whenever the connection comes back, which must not cost a player the place in the queue.</summary>
    [Fact]
    public void Whoever_asks_again_is_still_the_first_to_get_an_opponent()
    {
        // The configuration is loaded into the world that is entered, so this comes before the
        // queue is used.
        using var world = new World(1, GameContent.Shared).Entered();
        ConfigManager.LoadConfigs_Client();
        var queue = new Matchmaking();
        // Equal trophies leave only the order to decide. If the second request of player 1 moved
        // them to the end, player 2 would be first.
        foreach (var gid in (long[])[1, 2, 3, 1]) queue.Add(new Seeker(gid, null!, Trophies: 100));
        Assert.Equal(1, queue.TakePair()!.Value.Item1.GID);
    }

    [Fact]
    public void Whoever_is_alone_meets_a_rival_and_whoever_closes_the_own_server_has_lost()
    {
        var mira = Seek("Mira", 60);
        room = Open();
        Enter(mira);
        Run(() => !room.Hall.IsEmpty, 7);
        var duel = Last(mira).pvpBattleUInfor!;
        // The rival is somebody from the player's own town: looking up the GID there gives the
        // same name.
        Assert.Equal(duel.enemyTeam!.Name, town.Server.VisitAll([mira.GID], visits => visits[0].Town.Find(duel.enemyTeam.GID, town.Now)!.Name));
        Run(() => games[mira.GID].Duel.gameState == PVPSTATE.INWAVE);
        // Closing the room ends the running duel as a defeat and books it at once, so the account
        // can be read straight afterwards.
        room.Close();
        Assert.Equal((PvpResult.LOSE, 60 + Last(mira).result!.trophy), (Last(mira).result!.Result, mira.Account.pvpTrophy!.Trophy));
        Assert.True(mira.Account.pvpTrophy.Trophy < 60);
    }

    /// <summary>A repeated search that is on its way when the duel begins must not end it.</summary>
    [Fact]
    public async Task Whoever_asks_again_keeps_the_duel_until_another_game_of_the_player_asks()
    {
        var mira = Seek("Mira", 60);
        room = Open();
        var (tickets, game, asks) = (Tickets(mira), Enter(mira), true);
        // Asks from another thread without a pause, so that some requests fall into the very
        // moment in which the duel begins.
        var impatience = Task.Run(() =>
        {
            while (Volatile.Read(ref asks)) room.FindMatch(mira.GID, game, BattlePvpClient.CompatibilityVersion);
        });
        Run(() => games[mira.GID].Duel.gameState == PVPSTATE.CHOOSETOWER, 20);
        // The flag must fall before the task is awaited, otherwise its loop would never end.
        Volatile.Write(ref asks, false);
        await impatience;
        room.GetLastMatch(mira.GID, game);
        Assert.Equal((tickets - 1, PvpResult.NOT_END), (Tickets(mira), Last(mira).result!.Result));

        // The same GID with another client object counts as another game of the player, and that
        // costs the duel. The line before it, with the same client, doesn't.
        room.GetLastMatch(mira.GID, System.Reflection.DispatchProxy.Create<IPvPClient, Listener>());
        Assert.Equal(PvpResult.LOSE, Last(mira).result!.Result);
    }

    [Fact]
    public void A_duel_in_which_the_server_ended_costs_nothing()
    {
        var mira = Seek("Mira");
        room = Open();
        var tickets = Tickets(mira);
        Enter(mira);
        Run(() => !room.Hall.IsEmpty, 7);
        town.Restart();
        // The restarted server finds a duel without an end and declares it void: the ticket comes
        // back and the trophies stay.
        Assert.Equal(PvpResult.NOT_RECORD, Last(mira).result!.Result);
        Assert.Equal((tickets, 0), (Tickets(mira), mira.Account.pvpTrophy!.Trophy));
        // Asked again on purpose: the answer stays the same, and the later check of the tickets
        // shows that only one was given back.
        Assert.Equal(PvpResult.NOT_RECORD, Last(mira).result!.Result);
        Assert.True(mira.Ask(DuelRequests.ClaimResult, new() { battleID = Last(mira).pvpBattleUInfor!.id }).IsOk);
        Assert.Equal((tickets, null), (Tickets(mira), Last(mira).pvpBattleUInfor));
    }

    /// <summary>
    /// DispatchProxy derives a class from this one at run time, so it can't be sealed and needs a
    /// constructor without parameters.
    /// </summary>
    public class Listener : System.Reflection.DispatchProxy
    {
        internal List<string> Heard { get; } = [];

        protected override object? Invoke(System.Reflection.MethodInfo? method, object?[]? words)
        {
            // Notes a call as its name and its arguments with spaces between them; a call without
            // arguments leaves the bare name. The expected answers of the theory are written in
            // this form.
            Heard.Add(string.Join(' ', [method!.Name, .. words!]));
            return null;
        }
    }

    [Theory]
    [InlineData("ready", 118, "OnQueueMatchMaking")]
    [InlineData("ready", 117, "OnFindMatchError [LOCAL]client_upgrade_notify_desc")]
    [InlineData("poor", 118, "NotEnoughPvPTicket")]
    [InlineData("without a team", 118, "OnFindMatchError [LOCAL]PopupSelectHeroPvP_Title")]
    [InlineData("unclaimed", 118, "OnFindMatchError [LOCAL]LastPvpBattleNotGetResult")]
    [InlineData("late", 118, "OnFindMatchError [LOCAL]overTimeToPlayPvP")]
    public void Not_everybody_can_fight(string who, int version, string answer)
    {
        var mira = Seek("Mira");
        // Each case spoils one condition of an account that could otherwise fight; "ready" spoils
        // none, and then only the version decides.
        town.Edit(mira.GID, player =>
        {
            if (who == "poor") player.Account.ListVPTT!.Find(static held => held.Name == "VP_PVPTicket")!.Quantity = 0;
            if (who == "without a team") player.Account.rewardTrophy!.choosenPack = 0;
            if (who == "unclaimed") player.Duel = new PvPBattleUInfor { result = PvpResult.LOSE };
        });
        // Sleeps until five hours before ETime: if that is 100 hours away, 95 pass.
        if (who == "late") town.Sleep(mira.Account.pvpTrophy!.ETime.AddHours(-5) - town.Now);
        room = Open();
        var game = System.Reflection.DispatchProxy.Create<IPvPClient, Listener>();
        room.FindMatch(mira.GID, game, version);
        // Compares the whole list, so a second message would fail as well as a wrong one.
        Assert.Equal([answer], ((Listener)(object)game).Heard);
    }
}
