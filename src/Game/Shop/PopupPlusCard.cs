/*
 * Shows the cards gained in a purchase and holds the changed account back until the player has
 * seen them. Creat opens the popup that Build laid out, wraps the new account in a Grant and hands
 * the tower's old level and count to Init. Init fills the texts and starts a chain of timed steps:
 * the card arrives, the number counts up, then the button appears. Whichever way the popup ends,
 * the grant is merged.
 */
namespace WindingKeep.Shop;

/// <summary>Shows cards of one tower that the player has bought. The bar counts up from the old number to the new one.</summary>
public sealed class PopupPlusCard : Popup<PopupPlusCard>
{
    const float CardLeft = 340, CardTop = 640, CardWidth = 400, CardHeight = 540, ArriveSeconds = 0.35f, CountSeconds = 1;

    /// <summary>
    /// Null until Creat sets it after Open, so OnDestroy has to allow for a popup without one.
    /// </summary>
    Grant grant = null!;
    KitCard card = null!;
    Label nameCard = null!, cardRarityText = null!, countNumberOfCard = null!;
    KitButton continueBtn = null!;

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        var ground = this.AddGround(closes: false, forPrizes: true);
        Object.AddLight(CardTop + CardHeight / 2);
        Object.AddRibbon(Localization.Get("PopupPlusCard_Title"), 540, 330, 820, Tint.Gold, 1.4f, 80);
        nameCard = Object.AddText("", 140, 460, 800, 100, Letters.Bright(68));
        cardRarityText = Object.AddText("", 140, 552, 800, 64, Letters.Bright(42) with { Colour = new SKColor(0xFFE3C0FF) });
        card = Object.AddCard(CardLeft, CardTop, CardWidth, CardHeight);
        countNumberOfCard = Object.AddText("", 600, CardTop + 10, 280, 140, Letters.Bright(110) with { Colour = Ink.Gold });
        countNumberOfCard.Object.LocalRotation = new(0, 0, 6);
        continueBtn = Object.AddButton(Localization.Get("Btn_Continue"), 330, 1320, 420, 152, Tint.Green, OnPressContinue);
        continueBtn.Object.Name = "Continue";
        continueBtn.Object.Add<PressedByEnter>();
        continueBtn.Object.SetActive(false);
        ground.GoesOnWith(continueBtn);
    }

    /// <param name="towerSaveData">The player's card before the purchase. Null when the tower is new.</param>
    public static PopupPlusCard Creat(UserInfo? newUserInfo, TowerConfigInfo tower, TowerData? towerSaveData, long plusCardCount)
    {
        var popup = Open();
        popup.grant = new Grant(newUserInfo);
        // A tower the player didn't own starts at level 0 with 0 cards.
        popup.Init(tower, towerSaveData?.towerCardLevel ?? 0, towerSaveData?.currentTowerCards ?? 0, plusCardCount);
        return popup;
    }

    void Init(TowerConfigInfo tower, int level, int held, long gained)
    {
        // Taken once from the old level, so the bar keeps the same goal while the number rises,
        // even past it.
        var need = tower.CardsForNextLevel(level);
        (nameCard.Text, cardRarityText.Text) = (Localization.Get(tower.towerName), Localization.Get($"Rarity_{tower.cardQuality}"));
        countNumberOfCard.Text = "x" + gained.ToString();
        card.Show(tower.towerImage, tower.cardQuality, level, held, need);
        Tween.To(this, 0.3f, 1, ArriveSeconds, size => card.Object.LocalScale = new(size)).Ease(Ease.OutBack).InRealTime();
        countNumberOfCard.Object.DropIn();
        // Waits until the card has arrived. With 20 held and 15 gained, halfway shows 20 + 8 = 28
        // and the end shows 35. The cast to double keeps large counts exact, where a float would
        // start to round.
        Tween.Share(card, CountSeconds, t => card.ShowCount(held + (long)Math.Round(gained * (double)t), need)).After(ArriveSeconds).InRealTime();
        // 0.35 + 1 = 1.35 seconds, the moment at which the count ends.
        Delay.Real(this, ArriveSeconds + CountSeconds, () =>
        {
            continueBtn.Object.SetActive(true);
            continueBtn.Object.DropIn();
        });
    }

    /// <summary>
    /// Closes the popup and takes over the account with the bought cards. OnDestroy does the same when the popup is closed otherwise.
    /// </summary>
    public void OnPressContinue()
    {
        // Closing leads to OnDestroy, which merges again, so Merge must bear a second call.
        grant.Merge();
        OnCloseBtnClick(true);
    }

    public override void OnBackBtnClick() => OnPressContinue();

    protected override void OnDestroy()
    {
        base.OnDestroy();
        grant?.Merge();
    }
}
