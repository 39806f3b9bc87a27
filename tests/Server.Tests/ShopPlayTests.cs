/*
 * Buys in the shop by tapping named elements of a game that talks to a home server with a real
 * folder. The constructor starts that server twice: the first start and a short game create the
 * account, then the saved player is rewritten while no server runs, and the second start loads the
 * result.
 */
using Tarvik.GUI;
using Tarvik.GUI.Pellix;
using WindingKeep.Interface;
using WindingKeep.Menu;
using WindingKeep.Tests;

namespace WindingKeep.Server.Tests;

/// <summary>The shop, by pressing what can be seen.</summary>
public sealed class ShopPlayTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("winding-keep-shop").FullName;
    readonly HomeServer server;
    readonly PlayedGame game;

    public ShopPlayTests()
    {
        using (var first = Start())
        using (new PlayedGame(first.Access)) { }
        // The first server is disposed by now, so the store has the folder to itself. Player 1 is
        // the account that the short game has just created.
        using (var store = new AccountStore(folder))
        {
            var player = Json.Read<PlayerState>(store.Read(1))!;
            (player.Account.gamer!.currentGolds, player.Account.gamer.currentGems) = (5_000, 100);
            store.Write(1, Json.WriteBytes(player));
        }
        server = Start();
        game = new PlayedGame(server.Access);
    }

    /// <summary>
    /// Started on the thread pool, so that blocking here doesn't hold up a continuation that needs
    /// the test's own context.
    /// </summary>
    HomeServer Start() => Task.Run(() => HomeServer.Start(folder)).GetAwaiter().GetResult();

    public void Dispose()
    {
        // The game goes before its server, and the folder last, when nobody uses its files.
        game.Dispose();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    void Tap(string element)
    {
        game.Run(0.8);
        game.Player.Finger.Tap(element);
    }

    [Fact]
    public void Gold_is_bought_a_chest_is_free_and_too_few_gems_buy_nothing()
    {
        Tap("Shop");
        game.Run(1);
        ScreenMain.instance!.ShowGoldShop();
        Tap("BuyGoldPack_1");
        Tap("ConfirmPurchase");
        // The pack costs 60 of the 100 gems, so the 40 left can't pay for the second one.
        game.Until(static () => PlayedGame.Account.GetCurrentGem() == 40);
        Assert.Equal(5_000 + ConfigManager.CalculateBaseGold(0, 2), PlayedGame.Account.GetCurrentGold());
        Tap("BuyGoldPack_1");
        Tap("ConfirmPurchase");
        game.Until(static () => PopupMessage.Instance is not null);
        Assert.Equal(40, PlayedGame.Account.GetCurrentGem());

        ScreenMain.instance.ShowChestShop();
        Tap("BuyChest_Epic");
        Tap("ConfirmPurchase");
        game.Until(static () => PopupOpenChest.Instance is not null);
        Tap("Skip");
        game.Run(3);
        Tap("CloseChest");
        game.Until(static () => PlayedGame.Account.chestDatas!.Exists(static chest => chest is { Name: "Chest_Epic", OpenCount: 1 }));
        Assert.Equal(40, PlayedGame.Account.GetCurrentGem());
    }
}
