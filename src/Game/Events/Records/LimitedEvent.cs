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
    /// <summary>For the first reset of the exchanges, the second and so on.</summary>
    public int[] CostReset = [];
    public EventShopConfig[] Shops = [];
    /// <summary>The item that the event is paid with.</summary>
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

/// <summary>The event as one player has it.</summary>
public class GamerEventData : ServerEventConfig
{
    public long GID;
    public int LuotReset;

    public GamerEventData() { }

    public GamerEventData(ServerEventConfig design) : base(design) { }

    /// <summary>Without any prices nobody can pay for a reset.</summary>
    public int GetCostReset() => CostReset.Length == 0 ? PvPConfig.Unaffordable : CostReset[Math.Clamp(LuotReset, 0, CostReset.Length - 1)];

    /// <summary>Something was taken that can be taken again.</summary>
    public bool HasRoomToRefill(UserInfo userInfo) => Exchanges.Any(exchange => exchange.Exchanged > 0 && !userInfo.IsHaveOwnedSkinInRewards(exchange.Reward));

    public bool HaveTaskCanClaim() => Tasks.Any(task => task is not null && task.CanClaim());

    public bool HaveExchangeAvailable(UserInfo userInfo)
    {
        float owned = userInfo.GetVPQuantity(VPName);
        return Exchanges.Any(exchange => exchange.Reached(owned) && !userInfo.IsHaveOwnedSkinInRewards(exchange.Reward));
    }
}
