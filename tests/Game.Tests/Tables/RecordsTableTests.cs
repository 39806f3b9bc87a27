/*
 * Checks the records that the game's tables are read into, mostly by building them by hand with
 * small numbers and comparing what their lookups return. Tests that need the built-in item or shop
 * tables enter a world first, because ConfigManager and CashShopUtils are reached statically; the
 * others need no world. The cases cluster around borders: an index outside a list, a missing name,
 * a value below the first threshold or past the last.
 */
namespace WindingKeep.Tests;

public class RecordsTableTests
{
    [Fact]
    public void Towers_grow_with_each_merge_and_are_read_to_two_decimals()
    {
        // Attribute values are whole thousandths. The values by tier are factors in thousandths
        // too, applied to the first base value: 2000 * 1500 / 1000 = 3000, and 2000 * 1001 / 1000
        // = 2002.
        var design = new TowerConfigInfo
        {
            codeName = "Crossbow",
            towerAttributes = [new(AttributeType.BasicDamage) { value = [2000, 9000] }, new(AttributeType.Range) { value = [1999] }],
            towerAttributesByTier = [new(AttributeType.BasicDamage) { value = [1000, 1500, 2250, 1001, 1, 0, 3375] }],
        };
        var tower = new TowerInfor(design, "");
        Assert.Equal("CrossbowPrefab", tower.prefab);
        Assert.Equal([2000, 3000, 4500, 2002, 2, 0, 6750], tower.towerAttributesByTier[0].value);
        // Index -1 still gives the first damage, 2. Range has no values by tier, so index 6 falls
        // back to the base 1999, which is cut to 1.99 and not rounded to 2. An attribute the tower
        // lacks reads as 0.
        Assert.Equal((2f, 3f, 1.99f, 0f), (tower.GetValueAttribute(AttributeType.BasicDamage, -1), tower.GetValueAttribute(AttributeType.BasicDamage, 1),
            tower.GetValueAttribute(AttributeType.Range, 6), tower.GetValueAttribute(AttributeType.AOE, 0)));
    }

    /// <summary>
    /// With no skills given, level 3 gets one skill level and level 4 gets three. Two skills given
    /// to a level 4 item are kept as they are, but a level 3 item given two ends up with none.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(3, 0, 1)]
    [InlineData(3, 1, 1)]
    [InlineData(3, 2, 0)]
    [InlineData(4, 0, 3)]
    [InlineData(4, 2, 2)]
    public void Found_items_get_skills_by_their_level(int level, int given, int skillLevels)
    {
        using var world = GameWorlds.Make().Entered();
        var skills = Enumerable.Range(0, given).Select(i => new AdditionalSkillType((AdditionalSkill)i, 1)).ToList();
        var item = new CompleteItemInfor(new ItemType(ITEMTYPE.item_atk, level, skills));
        Assert.Equal(skillLevels, item.additionalSkills.Sum(s => s._level));
        // The item must own its copy of the table entry; otherwise this write would change the
        // price of every later item of that kind and level.
        item._infor.price = -1;
        Assert.NotEqual(-1, ConfigManager.itemConfigs.GetItemInfor(ITEMTYPE.item_atk, level)!.price);
        Assert.Equal(7.5f, new CompleteItemInfor(new ItemType(ITEMTYPE.item_atk, level), 7.5f)._infor.buffStats);
    }

    [Fact]
    public void Equal_items_are_compared_by_what_their_level_makes_of_them()
    {
        // Setting the fields directly keeps exactly the skills listed, without the constructor
        // choosing others.
        static CompleteItemInfor Item(int level, params AdditionalSkillType[] skills) => new() { _infor = new ItemInfor { level = level }, additionalSkills = [.. skills] };
        AdditionalSkillType stun = new(AdditionalSkill.Stun, 1), stronger = new(AdditionalSkill.Stun, 2), ice = new(AdditionalSkill.IceAtk, 2);
        // The order of the two items matters at level 4: the one asked may have more skills than
        // the other, but not fewer. At level 3 the kind of skill decides and its level is ignored.
        Assert.True(Item(4, stun, ice).CheckEqual(Item(4, stun)));
        Assert.False(Item(4, stun).CheckEqual(Item(4, stun, ice)));
        Assert.True(Item(3, stun).CheckEqual(Item(3, stronger)));
        Assert.False(Item(3, stun).CheckEqual(Item(3, ice)));
        Assert.False(Item(1).CheckEqual(Item(2)));
    }

    [Fact]
    public void Offers_are_found_by_kind_and_named_in_the_players_language()
    {
        using var world = GameWorlds.Make().Entered();
        var (name, gems) = CashShopUtils.GetGemOfferConfigs().First();
        Assert.Equal(gems.Content.GetGem(), CashShopUtils.GetOfferConfig(name, OfferType.GemOffer)!.Content.GetGem());
        Assert.Null(CashShopUtils.GetOfferConfig(name, OfferType.ChapterOffer));

        // French is missing and gets the Vietnamese name. Without any names the result is a key
        // built from the second argument.
        var offer = Json.Read<OfferStoreConfig>("""{ "Names": { "Vietnamese": "Rương", "English": "Chest" } }""")!;
        Assert.Equal(("Chest", "Rương", "Offer_chest_name"),
            (offer.GetName("English", "chest"), offer.GetName("French", "chest"), new OfferStoreConfig().GetName("English", "chest")));
    }

    /// <summary>
    /// The step is the chapter minus the fund's first chapter: 12 - 11 = 1. Capping holds it within
    /// the list, so 20 gives 2 and 9 gives 0. Uncapped, 20 is past the end and gives -1, while 9
    /// gives the plain difference of -2. An unknown package returns the chapter itself, capped or
    /// not.
    /// </summary>
    [Theory]
    [InlineData(12, "Growth_Fund_11x30", true, 1)]
    [InlineData(20, "Growth_Fund_11x30", true, 2)]
    [InlineData(20, "Growth_Fund_11x30", false, -1)]
    [InlineData(9, "Growth_Fund_11x30", true, 0)]
    [InlineData(9, "Growth_Fund_11x30", false, -2)]
    [InlineData(1, "", false, 1)]
    [InlineData(5, "Growth_Fund", true, 1)]
    [InlineData(5, "Another", true, 5)]
    public void Chapters_have_their_step_in_a_growth_fund(int chapter, string package, bool cap, int expected)
    {
        var fund = new ChapterGrowthFund { startChapterNewGrowthFunds_11x30 = 11, chapterGrowths_11x30 = [new(), new(), new()], chapterGrowths = [new(), new()] };
        Assert.Equal(expected, fund.GetIndexRewardInConfig(chapter, package, cap));
    }

    [Theory]
    [InlineData(50, "", 0, null)]
    [InlineData(100, "Bronze", 0, 1L)]
    [InlineData(250, "Bronze", 1, 2L)]
    [InlineData(300, "Gold", 3, 3L)]
    [InlineData(9999, "Gold", 3, 3L)]
    public void Trophies_give_a_rank_and_a_reward_of_the_season(int trophy, string rank, int band, long? gems)
    {
        // The second rank has no name, so 250 trophies still show Bronze although their reward is
        // the second one. The reward index isn't a plain list position: 50 and 100 both give 0,
        // and 300 gives 3 in a list of three, so the reward itself must come from
        // FindEndSeasonReward.
        var road = new TrophyConfig { listTrophyRequire = [100, 200, 300], listRankName = ["Bronze", "", "Gold"] };
        List<EndSeasonReward> bands = [.. new[] { 1, 2, 3 }.Select(i => new EndSeasonReward { trophyRequire = i * 100, rewards = new() { ["Gem"] = i } })];
        Assert.Equal(rank, road.GetRankNameFromTrophy(trophy));
        Assert.Equal((band, gems), (RewardEndSeasonConfig.FindEndSeasonRewardIndex(bands, trophy), RewardEndSeasonConfig.FindEndSeasonReward(bands, trophy)?.GetGem()));
    }

    [Fact]
    public void Enemies_without_a_name_are_the_ordinary_ones()
    {
        var table = new GeneralBotConfig { botConfigs = [new() { codeName = "NormalBot", arrayAttributes = [new() { attributesType = BotAttributeType.maxShields, value = [4] }] },
            new() { codeName = "MiniBoss", normalBoss = true }] };
        Assert.Same(table.botConfigs[0], table.FindBotConfig(""));
        Assert.Equal((true, false, false), (table.IsBoss("MiniBoss"), table.IsBoss(null), table.IsBoss("Nobody")));
        // An index before or after the values reads as 0 and doesn't throw.
        Assert.Equal([0, 4, 0], new[] { -1, 0, 1 }.Select(i => table.botConfigs[0].GetValueInArrayAttribute(BotAttributeType.maxShields, i)));
    }
}
