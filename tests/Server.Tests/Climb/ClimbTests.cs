/*
 * Tests the tower climb through a TestTown: a player joins a group of his rank, starts battles,
 * saves waves, ends them and claims a prize when the group's 72 hours are over. Small helpers send
 * these requests, and Climb joins start and end into one finished battle. Joining also serves as
 * the way to read the ranking, so it is repeated throughout. Where the town has residents they
 * fill a group up to ten, and where it has none the rows are the test's own players.
 */
namespace WindingKeep.Server.Tests;

/// <summary>Players of the same rank compete in climbing the tower.</summary>
public sealed class ClimbTests
{
    /// <summary>
    /// The rank is written straight into the stored account, which spares the test the climbs that
    /// would lead there.
    /// </summary>
    static TestPlayer Climber(TestTown town, string name, int rank = 0)
    {
        var player = town.Player(name);
        town.Edit(player.GID, state =>
        {
            state.Account.OpenModes();
            state.Account.gamer!.leoThapData!.rankIndex = rank;
        });
        return player;
    }

    static JoinLeoThapResponse Join(TestPlayer player) => player.Ask(ClimbRequests.Join, new());

    /// <summary>
    /// The number of the play is one more than those already counted today, which asks for a new
    /// battle. Sending a number that was already used is a repeat, so tests of that case build the
    /// request themselves.
    /// </summary>
    static StartBattleLepThapResponse Start(TestPlayer player) =>
        player.Ask(ClimbRequests.StartBattle, new() { numPlay = player.Account.gamer!.leoThapData!.numPlayBattleToday + 1 });

    /// <summary>
    /// The damage is ten times the wave, so a test can tell from it which save was kept: wave 6
    /// gives 60.
    /// </summary>
    static UserInfoResponse Save(TestPlayer player, LeoThapBattleUInfor battle, int wave, int revives = 1) => player.Ask(ClimbRequests.SaveWave, new()
    {
        battleID = battle.id, waveInfor = new() { wave = wave, remainRevie = revives, dmgInWave = 10 * wave, listBuffsLeoThap = [BuffType.SLATE] },
    });

    /// <summary>
    /// The ranking counts waves from 0, so a battle that ends with 10 cleared waves shows as 9. A
    /// player without a climb has -1.
    /// </summary>
    static EndBattleRespone End(TestPlayer player, LeoThapBattleUInfor battle, int waves, long damage = 0) =>
        player.Ask(ClimbRequests.EndBattle, new() { battleID = battle.id, waveClear = waves, dmgInWave = damage });

    static void Climb(TestPlayer player, int waves, long damage) => Assert.True(End(player, Start(player).battleUInfo!, waves, damage).IsOk);

    static IEnumerable<(string, int, long)> Rows(JoinLeoThapResponse climb) => climb.lisUsers!.Select(static row => (row.displayName, row.numWaveCleard, row.dmgInFinalWave));

    [Fact]
    public void Players_of_a_rank_climb_together_and_each_is_paid_for_the_place_at_the_end()
    {
        using var town = new TestTown(hasResidents: false);
        var (mira, tomm, fenn, high) = (Climber(town, "Mira"), Climber(town, "Tomm"), Climber(town, "Fenn"), Climber(town, "High", rank: 3));
        // Looking alone doesn't put the player into a group, so there is no ranking yet.
        Assert.Null(mira.Ask(ClimbRequests.Look, new()).lisUsers);
        var began = Join(mira);
        Assert.Equal((false, town.Now.AddHours(72)), (began.expireTime, began.endTime));
        Join(tomm);
        // High has another rank and therefore starts a group of his own.
        Assert.Single(Join(high).lisUsers!);
        Climb(mira, 9, 500);
        Climb(tomm, 10, 20);
        // Mira's first climb stands at wave 8 with 500 damage. Ten waves beat that in spite of the
        // lower damage, and against Tomm, who has the same wave, her 30 damage wins over his 20.
        Climb(mira, 10, 30);
        Assert.Equal([("Mira", 9, 30), ("Tomm", 9, 20)], Rows(Join(mira)));
        // A worse climb changes nothing.
        Climb(tomm, 4, 900);
        // A group still takes in newcomers after 11 hours. Two hours later it doesn't, and Late
        // begins a new one.
        town.Now += TimeSpan.FromHours(11);
        Assert.Equal([("Mira", 9, 30), ("Tomm", 9, 20), ("Fenn", -1, 0)], Rows(Join(fenn)));
        town.Now += TimeSpan.FromHours(2);
        Assert.Single(Join(Climber(town, "Late")).lisUsers!);
        Assert.False(mira.Ask(ClimbRequests.ClaimPrize, new()).IsOk);

        // Long after the end the group is still there with its ranking, and joining shows it as
        // expired instead of beginning a new climb.
        town.Sleep(TimeSpan.FromDays(30));
        Assert.True(mira.Account.gamer!.leoThapData!.isExpire);
        Assert.True(Join(mira).expireTime);
        var gems = mira.Account.GetCurrentGem();
        var won = mira.Ask(ClimbRequests.ClaimPrize, new());
        // First place pays 60 gems and lifts the rank from 0 to 1. The claim also takes the player
        // out of the group, so a second claim is refused.
        Assert.Equal((60, 1, "", false),
            (won.rewards!.GetGem(), won.UInfo!.gamer!.leoThapData!.rankIndex, won.UInfo.gamer.leoThapData.currentLeoThapGroup, won.UInfo.gamer.leoThapData.isExpire));
        Assert.Contains(won.rewards, static one => one.Key.StartsWith("Card_", StringComparison.Ordinal));
        Assert.False(mira.Ask(ClimbRequests.ClaimPrize, new()).IsOk);
        Assert.Equal(gems + 60, mira.Account.GetCurrentGem());

        // Players who come back later find the same ranking. The one who never climbed is last.
        Assert.Equal(3, Join(tomm).lisUsers!.Count);
        // Sharing needs a clan, which is founded here inside the server, as Tomm lacks the gems to
        // buy one.
        town.Server.ActFor(tomm.GID, tomm.Login.Token, (all, now) => $"{all.Clans.Found("LanternHill", 0, 0, tomm.GID, now)}");
        // Tomm was second, so of the messages for first, second and third place the middle one is
        // accepted. After his claim the same must hold.
        Assert.Equal([false, true, false], Boast());
        Assert.Equal(45, tomm.Ask(ClimbRequests.ClaimPrize, new()).rewards!.GetGem());
        Assert.Equal(10, fenn.Ask(ClimbRequests.ClaimPrize, new()).rewards!.GetGem());
        // Fenn is third but never climbed, so his rank stays at 0.
        Assert.Equal((1, 0), (tomm.Account.gamer!.leoThapData!.rankIndex, fenn.Account.gamer!.leoThapData!.rankIndex));
        Assert.Equal([false, true, false], Boast());
        // Mira now has rank 1 and Fenn rank 0. Each is alone in a new group, which makes two rows
        // in all.
        Assert.Equal(2, Join(mira).lisUsers!.Count + Join(fenn).lisUsers!.Count);

        // Players can tell the clan of their own place only.
        IEnumerable<bool> Boast() => Enumerable.Range(0, 3).Select(place => tomm.Share(new ServerMessageChat { type = SrvMssType.Top1LeoThapSrvMss + place }).IsOk);
    }

    /// <summary>Players choose their towers for the boss that they see, so they must not meet another one.</summary>
    [Fact]
    public void The_boss_that_waits_is_seen_before_one_joins()
    {
        using var town = new TestTown(hasResidents: false);
        var bosses = new HashSet<(int, int)>();
        for (var i = 0; i < 24; i++)
        {
            // The two ranks take turns, so climbers of the same rank come 14 hours apart. By then
            // the group before them has closed, and each climber begins a new one, which might
            // have another boss.
            var player = Climber(town, $"Climber{i}", rank: i % 2);
            var (seen, joined) = (player.Ask(ClimbRequests.Look, new()), Join(player));
            Assert.Equal((seen.mapIndex, seen.bossIndex), (joined.mapIndex, joined.bossIndex));
            bosses.Add((joined.mapIndex, joined.bossIndex));
            town.Now += TimeSpan.FromHours(7);
        }
        // Guards against a boss that never changes, with which the comparison above would prove
        // little.
        Assert.True(bosses.Count > 3);
    }

    /// <summary>
    /// The digits are the new ranks from first to last place. At rank 4 three go to 5, four stay
    /// and three drop to 3. Rank 0 has nothing below it and rank 8 nothing above it, so there the
    /// last three or the first three stay.
    /// </summary>
    [Theory]
    [InlineData(0, "1110000000")]
    [InlineData(4, "5554444333")]
    [InlineData(8, "8888888777")]
    public void Three_climb_a_floor_and_three_slide_down_one(int rank, string ranks)
    {
        using var town = new TestTown();
        var players = Enumerable.Range(0, 10).Select(place => Climber(town, $"Place{place}", rank)).ToList();
        for (var place = 0; place < 10; place++)
        {
            // The list has ten rows from the first player on, so residents make way as players
            // join. After the loop the ten are all players.
            Assert.Equal(10, Join(players[place]).lisUsers!.Count);
            // The first clears 17 waves and the last 8, so the order of joining is also the order
            // of the ranking.
            Climb(players[place], 17 - place, 0);
        }
        Assert.Equal(players.Select(static player => player.GID), Join(players[0]).lisUsers!.Select(static row => row.GID));
        town.Now += TimeSpan.FromHours(72);
        foreach (var player in players) Assert.True(player.Ask(ClimbRequests.ClaimPrize, new()).IsOk);
        Assert.Equal(ranks, string.Concat(players.Select(static player => player.Account.gamer!.leoThapData!.rankIndex)));
    }

    [Fact]
    public void The_first_climb_of_a_day_is_free_and_the_second_costs_gems()
    {
        using var town = new TestTown();
        var mira = Climber(town, "Mira");
        // Without a group there is nothing to climb in, so the start is refused before any try is
        // counted.
        Assert.Equal(ERROR_CODE.OVERTIME_TO_PLAY_LEO_THAP, Start(mira).ErrorCode);
        Join(mira);
        // As if the answer had got lost: the player starts again, which costs nothing.
        Assert.True(mira.Ask(ClimbRequests.StartBattle, new() { numPlay = 1 }).IsOk);
        var first = mira.Ask(ClimbRequests.StartBattle, new() { numPlay = 1 });
        Assert.Equal((1, 500), (first.UInfo!.gamer!.leoThapData!.numPlayBattleToday, first.UInfo.GetCurrentGem()));
        // A saved wave proves that the battle has reached the player. From here on the same number
        // no longer counts as a repeat and is refused.
        Save(mira, first.battleUInfo!, 0);
        Assert.Equal(ERROR_CODE.INVALID_REQUEST, mira.Ask(ClimbRequests.StartBattle, new() { numPlay = 1 }).ErrorCode);
        // The second play costs 50 gems, and the next free one comes at midnight.
        var second = Start(mira);
        Assert.Equal((2, 450, town.Now.Date.AddDays(1)),
            (second.UInfo!.gamer!.leoThapData!.numPlayBattleToday, second.UInfo.GetCurrentGem(), second.UInfo.gamer.leoThapData.nextFreePlayTime));
        // No wave of this battle was saved, so giving it up returns the gems and the try. That is
        // why the climb below can be the second of the day again, for another 50.
        mira.Ask(ClimbRequests.ResetBattle, new());
        Assert.Equal(500, mira.Account.GetCurrentGem());
        Climb(mira, 3, 0);
        Assert.Equal(ERROR_CODE.EXCEED_TRIES, Start(mira).ErrorCode);
        town.Now = town.Now.Date.AddDays(1);
        // The new day starts with a free play, so the balance stays at 450.
        Assert.Equal(450, Start(mira).UInfo!.GetCurrentGem());
        // With 59 minutes left in the group, a new battle is refused.
        town.Now = Join(mira).endTime.AddMinutes(-59);
        Assert.Equal(ERROR_CODE.OVERTIME_TO_PLAY_LEO_THAP, Start(mira).ErrorCode);
    }

    [Fact]
    public void A_climb_waits_and_is_still_paid_when_the_others_have_come_to_their_end()
    {
        using var town = new TestTown();
        var mira = Climber(town, "Mira");
        Join(mira);
        var battle = Start(mira).battleUInfo!;
        Save(mira, battle, 0);
        Save(mira, battle, 6);
        // A save with a lower wave than the last one is ignored, so wave 6 with 60 damage must
        // survive the restart.
        Save(mira, battle, 4);
        town.Restart();
        mira.SignIn();
        // A waiting climb isn't reported at sign-in as a battle to continue. It comes with the
        // answer to joining.
        Assert.Null(mira.Login.battleUInfo);
        var waiting = Join(mira);
        Assert.Equal((battle.id, 6, 60L, BuffType.SLATE),
            (waiting.battleUInfor!.id, waiting.saveWaveInfor!.wave, waiting.saveWaveInfor.dmgInWave, waiting.saveWaveInfor.listBuffsLeoThap!.Single()));
        Assert.Equal(Json.Write(battle), Json.Write(waiting.battleUInfor));

        town.Sleep(TimeSpan.FromDays(4));
        mira.Ask(ClimbRequests.ClaimPrize, new());
        var gold = mira.Account.GetCurrentGold();
        // The prize has been claimed and this joins the next climb, yet the battle from the old
        // one is still offered.
        Assert.Equal(battle.id, Join(mira).battleUInfor!.id);
        // Six times the base gold of the fourth chapter, for 10 of 17 waves.
        Assert.Equal(882, End(mira, battle, 10).generalReward!.GetGold());
        // The battle is gone once it has been paid, so a second end can't bring the gold again.
        Assert.Equal(ERROR_CODE.BATTLE_IS_NOT_RECOGNIZED, End(mira, battle, 10).ErrorCode);
        Assert.Equal(gold + 882, mira.Account.GetCurrentGold());
        // The old battle doesn't count in the new climb.
        Assert.Equal(-1, Join(mira).lisUsers!.Find(row => row.GID == mira.GID)!.numWaveCleard);
        Assert.Null(Join(mira).battleUInfor);

        // A climb that is given up counts up to its last saved wave. A result that is impossible doesn't count.
        var second = Start(mira).battleUInfo!;
        Save(mira, second, 5);
        mira.Ask(ClimbRequests.ResetBattle, new());
        // A climb has 17 waves, so 18 is impossible and denied. The row keeps wave 5 of the battle
        // given up, counted from 0 as 4, with its 50 damage.
        Assert.True(End(mira, Start(mira).battleUInfo!, 18).resultDeny);
        Assert.Equal((4, 50), (Join(mira).lisUsers!.Find(row => row.GID == mira.GID)!.numWaveCleard, Join(mira).lisUsers!.Find(row => row.GID == mira.GID)!.dmgInFinalWave));
    }

    [Fact]
    public void Gems_save_the_battle_that_is_played_while_the_other_one_waits()
    {
        using var town = new TestTown();
        var mira = Climber(town, "Mira");
        Join(mira);
        var climb = Start(mira).battleUInfo!;
        Save(mira, climb, 3);
        var chapter = mira.Ask(ChapterRequests.StartBattle, new()).battleUInfo!;
        SaveChapter();
        // The request names no battle. The revive goes to the one that was saved last, here the
        // chapter.
        Revive();
        // The first number is the chapter's remaining revives, taken from the sign-in, and the
        // second the climb's, taken from joining.
        Assert.Equal((0, 1), Revives());
        // Saving the climb again makes it the battle being played, so the next revive is for it.
        Save(mira, climb, 3);
        Revive();
        Assert.Equal((0, 0), Revives());
        // Two revives at 30 gems each, from 500.
        Assert.Equal(440, mira.Account.GetCurrentGem());

        // Neither revive was used, so each is paid back at the end of its own battle.
        Assert.Equal(470, mira.Ask(ChapterRequests.EndBattle, new() { battleID = chapter.id }).UInfo!.GetCurrentGem());
        Assert.Equal(500, End(mira, climb, 3).UInfo!.GetCurrentGem());
        // With both battles ended there is nothing left to revive.
        Assert.Equal(ERROR_CODE.EXCEED_TRIES, mira.Ask(ChapterRequests.Revive, new()).ErrorCode);

        void SaveChapter() => Assert.True(mira.Ask(ChapterRequests.SaveWave, new() { battleID = chapter.id, waveInfor = new() { wave = 2, remainRevie = 1 } }).IsOk);

        void Revive() => Assert.True(mira.Ask(ChapterRequests.Revive, new()).IsOk);

        (int, int) Revives() => (mira.SignIn().saveWaveInfor!.remainRevie, Join(mira).saveWaveInfor!.remainRevie);
    }

    [Fact]
    public void A_climb_from_a_clock_that_was_ahead_begins_now()
    {
        using var town = new TestTown();
        var mira = Climber(town, "Mira");
        town.Now += TimeSpan.FromDays(365);
        Join(mira);
        Climb(mira, 5, 0);
        town.Sleep(TimeSpan.FromDays(-365));
        // The group from the year ahead is dropped instead of holding the player until its end,
        // and the new one runs 72 hours from the present.
        Assert.Equal(town.Now.AddHours(72), Join(mira).endTime);
        Climb(mira, 6, 0);
        Assert.Equal(5, Join(mira).lisUsers!.Find(row => row.GID == mira.GID)!.numWaveCleard);
    }

    /// <summary>On the bench, players clear 9 to 13 waves on their first climb.</summary>
    [Fact]
    public void Residents_climb_as_far_as_real_players_and_never_fall_back()
    {
        using var town = new TestTown();
        var mira = Climber(town, "Mira");
        var places = new List<int>();
        for (var climb = 0; climb < 12; climb++)
        {
            var end = Join(mira).endTime;
            Climb(mira, 11, 300);
            // Holds each row's last seen wave. A row that is new to the ranking starts from -1,
            // and 16 is the last of the 17 waves.
            var before = new Dictionary<long, int>();
            while (town.Now < end)
            {
                var ranking = Join(mira).lisUsers!;
                Assert.Equal(10, ranking.Count);
                Assert.All(ranking, row => Assert.InRange(row.numWaveCleard, before.GetValueOrDefault(row.GID, -1), 16));
                before = ranking.ToDictionary(static row => row.GID, static row => row.numWaveCleard);
                town.Now += TimeSpan.FromHours(6);
            }
            places.Add(1 + Join(mira).lisUsers!.FindIndex(row => row.GID == mira.GID));
            // A day after the end the place must be the same, so residents stop climbing when the
            // time is over.
            town.Now += TimeSpan.FromDays(1);
            Assert.Equal(places[^1], 1 + Join(mira).lisUsers!.FindIndex(row => row.GID == mira.GID));
            mira.Ask(ClimbRequests.ClaimPrize, new());
        }
        // Eleven waves lie in the middle of what real players reach, so over twelve climbs the
        // average place should be in the middle of the ten too.
        Assert.InRange(places.Average(), 3.5, 8);
    }
}
