namespace WindingKeep.Battle;

/// <summary>An item that the merchant sells, with a button for its price. Only that button buys, because silver isn't given back.</summary>
public sealed class MerchantItem : Component
{
    const float Width = 920, InfoWidth = 664, PriceWidth = 240, PriceHeight = 120, PriceMargin = 20;

    ItemInfo info = null!;
    KitButton price = null!;

    public MerchantGood Good { get; private set; } = null!;

    internal static MerchantItem Create(SceneObject list, MerchantGood good, int number, Action<MerchantItem> take)
    {
        var row = list.AddRow(0, 0, Width, 0);
        var made = row.Add<MerchantItem>();
        made.Good = good;
        made.info = row.AddItemInfo(0, 0, InfoWidth, tight: true);
        made.info.ShowInfor(good.Item, teaches: false);
        row.Rect!.SetSize(Width, made.info.Height);
        made.price = row.AddButton("", Width - PriceMargin - PriceWidth, (made.info.Height - PriceHeight) / 2 - 2, PriceWidth, PriceHeight, clicked: () => take(made));
        made.price.Object.Name = $"Buy{number}";
        row.Add<Button>().OnClick(made.PointAtPrice);
        return made;
    }

    /// <summary>Shows the current price, or that the item is sold.</summary>
    public void UpdateStats(bool canBuy)
    {
        if (Good.IsTaken) (price.Text, price.TextColour) = (Localization.Get("PopupMerchantItem_Sold"), Ink.White);
        else if (Good.IsExtra) price.Text = VideoExtra.Offer("Free");
        else price.ShowPrice("Silver", Good.Price, canBuy);
        price.Interactable = !Good.IsTaken && (Good.IsExtra || canBuy);
        Object.Paint(Good.IsTaken ? Tint.Grey : Tint.Plain);
    }

    /// <summary>Points at the price button when the player presses the item itself.</summary>
    void PointAtPrice()
    {
        if (price.Interactable) Punch();
    }

    void Punch() => Tween.PunchScale(price.Object, new Vector3(0.12f), 0.35f, 4).InRealTime();

    /// <summary>Lets the item fly to the hand.</summary>
    public void Leave()
    {
        QuarnTools.PlaySound("purchase_anything");
        info.Picture.FlyToHand();
        Punch();
    }
}
