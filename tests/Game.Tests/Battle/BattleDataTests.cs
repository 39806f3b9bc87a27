/*
 * Checks how BattleDataBuilder works out a tower's values and how BuffCells chooses the lit cells
 * of a board. UseTables puts small tables of round numbers into the static ConfigManager, Player
 * makes an account that fits them, and both must be there before the builder is asked. Percentages
 * are kept in thousandths, so 10000 stands for 10 %, while talents count in whole percent. The
 * expected numbers can thus be worked out by hand from the tables.
 */
namespace WindingKeep.Tests;

/// <summary>The values of towers and lit cells in a battle, with tables made for these tests.</summary>
public class BattleDataTests
{
    const AttributeType Damage = AttributeType.BasicDamage, Thunder = AttributeType.ThunderFrequency;

    static MasteryAttribute Step(int id, bool left, AttributeType type, int amount) => new() { id = id, isLeft = left, towerAtb = new TowerAttribute(type, amount) };

    static TowerAttribute Values(AttributeType type, params int[] values) => new(type) { value = [.. values] };

    /// <summary>
    /// Loads tables with a tower "Plain", whose first mastery on each side can be chosen, and a tower "Friend", whose only
    /// mastery blesses all towers.
    /// </summary>
    static void UseTables(AttributeType bonus = Damage, int left = 0, int right = 0, int blessing = 0)
    {
        // Damage has one value for each card level and a factor for each tier, where 1000 is 1.
        // Thunder has no tier values and AOE only a single level, which the cases below make use
        // of.
        var towers = new TowerConfig
        {
            towerConfigInfos =
            [
                new TowerConfigInfo
                {
                    codeName = "Plain",
                    towerAttributes = [Values(Damage, 1000, 1200, 1400), Values(Thunder, 1000, 1200, 1400), Values(AttributeType.AOE, 900)],
                    towerAttributesByTier = [Values(Damage, 1000, 2000, 3000, 4000, 5000, 6000, 7000)],
                    masteryAttributesLeft = [Step(0, true, bonus, left), Step(1, true, Damage, 50000), Step(2, true, AttributeType.AOE, 50000)],
                    masteryAttributesRight =
                    [
                        Step(0, false, bonus, right), Step(1, false, AttributeType.Mas_SilverStart, 3000),
                        Step(2, false, AttributeType.Mas_Multishot, 1000), Step(3, false, AttributeType.Mas_Multishot, 1000), Step(4, false, Damage, 50000),
                    ],
                },
                new TowerConfigInfo { codeName = "Friend", masteryAttributesRight = [Step(0, false, AttributeType.Mas_AtkBlessing, blessing)] },
            ],
        };
        var talents = new TalentConfig
        {
            talents =
            [
                new TalentConfigInfo { codeName = "ATK", talentLvInfos = [new TalentLvInfo { stats = 5 }] },
                new TalentConfigInfo { codeName = "BlockAura", talentLvInfos = [new TalentLvInfo { stats = 10, count = 1 }, new TalentLvInfo { stats = 12, count = 2 }] },
            ],
        };
        // The skin adds 10 % to the damage while it is worn.
        var skins = new Dictionary<string, HeroSkinConfig> { ["Skin_Plain"] = new() { SpecAttr = new TowerAttribute(AttributeType.BasicDamage_Percent, 10000) } };
        // Only these three tables are replaced; null leaves the other names without a replacement.
        ConfigManager.LoadConfigs_Client(name => name switch
        {
            "TowerConfig" => Json.WriteBytes(towers),
            "TalentConfig" => Json.WriteBytes(talents),
            "HeroSkins" => Json.WriteBytes(skins),
            _ => null,
        });
    }

    /// <summary>
    /// The number learned counts steps from the first one and holds for both sides of "Plain". A
    /// talent level of -1 means not learned, as 0 is already the first entry of its table.
    /// </summary>
    static UserInfo Player(int cardLevel, int learned, int talent = -1, bool wearsSkin = false) => new()
    {
        listTower =
        [
            new TowerData { codeName = "Plain", towerCardLevel = cardLevel, masteryLeftLevel = learned, masteryRightLevel = learned, skinName = wearsSkin ? "Skin_Plain" : "" },
            new TowerData { codeName = "Friend", towerCardLevel = 1, masteryRightLevel = 1 },
        ],
        talentData = new TalentData { talentInfos = [new TalentInfo { codeName = "ATK", currentLv = talent }] },
        ListSkins = [new HeroSkin { Name = "Skin_Plain", GetOwnned = 1, Equipped = wearsSkin }],
    };

    /// <summary>
    /// The list has one value for each tier, the lowest first. The attribute must be there, as the
    /// result of Find is used unchecked.
    /// </summary>
    static List<int> ValuesOf(TowerInfor tower, AttributeType type) => tower.towerAttributesByTier.Find(a => a.attributeType == type)!.value;

    /// <summary>
    /// The left step is a percentage of the value at card level 1: 15000 adds 150 at any level, so
    /// 1400 becomes 1550. The right step is a plain amount. Blessing, talent and skin are added up
    /// and then multiply the sum: (1200 + 100 + 200) * (1 + 0.05 + 0.05 + 0.10) = 1800. The second
    /// number is tier 2, twice the first for damage.
    /// </summary>
    [Theory]
    [InlineData(2, Damage, 0, 0, 0, -1, false, 1200, 2400)]
    [InlineData(2, Damage, 0, 0, 10000, 0, false, 1380, 2760)]
    [InlineData(1, Damage, 15000, 0, 0, -1, false, 1150, 2300)]
    [InlineData(3, Damage, 15000, 0, 0, -1, false, 1550, 3100)]
    [InlineData(1, Damage, 99, 0, 0, -1, false, 1000, 2000)]
    [InlineData(1, Damage, 0, 250, 0, -1, false, 1250, 2500)]
    [InlineData(1, Damage, 0, -250, 0, -1, false, 1000, 2000)]
    [InlineData(1, Damage, 0, 0, 0, -1, true, 1100, 2200)]
    [InlineData(2, Damage, 10000, 200, 5000, 0, true, 1800, 3600)]
    [InlineData(1, Thunder, 0, -250, 0, -1, false, 750, 750)]
    [InlineData(0, Damage, 0, 0, 0, -1, false, 1000, 2000)]
    [InlineData(20, Damage, 0, 0, 0, -1, false, 1400, 2800)]
    public void A_towers_value_grows_with_card_masteries_blessings_talent_and_skin(
        int cardLevel, AttributeType type, int left, int right, int blessing, int talent, bool skin, int first, int second)
    {
        using var world = GameWorlds.Make().Entered();
        UseTables(type, left, right, blessing);
        var tower = new BattleDataBuilder(Player(cardLevel, learned: 1, talent, skin)).GenerateTowerInfor("Plain", []);
        Assert.Equal([first, second], ValuesOf(tower, type)[..2]);
    }

    [Fact]
    public void Masteries_add_new_abilities_and_some_work_in_the_whole_battle()
    {
        using var world = GameWorlds.Make().Entered();
        UseTables();
        var wholeBattle = new List<TowerAttribute>();
        // Four learned steps are more than the three on the left, which must do no harm.
        var tower = new BattleDataBuilder(Player(cardLevel: 1, learned: 4)).GenerateTowerInfor("Plain", wholeBattle);
        // This mastery goes to the list for the whole battle and not to the tower. The two
        // Multishot steps, in contrast, add up on the tower to 2000.
        Assert.Equal([AttributeType.Mas_SilverStart], wholeBattle.Select(a => a.attributeType));
        Assert.False(tower.CheckHasAttribute(AttributeType.Mas_SilverStart));
        Assert.Equal(2000, ValuesOf(tower, AttributeType.Mas_Multishot)[0]);
        // Bonuses don't change an attribute with a single value, and the last step on the right has not been learned.
        Assert.Equal((1500, 900), (ValuesOf(tower, Damage)[0], ValuesOf(tower, AttributeType.AOE)[0]));
    }

    /// <summary>
    /// The talent lights 1 cell of strength 10 at level 0 and 2 of strength 12 at level 1. Slates
    /// add one cell for each full 1000, so 2500 gives 2 and 999 gives none, with the strength of
    /// the talent. All nine cells are the limit, and those left over go to the reserve. Without any
    /// talent entry both lists stay empty; at level -1 all nine are held.
    /// </summary>
    [Theory]
    [InlineData(null, 2500, 0, 0, "")]
    [InlineData(-1, 0, 0, 9, "")]
    [InlineData(1, 0, 2, 7, "12 12")]
    [InlineData(1, 999, 2, 7, "12 12")]
    [InlineData(0, 2500, 3, 6, "10 10 10")]
    [InlineData(0, 50000, 9, 0, "10 10 10 10 10 10 10 10 10")]
    public void Free_cells_are_lit_by_talent_and_slates(int? talent, int slate, int lit, int held, string strengths)
    {
        using var world = GameWorlds.Make().Entered();
        UseTables();
        var free = BuffCells.GetAllBlockCanRandomBuff(new Vector2Board(5, 5), []);
        // Cells count from 1, and the outer ring of the board is left out.
        Assert.Equal("(2, 2) (2, 3) (2, 4) (3, 2) (3, 3) (3, 4) (4, 2) (4, 3) (4, 4)", string.Join(' ', free));

        var reserve = new List<BuffBlock>();
        var aura = talent is { } level ? new TalentInfo { codeName = BuffCells.Talent, currentLv = level } : null;
        var cells = BuffCells.RandomBuffBlock(free, [new TowerAttribute(AttributeType.Mas_ATKSlate, slate)], reserve, aura, world.Random);
        Assert.Equal((lit, held, strengths), (cells.Count, reserve.Count, string.Join(' ', cells.Select(c => c.stats))));
        // No cell may appear twice, be it within a list or in both.
        Assert.Equal(lit + held, cells.Concat(reserve).Select(c => (c.pos.x, c.pos.y)).Distinct().Count());
        // In these tables level 0 lights one cell and level 1 two, so the count is the level plus
        // one. The talent's cells come first and may be of any type; the ones after them are from
        // slates and must be ATK.
        var byTalent = talent is >= 0 and { } known ? known + 1 : 0;
        Assert.All(cells.Skip(byTalent), c => Assert.Equal(TypeStats.ATK, c.type));
    }

    [Fact]
    public void Only_plain_cells_inside_the_ring_can_be_lit()
    {
        // The obstacles take two of the four inner cells. The second entry has nothing set and
        // must be passed over.
        BoardInfor[] named = [new BoardInfor { type = BLOCKTYPE.OBSTACLE, pos = [new Vector2Board(2, 2), new Vector2Board(3, 3)] }, new BoardInfor()];
        Assert.Equal("(2, 3) (3, 2)", string.Join(' ', BuffCells.GetAllBlockCanRandomBuff(new Vector2Board(4, 4), named)));
        // A board only 2 wide consists of nothing but its ring, however long it is.
        Assert.Empty(BuffCells.GetAllBlockCanRandomBuff(new Vector2Board(2, 9), []));
    }
}
