/*
 * Follows the data of a battle from a new account through BattleRecordBuilder and BattleEventDraw
 * to the loaded record in BattleUserInfor. The constructor loads the game's tables first, since
 * accounts and records are made from them. Random draws come from a RandomSource with a seed where
 * a result must repeat, and from the world's own where only limits are checked. Several tests
 * compare objects as JSON, which shows any change in their content, above all in the shared tables
 * that a draw must not alter.
 */
namespace WindingKeep.Tests;

/// <summary>From a new account to the record of its battles, with the game's own tables.</summary>
public sealed class BattleRecordTests : WorldFixture
{
    /// <summary>
    /// A fixed time, so that the start of the account's timers can be compared exactly.
    /// </summary>
    static readonly DateTime now = new(2026, 5, 1, 10, 0, 0, DateTimeKind.Utc);

    readonly UserInfo account;

    public BattleRecordTests()
    {
        ConfigManager.LoadConfigs_Client();
        account = NewAccount.Create(7, now);
    }

    [Fact]
    public void A_new_player_has_a_deck_a_gift_and_the_first_chapter()
    {
        Assert.Equal((500, 100, 0, 20, 3),
            (account.GetCurrentGold(), account.GetCurrentGem(), account.GetCurrentShard(), account.GetCurrentRune(), account.GetVPQuantity("VP_PVPTicket")));
        // The towers at card level 1 must be exactly those in the deck. The account knows all
        // other towers of the table too, but not at that level.
        Assert.Equal(account.GetTowerInDeck(0).Order(), account.listTower!.Where(t => t.towerCardLevel == 1).Select(t => t.codeName).Order());
        Assert.Equal(ConfigManager.towerConfig.towerConfigInfos.Count, account.listTower!.Count);
        Assert.Equal((30, 30, now), (account.gamer!.TheLuc!.Val, account.gamer.TheLuc.MaxVal, account.gamer.TheLuc.LastUpdate));
        // Four levels of the first chapter, none played yet, which is what -1 says. The first has
        // three entries in isTake and the others one.
        Assert.Equal("-1:3 -1:1 -1:1 -1:1", string.Join(' ', Assert.Single(account.chapterDatas!).hardModeDatas.Select(level => $"{level.highestWave}:{level.isTake.Count}")));
        Assert.All(account.talentData!.talentInfos, talent => Assert.Equal(-1, talent.currentLv));
        Assert.All(Enum.GetValues<EventModeType>(), feature => Assert.True(account.IsLockedEventMode(feature)));
        // Nothing of the account may be lost when it is written and read again.
        Assert.Equal(Json.Write(account), Json.Write(Json.Copy(account)));
    }

    [Fact]
    public void Every_chapter_has_its_battle_and_the_same_seed_the_same_one()
    {
        for (var chapter = 0; chapter < ConfigManager.GetRealChapterCount(); chapter++)
        {
            // Built from its own RandomSource with seed 5, so the second build below starts from
            // the same point and must give the same JSON. Sharing one source would make the two
            // differ.
            var battle = BattleRecordBuilder.Build(account, chapter, 1, new RandomSource(5));
            var waves = battle.allWaveInfor!.waveInfors;
            Assert.Equal((chapter, 1, 7L, 200f), (battle.chapter, battle.hardModeLevel, battle.GID, battle.allTowerInfors!.battleCritDamage));
            Assert.Equal(account.GetTowerInDeck(0), battle.allTowerInfors.listTowers.Select(t => t.codeName));
            Assert.Equal(ConfigManager.chapterConfigs.Find(chapter)!.WaveCount, waves.Count);
            Assert.NotEmpty(battle.events!);
            // An event follows a wave and leads to the next, so none may belong to the last wave,
            // and none may come without items.
            Assert.All(battle.events!, e => Assert.True(e.wave < waves.Count && e.listItems!.Count > 0));
            Assert.Equal(Json.Write(battle), Json.Write(BattleRecordBuilder.Build(account, chapter, 1, new RandomSource(5))));
            Assert.NotEqual(battle.id, BattleRecordBuilder.Build(account, chapter, 1, new RandomSource(6)).id);
        }
        Assert.Equal(18, BattleRecordBuilder.Build(account, 0, 0, new RandomSource(5)).allTowerInfors!.listTowers[0].GetValueAttribute(AttributeType.BasicDamage, 0));
    }

    [Fact]
    public void A_challenging_boss_knows_a_gate_of_the_next_wave_and_the_tables_stay_as_they_are()
    {
        // A picture of the tables before the draws. The gate is written into the boss's
        // parameters, and if that happened in the table itself instead of a copy, the comparison
        // at the end would fail.
        var tables = Json.Write(ConfigManager.eventInforConfig);
        var draw = new BattleEventDraw(World.Random);
        for (var i = 0; i < 50; i++)
        {
            var boss = draw.ChooseRequire(EventTypeNum.BossChallenge, 1, chapter: 4, wave: 7);
            Assert.Equal(3, boss._params.Count);
            // The event belongs to wave 7, so the gate in the third parameter must be one that
            // wave 8 uses.
            Assert.Contains((BLOCKTYPE)boss._params[2].Tvalue,
                ConfigManager.chapterConfigs.Find(4)!.allWaveInfor.waveInfors.Find(w => w.stageNum == 8)!.Groups.Select(g => g.type));
        }
        Assert.Equal(tables, Json.Write(ConfigManager.eventInforConfig));
    }

    [Fact]
    public void Who_still_learns_items_gets_only_some_for_towers_and_no_offer_holds_the_same_twice()
    {
        account.tutorialInfors = new TutorialInfor(account.GID);
        var surprises = new SortedSet<EventTypeNum>();
        // Fifty seeds stand for chance. The first two events are the same for all of them, and
        // only the kind of the third, after wave 8, may vary.
        for (var seed = 0ul; seed < 50; seed++)
        {
            var events = new BattleEventDraw(new RandomSource(seed)).RandomEventInfors(0, account);
            Assert.Equal([(2, EventTypeNum.DropItem), (5, EventTypeNum.Merchant)], events.Take(2).Select(e => (e.wave, e.type)));
            Assert.Equal(8, events[2].wave);
            surprises.Add(events[2].type);
            // Relies on the order of the enum: the types from item_up_star on are held back while
            // the tutorial is open.
            Assert.All(events.SelectMany(e => e.listItems!), item => Assert.True(item.type < ITEMTYPE.item_up_star));
            // A merchant shows his normal and his video goods side by side, so both lists are
            // checked together. The same type may appear twice if the level differs.
            Assert.All(events, static e => Assert.Distinct(e.listItems!.Concat(e.type == EventTypeNum.Merchant ? e.adsItems! : []).Select(static item => (item.type, item.level))));
        }
        // Both kinds must have come up at least once and no other. The set is sorted, so the order
        // of the seeds does not matter.
        Assert.Equal([EventTypeNum.Forge, EventTypeNum.MagicalHats], surprises);
        account.tutorialInfors.infor.ForEach(stage => stage.stats = TutorialStats.Done);
        // With all stages done, a single seed with a higher type is enough to show that the limit
        // is gone.
        Assert.Contains(Enumerable.Range(0, 50), seed => new BattleEventDraw(new RandomSource((ulong)seed)).RandomEventInfors(0, account)
            .Exists(e => e.listItems!.Exists(item => item.type >= ITEMTYPE.item_up_star)));
    }

    [Fact]
    public void High_items_come_with_skills_of_their_own_and_chances_may_leave_a_gap()
    {
        static EventTypeInfor Offer(float rate, params ItemType[] items) => new() { itemGroups = [new EventTypeInfor.ItemRate { rate = rate, itemTypes = [.. items] }] };
        var draw = new BattleEventDraw(World.Random);
        // At a rate of 50 about half of the 1000 draws give an item, and the rest give none
        // instead of trying again. The limits of 400 and 600 leave ample room for chance.
        var half = draw.ChooseItems(Offer(50, new ItemType(ITEMTYPE.item_atk, 1)), 1000);
        Assert.InRange(half.Count, 400, 600);

        // Levels of skills added up for an item: none at level 2, one at level 3, three at level
        // 4. An item_up_star gets none even at level 4.
        foreach (var (level, type, skills) in new[] { (2, ITEMTYPE.item_atk, 0), (3, ITEMTYPE.item_atk, 1), (4, ITEMTYPE.item_range, 3), (4, ITEMTYPE.item_up_star, 0) })
        {
            var designed = new ItemType(type, level);
            var items = draw.ChooseItems(Offer(100, designed), 20);
            Assert.All(items, item => Assert.Equal(skills, item.Skills!.Sum(skill => skill._level)));
            // The skills belong to the drawn items. The designed item from the table must stay
            // without any, or later draws would pile more onto it.
            Assert.Empty(designed.Skills!);
        }
    }

    [Fact]
    public void The_record_of_the_mode_is_loaded_and_only_a_duels_outlives_the_next_battle()
    {
        var (client, battle) = (World.Create<GameClient>(), World.Create<BattleController>());
        var (setUp, events) = (World.Create<BattleUserInfor>(), battle.battleEvent);
        (client.UInfo, account.currentChapter, account.currentHardMode) = (account, 3, 2);
        // The duel's record is stored before all the others and must still be there at the end,
        // after two resets.
        setUp.UpdatePvPBattleUserInfor(new PvPBattleUInfor { pvpBattleID = "duel" });

        battle.EnableMainGame();
        setUp.LoadBattleUInfor();
        // The hard level of 2 on the account makes this a battle in Hard mode.
        Assert.Equal(BattleMode.Hard, battle.currentMod);
        Assert.Equal((3, 2), (setUp.battleUInfo!.chapter, setUp.battleUInfo.hardModeLevel));
        Assert.Equal(setUp.battleUInfo.events, events.events);

        // The old record is dropped before the next is loaded. The climb keeps its record in a
        // field of its own, so battleUInfo must stay null, and the controller's events must now be
        // those of the climb.
        setUp.ResetBattleUInfo();
        setUp.LoadDataForLeoThap();
        Assert.Null(setUp.battleUInfo);
        Assert.Equal(setUp.leoThapBattleUInfor!.events, events.events);
        Assert.Contains(events.events, e => e.type == EventTypeNum.BuffPassive);

        setUp.ResetBattleUInfo();
        setUp.LoadTutorialBattleUInfor();
        Assert.Equal((5, 5), (setUp.battleUInfo!.allTowerInfors!.listTowers.Count, setUp.battleUInfo.allWaveInfor!.waveInfors.Count));
        // Loading the tutorial must not touch the chapter and level chosen on the account.
        Assert.Equal((3, 2, "duel"), (account.currentChapter, account.currentHardMode, setUp.pvpBattleUInfor!.pvpBattleID));
        Assert.Null(setUp.leoThapBattleUInfor);
    }

    [Fact]
    public void A_designers_battle_needs_no_account()
    {
        var (client, battle, setUp) = (World.Create<GameClient>(), World.Create<BattleController>(), World.Create<BattleUserInfor>());
        client.typeBattleData = TypeBattleData.Custom;
        // The designer counts chapters from 1, so this 2 becomes chapter 1 in the record. Pirate
        // and Crossbow get their card levels here, and only Pirate has mastery steps.
        ConfigManager.testBattleData = new TestDataConfig
        {
            chapter = 2,
            towers = [new AParam<int>("Pirate", 1), new AParam<int>("Crossbow", 0)],
            masteryLevelTowers = [new Param<int> { codeName = "Pirate", stats = [1, 2] }],
            battleCritRate = 12,
            waves = new AllWaveInfor { waveInfors = [new WaveInfor { stageNum = 1 }] },
        };
        battle.EnableMainGame();
        setUp.LoadBattleUInfor();
        var towers = setUp.battleUInfo!.allTowerInfors!;
        Assert.Equal((1, 1, 12f), (setUp.battleUInfo.chapter, setUp.battleUInfo.allWaveInfor!.waveInfors.Count, towers.battleCritRate));
        // Damage is 24 at card level 1. The next card level adds 12 %, and the first step on the left 5 % of the 24.
        Assert.Equal([28.08f, 18f], towers.listTowers.Select(t => t.GetValueAttribute(AttributeType.BasicDamage, 0)));
        // This mastery counts for the battle as a whole and not for one tower, so it is listed
        // apart from the towers' own values.
        Assert.Equal([AttributeType.Mas_SilverStart], towers.attributeAppliedInBattle.Select(a => a.attributeType));
        // The chapter of the designer's battle must not become the player's choice.
        Assert.Equal(0, client.UInfo.currentChapter);
    }
}
