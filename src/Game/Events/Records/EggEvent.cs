namespace WindingKeep.Events;

/// <summary>An event in which eggs are opened for prizes.</summary>
public class ServerDapTrungEventConfig : LiveEvent
{
    public Dictionary<string, LocalizedConfig>? Localization;
    public NhiemVuEventConfig[] Tasks = [];
    public DapTrungConfig[] DapTrungCfg = [];
    public EventShopConfig[] Shops = [];
    /// <summary>The item that the eggs are paid with.</summary>
    public string VPName = "";
    public string BGColor = "";
    public int HourExtendDoiThuong = 72;
    /// <summary>How many eggs one player may open.</summary>
    public int CanOpenEggs = 5;
    /// <summary>How many lie on the board.</summary>
    public int MaxEggs = 20;
    /// <summary>For the first egg, the second and so on.</summary>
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

/// <summary>The event as one player has it.</summary>
public class GamerDapTrungEventData : ServerDapTrungEventConfig
{
    public long GID;
    public int OpenedEggs;
    /// <summary>A place per egg, empty until it is opened.</summary>
    public DapTrungConfig?[] DapTrungDatas = [];

    public GamerDapTrungEventData() { }

    public GamerDapTrungEventData(ServerDapTrungEventConfig design) : base(design) => DapTrungDatas = new DapTrungConfig?[MaxEggs];

    public bool HaveTaskCanClaim() => Tasks.Any(task => task is not null && task.CanClaim());

    public int GetCostDapTrung() => CostOpenEggs is { Length: > 0 } costs ? costs[Math.Min(OpenedEggs, costs.Length - 1)] : 0;

    /// <summary>Eggs without a price are not for sale.</summary>
    public bool EnoughRescourceDapTrung(UserInfo userInfo) => CostOpenEggs is { Length: > 0 } && userInfo.GetVPQuantity(VPName) >= GetCostDapTrung();

    /// <summary>Eggs that may still be opened.</summary>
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
