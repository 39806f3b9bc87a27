/*
 * Disturbs a running duel and checks how the hall judges it. Each test has a DuelPair of its own,
 * in which RunUntil moves both games and the hall together. Some tests move only one game and the
 * hall, so that the other game hangs although its connection stands. Others speak to the hall
 * directly in a player's name, with actions that the game itself wouldn't send. The outcome is
 * read from the hall's side of the duel, where A is the first player, or from the winner, who is 0
 * if nobody has won.
 */
using System.Numerics;
using WindingKeep.Workbench;

namespace WindingKeep.Server.Tests;

/// <summary>Players who leave, come back or cheat in the middle of a duel.</summary>
public sealed class DuelTroubleTests : IDisposable
{
    readonly DuelPair pair = new();

    public void Dispose() => pair.Dispose();

    RivalGame One => pair.One;

    /// <summary>
    /// Breaks the line on both sides: the game can no longer send, and the hall learns that the
    /// player is gone. With only one of them, either would go on as if connected.
    /// </summary>
    void Cut(RivalGame game, long gid)
    {
        ((NearLine)game.Client.Hub!).IsReady = false;
        pair.Hall.Leave(gid, game.Client);
    }

    void Return(RivalGame game)
    {
        ((NearLine)game.Client.Hub!).IsReady = true;
        // OnConnected works on the game's own world, which must be entered. The line is made ready
        // before it, so that the game can speak to the hall at once.
        using var scope = game.World.Enter();
        game.Client.OnConnected();
    }

    [Theory]
    [InlineData(PVPSTATE.CHOOSETOWER)]
    [InlineData(PVPSTATE.INWAVE)]
    [InlineData(PVPSTATE.READYSTARTWAVE)]
    [InlineData(PVPSTATE.READYCHOOSETOWER)]
    public void Whoever_comes_back_in_time_goes_on_and_both_boards_are_shown_as_they_are(PVPSTATE moment)
    {
        Assert.True(pair.RunUntil(() => One.Wave == 2 && One.Duel.gameState == moment));
        Cut(One, DuelPair.First);
        // A condition that never holds turns RunUntil into a plain wait, here of 10 seconds, which
        // is still short enough to come back.
        pair.RunUntil(static () => false, 10);
        Assert.False(pair.IsOver);
        Return(One);
        pair.RunUntil(() => pair.AreFighting && One.Wave == 4);
        // Leaves the latest actions of the wave time to arrive before the boards are compared.
        pair.RunUntil(static () => false, 1.5);
        Assert.Empty(DuelPair.Differences(One, pair.Other).Concat(DuelPair.Differences(pair.Other, One)));
        Assert.True(pair.RunUntil(() => pair.IsOver));
        // What a game sends again after its return must not be counted as lies.
        Assert.Equal((0, 0), (pair.Duel.A.Lies, pair.Duel.B.Lies));
    }

    /// <summary>After a reconnect, actions from the time without a connection can arrive after newer ones.</summary>
    [Fact]
    public void Whoever_hands_in_late_how_many_lives_were_left_has_not_lied()
    {
        Assert.True(pair.RunUntil(() => pair.AreFighting));
        pair.Hall.ContinueBattle(DuelPair.First, One.Client, "duel", 0);
        // The report of 1 life comes first and the older one of 2 after it. The hall must neither
        // count a lie nor give the life back: A stays at 1.
        foreach (var lives in (int[])[1, 2]) pair.Hall.UserSendAction(DuelPair.First, "duel", new NetAction.ChangeBlood(lives, 3).Write() with { id = 5000 + lives });
        Assert.Equal((0, 1), (pair.Duel.A.Lies, pair.Duel.A.Lives));
    }

    [Fact]
    public void Whoever_has_missed_a_wave_fights_the_one_that_is_played_now()
    {
        Assert.True(pair.RunUntil(() => One.Wave == 2 && One.Duel.gameState == PVPSTATE.READYCHOOSETOWER));
        using var scope = One.World.Enter();
        // Calls the game as the hall would, but leaves out wave 3. The game has to take the number
        // from the call instead of counting on from its own.
        One.Duel.OnStartChooseTower(4, 0);
        One.Duel.PressStart();
        One.Duel.OnStartSpawnInWave(4, 0);
        Assert.Equal(4, BattleController.Instance!._waveController._waveInfor!.stageNum);
    }

    [Fact]
    public void Whoever_stays_away_has_lost()
    {
        Assert.True(pair.RunUntil(() => One.Duel.gameState == PVPSTATE.INWAVE));
        Cut(One, DuelPair.First);
        // Sixteen seconds must be enough for the hall to give up on a player who is away while the
        // other is there.
        Assert.True(pair.RunUntil(() => pair.IsOver, 16));
        Assert.Equal(DuelPair.Second, pair.Winner);
    }

    /// <summary>As when a router restarts: it cuts off one player a moment before the other, and reconnects them in any order.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_loses_by_what_cuts_off_both(bool isMendedInTime)
    {
        Assert.True(pair.RunUntil(() => One.Duel.gameState == PVPSTATE.INWAVE));
        Cut(One, DuelPair.First);
        pair.RunUntil(static () => false, 2);
        Cut(pair.Other, DuelPair.Second);
        // By now the first player has been away for 31 seconds and the second for 29. Either alone
        // would have lost, but with both gone the duel waits.
        pair.RunUntil(static () => false, 29);
        Assert.False(pair.IsOver);
        if (isMendedInTime)
        {
            // They return in the order opposite to the one in which they left, and with a gap, so
            // the one who is back first must not win by it.
            Return(pair.Other);
            pair.RunUntil(static () => false, 3);
            Return(One);
            Assert.True(pair.RunUntil(() => pair.AreFighting && One.Wave == 2));
        }
        else Assert.True(pair.RunUntil(() => pair.IsOver, 2) && pair.Winner == 0);
    }

    /// <summary>
    /// As when the server's machine was suspended: the hall learns of the broken connections before it learns how much time has
    /// passed.
    /// </summary>
    [Fact]
    public void Nobody_loses_by_a_server_that_stood_still()
    {
        Assert.True(pair.RunUntil(() => One.Duel.gameState == PVPSTATE.INWAVE));
        Cut(One, DuelPair.First);
        // Ten minutes pass in a single step. They must not count as time that the player was away,
        // so the return right afterwards still succeeds.
        pair.Hall.Advance(600);
        Return(One);
        Assert.True(pair.RunUntil(() => pair.AreFighting && One.Wave == 2));
    }

    /// <summary>Both games report what can't have happened.</summary>
    [Fact]
    public void Nobody_clears_a_wave_without_a_tower_nor_goes_on_alone()
    {
        using var idle = new DuelPair("none", "greedy");
        Assert.True(idle.RunUntil(() => idle.AreFighting));
        idle.RunUntil(static () => false, 12);
        // Without a tower nobody can have cleared the wave: the report counts as a lie and the
        // wave stays 1.
        Clear();
        Assert.Equal((1, 1), (idle.Duel.A.Lies, idle.Duel.A.Wave));
        // The message about the only tower got lost, but the tower is on the board that the game sends afterwards.
        var tower = Json.Write(((PvPBattleUInfor)idle.One.Duel.Record!).allTowerInfors!.listTowers[0]);
        // The hall takes the tower from the board as a whole, just as if its own message had come.
        idle.Hall.SyncTowersOnBoard(DuelPair.First, "duel", 1, [new NetAction.SpawnTower(0, new(2, 2), 1, tower).Write()]);
        Clear();
        // The same report is believed now: the wave goes up to 2 and the lies stay at 1.
        Assert.Equal((1, 2), (idle.Duel.A.Lies, idle.Duel.A.Wave));

        Assert.True(pair.RunUntil(() => pair.AreFighting && One.Duel.mainfield.listBots.Count > 0));
        pair.RunUntil(static () => false, 10);
        // A player can't clear the wave in which they lose their last life, nor come back to life.
        pair.Hall.UserSendAction(DuelPair.First, "duel", new NetAction.ChangeState(PVPSTATE.READYENDGAME, 0, 3, 2, "").Write() with { id = 4999 });
        Assert.Equal(1, pair.Duel.A.Lies);
        // The same with wave 1 is possible, so the first player has fallen. The wait for the next
        // building phase that follows must not bring them back.
        pair.Hall.UserSendAction(DuelPair.First, "duel", new NetAction.ChangeState(PVPSTATE.READYENDGAME, 0, 3, 1, "").Write() with { id = 5000 });
        pair.Hall.WaitOpponentMove(DuelPair.First, "duel", PVPSTATE.READYCHOOSETOWER);
        pair.Hall.UserSendAction(DuelPair.Second, "duel", new NetAction.ChangeState(PVPSTATE.READYCHOOSETOWER, 3, 3, 2, "").Write() with { id = 5000 });
        // The second player has cleared the wave, but the duel is decided only when they too wait
        // for the next phase.
        Assert.False(pair.IsOver);
        pair.Hall.WaitOpponentMove(DuelPair.Second, "duel", PVPSTATE.READYCHOOSETOWER);
        Assert.Equal((true, DuelPair.Second), (pair.IsOver, pair.Winner));

        // Reports 1 life of 3 and the arrival in wave 2.
        void Clear() => idle.Hall.UserSendAction(DuelPair.First, "duel", new NetAction.ChangeState(PVPSTATE.READYCHOOSETOWER, 1, 3, 2, "").Write() with { id = 5000 });
    }

    [Fact]
    public void Whose_game_hangs_in_a_wave_has_lost_to_who_has_cleared_it()
    {
        Assert.True(pair.RunUntil(() => pair.AreFighting));
        for (var time = 0.0; time < 240 && !pair.IsOver; time += 1.0 / 30)
        {
            // Only the second game gets frames. The first never reports an end of its wave, so the
            // hall has to decide by its own clock, within 240 seconds.
            pair.Other.Frame(1.0 / 30);
            pair.Hall.Advance(1.0 / 30);
        }
        Assert.Equal((true, DuelPair.Second), (pair.IsOver, pair.Winner));
    }

    [Fact]
    public void Whoever_only_comes_back_again_and_again_has_lost_to_who_has_fallen()
    {
        Assert.True(pair.RunUntil(() => pair.AreFighting));
        pair.Hall.UserSendAction(DuelPair.First, "duel", new NetAction.ChangeState(PVPSTATE.READYENDGAME, 0, 3, 1, "").Write() with { id = 5000 });
        for (var time = 0; time < 240 && !pair.IsOver; time++)
        {
            pair.Hall.Advance(1);
            // Comes back every ten seconds without ever reporting how the wave went. If each
            // return gave new time, the first player, who has fallen, would wait for ever.
            if (time % 10 == 0) pair.Hall.ContinueBattle(DuelPair.Second, pair.Other.Client, "duel", 0);
        }
        Assert.Equal((true, DuelPair.First), (pair.IsOver, pair.Winner));
    }

    /// <summary>Writing the result to the disk can take long.</summary>
    [Fact]
    public void The_other_duels_go_on_while_the_end_of_one_is_noted_down()
    {
        var goesOn = false;
        // Advances the hall from another thread while the end is being reported. If the hall were
        // locked during the event, this would wait in vain for 10 seconds and give false. On the
        // same thread a lock could be entered twice and the test would show nothing.
        pair.Hall.Ended += (_, _) => goesOn = Task.Run(() => pair.Hall.Advance(0)).Wait(TimeSpan.FromSeconds(10));
        pair.Hall.QuitBattle(DuelPair.First, "duel");
        Assert.True(goesOn);
    }

    [Fact]
    public void Whoever_names_no_duel_and_no_actions_is_not_heard()
    {
        Assert.True(pair.RunUntil(() => One.Duel.gameState == PVPSTATE.CHOOSETOWER));
        // The first round names no duel, the second names the right one but brings no actions.
        foreach (var duel in new[] { null, "duel" })
        {
            pair.Hall.UserSendPackAction(DuelPair.First, duel, 3, null);
            pair.Hall.SyncTowersOnBoard(DuelPair.First, duel, 3, null);
        }
        pair.Hall.ContinueBattle(DuelPair.First, One.Client, null, 0);
        // Quitting without a name must not end the duel that the player is in.
        pair.Hall.QuitBattle(DuelPair.First, null);
        Assert.False(pair.IsOver);
    }

    /// <summary>The last report from a player who is away doesn't tell how the wave ends for them.</summary>
    [Fact]
    public void Who_falls_while_the_other_is_away_waits_for_the_other_to_come_back_and_tell()
    {
        Assert.True(pair.RunUntil(() => One.Wave == 2 && One.Duel.gameState == PVPSTATE.INWAVE));
        Cut(One, DuelPair.First);
        // Both lose their three lives, but the first player's report can't get through, so the
        // hall knows only of the second's fall.
        foreach (var game in new[] { One, pair.Other })
            using (game.World.Enter()) Battle.BattleController.Instance!.DecreaseBlood(3);
        pair.RunUntil(static () => false, 8);
        Assert.False(pair.IsOver);
        Return(One);
        Assert.True(pair.RunUntil(() => pair.IsOver, 2));
        // With both fallen in the same wave nobody wins.
        Assert.Equal(0, pair.Winner);
    }

    [Fact]
    public void Between_two_who_clear_all_waves_more_lives_win()
    {
        Assert.True(pair.RunUntil(() => pair.AreFighting));
        using (One.World.Enter()) Battle.BattleController.Instance!.DecreaseBlood(1);
        Assert.True(pair.RunUntil(() =>
        {
            // Strikes down whatever lives on either board each time the condition is checked, so
            // both players clear wave after wave. FindAll makes a list of its own, because a dying
            // enemy may change listBots during the loop.
            foreach (var game in new[] { One, pair.Other })
                using (game.World.Enter())
                    foreach (var bot in game.Duel.mainfield.listBots.FindAll(static bot => !bot.IsDie)) bot.Hurt(1e6f, "", isNormal: true, isShowText: false);
            return pair.IsOver;
        }));
        // The life taken at the beginning is the only difference between the two: 2 against 3.
        Assert.Equal((DuelPair.Second, 2, 3), (pair.Winner, pair.Duel.A.Lives, pair.Duel.B.Lives));
    }

    /// <summary>A player who has lost can still spend the last silver on a boss for the opponent.</summary>
    [Fact]
    public void A_boss_that_comes_from_a_fallen_opponent_is_fought_and_the_duel_ends()
    {
        Assert.True(pair.RunUntil(() => pair.AreFighting));
        pair.RunUntil(static () => false, 2);
        using (One.World.Enter())
        {
            BattleController.Instance!.DecreaseBlood(3);
            // Gives the silver after the fall, so the boss can only be bought by a player who has
            // lost already.
            BattleController.Instance._goldController.UpdateGold(20);
        }
        Assert.True(pair.RunUntil(() => One.Duel.gameState == PVPSTATE.READYENDGAME, 1));
        using (One.World.Enter()) Assert.True(One.Duel.SummonQuaiSangNhaDich(((PvPBattleUInfor)One.Duel.Record!).bosses![0].name));
        // The duel must wait for the late boss but not hang on it: the second player fights it and
        // wins.
        Assert.True(pair.RunUntil(() => pair.IsOver, 60));
        Assert.Equal(DuelPair.Second, pair.Winner);
    }

    [Fact]
    public void Nobody_waits_for_ever_for_somebody_who_builds()
    {
        Assert.True(pair.RunUntil(() => One.Duel.gameState == PVPSTATE.CHOOSETOWER));
        // The first player's game hangs, though its connection stands.
        for (var time = 0.0; time < 60 && pair.Other.Duel.gameState != PVPSTATE.INWAVE; time += 1.0 / 60)
        {
            pair.Other.Frame(1.0 / 60);
            pair.Hall.Advance(1.0 / 60);
        }
        Assert.Equal(PVPSTATE.INWAVE, pair.Other.Duel.gameState);
        // Once the first game gets frames again it must catch up with the wave that is being
        // played.
        Assert.True(pair.RunUntil(() => pair.AreFighting && One.Wave == pair.Other.Wave, 60));
    }

    /// <summary>The clock of the game that hung stays behind until the next phase.</summary>
    [Fact]
    public void The_enemies_of_a_game_that_hung_are_shown_where_they_are()
    {
        Assert.True(pair.RunUntil(() => pair.AreFighting && One.Duel.mainfield.listBots.Count > 1));
        // For five seconds only the second game and the hall move on, so the first game's clock
        // falls that far behind theirs.
        for (var time = 0.0; time < 5; time += 1.0 / 60)
        {
            pair.Other.Frame(1.0 / 60);
            pair.Hall.Advance(1.0 / 60);
        }
        pair.RunUntil(static () => false, 3);
        var apart = new List<float>();
        foreach (var bot in One.Duel.mainfield.listBots.FindAll(static bot => !bot.IsDie))
            if (pair.Other.Duel.pvpTeam2Field.GetBotByID(bot.ID) is { } seen)
                apart.Add(Vector3.Distance(bot.battlefield.GetLocalPosFromWorldPos(bot.Position), seen.battlefield.GetLocalPosFromWorldPos(seen.Position)));
        // Without a pair of enemies to compare, Assert.All would pass on nothing.
        Assert.NotEmpty(apart);
        Assert.All(apart, static distance => Assert.InRange(distance, 0, 1));
    }

    /// <summary>
    /// Each entry is a single action that the hall must refuse. In a change of state the numbers
    /// are the state, the lives, the most lives and the wave. The entries with int.MinValue aim at
    /// overflow: without a check, int.MinValue - 1 becomes int.MaxValue, so a number far too small
    /// would pass as a huge one. NaN is neither greater nor less than any limit, so a comparison
    /// that only looks for too much lets it through.
    /// </summary>
    public static TheoryData<string, PvPAction> Lies => new()
    {
        { "a tower of one's own", new() { action = ENetAction.SPAWN_TOWER, iParams = [1, 1, 1, 99], sParams = ["{}", ""] } },
        { "more lives", new() { action = ENetAction.CHANGE_BLOOD, iParams = [9, 9] } },
        { "waves ahead", new() { action = ENetAction.CHANGE_STATE, iParams = [(int)PVPSTATE.READYCHOOSETOWER, 3, 3, 6] } },
        { "a victory at once", new() { action = ENetAction.CHANGE_STATE, iParams = [(int)PVPSTATE.READYENDGAME, 3, 3, 1] } },
        { "a wave so far back that it counts as ahead", new() { action = ENetAction.CHANGE_STATE, iParams = [(int)PVPSTATE.READYENDGAME, 0, 3, int.MinValue] } },
        { "lives so few that they count as many", new() { action = ENetAction.CHANGE_STATE, iParams = [(int)PVPSTATE.READYENDGAME, int.MinValue, 3, 1] } },
        { "a boss that nobody sells", new() { action = ENetAction.DROP_UNIT, iParams = [0, 0, 3, 3], sParams = ["Titan"] } },
        { "tomorrow", new() { action = ENetAction.KILL_UNIT, bTime = 9999, iParams = [1, 0], fParams = [0] } },
        { "no time at all", new() { action = ENetAction.KILL_UNIT, bTime = float.NaN, iParams = [1, 0], fParams = [0] } },
        { "a tower without a place", new() { action = ENetAction.MOVE_TOWER } },
        { "thousands of words that aren't there", new() { action = ENetAction.CHANGE_BLOOD, iParams = [3, 3], sParams = new string?[9000] } },
    };

    [Theory]
    [MemberData(nameof(Lies))]
    public void What_cannot_be_is_not_passed_on_and_the_third_lie_loses(string what, PvPAction lie)
    {
        Assert.True(pair.RunUntil(() => One.Duel.gameState == PVPSTATE.CHOOSETOWER));
        var faults = new List<string>();
        pair.Other.World.Log.Written += (level, text) => { if (level >= Engine.LogLevel.Warning) faults.Add(text); };
        for (var times = 1; times <= 3; times++)
        {
            // Two lies are still forgiven; the third ends the duel.
            Assert.False(pair.IsOver, what);
            // A new number each time, so that the hall can't drop the action as one that it has
            // heard already.
            lie.id = 1000 + times;
            pair.Hall.UserSendAction(DuelPair.First, "duel", lie);
            // What is refused must not be kept either, since kept actions are sent to an opponent
            // who reconnects.
            Assert.DoesNotContain(pair.Duel.A.Said, said => said.id == 1000 + times);
        }
        Assert.Equal((true, DuelPair.Second), (pair.IsOver, pair.Winner));
        // Gives the second game time to stumble over anything that was passed on after all.
        pair.RunUntil(static () => false, 1);
        Assert.Empty(faults);
    }

    /// <summary>The server keeps the latest actions for an opponent who reconnects. Players could fill its memory with them.</summary>
    [Fact]
    public void Whoever_talks_without_end_has_lost()
    {
        Assert.True(pair.RunUntil(() => One.Duel.gameState == PVPSTATE.CHOOSETOWER));
        // The hundred actions carry 800,000 characters together. Each is believable apart from the
        // long text, so it is the amount that must end the duel.
        for (var times = 0; times < 100 && !pair.IsOver; times++)
            pair.Hall.UserSendAction(DuelPair.First, "duel", new() { id = 1000 + times, action = ENetAction.CHANGE_BLOOD, iParams = [3, 3], sParams = [new string('x', 8000)] });
        Assert.Equal((true, DuelPair.Second), (pair.IsOver, pair.Winner));
        // At least one was accepted, and far fewer than the hundred are kept.
        Assert.InRange(pair.Duel.A.Said.Count, 1, 20);
    }

    /// <summary>The hall checks which towers a game places, but not the items on them.</summary>
    [Theory]
    [InlineData("[null]")]
    [InlineData("[{\"_infor\":null}]")]
    [InlineData("[{\"additionalSkills\":[null]}]")]
    [InlineData("{")]
    public void Items_that_are_made_up_hold_up_nobody(string items)
    {
        Assert.True(pair.RunUntil(() => One.Duel.gameState == PVPSTATE.CHOOSETOWER));
        var faults = new List<string>();
        // Only errors count here: the second game may warn about such items, but must not fail
        // over them.
        pair.Other.World.Log.Written += (level, text) => { if (level >= Engine.LogLevel.Error) faults.Add(text); };
        var tower = Json.Write(((PvPBattleUInfor)One.Duel.Record!).allTowerInfors!.listTowers[0]);
        // Takes a cell that isn't a store, so that only the items are wrong with the tower.
        var free = One.Duel.mainfield.blocks.Find(static cell => !cell.isStore)!.postion;
        pair.Hall.SyncTowersOnBoard(DuelPair.First, "duel", 1, [new() { action = ENetAction.SPAWN_TOWER, iParams = [1, free.x, free.y, 99], sParams = [tower, items] }]);
        // Reaching wave 2 shows that neither game was held up by the items.
        Assert.True(pair.RunUntil(() => pair.AreFighting && One.Wave == 2, 120));
        Assert.Empty(faults);
    }

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(int.MaxValue, 0)]
    [InlineData(1, 1000)]
    [InlineData(1, float.NaN)]
    public void An_enemy_that_is_nowhere_on_its_way_harms_nobody(int waypoint, float aside)
    {
        // The enemy must be on the second game's copy of the board already, or there would be
        // nothing to move.
        Assert.True(pair.RunUntil(() => pair.AreFighting && One.Duel.mainfield.listBots.Count > 0 && pair.Other.Duel.pvpTeam2Field.listBots.Count > 0));
        var faults = new List<string>();
        pair.Other.World.Log.Written += (level, text) => { if (level >= Engine.LogLevel.Warning) faults.Add(text); };
        var enemy = pair.Other.Duel.pvpTeam2Field.listBots[0];
        // A waypoint below 0 goes with the beginning of the way and the others with its end, so
        // that in the first two cases only the waypoint is impossible. In the last two the place
        // is: 1000 to the side, or NaN.
        var place = waypoint < 0 ? enemy._aiGroundUnit.Path[0] : enemy._aiGroundUnit.Path[^1];
        pair.Hall.UserSendAction(DuelPair.First, "duel",
            new() { id = 5000, bTime = (float)pair.Duel.Clock, action = ENetAction.MOVE_UNIT, iParams = [enemy.ID, waypoint], fParams = [place.x + aside, place.y, 0, 1] });
        // A second lets the second game receive the move and walk on from it, which is where a bad
        // waypoint or place would show.
        pair.RunUntil(static () => false, 1);
        Assert.Empty(faults);
    }

    /// <summary>An opponent could send one so big that it hides the player's own board.</summary>
    [Theory]
    [InlineData(-100)]
    [InlineData(int.MaxValue)]
    public void A_jelly_that_cannot_have_split_so_often_has_a_usual_size(int splits)
    {
        Assert.True(pair.RunUntil(() => pair.AreFighting));
        // Sends a jelly under the number 5000, which has split impossibly often or a negative
        // number of times.
        pair.Hall.UserSendAction(DuelPair.First, "duel", new NetAction.SpawnUnitAt(nameof(JellyFish), new(2, 0, 2), BLOCKTYPE.GATE1, 5000, 100, 1, splits).Write() with { id = 5000 });
        pair.RunUntil(static () => false, 1);
        // If the size followed the number of splits without a limit, one case would make the jelly
        // huge or the other would make it vanish.
        Assert.InRange(pair.Other.Duel.pvpTeam2Field.GetBotByID(5000)!.Object.Get<Figure>()!.Size, 0.5f, 1.5f);
    }

    [Fact]
    public void A_board_that_nobody_could_pay_is_not_shown()
    {
        Assert.True(pair.RunUntil(() => One.Duel.gameState == PVPSTATE.CHOOSETOWER));
        var tower = Json.Write(((PvPBattleUInfor)One.Duel.Record!).allTowerInfors!.listTowers[0]);
        // Six towers of level 5 in a row, at x from 1 to 6, before the first wave has brought any
        // silver.
        PvPAction[] board = [.. Enumerable.Range(1, 6).Select(x => new PvPAction { action = ENetAction.SPAWN_TOWER, iParams = [5, x, 1, x], sParams = [tower, ""] })];
        pair.Hall.SyncTowersOnBoard(DuelPair.First, "duel", board.Length, board);
        // The board is judged as a whole, so it counts as one lie and not as six.
        Assert.Equal(1, pair.Duel.A.Lies);
    }
}
