using System.Numerics;
using Tarvik.GUI;
using Tarvik.GUI.Pellix;
using WindingKeep.Account;
using WindingKeep.Core;
using WindingKeep.Menu;

namespace WindingKeep.Tests;

/// <summary>Towers as they are shown outside and inside of the collection.</summary>
public sealed class CardViewTests : InterfaceFixture
{
    readonly Finger finger;

    public CardViewTests() : base(GameWorlds.Make())
    {
        finger = new Finger(World);
        WindingKeepGame.OpenMenu(World);
        UserInfo.Current.FindTower("Pirate")!.towerCardLevel = 1;
        Run(1);
    }

    [Fact]
    public void A_card_that_is_held_offers_its_place_in_the_deck()
    {
        ScreenMain.instance!.GoTo(ScreenMain.Cards);
        Run(1);
        var pirate = finger.PlaceOf("Pirate");

        // Whoever scrolls holds nothing.
        finger.Press(pirate);
        finger.MoveTo(pirate + new Vector2(0, 60));
        Run(0.6);
        finger.LetGo();
        Run(1);
        Assert.Null(Finger.Find("HoverUse"));

        Hold();
        finger.Tap(new Vector2(20, 1000));
        Assert.Null(Finger.Find("HoverUse"));

        Hold();
        finger.Tap("HoverUse");
        Assert.True(GroupCard.Instance!.IsReplacing);
        Assert.Null(Finger.Find("HoverUse"));
        Assert.Null(PopupCardInfo.Instance);

        void Hold()
        {
            finger.Press(finger.PlaceOf("Pirate"));
            Run(0.6);
            finger.LetGo();
            Run(0.3);
            Assert.NotNull(Finger.Find("HoverUse"));
        }
    }

    [Fact]
    public void A_deck_shows_towers_and_those_that_skins_stand_for()
    {
        var deck = GUIManager.Instance!.Object.AddDeck(0, 0, static () => { });
        deck.ShowDeck(["Crossbow", "Skin_NinjaShadow", "Nobody"], [3]);
        Assert.Equal([("Crossbow", 3), ("Ninja", 0), ("Nobody", 0), ("", 0), ("", 0)], deck.Towers.Select(static card => (card.codeName, card.level)));
    }

    [Fact]
    public void A_foreign_card_can_be_looked_at_but_not_used()
    {
        var card = GUIManager.Instance!.Object.AddCardImage(0, 0);
        card.ChangeTower("", null, 3, "Common");
        card.OnBtnPreview();
        Assert.Null(PopupCardInfo.Instance);
        card.ChangeTower("Hydra", null, 3, "Rare");
        card.OnBtnPreview();
        Run(1);
        Assert.NotNull(PopupCardInfo.Instance);
        Assert.Null(Finger.Find("Upgrade"));
        Assert.Null(Finger.Find("Use"));
    }
}
