/*
 * Checks how reward codes turn into things that an account owns. Each test works on a new account
 * in a visit, without a server: it hands a reward to Rewards.Give, which changes the account in
 * place and returns what was really given. The tests compare that result with the account, and for
 * chests with the tables or with what chance would lead one to expect.
 */
namespace WindingKeep.Server.Tests;

public sealed class RewardTests : IDisposable
{
    readonly World world = new World(11, GameContent.Shared).Entered();
    readonly Visit visit;

    public RewardTests() => visit = new Visit(new PlayerState { Account = NewAccount.Create(1, world.UtcNow) }, world.UtcNow, world.Random);

    public void Dispose() => world.Dispose();

    [Fact]
    public void Every_promise_becomes_what_the_player_gets()
    {
        var account = visit.Account;
        var skin = account.ListSkins![0].Name;
        var rare = ConfigManager.towerConfig.towerConfigInfos.Where(t => t.cardQuality == "Rare").Select(t => t.codeName).ToHashSet();
        // A tower without a level, to see it unlocked. It isn't rare, so the cards of Quality_Rare
        // can't fall on it.
        var unknown = account.listTower!.First(t => t.towerCardLevel == 0 && !rare.Contains(t.codeName));
        // Give changes the account itself, so the old amounts have to be copied first.
        var before = Json.Copy(account);

        // Holds one code of each kind, and four that don't exist, which have to vanish without
        // stopping the others.
        var got = Rewards.Give(visit, new GeneralReward
        {
            ["Gold"] = -2, ["Gem"] = 3, ["Shard"] = 4, ["Rune"] = 5, ["Star"] = 6, ["TheLuc"] = 7, ["VP_PVPTicket"] = 1, ["VP_Gift"] = 2, [skin] = 1,
            ["Card_" + unknown.codeName] = 8, ["Quality_Rare"] = 9, ["MasteryExp_Magic"] = 10, ["MasteryExpAll"] = 11, ["Chest_Epic"] = 2,
            ["Chest_Unheard"] = 1, ["Card_Unheard"] = 1, ["Skin_Unheard"] = 1, ["Unheard"] = 1,
        });

        Assert.DoesNotContain(got.Keys, code => code.Contains("Unheard"));
        // The gold of -2 has become a real amount, 200. Experience from two codes has met under
        // one key: 10 for this tower and 11 for all make 21.
        Assert.Equal((200, 1, 21), (got.GetGold(), got[skin], got["MasteryExp_Magic"]));
        // All nine rare cards go to one tower, whose name replaces the quality in the result.
        Assert.Equal(9, Assert.Single(got, entry => rare.Contains(entry.Key.Replace("Card_", "")) && entry.Key.StartsWith("Card_", StringComparison.Ordinal)).Value);
        Assert.Equal(["Chest_Epic", "Chest_Epic"], got.Chests!.Select(chest => chest.Name));

        // Adds what lies in the chests to the rest. The account received that too, so gold and
        // cards are compared with this sum and not with the direct gifts.
        var all = got.ShortenToRewardChung();
        Assert.Equal(
            (before.GetCurrentGold() + all.GetGold(), before.GetCurrentGem() + 3, before.GetCurrentShard() + 4, before.GetCurrentRune() + 5),
            (account.GetCurrentGold(), account.GetCurrentGem(), account.GetCurrentShard(), account.GetCurrentRune()));
        Assert.Equal((6, before.gamer!.TheLuc!.Val + 7), (account.gamer!.loginAchievementData!.missionProgress, account.gamer.TheLuc!.Val));
        Assert.Equal((before.GetVPQuantity("VP_PVPTicket") + 1, 2, 1), (account.GetVPQuantity("VP_PVPTicket"), account.GetVPQuantity("VP_Gift"), account.ListSkins[0].GetOwnned));
        foreach (var card in account.listTower!)
        {
            var old = before.FindTower(card.codeName)!;
            var cards = all.GetValueOrDefault("Card_" + card.codeName);
            Assert.Equal(old.currentTowerCards + cards, card.currentTowerCards);
            // The first cards raise a tower from level 0 to 1 without being used up, as the line
            // above expects the full number.
            Assert.Equal(old.towerCardLevel == 0 && cards > 0 ? 1 : old.towerCardLevel, card.towerCardLevel);
        }
    }

    /// <summary>The pass ends with a skin that the player may have bought meanwhile.</summary>
    [Fact]
    public void A_skin_that_somebody_has_already_is_worth_gems()
    {
        foreach (var skin in visit.Account.ListSkins!)
        {
            // The first gift hands over the skin and brings no gems; the same gift again finds it
            // owned.
            Assert.Equal(0, Rewards.Give(visit, new GeneralReward { [skin.Name] = 1 }).GetGem());
            Assert.True(Rewards.Give(visit, new GeneralReward { [skin.Name] = 1 }).GetGem() > 0, skin.Name);
        }
    }

    /// <summary>Experience for a tower that needs none would look like a prize and change nothing.</summary>
    [Fact]
    public void Only_towers_below_the_highest_mastery_learn()
    {
        var account = visit.Account;
        var deck = account.GetTowerInDeck(account.GetCurrentDeck());
        var (master, last) = (account.FindTower(deck[0])!, account.FindTower(deck[1])!);
        // The last step in the list for common towers serves as the full experience for towers of
        // all qualities here.
        var needed = ConfigManager.towerConfig.GetQuality("Common")!.towerRequireExp[^1];
        foreach (var tower in account.listTower!) tower.currentTowerMasteryExp = needed;
        // Only this tower can still learn, and a single point fills it. Whatever a code chooses
        // from, the choice has to fall on it.
        last.currentTowerMasteryExp = needed - 1;

        foreach (var code in (string[])["MasteryExpAll", "MasteryExpPlayChapter", "MasteryExpTowerRandom", "MasteryExp_" + last.codeName])
        {
            Assert.Equal(["MasteryExp_" + last.codeName], Rewards.Give(visit, new GeneralReward { [code] = 1 }).Keys);
            // The line above has filled the last tower, so the same code finds nobody left to
            // learn and gives nothing. The point is taken away again for the next code.
            Assert.Empty(Rewards.Give(visit, new GeneralReward { [code] = 1 }));
            last.currentTowerMasteryExp = needed - 1;
        }
        Assert.Empty(Rewards.Give(visit, new GeneralReward { ["MasteryExp_" + master.codeName] = 1 }));
        Assert.Equal(needed, master.currentTowerMasteryExp);
    }

    [Fact]
    public void A_tenfold_chest_holds_ten_times_the_cards()
    {
        const string chest = "X10Chest_Epic";
        // The table says how many cards one single chest holds, hence the factor of ten below.
        var common = ConfigManager.shopConfig.chestInfos.Find(static design => design.codeName == chest)!.cardsInChest.Find(static line => line.quality == "Common")!;
        var got = Rewards.Give(visit, new GeneralReward { Chests = [new ChestReward { Name = chest }] }).ShortenToRewardChung();
        Assert.Equal(10 * common.count,
            ConfigManager.towerConfig.towerConfigInfos.Where(static tower => tower.cardQuality == "Common").Sum(tower => got.GetValueOrDefault("Card_" + tower.codeName)));
    }

    /// <summary>Each of the ten chests is drawn by itself.</summary>
    [Fact]
    public void The_shop_says_how_often_a_tenfold_chest_holds_a_legendary_card()
    {
        var design = ConfigManager.shopConfig.FindChest("X10Chest_Epic")!;
        var chests = Rewards.Give(visit, new GeneralReward { Chests = [.. Enumerable.Repeat(new ChestReward { Name = design.codeName }, 2000)] }).Chests!;
        // Percentage of tenfold chests with at least one legendary card; several in one chest
        // count once.
        var share =
            100d * chests.Count(static chest => chest.Keys.Any(static card => ConfigManager.towerConfig.GetTowerConfigInfor(card["Card_".Length..])?.cardQuality == "Legendary"))
                / chests.Length;
        // With 2000 chests, chance alone moves the share by about 1.1 points at the most
        // uncertain, so 4 points leave ample room.
        Assert.Equal(share, design.cardsInChest.Find(static line => line.quality == "Legendary")!.ChanceIn(design.CountDraws()), tolerance: 4);
    }

    /// <summary>By chance alone, one chest in twenty would equal the one before it.</summary>
    [Fact]
    public void Chests_are_hardly_ever_the_same_twice_in_a_row()
    {
        // Compares only which cards a chest names and in what order, not how many of each.
        var drawn = Rewards.Give(visit, new GeneralReward { ["Chest_Common"] = 1000 }).Chests!.Select(static chest => string.Join(' ', chest.Keys)).ToList();
        // 1000 chests make 999 neighbouring pairs. One in twenty would be about 50 equal ones, so
        // at most 10 shows that repeats are held down.
        Assert.InRange(drawn.Zip(drawn.Skip(1)).Count(static pair => pair.First == pair.Second), 0, 10);
    }
}
