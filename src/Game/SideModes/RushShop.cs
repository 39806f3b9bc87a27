namespace WindingKeep.SideModes;

/// <summary>Where the silver of a rush can go instead of into towers. What lies on the merchant's table stays there, sold or not, until the player has it exchanged.</summary>
public sealed class RushShop(int tier)
{
    static TowerRushes Table => ConfigManager.modPhuConfig.towerMods;
    static GoldController Silver => BattleController.Instance!._goldController;

    public int ForgePrice => Table.priceForgeRefresh.stats[tier];
    public bool CanForge => Silver.CheckCanPay(ForgePrice);

    /// <summary>The smith is paid before he shows what he can make.</summary>
    public ForgeOffer? Forge()
    {
        if (!CanForge) return null;
        Silver.MinusGold(ForgePrice);
        return new ForgeOffer(new EventInforInBattle { type = EventTypeNum.Forge, listItems = Draw(EventTypeNum.Forge) });
    }

    readonly List<MerchantGood> goods = [];

    public MerchantOffer Visit()
    {
        if (goods.Count == 0) Lay();
        return new Visitor(this);
    }

    void Lay()
    {
        goods.Clear();
        foreach (var item in Draw(EventTypeNum.Merchant))
            if (ConfigManager.itemConfigs.GetItemInfor(item) is { } design) goods.Add(new MerchantGood(item, design.priceInGoblinMode, isExtra: false));
    }

    List<ItemType> Draw(EventTypeNum kind)
    {
        var offer = Table.events.Find(e => e.type == kind)!.eventRewards[tier];
        return new BattleEventDraw(World.Current.Random).ChooseItems(offer, offer.totalItems);
    }

    sealed class Visitor(RushShop shop) : MerchantOffer(new EventInforInBattle { type = EventTypeNum.Merchant }, shop.goods)
    {
        public override int? RefreshPrice => Table.priceMerchantRefresh.Tvalue;

        /// <summary>Nobody pays for a look at what he can't afford.</summary>
        public override bool CanRefresh => !IsClosed && Silver.CheckCanPay(RefreshPrice!.Value + (Goods.Count > 0 ? Goods[0].Price : 0));

        public override bool Refresh()
        {
            if (!CanRefresh) return false;
            Silver.MinusGold(RefreshPrice!.Value);
            shop.Lay();
            return true;
        }
    }
}
