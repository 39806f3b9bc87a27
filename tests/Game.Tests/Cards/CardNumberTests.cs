/*
 * Compares the numbers that CardNumbers computes for a card with those a tower really gets in
 * battle, and checks that no learned mastery is missing from the card. RandomAccount supplies
 * accounts with mixed levels, masteries, talents and skins, so that many combinations of bonuses
 * are met. A last test covers how GroupCard exchanges cards of a deck.
 */
namespace WindingKeep.Tests;

public class CardNumberTests
{
    /// <summary>A card shows what its tower does in battle, whatever the account has put into cards, masteries, talents and skins.</summary>
    [Fact]
    public void The_number_on_a_card_is_the_number_in_battle()
    {
        using var battle = new TestBattle("1....E\n......\n......");
        for (var account = 0; account < 12; account++)
        {
            UserInfo.Current = RandomAccount(battle);
            foreach (var card in UserInfo.Current.listTower!)
            {
                var promised = CardNumbers.CaculateAttributeAndMastery(UserInfo.Current, card);
                // The tower is built from the same account as the card, but by the battle's own
                // code, so the two calculations check each other.
                var fights = new BattleDataBuilder(UserInfo.Current).GenerateTowerInfor(card.codeName, []);
                var tower = battle.Put(2, 3, tower: fights);
                foreach (var (type, stat) in new[] { (AttributeType.BasicDamage, TypeStats.ATK),
                    (AttributeType.AttackSpeed, TypeStats.SPEED), (AttributeType.Range, TypeStats.RANGE) })
                {
                    // A card need not list all three values. One it doesn't show is not compared.
                    if (promised.Find(a => a.attributeType == type) is not { } shown) continue;
                    // The card may show a percentage in a row of its own, while the battle has it
                    // already in the stat. A shown 120 with 25 % extra must therefore fight with
                    // 120 * 1.25 = 150.
                    var extra = promised.Find(a => a.attributeType == ConfigManager.GetTypeExtraAttribute(type)) is { } more ? Thousandths.ToFloat(more.value[0]) : 0;
                    Assert.True(MathF.Abs(Thousandths.ToFloat(shown.value[0]) * (1 + extra / 100) - tower.initStats[stat]) < 0.011f,
                        $"{card.codeName} shows {shown.value[0]} of {type}, with {extra} % extra, and fights with {tower.initStats[stat]}");
                }
                // Frees the cell for the next card, which is put in the same place.
                battle[2, 3].RemoveTower(needUpdateGraph: false);
            }
        }
    }

    /// <summary>Some masteries help the whole battle, for example with silver at its start, and change no value of the tower.</summary>
    [Fact]
    public void A_card_tells_all_that_its_tower_has_learned()
    {
        using var battle = new TestBattle("1....E\n......\n......");
        // The battle only lends its clock here. No tower is put on the board.
        var account = UserInfo.Current = NewAccount.Create(1, battle.World.UtcNow);
        foreach (var design in ConfigManager.towerConfig.towerConfigInfos)
        {
            var card = account.FindTower(design.codeName)!;
            (card.towerCardLevel, card.masteryRightLevel) = (1, design.masteryAttributesRight!.Count);
            var shown = CardNumbers.CaculateAttributeAndMastery(account, card);
            // Several steps can raise the same attribute, so their values are added up: steps of 5
            // and 10 must show as 15. A missing row counts as 0 and fails. Gifts that don't work
            // in battle are left out. Tower and attribute stand in both tuples so that a failure
            // names them.
            foreach (var steps in design.masteryAttributesRight.Select(static step => step.towerAtb).Where(static gift => ConfigManager.IsInBattleAttribute(gift.attributeType))
                .GroupBy(static gift => gift.attributeType))
                Assert.Equal((design.codeName, steps.Key, steps.Sum(static gift => gift.value[0])),
                    (design.codeName, steps.Key, shown.Find(row => row.attributeType == steps.Key)?.value[0] ?? 0));
        }
    }

    /// <summary>
    /// Takes its numbers from the battle's random source, so each of the twelve accounts differs
    /// from the one before.
    /// </summary>
    static UserInfo RandomAccount(TestBattle battle)
    {
        var (random, account) = (battle.World.Random, NewAccount.Create(1, battle.World.UtcNow));
        foreach (var card in account.listTower!)
        {
            var design = ConfigManager.towerConfig.GetTowerConfigInfor(card.codeName)!;
            // Levels run from 1 to the length of the table, so every card is owned and none
            // exceeds its last level.
            card.towerCardLevel = 1 + random.Next(design.requireTowerCardPerLevel.Length);
            // Adding one to the count makes "all learned" possible. A tower without masteries
            // draws from one number and gets 0.
            card.masteryLeftLevel = random.Next((design.masteryAttributesLeft?.Count ?? 0) + 1);
            card.masteryRightLevel = random.Next((design.masteryAttributesRight?.Count ?? 0) + 1);
        }
        // Gives -1 to 8, so levels below zero are tried as well.
        foreach (var talent in account.talentData!.talentInfos) talent.currentLv = random.Next(10) - 1;
        foreach (var skin in account.ListSkins!)
        {
            skin.GetOwnned = random.Next(2);
            // A skin is worn only if it is owned. The tower's skinName has to be set along with
            // it, because skin and tower both record the choice.
            skin.Equipped = skin.GetOwnned > 0 && random.Next(2) == 1;
            if (skin.Equipped) account.FindTower(ConfigManager.heroSkinConfigs[skin.Name].Hero)!.skinName = skin.Name;
        }
        return account;
    }

    /// <summary>
    /// A card from outside replaces the pressed one, so x takes the place of b. One already in the
    /// deck changes places with it, so no tower stands there twice. Choosing the pressed card
    /// itself changes nothing.
    /// </summary>
    [Theory]
    [InlineData("b", "x", "a x c")]
    [InlineData("a", "c", "c b a")]
    [InlineData("b", "b", "a b c")]
    public void A_card_of_the_deck_makes_room_or_changes_places(string pressed, string chosen, string deck) =>
        Assert.Equal(deck.Split(' '), GroupCard.Exchange(["a", "b", "c"], pressed, chosen));
}
