namespace WindingKeep.Workbench;

/// <summary>Samples of what is offered between two waves of a battle, with one thing of every kind.</summary>
static class OfferSamples
{
    static readonly Dictionary<EventTypeNum, ItemType[]> offered = new()
    {
        [EventTypeNum.DropItem] = [new(ITEMTYPE.item_atk, 2), new(ITEMTYPE.item_up_star, 1), new(ITEMTYPE.item_range, 3)],
        [EventTypeNum.DropItemPVP] = [new(ITEMTYPE.item_atk, 2), new(ITEMTYPE.item_summon, 1)],
        [EventTypeNum.Merchant] = [new(ITEMTYPE.item_atk, 2, [new(AdditionalSkill.Multishot, 1)]), new(ITEMTYPE.item_atkspd, 1),
            new(ITEMTYPE.item_range, 3), new(ITEMTYPE.item_summon, 1)],
        [EventTypeNum.Forge] = [new(ITEMTYPE.item_atk, 2), new(ITEMTYPE.item_up_star, 2), new(ITEMTYPE.item_range, 1)],
    };

    /// <summary>Shows an offer in a battle whose wave has just ended. With extras the player has premium, which opens them.</summary>
    public static void Show(EventTypeNum kind, bool hasExtra = true)
    {
        BattleSamples.Battle();
        if (hasExtra) BattleSamples.BuyPremium();
        BattleController.Instance!._goldController.UpdateGold(13);
        var planned = new EventInforInBattle { type = kind, listItems = [.. offered[kind]], isShowAds = hasExtra, adsItems = [new(ITEMTYPE.item_up_star, 1)] };
        switch (kind)
        {
            case EventTypeNum.Merchant: PopupMerchantItem.Create(new MerchantOffer(planned)); break;
            case EventTypeNum.Forge: PopupForgeItem.Create(new ForgeOffer(planned)); break;
            case EventTypeNum.DropItemPVP: PopupDropItemPVP.Create(new DropOffer(planned)); break;
            default: PopupDropItem.Create(new DropOffer(planned)); break;
        }
    }

    /// <summary>Shows the merchant after the first thing was bought. The rest costs more than there is left.</summary>
    public static void Buy()
    {
        Show(EventTypeNum.Merchant);
        PopupMerchantItem.Instance!.Object.GetAllInChildren<Button>().Find(static b => b.Object.Name == "Buy0")!.Click();
    }
}
