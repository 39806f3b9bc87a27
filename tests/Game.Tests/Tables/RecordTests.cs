/*
 * Checks the records that travel between game and server and the rules they carry: how JSON is
 * read and written, how rewards, items and waves are merged or copied, and how gold, stamina and
 * trophies are counted. The tests build a record in code or from JSON, change it with its own
 * methods and compare the outcome. Some compare the written JSON letter by letter, so the order of
 * members counts too.
 */
namespace WindingKeep.Tests;

public class RecordTests
{
    [Fact]
    public void Records_keep_defaults_for_what_is_absent_and_ignore_what_is_too_much()
    {
        var battle = Json.Read<PvPBattleUInfor>("""{ "chapter": 2, "news": [1], "timeChooseTower": 20, "date": "2026-02-01T10:00:00.500" }""")!;
        // The text gives only chapter and timeChooseTower of these seven; the others are defaults.
        Assert.Equal((2, 10, 3, 3, 1, 20f, 2f),
            (battle.chapter, battle.startGold, battle.startBlood, battle.startGoldToSummon, battle.remainRevive, battle.timeChooseTower, battle.timeDelayEndWave));
        Assert.Equal(new DateTime(2026, 2, 1, 10, 0, 0, 500, DateTimeKind.Utc), battle.date);
        var text = Json.Write(battle);
        Assert.Contains("\"timeChooseTower\":20.0", text);
        Assert.Contains("\"date\":\"2026-02-01T10:00:00.500\"", text);
        Assert.Contains("\"result\":0", text);
        Assert.DoesNotContain("allWaveInfor\":{", text);
    }

    /// <summary>
    /// A word for a date, null for a date, a word for a number and text that breaks off: callers
    /// need to catch only one type of exception for them.
    /// </summary>
    [Theory]
    [InlineData("""{ "date": "yesterday" }""")]
    [InlineData("""{ "date": null }""")]
    [InlineData("""{ "startGold": "ten" }""")]
    [InlineData("""{ "blessingItems": [{ "type": """)]
    public void Damaged_records_are_reported_as_such(string text) => Assert.Throws<System.Text.Json.JsonException>(() => Json.Read<BattleUInfo>(text));

    [Fact]
    public void Inherited_members_are_written_first() =>
        Assert.Equal("""{"ErrorMessage":null,"ErrorCode":3,"UInfo":null}""", Json.Write(new UserInfoResponse { ErrorCode = ERROR_CODE.DISPLAY_MESSAGE }));

    [Fact]
    public void Reward_bags_keep_their_order_their_chests_and_counts_of_64_bits()
    {
        // Gold is 2^33, too much for 32 bits. The fraction in half is dropped, while a card with
        // the count 0 stays and still counts for IsHaveCard.
        var reward =
            Json.Read<GeneralReward>("""{ "Gem": 2, "Gold": 8589934592, "half": 2.5, "Card_Magic": 0, "Chests": [{ "Name": "Chest_Epic", "Gold": 5 }], "Name": "won" }""")!;
        // Gold is added where it stands; the new Rune goes behind the other counts but before the
        // chests.
        reward.MergeReward(new RewardChung { ["Gold"] = 1, ["Rune"] = 3 });
        Assert.Equal("""{"Gem":2,"Gold":8589934593,"Card_Magic":0,"Rune":3,"Chests":[{"Name":"Chest_Epic","Gold":5}],"Name":"won"}""", Json.Write(reward));
        // The shortened bag includes what is in the chest: 8589934593 + 5.
        Assert.Equal(8589934598, reward.ShortenToRewardChung().GetGold());
        Assert.True(reward.IsHaveCard() && reward.IsHaveResource() && !reward.IsHaveSkin());
        Assert.Null(Json.Read<GeneralReward>("""{ "Chests": [] }""")!.Chests);
    }

    /// <summary>
    /// Cutting goes towards zero: -15 is -0.015 and becomes -0.01, not -0.02.
    /// </summary>
    [Theory]
    [InlineData(1999, 1.99f)]
    [InlineData(12345, 12.34f)]
    [InlineData(-15, -0.01f)]
    public void Values_in_thousandths_are_cut_to_two_decimals(int value, float expected) => Assert.Equal(expected, Thousandths.ToFloat(value));

    /// <summary>The exact product of 1.004 and 10000 is 10040, but what matters is that all games calculate the same digits.</summary>
    [Theory]
    [InlineData(1004, 10000, 10039)]
    [InlineData(1999, 10, 19)]
    [InlineData(-1500, 3, -4)]
    [InlineData(1500, 16777217, 25165824)]
    public void Products_in_thousandths_are_cut_after_single_precision(int multiplier, int value, int expected) => Assert.Equal(expected, Thousandths.Times(multiplier, value));

    /// <summary>
    /// A cycle has 300 seconds. 750 seconds hold 2 of them, so 3 becomes 5, and LastUpdate moves by
    /// 600 to keep the other 150 for later. Full stamina doesn't grow, but its time moves on, and 8
    /// of 5 is not cut back. A time before LastUpdate changes nothing.
    /// </summary>
    [Theory]
    [InlineData(3, 5, 750, 5, 600)]
    [InlineData(0, 5, 30000, 5, 30000)]
    [InlineData(5, 5, 2100, 5, 2100)]
    [InlineData(8, 5, 2100, 8, 2100)]
    [InlineData(3, 5, -900, 3, 0)]
    public void Stamina_grows_by_whole_cycles(int value, int most, int seconds, int expected, int counted)
    {
        var start = new DateTime(2026, 1, 1, 10, 0, 0, DateTimeKind.Utc);
        var stamina = new GTTG { Val = value, MaxVal = most, LastUpdate = start };
        stamina.UpdateByTime(start.AddSeconds(seconds), 300);
        Assert.Equal((expected, start.AddSeconds(counted)), (stamina.Val, stamina.LastUpdate));
    }

    [Fact]
    public void Only_gems_can_be_owed()
    {
        var gamer = new GamerData { currentGolds = 300, currentGems = 300 };
        // Gold stops at 0 instead of -200. Negative amounts are ignored below: taking -5 must not
        // add 5.
        gamer.SubGold(500);
        gamer.SubGem(500);
        gamer.AddGold(-5);
        gamer.SubGold(-5);
        Assert.Equal((0, -200), (gamer.currentGolds, gamer.currentGems));
    }

    [Fact]
    public void Skills_of_one_kind_add_up_and_move_to_the_end()
    {
        var item = new ItemType(ITEMTYPE.item_atk, 4);
        item.AddAdditionalSkillType(new AdditionalSkillType(AdditionalSkill.Stun, 6));
        item.AddAdditionalSkillType(new AdditionalSkillType(AdditionalSkill.IceAtk, 1));
        item.AddAdditionalSkillType(new AdditionalSkillType(AdditionalSkill.Stun, 5));
        // 6 + 5 would be 11, but the level ends at 9.
        Assert.Equal([(AdditionalSkill.IceAtk, 1), (AdditionalSkill.Stun, 9)], item.Skills!.Select(s => (s._type, s._level)));
    }

    [Fact]
    public void Copies_of_waves_have_room_for_more_and_leave_the_table_alone()
    {
        var wave = new WaveInfor { stageNum = 3, gold = 7,
            botGateInfors = [new BotGateInfor("", BLOCKTYPE.GATE2, 4, 10, 1, 1, 1, 0, 0, 0) { specialType = BotSpecialType.Speed }] };
        // The 1 asks for one place more, so the copy has 2. Its gate is an object of its own: num
        // 9 leaves the table's 4 alone. The special type is not taken over; it is Hp instead of
        // Speed.
        var copy = new WaveInfor(wave, 1);
        copy.botGateInfors![0]!.num = 9;
        Assert.Equal((2, 4, null, BotSpecialType.Hp), (copy.botGateInfors.Length, wave.botGateInfors[0]!.num, copy.botGateInfors[0]!.codeName, copy.botGateInfors[0]!.specialType));
        Assert.True(copy.CheckHasWaveStartFromGate(BLOCKTYPE.GATE2) && !copy.CheckHasWaveStartFromGate(BLOCKTYPE.GATE1));
        Assert.Same(copy.botGateInfors[0], copy.FindBotGateByCodeName(null));
    }

    [Fact]
    public void An_answer_replaces_only_the_parts_it_carries()
    {
        using var world = GameWorlds.Make().Entered();
        ConfigManager.LoadConfigs_Client();
        var user = new UserInfo { gamer = new GamerData { currentGolds = 5 }, chapterDatas = [new ChapterData()],
            listTower = [new TowerData { codeName = "Crossbow", towerCardLevel = 5 }] };
        user.UpdateData(Json.Read<UserInfo>("""{ "gamer": { "currentGolds": 9 }, "listTower": [{ "codeName": "Magic", "towerCardLevel": 8 }] }""")!);
        // The gamer and the tower list are replaced whole; chapterDatas is absent from the answer
        // and stays. An empty list, as further below, is not absent and does replace.
        Assert.Equal((9, 1, "Magic"), (user.GetCurrentGold(), user.chapterDatas!.Count, user.listTower![0].codeName));
        Assert.Equal((152, 2), (user.currentExp, user.userLevel));
        user.UpdateData(Json.Read<UserInfo>("""{ "chapterDatas": [] }""")!);
        Assert.Empty(user.chapterDatas);
    }

    [Fact]
    public void Duels_pay_by_the_difference_of_trophies()
    {
        var pvp = new PvPConfig { RangeFindByStep = [200] };
        Assert.Equal([50, 100, 25], [pvp.GetRewardTrophyMatch(500, 500), pvp.GetRewardTrophyMatch(0, 5000), pvp.GetRewardTrophyMatch(5000, 0)]);
        // A third of what exceeds 4000 is kept: 6100 gives 4000 + 2100 / 3 = 4700. High up it is
        // less: a third of 8000 would be 2666, but 12000 keeps only 1666.
        Assert.Equal([4000, 4001, 4700, 5666], new[] { 4000, 4003, 6100, 12000 }.Select(pvp.GetResetRankTrophy));
        Assert.Equal(PvPConfig.Unaffordable, pvp.GetCostSummon("Nobody"));
    }
}
