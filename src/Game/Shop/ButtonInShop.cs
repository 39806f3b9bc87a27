namespace WindingKeep.Shop;

/// <summary>An offer on a shelf of the shop, with its price or with the time until it is free again.</summary>
sealed class ButtonInShop : IShelfThing
{
    readonly KitOffer view;
    readonly ButtonAlert dot;
    readonly Label wait;
    readonly Countdown countdown;
    SceneObject? promo;
    ShopOffer offer = null!;
    DealToday? deal;
    bool isFree;

    public ButtonInShop(SceneObject shelf)
    {
        view = shelf.AddOffer(0, 0, OnButtonPress);
        wait = view.Object.AddText("", 20, 244, Offers.Width - 40, 56, Letters.Bright(30) with { Colour = Ink.Gold });
        countdown = wait.Object.Add<Countdown>();
        var write = countdown.Write;
        countdown.Write = left => $"{Localization.Get("FreeIn")} {write(left)}";
        dot = view.Object.AddAlert(Offers.Width - 18, 8);
    }

    public SceneObject Object => view.Object;
    public Button Button => view.Price.Button;
    public bool IsFree => isFree;

    /// <summary>
    /// Shows an offer. A deal can be bought once. Offers that are free from time to time are free again at freeAgain; the others have
    /// DateTime.MaxValue there.
    /// </summary>
    public void Show(ShopOffer shown, DealToday? ofToday, DateTime freeAgain)
    {
        (offer, deal, isFree) = (shown, ofToday, freeAgain <= GameClient.Instance!.ServerTime);
        view.Price.Object.Name = "Buy" + shown.Name;
        var waits = !isFree && freeAgain < DateTime.MaxValue;
        if (waits) view.Picture.Object.PutAt(66, 66, Offers.Width - 132, 180);
        else if (shown.Goods == Goods.Chest) view.Picture.Object.PutAt(46, 66, Offers.Width - 92, 214);
        else view.Picture.Object.PutAt(69, 87, Offers.Width - 138, 170);
        view.Show(Localization.Get(shown.Title), shown.Picture, shown.Amount, shown.Colour);
        if (shown.Goods == Goods.Card) ShowCards(ConfigManager.towerConfig.GetTowerConfigInfor(shown.Name)!);
        view.IsResting = ofToday is { isBought: true };
        wait.Object.SetActive(waits);
        countdown.End = GameClient.Instance.ToDeviceTime(freeAgain);
        dot.ShowAlert(isFree);
        ShowPromo(shown.Promo);
        ShowPrice();
    }

    /// <summary>Shows how many cards of the tower the player has towards the next level.</summary>
    void ShowCards(TowerConfigInfo tower)
    {
        if (UserInfo.Current.FindTower(tower.codeName) is { towerCardLevel: > 0 } card) view.ShowProgress(card.currentTowerCards, tower.CardsForNextLevel(card.towerCardLevel));
        else
        {
            view.ShowProgress(0, 0);
            (view.Bar.Colour, view.Bar.Text) = (Tint.Yellow, Localization.Get("New!"));
        }
    }

    void ShowPromo(string text)
    {
        promo?.Destroy();
        promo = text.Length > 0 ? Object.AddTag(text, Offers.Width - 46, -2, 128).Object.Parent : null;
    }

    void ShowPrice()
    {
        view.Price.ShowPrice(offer);
        if (deal is { isBought: true }) (view.Price.Text, view.Price.Colour) = (Localization.Get("Purchased"), Tint.Grey);
        else if (isFree || offer.Price == 0)
            (view.Price.Text, view.Price.Colour) =
                (isFree && ShopOffer.IsFreeForVideo(UserInfo.Current) ? VideoExtra.Offer("FreeValue") : Localization.Get("FreeValue"), Tint.Green);
    }

    void OnButtonPress()
    {
        if (deal is { isBought: true }) PopupMessage.Say("Item already purchased");
        else PopupConfirmPurchase.Creat(offer, isFree ? ShopOffer.FreeChest : deal?.dealId ?? ShopOffer.Always);
    }
}
