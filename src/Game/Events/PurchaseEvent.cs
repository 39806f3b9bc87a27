namespace WindingKeep.Events;

/// <summary>An event whose milestones are reached by what was spent.</summary>
public class ServerPurchaseEventConfig
{
    public string ID = "";
    public DateTime STime;
    public DateTime ETime;
    public Dictionary<string, LocalizedConfig>? Localization;
    public ExchangeItemConfig[] Exchanges = [];
    public string IconEv = "";
    public string BGColor = "";
    public int HourExtendDoiThuong = 24;
    public string IconSkin = "";

    public ServerPurchaseEventConfig() { }

    protected ServerPurchaseEventConfig(ServerPurchaseEventConfig design)
    {
        (ID, STime, ETime, Localization) = (design.ID, design.STime, design.ETime, design.Localization);
        (IconEv, IconSkin, BGColor, HourExtendDoiThuong) = (design.IconEv, design.IconSkin, design.BGColor, design.HourExtendDoiThuong);
        Exchanges = Array.ConvertAll(design.Exchanges, exchange => new ExchangeItemConfig(exchange));
    }

    public DateTime GetTimeEndEvents() => ETime;

    /// <summary>Milestones can be claimed for a while longer.</summary>
    public DateTime GetTimeEndDoiThuong() => ETime.AddHours(HourExtendDoiThuong);
}

/// <summary>The event as one player has it.</summary>
public class GamerPurchaseEventData : ServerPurchaseEventConfig
{
    public long GID;
    /// <summary>Money spent since the event began.</summary>
    public float SoTienDaNap;

    public GamerPurchaseEventData() { }

    public GamerPurchaseEventData(ServerPurchaseEventConfig design) : base(design) { }

    public bool HaveCanClaim() => Exchanges.Any(milestone => milestone.Reached(SoTienDaNap));
}
