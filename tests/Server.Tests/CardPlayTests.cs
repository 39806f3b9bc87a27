/*
 * Drives the collection screens with taps and checks what the account holds afterwards. The
 * constructor hands RichPlayerTests a change to the account, so both tests start from known
 * levels, cards and gold. One test uses Road to keep the server's answers back while the player
 * presses on; the other follows an upgrade through to a changed deck.
 */
using WindingKeep.Interface;
using WindingKeep.Menu;
using WindingKeep.Tests;

namespace WindingKeep.Server.Tests;

/// <summary>The collection, by pressing what can be seen.</summary>
public sealed class CardPlayTests : RichPlayerTests
{
    public CardPlayTests() : base(static account =>
    {
        foreach (var card in account.listTower!)
            if (card.codeName is "Hydra" or "Pirate" or "Crossbow") (card.towerCardLevel, card.currentTowerCards) = (1, 5);
        account.gamer!.currentGolds = 5_000;
    }) { }

    /// <summary>Whoever presses on while the server takes its time pays once, and nothing moves before it has answered.</summary>
    [Fact]
    public void A_late_answer_finds_everything_as_it_was_left()
    {
        Tap("Cards");
        Game.Run(1);
        Tap("Pirate");
        Game.Run(1);
        // The place is looked up once, so the later taps hit the same spot even if the button is
        // gone or covered by then.
        var button = Game.Player.Finger.PlaceOf("Upgrade");
        Road.HoldBack();
        for (var press = 0; press < 4; press++)
        {
            Game.Player.Finger.Tap(button);
            Game.Run(0.4);
        }
        Assert.Equal((1, 5_000L), (PlayedGame.Account.FindTower("Pirate")!.towerCardLevel, PlayedGame.Account.GetCurrentGold()));
        Assert.Null(PopupCardLevelUp.Instance);
        Road.LetThrough();
        Game.Until(static () => PopupCardLevelUp.Instance is not null);
        Game.Settle();
        // The table is indexed by the level before the upgrade: entry 1 is the price from level 1
        // to 2.
        var price = ConfigManager.towerConfig.GetTowerConfigInfor("Pirate")!.requireGoldPerLevel[1];
        Assert.Equal((2, 5_000L - price), (PlayedGame.Account.FindTower("Pirate")!.towerCardLevel, PlayedGame.Account.GetCurrentGold()));
    }

    [Fact]
    public void A_card_grows_and_another_one_joins_the_deck()
    {
        Tap("Cards");
        Game.Run(1);
        Tap("Pirate");
        Tap("Upgrade");
        Game.Until(static () => PopupCardLevelUp.Instance is not null);
        Assert.Equal(2, PlayedGame.Account.FindTower("Pirate")!.towerCardLevel);
        Game.Run(1);
        Tap("Continue");

        Tap("Use");
        Game.Run(1);
        Assert.True(GroupCard.Instance!.IsReplacing);
        Tap("Deck1");
        Game.Until(static () => !GroupCard.Instance!.IsReplacing);
        // Deck1 is the second place, since places count from 0.
        Assert.Equal("Pirate", PlayedGame.Account.GetTowerInDeck(0)[1]);
        Assert.Equal(0, Game.World.Log.Errors);
    }
}
