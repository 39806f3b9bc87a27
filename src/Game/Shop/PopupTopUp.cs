namespace WindingKeep.Shop;

/// <summary>More of something that grows back by itself, a few times a day: for gems, and without a price for a video or for those who need not watch any.</summary>
public abstract class PopupTopUp<T> : Popup<T> where T : PopupTopUp<T>, new()
{
    const float StageHeight = 400, Height = StageHeight + 84, OfferWidth = 372, Size = 240;

    static readonly SKColor above = new(0xFF8A3FE6), below = new(0xFF3F1F8E);

    VideoExtra video = null!;

    protected PopupPanel Panel { get; private set; } = null!;

    protected static GameClient Client => GameClient.Instance!;

    protected abstract string Icon { get; }
    protected abstract string Placement { get; }
    protected abstract int GemPrice { get; }
    protected abstract (int ForGems, int Free) Amounts { get; }
    protected abstract (int ForGems, int Free) Attempts { get; }

    /// <summary>Where there is neither a video nor a reason to go without one, only gems are asked for.</summary>
    bool HasFreeOffer => Client.UInfo.IsHavePremium() || TarvikAdsManager.instance.IsCanShowVideo(Placement);

    protected static Template DefineTopUp(string title) => Define(popup =>
    {
        popup.Panel = popup.AddPanel(Localization.Get(title), Height);
        popup.Panel.Content.AddStage(0, 0, 2 * OfferWidth, StageHeight, above, below, 1);
        popup.video = new VideoExtra(popup, popup.Placement);
    });

    protected void Init()
    {
        var hasFreeOffer = HasFreeOffer;
        AddOffer(hasFreeOffer ? 0 : OfferWidth / 2, Amounts.ForGems, Attempts.ForGems);
        var forGems = hasFreeOffer ? AddFreeOffer() : Panel.AddMainButton("", BuyForGems);
        forGems.ShowPrice("Gem", GemPrice, Client.UInfo.GetCurrentGem() >= GemPrice);
        forGems.Object.Name = "BuyForGems";
    }

    /// <summary>The other button is the answer.</summary>
    KitButton AddFreeOffer()
    {
        AddOffer(OfferWidth, Amounts.Free, Attempts.Free);
        var (forGems, free) = Panel.AddPair("", BuyForGems, VideoExtra.Offer("Free"), BuyByAd);
        free.Object.Name = "Free";
        return forGems;
    }

    void AddOffer(float left, int amount, int attempts)
    {
        var offer = Panel.Content.AddBox("Offer", left, 0, OfferWidth, Height);
        offer.AddIcon(Icon, OfferWidth / 2, 164, Size);
        offer.AddText("x" + amount.ToString(), 0, 276, OfferWidth, 100, Letters.Bright(88));
        offer.AddText($"{Localization.Get("RemainingAttempts")} {attempts}", -OfferWidth / 2, StageHeight + 20, 2 * OfferWidth, 60, Letters.Soft(38, TextAlign.Centre));
    }

    /// <summary>Whoever lacks gems is asked whether he wants to get some.</summary>
    protected void BuyForGems()
    {
        var isLeft = Attempts.ForGems > 0;
        OnCloseBtnClick(true);
        if (!isLeft) PopupMessage.Say("OutOfAttempt");
        else if (Client.VerifyEnoughGem(GemPrice, confirmToShop: true)) RequestForGems();
    }

    /// <summary>How often premium players may come is for the server to say.</summary>
    protected void BuyByAd()
    {
        if (Attempts.Free > 0 || Client.UInfo.IsHavePremium())
        {
            video.Ask(RequestReceiveReward);
            return;
        }
        PopupMessage.Say("OutOfAttempt");
        OnCloseBtnClick(true);
    }

    public void RequestReceiveReward()
    {
        RequestFree();
        OnCloseBtnClick(true);
    }

    protected abstract void RequestForGems();

    /// <summary>For a video that was watched, or none for premium players. The server knows how many are left.</summary>
    protected abstract void RequestFree();
}
