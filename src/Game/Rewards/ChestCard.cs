/*
 * Animates what comes out of a chest, with one object that is reused for gold and cards. Create
 * builds the elements once, and then ShowGold or ShowCard runs as a routine. Both go through
 * Begin, which resets the look, Come, which starts the flight, and Reveal, which fades in the
 * colours; then they count, leave and deactivate the object. They share the same elements, so one
 * routine must end before the next starts. Waits and movements run in real time.
 */
namespace WindingKeep.Rewards;

/// <summary>Shows the gold or a card that comes out of a chest. It flies up as a white outline and gets its colours when it arrives.</summary>
sealed class ChestCard : Component
{
    const float Left = 140, Top = 300, Width = 800, CardLeft = 200, CardTop = 180, CardWidth = 400, CardHeight = 540;
    const float MouthBelow = 700, FirstScale = 0.15f, FlySeconds = 0.5f, LeaveSeconds = 0.4f, NameSeconds = 0.4f, WhiteSeconds = 0.3f, CountSeconds = 0.9f, DetailsAfter = 0.2f;
    const float GoldScale = 0.1f, Sideways = 1100;

    Label nameText = null!, rarityText = null!, numberText = null!, goldText = null!;
    Image glow = null!;
    KitCard card = null!;
    SceneObject gold = null!;
    Portrait whiteCard = null!;
    Image whiteGold = null!;

    public static ChestCard Create(SceneObject parent)
    {
        var made = Pieces.Begin(parent, "ChestCard", Left, Top, Width, CardTop + CardHeight + 20);
        var card = made.Add<ChestCard>();
        card.Build();
        return card;
    }

    void Build()
    {
        glow = Object.AddPicture("ui/rays", Width / 2, CardTop + CardHeight / 2, 1000, parts: "glow");
        nameText = Object.AddText("", 0, 0, Width, 104, Letters.Bright(72));
        rarityText = Object.AddText("", 0, 92, Width, 64, Letters.Bright(42) with { Colour = new SKColor(0xFFE3C0FF) });
        card = Object.AddCard(CardLeft, CardTop, CardWidth, CardHeight);
        gold = Object.AddBox("Gold", CardLeft, CardTop, CardWidth, CardHeight);
        gold.AddFilledFrame("card", Tint.Legendary, CardWidth / 240);
        gold.AddIcon("Gold_1", CardWidth / 2, 205, 270);
        // The same icon again at the same place. This one turns white below and hides the coloured
        // one until Reveal fades it out.
        whiteGold = gold.AddIcon("Gold_1", CardWidth / 2, 205, 270);
        goldText = gold.AddText("", 20, CardHeight - 150, CardWidth - 40, 120, Letters.Bright(84));
        whiteCard = card.AddWindow();
        whiteCard.Look = whiteGold.Look = Look.White;
        numberText = Object.AddText("", 458, CardTop + 10, 280, 140, Letters.Bright(110));
        numberText.Object.LocalRotation = new Vector3(0, 0, 6);
    }

    /// <summary>Shows the gold, counts it and lets it fly to its counter.</summary>
    public IEnumerator<Wait> ShowGold(long amount, Vector2 counter)
    {
        Begin(isGold: true, Localization.Get(RewardChung.GOLD), "");
        goldText.Text = "";
        // Come only starts the movement and returns its length, so this wait ends as the gold
        // arrives.
        yield return Wait.Real(Come());
        Reveal();
        // Counting takes 0.45 of the next 1 second, which leaves 0.55 to read the final amount.
        goldText.CountTo(0, amount, static n => n.ToString(), CountSeconds / 2);
        yield return Wait.Real(1);
        glow.Opacity = 0;
        Tween.ScaleTo(Object, GoldScale, LeaveSeconds).Ease(Ease.InCubic).InRealTime();
        Tween.MoveTo(Object, new Vector3(counter, 0), LeaveSeconds).Ease(Ease.InCubic).InRealTime();
        yield return Wait.Real(LeaveSeconds);
        Object.SetActive(false);
    }

    /// <summary>Shows cards of one tower. The bar counts up from the player's old number of cards to the new one.</summary>
    public IEnumerator<Wait> ShowCard(ChestContent content)
    {
        var (tower, before, count) = (content.Tower, content.Before, content.Count);
        // Belongs to the level before the chest and stays fixed while counting, even if the new
        // cards exceed it.
        var need = tower.CardsForNextLevel(before.Level);
        Begin(isGold: false, Localization.Get(tower.towerName), Localization.Get($"Rarity_{tower.cardQuality}"));
        card.Show(tower.towerImage, tower.cardQuality, before.Level, (int)before.Cards, need);
        card.ShowDetails(false);
        whiteCard.FigureName = "towers/" + tower.towerImage;
        yield return Wait.Real(Come());
        Reveal();
        // A level below 1 means the player hadn't found this tower yet, so even a common one gets
        // the great sound.
        QuarnTools.PlaySound(tower.cardQuality == Tint.Legendary || before.Level < 1 ? "great_card" : "card");
        if (tower.cardQuality == Tint.Legendary) Celebrate();
        yield return Wait.Real(DetailsAfter);
        card.ShowDetails(true);
        numberText.Text = "x" + count.ToString();
        numberText.Object.DropIn();
        // With 30 cards before and 20 new ones, t = 0.5 shows 30 + 10 = 40. At t = 1 the sum is
        // exactly the new total.
        Tween.Share(card, CountSeconds, t => card.ShowCount(before.Cards + (long)Math.Round(count * (double)t), need)).Ease(Ease.OutQuad).InRealTime();
        // The extra 0.4 seconds keep the final count on view before the card leaves.
        yield return Wait.Real(CountSeconds + 0.4f);
        glow.Opacity = 0;
        Tween.MoveTo(Object, Object.Position - new Vector3(Sideways, 0, 0), LeaveSeconds).Ease(Ease.InCubic).InRealTime();
        yield return Wait.Real(LeaveSeconds);
        Object.SetActive(false);
    }

    /// <summary>
    /// Undoes what the last showing left behind: Reveal ended with visible texts and faded
    /// outlines, and the routine with an inactive object. Position and scale are left to Come.
    /// </summary>
    void Begin(bool isGold, string name, string rarity)
    {
        gold.SetActive(isGold);
        card.Object.SetActive(!isGold);
        (nameText.Text, rarityText.Text, numberText.Text) = (name, rarity, "");
        nameText.Opacity = rarityText.Opacity = glow.Opacity = 0;
        whiteCard.Opacity = whiteGold.Opacity = 1;
        Object.SetActive(true);
    }

    /// <summary>Lets the card fly out of the chest. Returns how many seconds that takes.</summary>
    float Come()
    {
        // The last showing ended at the gold counter or off to the side, so the resting place is
        // restored and read before the card is moved down to its start.
        Object.PutAt(Left, Top, Width, CardTop + CardHeight + 20);
        var place = Object.LocalPosition;
        Object.LocalPosition = place - new Vector3(0, MouthBelow, 0);
        Object.LocalScale = new Vector3(FirstScale);
        Tween.LocalMoveTo(Object, place, FlySeconds).Ease(Ease.OutBack).InRealTime();
        Tween.ScaleTo(Object, 1, FlySeconds).Ease(Ease.OutCubic).InRealTime();
        return FlySeconds;
    }

    /// <summary>Adds confetti behind the card, so that the card stays readable.</summary>
    void Celebrate()
    {
        var confetti = Object.Parent!.AddBox("Confetti", Left + Width / 2, Top + CardTop + CardHeight / 2, 0, 0);
        // Taking over the card's index pushes the card one place up, so it is drawn over the
        // confetti.
        confetti.SiblingIndex = Object.SiblingIndex;
        confetti.Add<Confetti>();
    }

    void Reveal()
    {
        // Only starts the fades and returns at once. ShowCard goes on after 0.2 seconds, while
        // they are still running. Both outlines fade, though only the one in the active element
        // can be seen.
        nameText.FadeTo(1, NameSeconds);
        rarityText.FadeTo(1, NameSeconds);
        glow.FadeTo(1, WhiteSeconds);
        whiteCard.FadeTo(0, WhiteSeconds);
        whiteGold.FadeTo(0, WhiteSeconds);
    }
}
