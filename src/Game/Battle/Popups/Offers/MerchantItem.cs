namespace WindingKeep.Battle;

/// <summary>Something on the merchant's table: what it is, and a button with its price. Silver is only spent there, for nobody gives it back.</summary>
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

    /// <summary>What it costs now, or that it is gone.</summary>
    public void UpdateStats(bool canBuy)
    {
        if (Good.IsTaken) (price.Text, price.TextColour) = (Localization.Get("PopupMerchantItem_Sold"), Ink.White);
        else if (Good.IsExtra) price.Text = VideoExtra.Offer("Free");
        else price.ShowPrice("Silver", Good.Price, canBuy);
        price.Interactable = !Good.IsTaken && (Good.IsExtra || canBuy);
        Object.Paint(Good.IsTaken ? Tint.Grey : Tint.Plain);
    }

    /// <summary>Whoever presses the item itself sees where it is bought.</summary>
    void PointAtPrice()
    {
        if (price.Interactable) Punch();
    }

    void Punch() => Tween.PunchScale(price.Object, new Vector3(0.12f), 0.35f, 4).InRealTime();

    /// <summary>The item leaves for the hand.</summary>
    public void Leave()
    {
        QuarnTools.PlaySound("purchase_anything");
        info.Picture.FlyToHand();
        Punch();
    }
}
