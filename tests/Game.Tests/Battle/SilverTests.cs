/*
 * Checks where silver and the summon price come from: starting amounts, talents, masteries, won
 * waves and price raises. Each test builds its own battle on a two-cell board and calls the silver
 * controller directly. Masteries and rules are registered before SetupStartGame, which works them
 * into the starting values.
 */
namespace WindingKeep.Tests;

public class SilverTests
{
    static BattleData Mastered(params TowerAttribute[] masteries) => new() { attributeAppliedInBattle = [.. masteries], listTowers = [TestBattle.Tower()] };

    [Theory]
    [InlineData(true, false, 17)]
    [InlineData(false, false, 12)]
    [InlineData(true, true, 10)]
    public void Talent_and_mastery_fill_the_purse_where_they_count(bool hasTalents, bool hasEqualStart, int silver)
    {
        using var battle = new TestBattle("1E");
        var talents = ConfigManager.GetTalentConfigInfo("GoldStart")!.talentLvInfos;
        // The level is looked up by its effect, so the talent gives 5 silver wherever that level
        // stands in the configuration.
        battle.World.Create<GameClient>().UInfo.talentData = new() { talentInfos = [new() { codeName = "GoldStart", currentLv = talents.FindIndex(l => l.stats == 5) }] };
        var mode = TestMode.Enable();
        (mode.Talents, mode.EqualStart) = (hasTalents, hasEqualStart);
        battle.Controller._listTower.SetUpStartGameForMainGame(Mastered(new(AttributeType.Mas_ATKSlate, 9000),
            new(AttributeType.Mas_SilverStart, 2000), new(AttributeType.Mas_SilverStart, 7000)));
        battle.Silver.SetupStartGame(10, 3);
        // To the 10 silver given, masteries add 2 and the talent 5: 17 with both, 12 without
        // talents, and the bare 10 when starts are equal.
        Assert.Equal((silver, 3), (battle.Silver.currentGold, battle.Silver.currentNeedToSummon));

        // Silver from masteries counts only in its own battle.
        battle.Controller.ClearAll();
        battle.Silver.SetupStartGame(90, 3);
        // ClearAll has dropped the 2 from masteries, while the talent still applies: 90 + 5 = 95.
        Assert.Equal(hasTalents && !hasEqualStart ? 95 : 90, battle.Silver.currentGold);
    }

    [Fact]
    public void Only_a_won_wave_brings_the_mastery_of_waves()
    {
        using var battle = new TestBattle("1E");
        battle.Controller._listTower.SetUpStartGameForMainGame(Mastered(new TowerAttribute(AttributeType.Mas_SilverWave, 1500)));
        battle.Silver.PlusGold(12, true);
        // With true, for a won wave, 12 becomes 13. With false below, 25 is added unchanged: 13 +
        // 25 = 38.
        Assert.Equal(13, battle.Silver.currentGold);
        battle.Silver.PlusGold(25, false);
        Assert.Equal(38, battle.Silver.currentGold);
    }

    [Fact]
    public void Rules_and_curses_raise_the_price_also_of_a_saved_battle_but_not_of_the_next()
    {
        using var battle = new TestBattle("1E");
        var silver = battle.Silver;
        silver.PriceIncreaseGold(2);
        silver.SetupStartGame(10, 3);
        // A raise made before the start is kept and added: 3 + 2 = 5.
        Assert.Equal(5, silver.currentNeedToSummon);
        silver.PriceIncreaseGold(1);
        Assert.Equal(6, silver.currentNeedToSummon);

        battle.Controller.EnableMainGame();
        silver.SetupStartGame(10, 3);
        // EnableMainGame has dropped the raises of 2 and 1.
        Assert.Equal(3, silver.currentNeedToSummon);

        silver.UpdateGold(7);
        // Sets the price of the saved battle outright; the raise then goes on top, 6 + 2 = 8.
        silver.SetCurrentGoldSummonForResumeBattle(6);
        silver.PriceIncreaseGold(2);
        Assert.Equal((7, 8), (silver.currentGold, silver.currentNeedToSummon));
    }
}
