/*
 * Fills sample pages with the kit's buttons, cards, bars, offers and popups, using fixed texts and
 * numbers. Each page is a method that takes a page object and adds its pieces to it. AddPage makes
 * such an object with the wall already in it, and All joins the methods here with those of
 * LargePiecePages and WidgetPages in one ordered list. Places are plain numbers, so a piece that
 * is made larger can run into its neighbours.
 */
namespace WindingKeep.Workbench;

/// <summary>The pages that show the kit, one for each kind of thing.</summary>
static class GalleryPages
{
    /// <summary>
    /// The order here is the order of the pages: six from this class at 0 to 5, then four at 6 to 9
    /// and three at 10 to 12. Only delegates are stored, so a page is built when its entry is
    /// called.
    /// </summary>
    public static readonly Action<SceneObject>[] All = [Pressed, OnPaper, Owned, Sold, Won, Chosen, .. LargePiecePages.All, .. WidgetPages.All];

    static readonly SKColor wall = new(0xFF40478F);

    /// <summary>
    /// Adds nothing to PopupBase, but gives AddPrizePage, AddChoices and AddEventPanel a popup to
    /// be called on. It is internal because LargePiecePages needs it too.
    /// </summary>
    internal sealed class SamplePopup : PopupBase;

    /// <summary>
    /// The wall goes in before the page is returned, so whatever a page method adds comes after it
    /// in child order.
    /// </summary>
    public static SceneObject AddPage(this SceneObject parent)
    {
        var page = parent.AddFilled("Page");
        page.AddShade(0, 0, Canvas.Width, Canvas.Height, wall);
        return page;
    }

    /// <summary>
    /// x and y are the middle of the text's box, which is 48 high: 540, 1800 and a width of 900
    /// make a box that starts at 90, 1776.
    /// </summary>
    static void Say(SceneObject page, string text, float x, float y, float width = 300) => page.AddText(text, x - width / 2, y - 24, width, 48, Letters.Bright(32));

    static void Pressed(SceneObject page)
    {
        string[] colours = [Tint.Green, Tint.Blue, Tint.Yellow, Tint.Red, Tint.Grey];
        string[] texts = ["Go", "Info", "<sprite name=\"Gem\">300", "Quit", "Sold"];
        for (var i = 0; i < colours.Length; i++) page.AddButton(texts[i], 24 + i * 208, 40, 200, 120, colours[i]);
        page.AddButton("Continue", 32, 200, 420, 152);
        Show(page, "Hover", 480, PressState.Hover);
        Show(page, "Pressed", 680, PressState.Pressed);
        Show(page, "Disabled", 880, PressState.Disabled);
        page.AddButton("Upgrade", 32, 400, 420, 152, Tint.Yellow, sub: "<sprite name=\"Gold\">1500");
        page.AddButton("<sprite name=\"Gem\">300", 480, 400, 284, 152, Tint.Blue).TextColour = Ink.Missing;
        page.AddIconButton("Info", 790, 410, 112, 120);
        page.AddIconButton("Close", 926, 410, 104, 112, Tint.Red, iconSize: 58);
        page.AddButton("A text that is much too long", 32, 590, 284, 120);
        string[] ribbons = [Tint.Blue, Tint.Red, Tint.Gold, Tint.Purple, Tint.Green, Tint.Grey];
        // Two columns and three rows: ribbon 3 gets x 280 + 520 = 800 and y 800 + 150 = 950. Its
        // text is the colour's own string.
        for (var i = 0; i < ribbons.Length; i++) page.AddRibbon(ribbons[i], 280 + i % 2 * 520, 800 + i / 2 * 150, 480, ribbons[i]);
        page.AddTag("New", 100, 1220, 110, Tint.Green);
        page.AddTag("-20%", 260, 1220, 128);
        page.AddTag("Record!", 440, 1220, 170, Tint.Gold);
        page.AddPlate("Level 5", 560, 1190, 200, colour: Tint.Rare);
        page.AddPlate("8/12", 780, 1190, 160);
        page.AddDot(1000, 1220);
        page.AddBubble("Two equal towers become one stronger tower.", 40, 1300, 560, 220, 320);
        page.AddBubble("Gems buy chests and time.", 640, 1300, 400, 220, 840, Tint.Night);
        page.AddSpinner(140, 1660, 160);
        var tile = page.AddTile("icons/Rune", "20", 300, 1580, 200, Tint.Epic);
        tile.Object.AddSelection();
        page.AddTile("icons/Shard", "6", 560, 1580, 200, Tint.Rare).Object.AddLock("Chapter 4");
        page.AddTile("towers/Hydra", "x9", 820, 1580, 200, Tint.Rare, isNew: true);
    }

    /// <summary>
    /// Brings a button into a state by calling the handlers that a pointer would reach, with a
    /// blank PointerEvent. No leave or release is sent afterwards, so the state stays for the
    /// picture. Any state but the three tested leaves an ordinary button.
    /// </summary>
    static void Show(SceneObject page, string text, float left, PressState state)
    {
        var button = page.AddButton(text, left, 200, 180, 152);
        var hand = new PointerEvent();
        if (state == PressState.Disabled) button.Interactable = false;
        if (state == PressState.Hover) ((IPointerEnter)button.Button).OnPointerEnter(hand);
        if (state == PressState.Pressed) button.Button.OnPointerDown(hand);
    }

    public static void OnPaper(SceneObject page)
    {
        var paper = page.AddBox("Paper", 32, 100, 1016, 1780);
        paper.Add<ReadingOrder>();
        paper.AddFilledFrame("panel");
        paper.AddRibbon("Panel", 508, 10, 420);
        var content = paper.AddFilled("Content", 48, 112, 48, 64);
        (string Text, string Colour)[] rows = [("Open", Tint.Plain), ("Ready to claim, own message", Tint.Good),
            ("Gift, first place", Tint.Gold), ("Own rank", Tint.Blue), ("Done, sold", Tint.Grey)];
        for (var i = 0; i < rows.Length; i++)
        {
            var row = content.AddRow(0, i * 140, 920, 124, rows[i].Colour);
            row.AddText(rows[i].Text, 40, 0, 600, 116, Letters.Dark(38));
            row.AddIconButton("Arrow", 800, 8, 96, 104);
        }
        content.AddTabs(0, 710, 920, ["Stats", "Mastery", "Skins"]).Selected = 1;
        content.AddToggle(100, 900, true, _ => { });
        content.AddToggle(300, 900, false, _ => { });
        content.AddSlider(460, 876, 420, 0.6f, _ => { });
        content.AddInput("Name of the clan", 0, 970, 450);
        var typing = content.AddInput("", 470, 970, 450);
        typing.Text = "Nightwatch of the northern gate";
        // The router is reached through a shared Instance, so building this page also changes what
        // is selected outside it.
        PointerRouter.Instance.Selected = typing.Object;
        content.AddStat(0, 1110, 452, "ATK", "Damage", "11.2", "+1.3");
        content.AddStat(468, 1110, 452, "RANGE", "Range", "1.7");
        content.AddText("Text on paper is dark, 36 high, and takes as many lines as it needs until its box is full.", 0, 1230, 920, 110, Letters.Dark(), wraps: true);
        content.AddText("What matters less is softer.", 0, 1340, 920, 60, Letters.Soft());
        var empty = content.AddEmpty("Mail", "No mail yet");
        // Shifted by 740 from where AddEmpty puts it, because the rows and texts before it already
        // take the content down to 1400.
        empty.Rect!.AnchoredPosition = new Vector2(0, -740);
    }

    static void Owned(SceneObject page)
    {
        page.AddCounter("Gold", "12.4K", 12, 24, 244, () => { });
        page.AddCounter("Gem", "1385", 280, 24, 244, () => { });
        page.AddCounter("TheLuc", "7/10", 548, 24, 244);
        string[] towers = ["Crossbow", "Hydra", "Pirate", "Solar"], qualities = [Tint.Common, Tint.Rare, Tint.Epic, Tint.Legendary];
        for (var i = 0; i < towers.Length; i++)
        {
            // The first three cards get 5, 10 and 15 against 15, and only the one that reaches 15
            // is passed canUpgrade. The fourth gets 1 against 0, to show a card with a zero there.
            page.AddCard(24 + i * 262, 140).Show(towers[i], qualities[i], 3 + 4 * i, i == 3 ? 1 : 5 + 5 * i, i == 3 ? 0 : 15, canUpgrade: i == 2);
            page.AddCard(24 + i * 262, 510, 190, 268).Show(towers[i], qualities[i], 1, 2, 5);
        }
        page.AddCard(24, 820).ShowMissing("Ninja", Tint.Legendary);
        page.AddCard(286, 820).Show("Blaze", Tint.Rare, 4, 12, 20);
        // Children[^1] is the card added just before, so nothing else may be added to the page
        // between the two lines.
        page.Children[^1].AddSelection();
        page.AddCard(548, 820).Show("Scout", Tint.Common, 4, 12, 20);
        page.Children[^1].AddLock("Chapter 4");
        (float Share, string Colour, string Text)[] bars = [(0.6f, Tint.Blue, "12/20"), (1, Tint.Green, "20/20"),
            (1, Tint.Yellow, "New!"), (0.3f, Tint.Red, ""), (0.02f, Tint.Blue, "1/50")];
        for (var i = 0; i < bars.Length; i++) page.AddBar(24 + i * 210, 1200, 196, 56, bars[i].Share, bars[i].Colour, bars[i].Text);
        string[] prizes = ["icons/Gold", "icons/Gem", "icons/Chest_Epic", "towers/Crossbow"];
        for (var i = 0; i < prizes.Length; i++) page.AddTile(prizes[i], "2500", 24 + i * 262, 1300, 240, qualities[3 - i]);
        for (var i = 0; i < prizes.Length; i++) page.AddTile(prizes[i], "10", 24 + i * 130, 1600, 112);
        Say(page, "Everything above is one line of a layout", 540, 1800, 900);
    }

    public static void Sold(SceneObject page)
    {
        page.AddPictureButton("Offers", "Offers", 116, 110, () => { }).Alert.ShowAlert(true);
        page.AddPictureButton("Quests", "Quests", 316, 110, () => { });
        var countdown = page.AddText("", 440, 80, 300, 60, Letters.Bright(36) with { Colour = Ink.Gold });
        // The end is counted from the world's own clock, and the text starts empty because the
        // Countdown is there to fill it.
        countdown.Object.Add<Countdown>(c => c.End = page.World.UtcNow.AddHours(4));
        (string Name, string Picture, string Count, string Colour)[] goods =
        [
            ("Archer", "towers/Crossbow", "x10", Tint.Common), ("Epic chest", "icons/Chest_Epic", "", Tint.Epic), ("Runes", "icons/Rune", "+20", Tint.Night),
        ];
        for (var i = 0; i < goods.Length; i++)
        {
            var offer = page.AddOffer(32 + i * 344, 260, () => { });
            offer.Show(goods[i].Name, goods[i].Picture, goods[i].Count, goods[i].Colour);
            offer.Price.ShowPrice("Gem", 80 * (i + 1), i != 2);
            if (i == 0) offer.ShowProgress(34, 50);
            if (i == 1) offer.Object.AddTag("-20%", 274, 8, 128);
        }
        // The first callback builds a row and the second writes its text, which it finds as the
        // first Label below the row, so the builder has to add one. Numbers start at zero: number
        // 0 reads "Row 1 of 1000". The 1000 in the text has to match the count given to Show.
        var list = page.AddRowList(60, 780, 960, 900, 140, parent =>
        {
            var row = parent.AddRow(0, 0, 960, 124);
            row.AddText("", 40, 0, 600, 116, Letters.Dark(38));
            return row;
        }, (row, number) => row.GetInChildren<Label>()!.Text = $"Row {number + 1} of 1000");
        list.Show(1000);
        var bar = page.AddTabBar([("Shop", "Shop"), ("Cards", "Cards"), ("Battle", "Battle"), ("Modes", "Modes"), ("Talent", "Talents")]);
        // Places count from zero, so 2 is Battle, 4 is Talents and 0 is Shop.
        bar.Place = 2;
        bar.SetLocked(4, true);
        bar.SetDot(0, true);
    }

    static void Won(SceneObject page) => page.Add<SamplePopup>().AddPrizePage("Rewards", "Continue", () => { }).Show(
    [
        new("icons/Gold", "2500", Tint.Legendary), new("icons/Gem", "50"), new("icons/Shard", "6", Tint.Rare),
        new("towers/Crossbow", "x24", Tint.Common), new("towers/Hydra", "x9", Tint.Rare), new("towers/Sniper", "x1", Tint.Legendary, IsNew: true),
    ]);

    static void Chosen(SceneObject page)
    {
        var cards = page.Add<SamplePopup>().AddChoices("Choose one", 3, _ => { });
        cards[0].Show("icons/BuffPassive_ATK", "Damage +10%");
        cards[1].Show("icons/BuffPassive_CRITRATE_RANGE", "Critical +5% Range -2%");
        cards[2].Show("icons/BuffPassive_SILVER", "+30 coins");
        // Marks the second card as chosen without a finger. The indexes 0 to 2 depend on the count
        // of 3 given to AddChoices.
        cards[1].Choose(true);
    }
}
