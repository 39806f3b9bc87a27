namespace WindingKeep.Events;

/// <summary>An event in which the player opens eggs for prizes.</summary>
public class ServerDapTrungEventConfig : LiveEvent
{
    public Dictionary<string, LocalizedConfig>? Localization;
    public NhiemVuEventConfig[] Tasks = [];
    public DapTrungConfig[] DapTrungCfg = [];
    public EventShopConfig[] Shops = [];
    /// <summary>The item that pays for opening eggs.</summary>
    public string VPName = "";
    public string BGColor = "";
    public int HourExtendDoiThuong = 72;
    /// <summary>How many eggs one player may open.</summary>
    public int CanOpenEggs = 5;
    /// <summary>How many eggs lie on the board.</summary>
    public int MaxEggs = 20;
    /// <summary>The price of the first egg, the second and so on. The last price applies to all further eggs.</summary>
    public int[]? CostOpenEggs = [];

    public ServerDapTrungEventConfig() { }

    protected ServerDapTrungEventConfig(ServerDapTrungEventConfig design) : base(design)
    {
        (Localization, DapTrungCfg, VPName, BGColor, HourExtendDoiThuong) = (design.Localization, design.DapTrungCfg, design.VPName, design.BGColor, design.HourExtendDoiThuong);
        (CanOpenEggs, MaxEggs, CostOpenEggs) = (design.CanOpenEggs, design.MaxEggs, design.CostOpenEggs);
        Tasks = Array.ConvertAll(design.Tasks, task => new NhiemVuEventConfig(task));
        Shops = Array.ConvertAll(design.Shops, offer => new EventShopConfig(offer));
    }

    public DateTime GetTimeEndEvents() => ETime;

    public override DateTime GetTimeEndDoiThuong() => ETime.AddHours(HourExtendDoiThuong);
}

/// <summary>An egg event with one player's progress.</summary>
public class GamerDapTrungEventData : ServerDapTrungEventConfig
{
    public long GID;
    public int OpenedEggs;
    /// <summary>The prize of each egg by its place on the board. Null until the egg is opened.</summary>
    public DapTrungConfig?[] DapTrungDatas = [];

    public GamerDapTrungEventData() { }

    public GamerDapTrungEventData(ServerDapTrungEventConfig design) : base(design) => DapTrungDatas = new DapTrungConfig?[MaxEggs];

    public bool HaveTaskCanClaim() => Tasks.Any(task => task is not null && task.CanClaim());

    public int GetCostDapTrung() => CostOpenEggs is { Length: > 0 } costs ? costs[Math.Min(OpenedEggs, costs.Length - 1)] : 0;

    /// <summary>True when the player can pay for the next egg. Always false when the event has no prices.</summary>
    public bool EnoughRescourceDapTrung(UserInfo userInfo) => CostOpenEggs is { Length: > 0 } && userInfo.GetVPQuantity(VPName) >= GetCostDapTrung();

    /// <summary>How many more eggs the player may open.</summary>
    public int SoLuotDapTrung() => Math.Max(0, CanOpenEggs - OpenedEggs);

    public bool CanDapTrung(UserInfo userInfo) => EnoughRescourceDapTrung(userInfo) && SoLuotDapTrung() > 0;
}

/// <summary>A prize that an egg can hold.</summary>
public class DapTrungConfig
{
    public string Name = "";
    public float RandomRate;
    public RewardChung Reward = new();
}
