/*
 * Upgrades a card by taps and then puts two cards into the deck, one by a tap on its new place and
 * one by a drag. The constructor prepares the account, and the steps build on each other: Pirate
 * must have its place before Magic follows, because the last check expects both.
 */
using System.Numerics;

namespace WindingKeep.Server.Tests;

/// <summary>The collection, played by pressing what can be seen.</summary>
public sealed class CardPlayTests : RichPlayerFixture
{
    public CardPlayTests() : base(static account =>
    {
        foreach (var card in account.listTower!)
            if (card.codeName is "Hydra" or "Pirate" or "Crossbow") (card.towerCardLevel, card.currentTowerCards) = (1, 5);
        account.gamer!.currentGolds = 5_000;
    }) { }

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
        Assert.Equal("Pirate", PlayedGame.Account.GetTowerInDeck(0)[1]);

        // A card can also be dragged to its place. Dropped elsewhere, it changes nothing.
        Game.Run(1);
        Tap("Magic");
        Tap("Use");
        Game.Run(1);
        var (finger, waiting) = (Game.Player.Finger, new Vector2(Canvas.Width / 2, Canvas.Height - 900));
        // This drag ends 300 units from its start and away from the deck, so the card must go on
        // waiting for a place.
        finger.Drag(waiting, waiting - new Vector2(0, 300));
        Assert.True(GroupCard.Instance!.IsReplacing);
        finger.Drag(waiting, finger.PlaceOf("Deck2"));
        // The pattern also requires that Pirate has kept its place.
        Game.Until(static () => PlayedGame.Account.GetTowerInDeck(0) is [_, "Pirate", "Magic", ..]);
        Assert.Equal(0, Game.World.Log.Errors);
    }
}
