namespace WindingKeep.SideModes;

/// <summary>The smith and the merchant of a tower rush. The merchant's goods stay the same until the player pays to exchange them.</summary>
public sealed class RushShop(int tier)
{
    static TowerRushes Table => ConfigManager.modPhuConfig.towerMods;
    static GoldController Silver => BattleController.Instance!._goldController;

    public int ForgePrice => Table.priceForgeRefresh.stats[tier];
    public bool CanForge => Silver.CheckCanPay(ForgePrice);

    /// <summary>Pays the smith and draws his items. Returns null when there isn't enough silver.</summary>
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

        /// <summary>True when the player can pay for new goods and then still for one of them.</summary>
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
