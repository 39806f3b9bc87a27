/*
 * Checks the server's rules for chapter battles by calling a test server directly: what a start
 * costs, which saved waves are kept, what the end pays and when a chest opens. Start hands out a
 * battle, Save stores its board, and End or GiveUp settles it, after which the account is read
 * again. A battle without a saved wave costs nothing when it is started anew or given up. Tests
 * let time pass by moving the server's Now or Uptime.
 */
namespace WindingKeep.Server.Tests;

public sealed class ChapterBattleTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each test case, so each has its own server.
    /// </summary>
    readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    /// <summary>The gold for a won battle in the first chapter.</summary>
    long Prize => server.Table(static () => ConfigManager.chapterConfigs.Find(0)!.rewardPlayChapter[0].GetGold());

    [Fact]
    public void An_interrupted_battle_goes_on_after_a_restart_and_is_paid_once()
    {
        var before = server.Account;
        var battle = server.Start().battleUInfo!;
        Assert.Equal(before.GetTowerInDeck(0), battle.allTowerInfors!.listTowers.Select(t => t.prefab!.Replace("Prefab", "")));
        server.Save(battle, 0);
        server.Save(battle, 5);
        // Wave 3 arrives after wave 5 and must not replace it: the resumed battle stands at wave
        // 5.
        server.Save(battle, 3);

        // After a restart the battle can only come from what the server had stored.
        server.Restart();
        var resumed = server.SignIn();
        Assert.Equal((before.GID, battle.id, 5, 45), (resumed.UInfo!.GID, resumed.battleUInfo!.id, resumed.saveWaveInfor!.wave, resumed.saveWaveInfor.currentGold));

        var waves = battle.allWaveInfor!.waveInfors.Count;
        // The third argument makes the request recognisable: repeated with it, the same answer
        // comes again and nothing is paid twice, while without it the ended battle is unknown.
        var won = server.End(battle, waves, "the end");
        Assert.Equal((false, Prize), (won.resultDeny, won.generalReward!.GetGold()));
        Assert.Equal([0, 1], won.UInfo!.chapterDatas!.Select(c => c.chapterID));
        Assert.Contains(won.UInfo.ListOffers!, static offer => offer.Type == OfferType.ChapterOffer);
        // The two counters differ by one: the hard mode's highest wave counts from 0, the
        // chapter's from 1. Ten won waves give 9 and 10.
        Assert.Equal((waves - 1, waves, 1, 0), (won.UInfo.chapterDatas![0].hardModeDatas[0].highestWave, won.UInfo.chapterDatas[0].highestWave,
            won.UInfo.chapterDatas[0].numPlays, won.UInfo.chapterDatas[0].failCount));

        Assert.Equal(Json.Write(won), Json.Write(server.End(battle, waves, "the end")));
        Assert.Equal(ERROR_CODE.BATTLE_IS_NOT_RECOGNIZED, server.End(battle, waves).ErrorCode);
        Assert.Equal(before.GetCurrentGold() + Prize, server.Account.GetCurrentGold());
        Assert.Null(server.SignIn().battleUInfo);
    }

    [Fact]
    public void A_lost_battle_pays_its_part_and_an_impossible_one_nothing()
    {
        var gold = server.Account.GetCurrentGold();
        var lost = server.End(server.Start().battleUInfo!, 3);
        // Whole-number division rounds down: three of ten waves on a prize of 105 would pay 31.
        Assert.Equal(Prize * 3 / 10, lost.generalReward!.GetGold());
        Assert.Equal(15, lost.generalReward["MasteryExp_Crossbow"]);
        Assert.Equal((2, 1), (lost.UInfo!.chapterDatas!.Single().hardModeDatas[0].highestWave, lost.UInfo.chapterDatas![0].failCount));

        // A battle here has ten waves, so 11 is just past the end. No denied claim may add gold,
        // which the sum after the loop checks.
        foreach (var waves in (int[])[-1, 11, int.MaxValue])
        {
            var denied = server.End(server.Start().battleUInfo!, waves);
            Assert.True(denied.resultDeny);
            Assert.Null(denied.generalReward);
        }
        Assert.Equal(gold + Prize * 3 / 10, server.Account.GetCurrentGold());
        Assert.Equal(15, server.Account.FindTower("Crossbow")!.currentTowerMasteryExp);
    }

    [Fact]
    public void Whoever_gives_up_a_waiting_battle_keeps_what_it_had_earned()
    {
        var gold = server.Account.GetCurrentGold();
        var battle = server.Start().battleUInfo!;
        server.Save(battle, 0);
        server.Save(battle, 4);
        var after = GiveUp().UInfo!;
        // The last saved wave decides: 4 of 10 waves pay four tenths, make 3 the highest wave
        // counted from 0, and count as one play and one failure.
        Assert.Equal((gold + Prize * 4 / 10, 3, 1, 1),
            (after.GetCurrentGold(), after.FindChapter(0)!.hardModeDatas[0].highestWave, after.FindChapter(0)!.numPlays, after.FindChapter(0)!.failCount));
        Assert.True(server.OpenChest(0).IsOk);
        Assert.Null(server.SignIn().battleUInfo);

        // The player's means are compared as JSON, so spent stamina would show as well as gold or
        // gems.
        var owned = Json.Write(server.Account.gamer);
        Assert.True(GiveUp().IsOk);
        // A battle of which the player never heard doesn't count.
        server.Start();
        GiveUp();
        Assert.Equal((owned, 1), (Json.Write(server.Account.gamer), server.Account.FindChapter(0)!.numPlays));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_battle_ends_also_when_its_chapter_has_left_the_game(bool isGivenUp)
    {
        server.End(server.Start().battleUInfo!, 10);
        var battle = server.Start(1).battleUInfo!;
        server.Save(battle, 4);
        var gold = server.Account.GetCurrentGold();
        // Replace leaves the text as it is when it finds nothing, so the search texts must match
        // the table to the letter, or the chapter would stay in the game.
        var tuning = GameContent.Shared.Find<TextAsset>("Configs/otherConfig")!.Text.Replace("\"NumChapter\": 10", "\"NumChapter\": 1")
            .Replace("\"RealChapterCount\": 10", "\"RealChapterCount\": 1");
        server.PlayBy(TablesTests.Zip(("Configs/otherConfig.json", tuning)));
        Assert.True((isGivenUp ? GiveUp() : server.End(battle, 4)).IsOk);
        var after = server.Account;
        // The battle pays nothing once its chapter is gone, so the gold stays, but the progress is
        // still recorded.
        Assert.Equal((gold, 3, 1), (after.GetCurrentGold(), after.FindChapter(1)!.hardModeDatas[0].highestWave, after.FindChapter(1)!.numPlays));
        Assert.Null(server.SignIn().battleUInfo);
    }

    UserInfoResponse GiveUp() => server.Ask<UserInfoResponse>("ResetBattleData", new GIDRequest());

    [Fact]
    public void A_board_holds_no_more_than_fits_on_it()
    {
        var battle = server.Start().battleUInfo!;
        server.Save(battle, 1);
        var cells = battle.size!.x * battle.size.y;
        // A tower on each cell is the most that is accepted.
        Assert.True(Save(new SaveWaveInfor { wave = 2, tower = Towers(cells) }).IsOk);
        Assert.False(Save(new SaveWaveInfor { wave = 3, tower = Towers(cells + 1) }).IsOk);
        Assert.False(Save(new SaveWaveInfor { wave = 3, queueItems = [.. new CompleteItemInBattle[1000]] }).IsOk);
        Assert.Throws<InvalidDataException>(() => Save(new SaveWaveInfor { wave = 3, tower = [new CompleteTowerInBattle { towerName = new string('x', 900_000) }] }));
        // The last accepted board is still stored. SignIn comes first in the tuple because Login
        // is read after it.
        Assert.Equal((2, cells), (server.SignIn().saveWaveInfor!.wave, server.Login.saveWaveInfor!.tower!.Count));

        static List<CompleteTowerInBattle> Towers(int count) => [.. Enumerable.Range(0, count).Select(static _ => new CompleteTowerInBattle())];

        UserInfoResponse Save(SaveWaveInfor board) => server.Ask<UserInfoResponse>("SaveBattleWaveInfor", new EndWaveRequest { battleID = battle.id, waveInfor = board });
    }

    [Fact]
    public void Stamina_is_spent_and_grows_back()
    {
        // 30 stamina pay for six battles at 5 each, and the sixth leaves 0.
        for (var left = 25; left >= 0; left -= 5)
        {
            // As if the first answer had got lost: the player starts again.
            server.Start();
            var begun = server.Start();
            Assert.Equal(left, begun.UInfo!.gamer!.TheLuc!.Val);
            // The save shows that the battle has reached the player; without it the next start
            // would replace this one free of charge.
            server.Save(begun.battleUInfo!, 0);
        }
        Assert.Equal("[LOCAL]EnergyInsufficient", server.Start().ErrorMessage);
        // Exactly the time for the price of one battle: five points times the seconds for one. The
        // start then spends them and leaves 0.
        server.Now += server.Table(static () => TimeSpan.FromSeconds(ConfigManager.GetTheLucPlayCost() * ConfigManager.GetGamerTheLucRegenSeconds()));
        Assert.Equal(0, server.Start().UInfo!.gamer!.TheLuc!.Val);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(-1, 0)]
    [InlineData(999, 0)]
    [InlineData(0, 1)]
    [InlineData(0, -1)]
    [InlineData(0, 99)]
    public void What_was_not_reached_cannot_be_played(int chapter, int level)
    {
        var refused = server.Start(chapter, level);
        Assert.Equal(ERROR_CODE.DISPLAY_MESSAGE, refused.ErrorCode);
        Assert.Null(refused.battleUInfo);
        Assert.Equal(30, server.Account.gamer!.TheLuc!.Val);
    }

    [Fact]
    public void A_hard_level_opens_after_the_one_before_it()
    {
        Win(0);
        Win(1);
        // Two won chapters aren't enough; the third one opens hard level 1. Level 2 stays closed,
        // since level 1 hasn't been won.
        Assert.False(server.Start(0, 1).IsOk);
        Win(2);
        Assert.Equal(1, server.Start(0, 1).battleUInfo!.hardModeLevel);
        Assert.False(server.Start(0, 2).IsOk);

        void Win(int chapter)
        {
            var battle = server.Start(chapter).battleUInfo!;
            server.End(battle, battle.allWaveInfor!.waveInfors.Count);
        }
    }

    /// <summary>Times are shares of the shortest time in which all enemies can have come.</summary>
    /// <param name="counted">The time that has really passed.</param>
    /// <param name="clock">The time that has passed by the clock, which may have been set right meanwhile.</param>
    [Theory]
    [InlineData(0, 0, false)]
    [InlineData(0.4, 0.4, false)]
    [InlineData(0.4, -50, false)]
    [InlineData(0.6, 0.6, true)]
    [InlineData(1, 0.1, true)]
    [InlineData(1, -0.1, true)]
    [InlineData(1, -50, true)]
    [InlineData(0.1, 1, true)]
    [InlineData(0, 0, true, true)]
    public void Among_strangers_nobody_wins_faster_than_the_enemies_come(double counted, double clock, bool isBelieved, bool restarts = false)
    {
        // The server believes a win if the counted time or the clock shows enough; the limit lies
        // between 0.4 and 0.6 of the shortest time. With 1 counted, a clock set back by 50 does no
        // harm, and with 0.4 counted it doesn't help.
        server.Uptime = TimeSpan.FromHours(5);
        server.Restart();
        foreach (var isGivenUp in (bool[])[false, true])
        {
            var gold = server.Account.GetCurrentGold();
            var battle = server.Start().battleUInfo!;
            // If the waves lasted 300 seconds in sum and the fastest speed were 3, the shortest
            // time would be 100 seconds, and 0.4 would let 40 pass.
            var shortest = TimeSpan.FromSeconds(battle.allWaveInfor!.waveInfors.Sum(static wave => wave.Length) / TimeController.Fastest);
            server.Save(battle, 10);
            (server.Uptime, server.Now) = (server.Uptime + counted * shortest, server.Now + clock * shortest);
            // After a restart in mid-battle the win is believed even with no time passed.
            if (restarts) server.Restart();
            if (isGivenUp) GiveUp();
            else Assert.Equal(!isBelieved, server.End(battle, 10).resultDeny);
            Assert.Equal(isBelieved, server.Account.GetCurrentGold() > gold);
        }
    }

    [Fact]
    public void Gems_save_a_battle_as_often_as_it_allows()
    {
        Assert.Equal(ERROR_CODE.EXCEED_TRIES, Revive().ErrorCode);
        var gems = server.Account.GetCurrentGem();
        var battle = server.Start().battleUInfo!;
        // The claim of 99 revives gains nothing: after one is used up, the next request is
        // refused.
        server.Save(battle, 0, revives: 99);
        Assert.Equal(gems - 30, Revive().UInfo!.GetCurrentGem());
        // As if the answer had got lost: the game asks again and pays nothing more.
        Assert.Equal(gems - 30, Revive().UInfo!.GetCurrentGem());
        // Saving with 0 revives left tells the server that the paid one was used, so the next
        // request isn't a repetition.
        server.Save(battle, 0, revives: 0);
        Assert.Equal(ERROR_CODE.EXCEED_TRIES, Revive().ErrorCode);
        Assert.Equal(0, server.SignIn().saveWaveInfor!.remainRevie);

        // A revive that was never used is paid back at the end of the battle.
        var lost = server.Start().battleUInfo!;
        server.Save(lost, 0);
        Revive();
        // The second battle's 30 gems are back; the 30 still missing were spent in the first.
        Assert.Equal(gems - 30, server.End(lost, 0).UInfo!.GetCurrentGem());

        UserInfoResponse Revive() => server.Ask<UserInfoResponse>("RequestReviveByGemBattle", new GIDRequest());
    }

    [Fact]
    public void A_chest_opens_once_when_its_wave_was_reached_and_gives_what_it_shows()
    {
        server.End(server.Start().battleUInfo!, 9);
        Assert.False(server.OpenChest(2).IsOk);
        server.End(server.Start().battleUInfo!, 10);
        var before = server.Account;
        var opened = server.OpenChest(2);
        var chest = Assert.Single(opened.generalReward!.Chests!);
        Assert.Equal("Chest_Rare", chest.Name);
        Assert.True(chest.IsHaveCard());
        var all = opened.generalReward.ShortenToRewardChung();
        Assert.Equal(before.GetCurrentGold() + all.GetGold(), opened.UInfo!.GetCurrentGold());
        // Cards that the chest doesn't hold default to 0 and must be unchanged.
        foreach (var card in opened.UInfo.listTower!)
            Assert.Equal(before.FindTower(card.codeName)!.currentTowerCards + all.GetValueOrDefault("Card_" + card.codeName), card.currentTowerCards);
        Assert.Equal("[LOCAL]Claimed", server.OpenChest(2).ErrorMessage);
        foreach (var none in (int[])[-1, 3]) Assert.False(server.OpenChest(none).IsOk);
    }
}
