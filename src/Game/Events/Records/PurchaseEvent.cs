namespace WindingKeep.Events;

/// <summary>An event that rewards the player for money spent. Each exchange is a milestone.</summary>
public class ServerPurchaseEventConfig : LiveEvent
{
    public Dictionary<string, LocalizedConfig>? Localization;
    public ExchangeItemConfig[] Exchanges = [];
    public string IconEv = "";
    public string BGColor = "";
    public int HourExtendDoiThuong = 24;
    public string IconSkin = "";

    public ServerPurchaseEventConfig() { }

    protected ServerPurchaseEventConfig(ServerPurchaseEventConfig design) : base(design)
    {
        (Localization, IconEv, IconSkin, BGColor, HourExtendDoiThuong) = (design.Localization, design.IconEv, design.IconSkin, design.BGColor, design.HourExtendDoiThuong);
        Exchanges = Array.ConvertAll(design.Exchanges, exchange => new ExchangeItemConfig(exchange));
    }

    public DateTime GetTimeEndEvents() => ETime;

    public override DateTime GetTimeEndDoiThuong() => ETime.AddHours(HourExtendDoiThuong);
}

/// <summary>A patron event with one player's progress.</summary>
public class GamerPurchaseEventData : ServerPurchaseEventConfig
{
    public long GID;
    /// <summary>Money spent since the event began.</summary>
    public float SoTienDaNap;

    public GamerPurchaseEventData() { }

    public GamerPurchaseEventData(ServerPurchaseEventConfig design) : base(design) { }

    public bool HaveCanClaim() => Exchanges.Any(milestone => milestone.Reached(SoTienDaNap));
}
