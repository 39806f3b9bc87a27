/*
 * Plays through the shop by its buttons: buying gold, failing to buy it again, and opening a free
 * chest. The steps build on each other, because the 40 gems left by the first purchase are what
 * makes the second one fail.
 */
namespace WindingKeep.Server.Tests;

/// <summary>The shop, played by pressing what can be seen.</summary>
public sealed class ShopPlayTests : RichPlayerFixture
{
    /// <summary>
    /// The numbers matter: 100 gems pay for one gold pack at 60 but not for two.
    /// </summary>
    public ShopPlayTests() : base(static account => (account.gamer!.currentGolds, account.gamer.currentGems) = (5_000, 100)) { }

    [Fact]
    public void Gold_is_bought_a_chest_is_free_and_too_few_gems_buy_nothing()
    {
        Tap("Shop");
        Game.Run(1);
        ScreenMain.instance!.ShowGoldShop();
        Tap("BuyGoldPack_1");
        Tap("ConfirmPurchase");
        // Waits for 100 - 60 = 40 gems before the gold is compared.
        Game.Until(static () => PlayedGame.Account.GetCurrentGem() == 40);
        Assert.Equal(5_000 + ConfigManager.CalculateBaseGold(0, 2), PlayedGame.Account.GetCurrentGold());
        Tap("BuyGoldPack_1");
        Tap("ConfirmPurchase");
        Game.Until(static () => PopupMessage.Instance is not null);
        Assert.Equal(40, PlayedGame.Account.GetCurrentGem());

        ScreenMain.instance!.ShowChestShop();
        Tap("BuyChest_Epic");
        Tap("ConfirmPurchase");
        Game.Until(static () => PopupOpenChest.Instance is not null);
        Tap("Skip");
        Game.Run(3);
        Tap("CloseChest");
        // The chest counts as opened once, and the gems are still 40, so it was free.
        Game.Until(static () => PlayedGame.Account.chestDatas!.Exists(static chest => chest is { Name: "Chest_Epic", OpenCount: 1 }));
        Assert.Equal(40, PlayedGame.Account.GetCurrentGem());
    }
}
