/*
 * Plays through tower cards as a finger meets them: held in the collection, shown in a deck, fed
 * to the shard press, or opened in PopupCardInfo. Each test prepares UserInfo.Current, opens a
 * screen or popup, and lets frames run until it has settled. It then finds things by name through
 * Finger. OpenCard is the common way into the card popup and opens the chapters first.
 */
namespace WindingKeep.Tests;

/// <summary>Tower cards inside and outside the collection.</summary>
public sealed class CardViewTests : MenuFixture
{
    public CardViewTests()
    {
        UserInfo.Current.FindTower("Pirate")!.towerCardLevel = 1;
        Run(1);
    }

    [Fact]
    public void A_card_that_is_held_offers_its_place_in_the_deck()
    {
        ScreenMain.instance!.GoTo(ScreenMain.Cards);
        Run(1);
        var pirate = Finger.PlaceOf("Pirate");

        // Scrolling doesn't count as holding a card.
        Finger.Press(pirate);
        Finger.MoveTo(pirate + new Vector2(0, 60));
        Run(0.6);
        Finger.LetGo();
        Run(1);
        Assert.Null(Finger.Find("HoverUse"));

        // The offer is opened twice: first a tap elsewhere has to close it, then its button is
        // used.
        Hold();
        Finger.Tap(new Vector2(20, 1000));
        Assert.Null(Finger.Find("HoverUse"));

        Hold();
        Finger.Tap("HoverUse");
        // Choosing "HoverUse" starts the exchange of a deck card. Letting go after the hold must
        // not count as a tap, which would open the card's page.
        Assert.True(GroupCard.Instance!.IsReplacing);
        Assert.Null(Finger.Find("HoverUse"));
        Assert.Null(PopupCardInfo.Instance);

        // Looks up the card's place each time, because scrolling may have moved it. The check at
        // the end keeps later assertions that the offer is gone from passing without it ever being
        // there.
        void Hold()
        {
            Finger.Press(Finger.PlaceOf("Pirate"));
            Run(0.6);
            Finger.LetGo();
            Run(0.3);
            Assert.NotNull(Finger.Find("HoverUse"));
        }
    }

    [Fact]
    public void A_deck_shows_towers_and_those_that_skins_stand_for()
    {
        var deck = GUIManager.Instance!.Object.AddDeck(0, 0, static () => { });
        // The skin name must turn into its tower, Ninja, while an unknown name stays as it is.
        // Only one level is given, so the others are 0, and the two places left of five are empty.
        deck.ShowDeck(["Crossbow", "Skin_NinjaShadow", "Nobody"], [3]);
        Assert.Equal([("Crossbow", 3), ("Ninja", 0), ("Nobody", 0), ("", 0), ("", 0)], deck.Towers.Select(static card => (card.codeName, card.level)));
    }

    /// <summary>The player wants to press four of five cards, but only three are left.</summary>
    [Fact]
    public void The_shard_press_takes_no_more_cards_than_there_are()
    {
        var card = UserInfo.Current.FindTower("Sniper")!;
        card.currentTowerCards = 5;
        var lab = PopupLegendaryShardLab.Creat();
        Run(0.6);
        // Three taps bring the amount to 4, which the five cards allow.
        for (var i = 0; i < 3; i++) Finger.Tap("MoreCards");
        Assert.Contains("4", Finger.Read(lab.Object));
        // The count drops while the popup is open, so the refresh must lower the chosen 4 to 3.
        card.currentTowerCards = 3;
        lab.RefeshTowerCardData("Sniper");
        Assert.Contains("3", Finger.Read(lab.Object));
    }

    /// <summary>There is one card more than the next level needs. That one can be spared, a second one would be missed.</summary>
    [Fact]
    public void The_shard_press_says_when_a_card_would_be_missed()
    {
        var (spare, missed) = (Localization.Get("PopupLegendaryShardLab_Text"), Localization.Get("PopupLegendaryShardLab_Missed"));
        var card = UserInfo.Current.FindTower("Sniper")!;
        // If the next level needs 10 cards, the player has 11. Pressing one leaves 10, pressing
        // two leaves 9, and then the warning must appear. Taking one back must remove it again.
        card.currentTowerCards = ConfigManager.towerConfig.GetTowerConfigInfor("Sniper")!.CardsForNextLevel(card.towerCardLevel) + 1;
        var lab = PopupLegendaryShardLab.Creat();
        Run(0.6);
        Assert.Contains(spare, Finger.Read(lab.Object));
        Finger.Tap("MoreCards");
        Assert.Contains(missed, Finger.Read(lab.Object));
        Finger.Tap("FewerCards");
        Assert.Contains(spare, Finger.Read(lab.Object));
    }

    static void OpenAll()
    {
        foreach (var chapter in Enumerable.Range(1, 9)) UserInfo.Current.OpenChapter(chapter);
        foreach (var chapter in UserInfo.Current.chapterDatas!) chapter.numPlays = 50;
    }

    /// <summary>
    /// The chapters are opened before the popup is created, so it finds them open when it builds
    /// its tabs.
    /// </summary>
    void OpenCard(string tower, int tab)
    {
        OpenAll();
        PopupCardInfo.Creat(UserInfo.Current.FindTower(tower)!, tab);
        Run(0.6);
    }

    [Fact]
    public void What_a_skin_gives_is_explained_until_the_next_press()
    {
        OpenCard("Sniper", PopupCardInfo.Skins);
        Finger.Tap("SkinGift");
        Run(0.1);
        Assert.NotNull(Finger.Find("Bubble"));
        Finger.Tap(new Vector2(540, 1000));
        // No frame runs after the tap, so the bubble has to be gone at once.
        Assert.Null(Finger.Find("Bubble"));
    }

    /// <summary>A mastery also costs runes.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1000, true)]
    public void A_mastery_is_marked_when_it_can_be_learned_at_once(int runes, bool isMarked)
    {
        (UserInfo.Current.gamer!.currentGolds, UserInfo.Current.gamer.currentRunes) = (100_000, runes);
        // Gold is plentiful in both cases, so the runes alone decide.
        OpenCard("Crossbow", PopupCardInfo.Mastery);
        Assert.Equal(isMarked, PopupCardInfo.Instance!.Object.GetInChildren<ButtonAlert>()!.alert.Active);
        // The advice after a lost battle must agree with the mark on the button, or it would send
        // the player to a mastery they can't pay for.
        Assert.Equal(isMarked, LossAdvice.Of(HintType.UpgradeMastery) == HintType.UpgradeMastery);
    }

    [Fact]
    public void The_back_key_closes_what_is_told_about_a_mastery_before_the_card()
    {
        OpenCard("Crossbow", PopupCardInfo.Mastery);
        Finger.Tap("Storey1");
        Run(0.1);
        Assert.NotNull(Finger.Find("Bubble"));
        PressBack();
        // The bubble takes the first press for itself and leaves the card open. Only the second
        // press reaches the card, which gets a second to close.
        Assert.Null(Finger.Find("Bubble"));
        Assert.NotNull(PopupCardInfo.Instance);
        PressBack();
        Run(1);
        Assert.Null(PopupCardInfo.Instance);
    }

    /// <summary>The back key closes the page while the card is still being dragged.</summary>
    [Fact]
    public void A_card_that_was_not_let_go_waits_in_its_place_the_next_time()
    {
        ScreenMain.instance!.GoTo(ScreenMain.Cards);
        // The deck is copied, so the comparison at the end doesn't look at the list being tested.
        var (tower, deck) = (ConfigManager.towerConfig.GetTowerConfigInfor("Pirate")!, UserInfo.Current.GetTowerInDeck(0).ToArray());
        var waiting = Use();
        Finger.Press(waiting);
        Finger.MoveTo(Finger.PlaceOf("Deck2"));
        PressBack();
        // The finger is lifted over a place of the deck after the page was left. This late release
        // must not put the tower there.
        Finger.LetGo();
        Assert.False(GroupCard.Instance!.IsReplacing);
        // A card left where the drag ended would show up here at another position.
        Assert.Equal(waiting, Use());
        Assert.Equal(deck, UserInfo.Current.GetTowerInDeck(0));

        Vector2 Use()
        {
            GroupCard.Instance!.UseCard(tower, UserInfo.Current.FindTower("Pirate")!);
            Run(1);
            return Finger.PlaceOf("Waiting");
        }
    }

    /// <summary>The popup shows none of the masteries and skins that the player has for their own card.</summary>
    [Fact]
    public void A_foreign_card_can_be_looked_at_but_not_used()
    {
        OpenAll();
        var card = GUIManager.Instance!.Object.AddMember(0, 0).AsCard(hasInfo: true);
        card.ChangeTower("", null, 3, "Common");
        // Without a tower name there is nothing to show, so the press must open no popup.
        card.OnBtnPreview();
        Assert.Null(PopupCardInfo.Instance);
        card.ChangeTower("Sniper", null, 3, "Legendary");
        card.OnBtnPreview();
        Run(1);
        Assert.NotNull(PopupCardInfo.Instance);
        Assert.Null(Finger.Find("Upgrade"));
        Assert.Null(Finger.Find("Use"));
        // Both pages can still be opened on a foreign card, but the things that the player's own
        // card has there must be missing.
        foreach (var (page, content) in new[] { ("PopupCardInfo_Mastery", "Storey0"), ("PopupCardInfo_Skins", "SkinGift") })
        {
            Finger.Tap(Localization.Get(page));
            Run(0.5);
            Assert.Null(Finger.Find(content));
        }
    }
}
