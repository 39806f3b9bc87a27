namespace WindingKeep.Battle;

/// <summary>Something on the merchant's table.</summary>
public sealed class MerchantGood(ItemType item, int price, bool isExtra)
{
    public ItemType Item => item;
    public int Price => price;
    /// <summary>For an advertisement instead of silver.</summary>
    public bool IsExtra => isExtra;
    public bool IsTaken { get; internal set; }
}

/// <summary>Items for silver.</summary>
public class MerchantOffer : BattleOffer
{
    readonly List<MerchantGood> goods;

    /// <summary>For a table that is there again at the next visit.</summary>
    protected MerchantOffer(EventInforInBattle planned, List<MerchantGood> goods) : base(planned) => this.goods = goods;

    public MerchantOffer(EventInforInBattle planned) : this(planned, [])
    {
        Lay(PlannedItems, false);
        if (HasExtras) Lay(planned.adsItems ?? [], true);
    }

    public IReadOnlyList<MerchantGood> Goods => goods;
    public override EventInforInBattle? Rest => RestOf(Left(areExtra: false), Left(areExtra: true));

    List<ItemType> Left(bool areExtra) => [.. goods.Where(good => good.IsExtra == areExtra && !good.IsTaken).Select(static good => good.Item)];

    /// <summary>For so much silver there are other goods; most merchants have none.</summary>
    public virtual int? RefreshPrice => null;
    public virtual bool CanRefresh => false;
    /// <summary>Refused, it changes nothing.</summary>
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

    /// <summary>Refused, it changes nothing.</summary>
    public bool Buy(MerchantGood good)
    {
        if (!CanBuy(good)) return false;
        Battle._goldController.MinusGold(good.Price);
        Hand(good);
        return true;
    }

    /// <summary>The advertisement has been watched.</summary>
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
