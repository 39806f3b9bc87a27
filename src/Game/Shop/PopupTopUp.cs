namespace WindingKeep.Shop;

/// <summary>
/// Offers more of something that refills by itself, a few times a day: for gems, or for a video. Premium players don't have to watch
/// the video.
/// </summary>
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

    /// <summary>True when the player is premium or a video is available. Otherwise only the offer for gems is shown.</summary>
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

    /// <summary>Adds the free offer. Returns the other button, which buys for gems.</summary>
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

    /// <summary>Buys for gems. A player without enough gems is asked whether to go to the shop.</summary>
    protected void BuyForGems()
    {
        var isLeft = Attempts.ForGems > 0;
        OnCloseBtnClick(true);
        if (!isLeft) PopupMessage.Say("OutOfAttempt");
        else if (Client.VerifyEnoughGem(GemPrice, confirmToShop: true)) RequestForGems();
    }

    /// <summary>Buys for a video. For premium players the server checks the limit, not this popup.</summary>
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

    /// <summary>Sends the request for the free offer, after the video or at once for premium players. The server checks the day's limit.</summary>
    protected abstract void RequestFree();
}
