/*
 * Works the deck editor with a finger and compares its Deck with the deck that was saved before.
 * The constructor gives the account the Pirate as a tower outside the deck, notes the saved deck,
 * and only then opens the editor. Pull drags a tower to a named place, and Choose taps it.
 * Editor.Deck is the arrangement on screen, while UserInfo.Current holds the saved one.
 */
namespace WindingKeep.Tests;

/// <summary>A deck is arranged by dragging towers to their places, or by tapping them.</summary>
public sealed class DeckEditorTests : MenuFixture
{
    /// <summary>
    /// A copy of the first deck, taken before the editor opens. It stays the measure for all
    /// changes.
    /// </summary>
    readonly List<string> saved;

    public DeckEditorTests()
    {
        UserInfo.Current.FindTower("Pirate")!.towerCardLevel = 1;
        saved = [.. UserInfo.Current.GetTowerInDeck(0)];
        Run(1);
        ScreenMain.instance!.GoTo(ScreenMain.Cards);
        Run(1);
        Finger.Tap("EditDeck");
        Run(0.5);
    }

    static PopupChonDoiHinh Editor => PopupChonDoiHinh.Instance!;

    void Pull(string tower, string place)
    {
        Finger.Press(Finger.PlaceOf("Pick" + tower));
        // The finger has to rest for a moment before it moves, so that the tower is lifted.
        Run(0.1);
        Finger.MoveTo(Finger.PlaceOf(place));
        // The lifted card must be exactly under the finger before it is let go.
        Assert.Equal(Finger.PlaceOf(place), Finger.PlaceOf("Lifted"));
        Finger.LetGo();
    }

    /// <summary>Taps a tower for as long as a real finger would, which is longer than a drag needs to begin.</summary>
    void Choose(string tower)
    {
        Finger.Press(Finger.PlaceOf("Pick" + tower));
        Run(0.1);
        Finger.LetGo();
    }

    [Fact]
    public void A_tower_takes_a_place_or_changes_it_with_another()
    {
        // A tower from outside pushes out the one in Place1. Pulled on to Place0, it is already in
        // the deck and therefore swaps, so saved[0] moves to Place1.
        Pull("Pirate", "Place1");
        Assert.Equal([saved[0], "Pirate", .. saved[2..]], Editor.Deck);
        Pull("Pirate", "Place0");
        Assert.Equal(["Pirate", saved[0], .. saved[2..]], Editor.Deck);
        // The target is a tower in the list and not a place of the deck, so the Pirate keeps place
        // 0.
        Pull("Pirate", "Pick" + saved[2]);
        Assert.Equal("Pirate", Editor.Deck[0]);
    }

    [Fact]
    public void A_tower_that_is_brought_back_from_its_way_stays_where_it_was()
    {
        Finger.Press(Finger.PlaceOf("Pick" + saved[2]));
        Run(0.1);
        // Passing over Place0 must not change the deck yet. What counts is where the finger is let
        // go.
        Finger.MoveTo(Finger.PlaceOf("Place0"));
        Finger.MoveTo(Finger.PlaceOf("Pick" + saved[2]));
        Finger.LetGo();
        Assert.Equal(saved, Editor.Deck);
    }

    [Fact]
    public void A_press_on_its_mark_takes_a_tower_out_or_in()
    {
        Press(saved[2]);
        // Taking a tower out leaves an empty name at its place and the others don't move up. The
        // next tower fills that gap, and once the deck is full again, saved[2] can't come back in.
        Assert.Equal([.. saved[..2], "", .. saved[3..]], Editor.Deck);
        Press("Pirate");
        Assert.Equal([.. saved[..2], "Pirate", .. saved[3..]], Editor.Deck);
        Press(saved[2]);
        Assert.Equal("Pirate", Editor.Deck[2]);

        void Press(string tower)
        {
            // Aims 26 units inside a corner of the button, where the mark is, instead of at its
            // middle.
            Finger.Press(Finger.PlaceOf("Pick" + tower) + new Vector2(TowerSelectButton.Width / 2 - 26, TowerSelectButton.Height / 2 - 26));
            Run(0.15);
            Finger.LetGo();
            Run(0.5);
        }
    }

    [Fact]
    public void A_full_deck_asks_for_a_pull_and_does_not_hide_where_it_goes()
    {
        Choose("Pirate");
        Assert.Equal(saved, Editor.Deck);
        // A tap doesn't say which tower should go, so the editor shows a message. The pull that
        // follows must hide it, since it could cover the places.
        Assert.True(PopupMessage.Instance!.Object.Active);
        Pull("Pirate", "Place1");
        Assert.False(PopupMessage.Instance.Object.Active);
        Assert.Equal("Pirate", Editor.Deck[1]);
    }

    [Fact]
    public void A_tower_of_the_deck_shows_its_page_and_the_deck_below_stays_as_it_is()
    {
        Finger.Tap("Place1");
        Run(0.6);
        Assert.NotNull(PopupCardInfo.Instance);
        Assert.Null(Finger.Find("Use"));
        // The card's page now lies above the editor. A drag at the spot of a tower beneath it must
        // not reach the deck.
        Finger.Press(Finger.PlaceOf("PickPirate"));
        Run(0.1);
        Finger.MoveTo(Finger.PlaceOf("Place2"));
        Finger.LetGo();
        Assert.Equal(saved, Editor.Deck);
    }

    [Fact]
    public void The_way_to_the_shop_gives_up_a_deck_that_is_not_complete()
    {
        // The tap takes the tower out and leaves a gap. Going to the shop must close the editor
        // all the same and keep the saved deck.
        Choose(saved[2]);
        GameClient.Instance!.GoToShopChest();
        Run(1);
        Assert.Empty(PopupManager.instance!.activePopups);
        Assert.Equal(ScreenMain.Shop, ScreenMain.instance!.mainScroll.CurrentPanel);
        Assert.Equal(saved, UserInfo.Current.GetTowerInDeck(0));
    }

    [Fact]
    public void The_editor_stays_open_until_every_place_is_filled()
    {
        Choose(saved[2]);
        Editor.OnCloseBtnClick(true);
        Assert.Contains(Editor, PopupManager.instance!.activePopups);
        // The refused close leaves the editor usable: this tap puts the tower back into its gap.
        // The deck is then full, so tapping the Pirate changes nothing and the next close
        // succeeds.
        Choose(saved[2]);
        Choose("Pirate");
        Assert.Equal(saved, Editor.Deck);
        Editor.OnCloseBtnClick(true);
        Run(1);
        Assert.Null(PopupChonDoiHinh.Instance);
    }
}
