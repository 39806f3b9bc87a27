/*
 * Asks for a last confirmation before something from the shop is bought with game currency, for
 * free or for a video. Creat stores the offer and the deal and then calls Init, which fills the
 * panel according to the kind of goods. The button leads to OnConfirmButotnClick, which takes the
 * video, free or paid way and ends in Buy, where the matching request goes to the server. IsFree
 * and IsForVideo are worked out from the offer and deal each time, so the label and the press
 * follow the same rules.
 */
namespace WindingKeep.Shop;

/// <summary>Shows what an offer holds and costs, and asks the player to confirm.</summary>
public sealed class PopupConfirmPurchase : Popup<PopupConfirmPurchase>
{
    const float Height = 560, RarityTop = 504, RarityHeight = 50, DeedTop = 562, DeedHeight = 96, Middle = 372, PictureY = 176,
        TilesTop = 396, AmountHeight = 110, TileStep = 150, TileSize = 144, CardWidth = 290, CardHeight = 388;

    PopupPanel panel = null!;
    KitButton confirm = null!;
    ShopOffer offer = null!;
    VideoExtra video = null!;
    int deal;

    public static readonly Template Template = Define(popup =>
    {
        popup.panel = popup.AddPanel(" ", Height, ribbon: Tint.Purple);
        popup.confirm = popup.panel.AddMainButton("", popup.OnConfirmButotnClick);
        popup.confirm.Object.Name = "ConfirmPurchase";
        popup.video = new VideoExtra(popup, "chest_free");
    });

    public Button ConfirmButton => confirm.Button;

    /// <summary>
    /// The free chest counts as free whatever price its offer carries. Everything that is for a
    /// video is therefore also free, which is why callers test IsForVideo first.
    /// </summary>
    bool IsFree => deal == ShopOffer.FreeChest || offer.Price == 0;

    bool IsForVideo => deal == ShopOffer.FreeChest && ShopOffer.IsFreeForVideo(UserInfo.Current);

    /// <summary>Opens the question. "deal" is the number of one of today's deals or a constant of <see cref="ShopOffer"/>.</summary>
    public static PopupConfirmPurchase Creat(ShopOffer offer, int deal)
    {
        var popup = Open();
        (popup.offer, popup.deal) = (offer, deal);
        // Init reads both fields, so they must be set before it. It adds parts to the panel and
        // doesn't replace any, so it may run only once on a built popup.
        popup.Init();
        return popup;
    }

    void Init()
    {
        panel.TitleText = Localization.Get(offer.Title);
        panel.Ribbon!.Colour = Tint.RibbonOf(offer.Colour);
        panel.Content.AddPicture("ui/rays", Middle, PictureY, 560, parts: "glow").Opacity = 0.8f;
        if (offer.Goods == Goods.Card) ShowCard(ConfigManager.towerConfig.GetTowerConfigInfor(offer.Name)!);
        else panel.Content.AddPicture(offer.Picture, Middle, PictureY, offer.Goods == Goods.Chest ? 380 : 300);
        // Goods that aren't a chest have no design under their name and show their amount instead.
        // For a card that text starts at 396, just below the card's 388.
        if (ConfigManager.shopConfig.FindChest(offer.Name) is { } design) ShowContents(design);
        else panel.Content.AddText(offer.Amount, 0, TilesTop, 2 * Middle, AmountHeight, Letters.Bright(88));
        if (offer.Goods == Goods.Material) ShowDeed(offer.Name + "_DESC", TilesTop + AmountHeight);
        if (IsForVideo) confirm.Text = VideoExtra.Offer("FreeValue");
        else if (IsFree) confirm.Text = Localization.Get("FreeValue");
        else confirm.ShowPrice(offer, Owned >= offer.Price);
    }

    /// <summary>How much the player has of the offer's currency. Other currencies always count as enough, because the server checks them.</summary>
    long Owned => offer.Currency switch
    {
        RewardChung.GEM => UserInfo.Current.GetCurrentGem(),
        RewardChung.GOLD => UserInfo.Current.GetCurrentGold(),
        _ => long.MaxValue,
    };

    void ShowCard(TowerConfigInfo tower)
    {
        // A tower the player doesn't own yet is shown at level 0 with no cards.
        var (level, cards) = UserInfo.Current.FindTower(tower.codeName) is { } card ? (card.towerCardLevel, card.currentTowerCards) : (0, 0);
        var shown = panel.Content.AddCard(Middle - CardWidth / 2, 0, CardWidth, CardHeight);
        shown.Enliven();
        shown.Show(tower.codeName, tower.cardQuality, level, cards, tower.CardsForNextLevel(level), false);
        panel.Content.AddText(Localization.Get($"Rarity_{tower.cardQuality}"), 0, RarityTop, 2 * Middle, RarityHeight, Letters.Soft(38, TextAlign.Centre));
        ShowDeed(tower.description, DeedTop);
    }

    /// <summary>Shows what the thing is good for.</summary>
    void ShowDeed(string text, float top)
    {
        panel.Content.AddText(Localization.Get(text), 0, top, 2 * Middle, DeedHeight, Letters.Dark(38, TextAlign.Centre), wraps: true);
        // The text sets the panel's height: for a material it starts at 506 and gives 618, for a
        // card it starts at 562 and gives 674, both more than the initial 560.
        panel.ContentHeight = top + DeedHeight + 16;
    }

    /// <summary>Shows the chest's contents. Cards that aren't in every chest show how often they occur.</summary>
    void ShowContents(ChestInfo chest)
    {
        var draws = chest.CountDraws();
        // A rate below 1 is shown as a chance over all draws. Otherwise the count is multiplied by
        // the draws: 2 cards in each of 10 draws show as "x20".
        var things = chest.cardsInChest.ConvertAll(line => (Code: RewardChung.QualityPrefix + line.quality,
            Text: line.rate < 1 ? Localization.Format($"RateCard{chest.codeName}", line.ChanceIn(draws)) : $"x{line.count * draws}"));
        if (chest.goldBonus > 0) things.Insert(0, (RewardChung.GOLD, chest.goldBonus.ToString()));
        // Centres the row without the gap after its last tile. Three tiles take 3 * 150 - 6 = 444,
        // so they start at 372 - 222 = 150 and leave 150 on the right too.
        var left = Middle - (things.Count * TileStep - (TileStep - TileSize)) / 2;
        for (var i = 0; i < things.Count; i++) panel.Content.AddTile(RewardPictures.PictureOf(things[i].Code), things[i].Text, left + i * TileStep, TilesTop, TileSize);
    }

    public void OnConfirmButotnClick()
    {
        if (IsForVideo)
        {
            // Buying and closing wait for the video's callback. The return keeps the popup open
            // until then.
            video.Ask(() =>
            {
                Buy();
                OnCloseBtnClick(true);
            });
            return;
        }
        // When the currency doesn't suffice nothing is bought, but the popup closes all the same.
        if (IsFree || IsEnough())
        {
            if (!IsFree)
                KorvanTarvikSDKInit.Spent(deal < 0 ? "shop" : "dailydeal", (offer.Goods == Goods.Material ? offer.Name : offer.Goods.ToString()).ToLowerInvariant(),
                    offer.Currency.ToLowerInvariant(), offer.Price);
            Buy();
        }
        OnCloseBtnClick(true);
    }

    /// <summary>
    /// Checks again at the press, as the comparison in Init only decides how the price looks.
    /// </summary>
    bool IsEnough() => offer.Currency switch
    {
        RewardChung.GEM => GameClient.Instance!.VerifyEnoughGem(offer.Price, confirmToShop: false),
        RewardChung.GOLD => GameClient.Instance!.VerifyEnoughGold(offer.Price, confirmToShop: false),
        _ => true,
    };

    void Buy()
    {
        var client = GameClient.Instance!;
        switch (offer.Goods)
        {
            case Goods.Card: client.RequestBuyCard(offer.Name, deal); break;
            case Goods.Chest: client.RequestBuyChest(offer.Name, deal); break;
            case Goods.Gold: client.RequestBuyGoldPack(offer.Name, deal); break;
            case Goods.Material: client.RequestBuyDailyMaterial(offer.Name, deal); break;
        }
    }
}
