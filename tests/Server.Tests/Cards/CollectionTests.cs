/*
 * Sends the collection's requests straight to a test server, without screens, and checks the
 * reason of a refusal or what the account holds afterwards. Enrich prepares the account that the
 * expected sums start from. The small helpers build a request and pass it on, and a null reason
 * means that it was granted. Server.Edit changes the account between requests to bring about the
 * next case, and such changes stay for the rest of the test.
 */
namespace WindingKeep.Server.Tests;

/// <summary>Cards, decks, masteries, skins and talents: only the server decides what they cost and who has them.</summary>
public sealed class CollectionTests() : RuleFixture(Enrich)
{
    const string Common = "Crossbow", Skin = "Skin_SniperNight", SkinOwner = "Sniper";

    /// <summary>
    /// The tests calculate with these amounts: 100,000 gold, 5,000 gems, 500 shards and 500 runes,
    /// and 40 cards of each tower at level 1. The opened chapters matter too, as the third mastery
    /// is refused without them.
    /// </summary>
    static void Enrich(PlayerState player)
    {
        var account = player.Account;
        for (var chapter = 1; chapter < ConfigManager.GetRealChapterCount(); chapter++) account.OpenChapter(chapter);
        foreach (var chapter in account.chapterDatas!) chapter.numPlays = 100;
        (account.gamer!.currentGolds, account.gamer.currentGems, account.gamer.currentShards, account.gamer.currentRunes) = (100_000, 5_000, 500, 500);
        foreach (var card in account.listTower!) (card.towerCardLevel, card.currentTowerCards) = (1, 40);
    }

    string? Ask(string name, GIDRequest request) => Why(Server.Ask<UserInfoResponse>(name, request));

    string? LevelUp(string tower) => Ask("LevelUpCardRequest", new UpgradeTowerRequest { towerCodeName = tower });

    TowerData Card(string tower) => Server.Account.FindTower(tower)!;

    static TowerConfigInfo Design(string tower) => ConfigManager.towerConfig.GetTowerConfigInfor(tower)!;

    [Fact]
    public void A_card_grows_for_cards_gold_and_shards_until_something_is_missing()
    {
        // The old account has to be read before the request, because the new sums are checked
        // against it.
        var (before, design) = (Server.Account, Design(Common));
        Assert.Null(LevelUp(Common));
        var (after, card) = (Server.Account, Card(Common));
        Assert.Equal((2, 40 - design.requireTowerCardPerLevel[1]), (card.towerCardLevel, card.currentTowerCards));
        Assert.Equal(before.GetCurrentGold() - design.requireGoldPerLevel[1], after.GetCurrentGold());
        // The upgrade also counts for a quest: this finds the first of the player's quests whose
        // design has the function UPGRADE_HERO and a dayMission of at most 1, and its counter must
        // stand at 1.
        Assert.Equal(1,
            after.listNhiemVu!.First(q =>
                ConfigManager.nhiemVuConfig.nhiemVu.Find(d => d.codename == q.Codename) is { function: NhiemVuFunction.UPGRADE_HERO, dayMission: <= 1 }).Luot);

        // The shortages pile up, which also fixes the order of the checks: without gold and cards
        // the answer names the cards, and at the highest level it is Max although both are
        // missing.
        Server.Edit(player => player.Account.gamer!.currentGolds = 0);
        Assert.Equal("NotEnoughGold", LevelUp(Common));
        Server.Edit(player => player.Account.FindTower(Common)!.currentTowerCards = 0);
        Assert.Equal("Need more cards!", LevelUp(Common));
        // The table's length is the first level without an entry, so no further upgrade has a
        // price.
        Server.Edit(player => player.Account.FindTower(Common)!.towerCardLevel = design.requireTowerCardPerLevel.Length);
        Assert.Equal("Max", LevelUp(Common));
        Server.Edit(player => player.Account.FindTower(Common)!.towerCardLevel = 0);
        Assert.Equal("InvalidRequest", LevelUp(Common));
        Assert.Equal("InvalidRequest", LevelUp("Nobody"));
    }

    [Fact]
    public void A_deck_takes_as_many_different_towers_as_it_had_and_only_owned_ones()
    {
        var deck = Server.Account.GetTowerInDeck(0);
        var other = Server.Account.listTower!.First(card => !deck.Contains(card.codeName)).codeName;
        // This deck is valid: one new tower and the old length. The first three refusals below
        // each break one rule: a tower too many, the same tower twice, and a deck number that
        // doesn't exist.
        string[] changed = [other, .. deck.Skip(1)];
        Assert.Equal("InvalidRequest", Change(0, [.. changed, other]));
        Assert.Equal("InvalidRequest", Change(0, [deck[1], .. deck.Skip(1)]));
        Assert.Equal("InvalidRequest", Change(9, changed));
        Assert.Equal("InvalidRequest", Change(0, ["", .. deck.Skip(1)]));
        Assert.Null(Change(0, changed));
        Assert.Equal(changed, Server.Account.GetTowerInDeck(0));

        string? Change(int id, string[] towers) => Ask("RequestChangeTowerInDeck", new ChangeTowerInDeckRequest { deckId = id, towerCodeName = towers });
    }

    [Fact]
    public void Only_spare_legendary_cards_become_shards()
    {
        var legend = Server.Account.listTower!.First(card => Design(card.codeName).cardQuality == "Legendary").codeName;
        // A card that isn't legendary, none, fewer than none, and one more than the 40 owned.
        foreach (var (tower, count) in new[] { (Common, 1), (legend, 0), (legend, -3), (legend, 41) }) Assert.Equal("InvalidRequest", Why(Convert(tower, count)));
        var answer = Convert(legend, 40);
        Assert.Equal(40 * ConfigManager.GetConvertCardLegendaryToShard(), answer.reward!.GetShard());
        Assert.Equal((500 + answer.reward.GetShard(), 0), (answer.UInfo!.GetCurrentShard(), Card(legend).currentTowerCards));

        ConvertLegendaryShardResponse Convert(string tower, int count) =>
            Server.Ask<ConvertLegendaryShardResponse>("RequestConvertCardLegendaryToShard", new ConvertLegendaryShardRequest { towerCodeName = tower, count = count });
    }

    [Fact]
    public void Masteries_are_learned_in_order_at_the_price_of_the_tables()
    {
        // Nothing has been learned yet, so the second mastery must wait for the first.
        Assert.Equal("UnlockPreviousMastery", Learn(id: 1));
        var price = Design(Common).masteryAttributesLeft[0].resourceTieuHao;
        Assert.Null(Learn(id: 0));
        Assert.Equal((1, 500 - price.runeTieuHao, 100_000 - price.goldTieuHao), (Card(Common).masteryLeftLevel, Server.Account.GetCurrentRune(), Server.Account.GetCurrentGold()));
        Assert.Equal("MasteryInsufficient", Learn(id: 1));
        // The second mastery needs experience, which the first did not; 100 is enough for it.
        Server.Edit(player => player.Account.FindTower(Common)!.currentTowerMasteryExp = 100);
        Assert.Null(Learn(id: 1));
        // Only the first chapter stays open, which bars the third mastery.
        Server.Edit(player => player.Account.chapterDatas!.RemoveRange(1, player.Account.chapterDatas.Count - 1));
        Assert.Equal("InvalidRequest", Learn(id: 2));

        // The request claims that the mastery costs nothing, but the server takes the price from its tables.
        string? Learn(int id) => Ask("UpgradeMasteryRequest", new UpgradeMasteryRequest { codeName = Common, masteryAttribute = new MasteryAttribute { id = id, isLeft = true } });
    }

    [Fact]
    public void A_skin_is_bought_once_and_worn_by_its_own_tower()
    {
        Assert.Equal("InvalidRequest", Wear(SkinOwner, Skin));
        Assert.Null(Buy(Skin));
        Assert.Equal("InvalidRequest", Buy(Skin));
        Assert.Equal("InvalidRequest", Buy("Skin_Nobody"));
        // Gems are paid for one purchase, although three were tried.
        Assert.Equal(5_000 - ConfigManager.heroSkinConfigs[Skin].GemPurchase, Server.Account.GetCurrentGem());
        Assert.Equal("InvalidRequest", Wear(Common, Skin));
        Assert.Null(Wear(SkinOwner, Skin));
        Assert.Equal((Skin, true), (Card(SkinOwner).skinName, Server.Account.ListSkins!.Find(s => s.Name == Skin)!.Equipped));
        Assert.Null(Wear(SkinOwner, ""));
        Assert.Equal(("", false), (Card(SkinOwner).skinName, Server.Account.ListSkins!.Find(s => s.Name == Skin)!.Equipped));

        string? Buy(string skin) => Ask("BuySkinByGemRequest", new BuyTowerSkinRequest { skin = skin });
        string? Wear(string tower, string skin) => Ask("EquipSkinRequest", new EquipTowerSkinRequest { towerCodeName = tower, skin = skin });
    }

    [Fact]
    public void Talents_rise_one_level_at_a_time_whatever_level_the_player_claims()
    {
        var levels = ConfigManager.GetTalentConfigInfo("ATK")!.talentLvInfos;
        Assert.Null(Learn());
        // The first lesson leads to level 0 for the price of entry 0, so an unlearned talent
        // stands below 0. The claimed level 7 has no influence.
        Assert.Equal((0, 100_000 - levels[0].goldUnlock), (Server.Account.GetTalentInfo("ATK")!.currentLv, Server.Account.GetCurrentGold()));
        // Levels are indexes into the list, so Count - 1 is the last one.
        Server.Edit(player => player.Account.GetTalentInfo("ATK")!.currentLv = levels.Count - 1);
        Assert.Equal("Max", Learn());

        string? Learn() => Ask("UpgradeTalent", new TalentInfoRequest { talentInfo = new TalentInfo { codeName = "ATK", currentLv = 7 } });
    }
}
