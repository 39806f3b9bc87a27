namespace WindingKeep.Events;

/// <summary>An event of a few days with tasks, exchanges and a shop.</summary>
public class ServerEventConfig : LiveEvent
{
    public Dictionary<string, LocalizedConfig>? Localization;
    public NhiemVuEventConfig[] Tasks = [];
    public ExchangeItemConfig[] Exchanges = [];
    public string[] Skins = [];
    public int[] QuantityExchangeCard = [];
    public int[] StockExchangeCard = [];
    public int[] StockSkin = [];
    public int[] NumSlotExchangeCard = [];
    public int[] CostForCard = [];
    public int[] CostForSkin = [];
    public int[] NumSlotSkinCard = [];
    /// <summary>The price of the first reset of the exchanges, the second and so on. The last price applies to all further resets.</summary>
    public int[] CostReset = [];
    public EventShopConfig[] Shops = [];
    /// <summary>The event's own currency, an item.</summary>
    public string VPName = "";
    public string BGColor = "";
    public int HourExtendDoiThuong = 72;

    public ServerEventConfig() { }

    protected ServerEventConfig(ServerEventConfig design) : base(design)
    {
        (Localization, Skins, VPName, BGColor, HourExtendDoiThuong) = (design.Localization, design.Skins, design.VPName, design.BGColor, design.HourExtendDoiThuong);
        (QuantityExchangeCard, StockExchangeCard, StockSkin) = (design.QuantityExchangeCard, design.StockExchangeCard, design.StockSkin);
        (NumSlotExchangeCard, NumSlotSkinCard) = (design.NumSlotExchangeCard, design.NumSlotSkinCard);
        (CostForCard, CostForSkin, CostReset) = (design.CostForCard, design.CostForSkin, design.CostReset);
        Tasks = Array.ConvertAll(design.Tasks, task => new NhiemVuEventConfig(task));
        Exchanges = Array.ConvertAll(design.Exchanges, exchange => new ExchangeItemConfig(exchange));
        Shops = Array.ConvertAll(design.Shops, offer => new EventShopConfig(offer));
    }

    public DateTime GetTimeEndTasks() => ETime;

    public override DateTime GetTimeEndDoiThuong() => ETime.AddHours(HourExtendDoiThuong);
}

/// <summary>An event with one player's progress.</summary>
public class GamerEventData : ServerEventConfig
{
    public long GID;
    public int LuotReset;

    public GamerEventData() { }

    public GamerEventData(ServerEventConfig design) : base(design) { }

    /// <summary>The price of the next reset. Unaffordable when the event has no prices.</summary>
    public int GetCostReset() => CostReset.Length == 0 ? PvPConfig.Unaffordable : CostReset[Math.Clamp(LuotReset, 0, CostReset.Length - 1)];

    /// <summary>True when a reset would be of use: the player has taken a prize that can be taken again. Skins the player owns don't count.</summary>
    public bool HasRoomToRefill(UserInfo userInfo) => Exchanges.Any(exchange => exchange.Exchanged > 0 && !userInfo.IsHaveOwnedSkinInRewards(exchange.Reward));

    public bool HaveTaskCanClaim() => Tasks.Any(task => task is not null && task.CanClaim());

    public bool HaveExchangeAvailable(UserInfo userInfo)
    {
        float owned = userInfo.GetVPQuantity(VPName);
        return Exchanges.Any(exchange => exchange.Reached(owned) && !userInfo.IsHaveOwnedSkinInRewards(exchange.Reward));
    }
}
