/*
 * Confirms a payment from pocket money and leaves the actual purchase to the caller. Create opens
 * the popup and passes the offer, its config and the purse to Init, which fills the panel and
 * decides whether the money is enough. Pay acts on that stored decision: it runs the caller's
 * action or tells the player that pocket money grows, and closes the popup in both cases.
 */
namespace WindingKeep.Shop;

/// <summary>Asks before pocket money is spent: shows what the package holds and costs, and how much pocket money the player has.</summary>
public sealed class PopupPocketMoney : Popup<PopupPocketMoney>
{
    const float Width = 744, StageHeight = 320, TextTop = 344, LineHeight = 64, Widest = 200, Gap = 20;

    static readonly SKColor above = new(0xFF8A3FE6), below = new(0xFF3F1F8E);

    PopupPanel panel = null!;
    SceneObject stage = null!;
    KitButton pay = null!;
    Action agreed = null!;
    /// <summary>
    /// Decided once in Init from the purse at that time. Pay doesn't compare again.
    /// </summary>
    bool isEnough;

    public static readonly Template Template = Define(popup =>
    {
        // 344 + 2 * 64 = 472, which leaves room under the stage for the two lines of text that
        // Init adds.
        popup.panel = popup.AddPanel(" ", TextTop + 2 * LineHeight, ribbon: Tint.Gold);
        popup.stage = popup.panel.Content.AddStage(0, 0, Width, StageHeight, above, below, 1);
        popup.pay = popup.panel.AddMainButton("", popup.Pay);
        popup.pay.Object.Name = "PayWithPocketMoney";
    });

    public static PopupPocketMoney Create(OfferStoreData offer, Action agreed)
    {
        var popup = OpenAbove();
        popup.agreed = agreed;
        popup.Init(offer, offer.GetConfig() ?? new OfferStoreConfig(), UserInfo.Current.pocketMoney?.Money ?? 0);
        return popup;
    }

    void Init(OfferStoreData offer, OfferStoreConfig design, decimal purse)
    {
        panel.TitleText = OfferGoods.NameOf(offer);
        ShowContents(offer);
        panel.Content.AddText(Localization.Format("PocketMoney_Purse", PocketMoney.Write(purse)), 0, TextTop, Width, LineHeight, Letters.Strong(48, TextAlign.Centre));
        panel.Content.AddText(Localization.Get("PocketMoney_NotReal"), 0, TextTop + LineHeight, Width, LineHeight, Letters.Dark(38, TextAlign.Centre));
        // A comparison with a null price is false, so an offer without a price shows 0 and can't
        // be paid.
        isEnough = purse >= design.Money;
        pay.Text = PocketMoney.Write(design.Money ?? 0);
        (pay.Colour, pay.TextColour) = isEnough ? (Tint.Yellow, SKColors.White) : (Tint.Blue, Ink.Missing);
    }

    /// <summary>Shows the package's contents. Packages that only unlock something have none and show their own picture.</summary>
    void ShowContents(OfferStoreData offer)
    {
        var things = OfferContents.Of(OfferGoods.ContentsOf(offer));
        if (things.Count == 0)
        {
            stage.AddPicture(RewardPictures.PictureOf($"Offer_{offer.PackageName}_icon"), Width / 2, StageHeight / 2, StageHeight * 0.8f);
            return;
        }
        // Three things would get (744 - 20) / 3 - 20 = 221 each and are limited to 200. The row
        // then starts at (744 - 3 * 220 + 20) / 2 = 52 and ends 52 before the right edge. Five
        // things shrink to 124.8 and leave a gap of 20 at each side.
        var size = MathF.Min(Widest, (Width - Gap) / things.Count - Gap);
        var left = (Width - things.Count * (size + Gap) + Gap) / 2;
        for (var i = 0; i < things.Count; i++)
            stage.AddTile(things[i].Picture, things[i].Count, left + i * (size + Gap), (StageHeight - size) / 2, size, things[i].Colour);
    }

    void Pay()
    {
        if (isEnough) agreed();
        else PopupMessage.Create(MessagePopupType.TEXT, Localization.Format("PocketMoney_Grows", PocketMoney.Write(PocketMoney.PerDay)));
        OnCloseBtnClick(true);
    }
}
