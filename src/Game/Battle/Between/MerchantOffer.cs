namespace WindingKeep.Battle;

/// <summary>An item that the merchant sells.</summary>
public sealed class MerchantGood(ItemType item, int price, bool isExtra)
{
    public ItemType Item => item;
    public int Price => price;
    /// <summary>True when the item costs a video instead of silver.</summary>
    public bool IsExtra => isExtra;
    public bool IsTaken { get; internal set; }
}

/// <summary>A merchant who sells items for silver.</summary>
public class MerchantOffer : BattleOffer
{
    readonly List<MerchantGood> goods;

    /// <summary>For a merchant whose goods stay between visits. The list is shared, so what was bought stays gone.</summary>
    protected MerchantOffer(EventInforInBattle planned, List<MerchantGood> goods) : base(planned) => this.goods = goods;

    public MerchantOffer(EventInforInBattle planned) : this(planned, [])
    {
        Lay(PlannedItems, false);
        if (HasExtras) Lay(planned.adsItems ?? [], true);
    }

    public IReadOnlyList<MerchantGood> Goods => goods;
    public override EventInforInBattle? Rest => RestOf(Left(areExtra: false), Left(areExtra: true));

    List<ItemType> Left(bool areExtra) => [.. goods.Where(good => good.IsExtra == areExtra && !good.IsTaken).Select(static good => good.Item)];

    /// <summary>Price in silver for exchanging the goods. Null for most merchants, who have no others.</summary>
    public virtual int? RefreshPrice => null;
    public virtual bool CanRefresh => false;
    /// <summary>Exchanges the goods. Returns false, and changes nothing, when that isn't possible.</summary>
    public virtual bool Refresh() => false;

    void Lay(IEnumerable<ItemType> items, bool areExtra)
    {
        foreach (var item in items)
            if (ConfigManager.itemConfigs.GetItemInfor(item) is { } design) goods.Add(new MerchantGood(item, CalculatePriceItem(design), areExtra));
    }

    public static int CalculatePriceItem(ItemInfor item)
    {
        var events = Battle.battleEvent;
        var discount = events.CheckHasEventAttribute(AttributeType.Mas_MerchantDiscount) ? events.GetValueTowerAttribute(AttributeType.Mas_MerchantDiscount) : 0;
        return discount is > 0 and <= 100 ? (int)MathF.Ceiling((1 - discount / 100) * item.price) : item.price;
    }

    public bool CanBuy(MerchantGood good) => !IsClosed && !good.IsTaken && !good.IsExtra && Battle._goldController.CheckCanPay(good.Price);

    /// <summary>Buys an item. Returns false, and changes nothing, when that isn't possible.</summary>
    public bool Buy(MerchantGood good)
    {
        if (!CanBuy(good)) return false;
        Battle._goldController.MinusGold(good.Price);
        Hand(good);
        return true;
    }

    /// <summary>Gives an extra item. Called after the player has watched the video.</summary>
    public bool TakeExtra(MerchantGood good)
    {
        if (IsClosed || good.IsTaken || !good.IsExtra) return false;
        Hand(good);
        return true;
    }

    static void Hand(MerchantGood good)
    {
        good.IsTaken = true;
        Give(good.Item);
    }
}
