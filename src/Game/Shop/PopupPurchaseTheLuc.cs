using System.Globalization;

namespace WindingKeep.Menu;

/// <summary>More stamina at once, a few times a day: for gems, and without a price for those who need not pay.</summary>
public sealed class PopupPurchaseTheLuc : Popup<PopupPurchaseTheLuc>
{
    const string Placement = "Buy_TheLuc";
    const float Height = 520, OfferWidth = 372, Size = 260;

    PopupPanel panel = null!;
    VideoExtra video = null!;

    static GameClient Client => GameClient.Instance!;
    static int GemAttempts => Left(ConfigManager.GetMaxGemTheLucPerDay(), AdsData.Today.listBuyEnergyByGemIDs);
    static int AdAttempts => Left(ConfigManager.GetMaxAdsTheLucPerDay(), AdsData.Today.listAdsBuyEnergyIDs);

    static int Left(int most, List<string> today) => Math.Max(0, most - today.Count);

    /// <summary>Where there is neither a video nor a reason to go without one, only gems are asked for.</summary>
    static bool HasFreeOffer => Client.UInfo.IsHavePremium() || TarvikAdsManager.instance.IsCanShowVideo(Placement);

    public static readonly Template Template = Define(popup =>
    {
        popup.panel = popup.AddPanel(Localization.Get("PurchaseEnergy"), Height);
        popup.video = new VideoExtra(popup, Placement);
    });

    public static PopupPurchaseTheLuc Creat(bool isNotEnoughEnergy)
    {
        var popup = OpenAbove();
        if (isNotEnoughEnergy) popup.panel.TitleText = Localization.Get("EnergyInsufficient");
        popup.Init();
        return popup;
    }

    void Init()
    {
        var hasFreeOffer = HasFreeOffer;
        AddOffer(hasFreeOffer ? 0 : OfferWidth / 2, ConfigManager.GetTheLucByGem(), GemAttempts);
        var forGems = hasFreeOffer ? AddFreeOffer() : panel.AddMainButton("", BuyTheLucByGem);
        forGems.ShowPrice("Gem", ConfigManager.GetTheLucGemPrice(), Client.UInfo.GetCurrentGem() >= ConfigManager.GetTheLucGemPrice());
        forGems.Object.Name = "BuyForGems";
    }

    /// <summary>The other button is the answer.</summary>
    KitButton AddFreeOffer()
    {
        AddOffer(OfferWidth, ConfigManager.GetTheLucByWatchAd(), AdAttempts);
        var (forGems, free) = panel.AddPair("", BuyTheLucByGem, VideoExtra.Offer("Free"), BuyTheLucByAd);
        free.Object.Name = "Free";
        return forGems;
    }

    void AddOffer(float left, int stamina, int attempts)
    {
        var offer = panel.Content.AddBox("Offer", left, 0, OfferWidth, Height);
        offer.AddPicture("ui/rays", OfferWidth / 2, 190, 520, parts: "glow").Opacity = 0.8f;
        offer.AddIcon("TheLuc", OfferWidth / 2, 180, Size);
        offer.AddText("x" + stamina.ToString(CultureInfo.InvariantCulture), 0, 290, OfferWidth, 100, Letters.Bright(88));
        offer.AddText($"{Localization.Get("RemainingAttempts")} {attempts.ToString(CultureInfo.InvariantCulture)}", -OfferWidth / 2, 410, 2 * OfferWidth, 60, Letters.Soft(38, TextAlign.Centre));
    }

    public void BuyTheLucByGem()
    {
        if (GemAttempts == 0) Say("OutOfAttempt");
        else if (Client.UInfo.GetCurrentGem() < ConfigManager.GetTheLucGemPrice()) Say("NotEnoughGem");
        else Client.RequestGemBuyTheLuc();
        OnCloseBtnClick(true);
    }

    public void BuyTheLucByAd()
    {
        if (AdAttempts > 0)
        {
            video.Ask(RequestReceiveReward);
            return;
        }
        Say("OutOfAttempt");
        OnCloseBtnClick(true);
    }

    public void RequestReceiveReward()
    {
        Client.RequestAdsBuyTheLuc();
        OnCloseBtnClick(true);
    }

    static void Say(string key) => PopupMessage.Create(MessagePopupType.TEXT, Localization.Get(key));
}
