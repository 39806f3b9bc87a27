using WindingKeep.Interface;
using WindingKeep.Menu;
using WindingKeep.Tests;

namespace WindingKeep.Server.Tests;

/// <summary>The collection, by pressing what can be seen.</summary>
public sealed class CardPlayTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("winding-keep-cards").FullName;
    readonly HomeServer server;
    readonly PlayedGame game;

    public CardPlayTests()
    {
        using (var first = Start())
        using (new PlayedGame(first.Access)) { }
        using (var store = new AccountStore(folder))
        {
            var player = Json.Read<PlayerState>(store.Read(1))!;
            foreach (var card in player.Account.listTower!)
                if (card.codeName is "Hydra" or "Pirate" or "Crossbow") (card.towerCardLevel, card.currentTowerCards) = (1, 5);
            player.Account.gamer!.currentGolds = 5_000;
            store.Write(1, Json.WriteBytes(player));
        }
        server = Start();
        game = new PlayedGame(server.Access);
    }

    HomeServer Start() => Task.Run(() => HomeServer.Start(folder)).GetAwaiter().GetResult();

    public void Dispose()
    {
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
    public void A_card_grows_and_another_one_joins_the_deck()
    {
        Tap("Cards");
        game.Run(1);
        Tap("Pirate");
        Tap("Upgrade");
        game.Until(static () => PopupCardLevelUp.Instance is not null);
        Assert.Equal(2, PlayedGame.Account.FindTower("Pirate")!.towerCardLevel);
        game.Run(1);
        Tap("Continue");

        Tap("Use");
        game.Run(1);
        Assert.True(GroupCard.Instance!.IsReplacing);
        Tap("Deck1");
        game.Until(static () => !GroupCard.Instance!.IsReplacing);
        Assert.Equal("Pirate", PlayedGame.Account.GetTowerInDeck(0)[1]);
        Assert.Equal(0, game.World.Log.Errors);
    }
}
