/*
 * Holds a season's data and has no logic of its own. GamerBattlePassData inherits the season's
 * design and adds one player's state, so a single object carries both. More of that state sits
 * deeper down, in the Claimed flag of each reward and the claimed value of each task stage.
 * Strings, arrays and nested objects start out empty instead of null.
 */
namespace WindingKeep.Events;

/// <summary>A season of tasks with a free and a premium row of rewards.</summary>
public class ServerBattlePassConfig
{
    public string ID = "";
    public string BGColor = "";
    public DateTime STime;
    public DateTime ETime;
    public string UrlBanner = "";
    public NhiemVuArrEventConfig[] Tasks = [];
    public RewardBattlePassItemConfig[] RewardsNormal = [];
    public RewardBattlePassItemConfig[] RewardsPremium = [];
    public EventShopConfig Shops = new();
    public float ExpPerLevel;
    public int MaxLevel;
    public float ResourceBuyLevel;
    public int HourExtendDoiThuong = 72;
    public string IconSkin = "";
}

public class GamerBattlePassData : ServerBattlePassConfig
{
    public long GID;
    public float CurrentExp;
    public int CurrentLevel;
    public bool Premium;
}

public class RewardBattlePassItemConfig
{
    public RewardChung Reward = new();
    public bool Claimed;
}

/// <summary>A task with several stages that share one count.</summary>
public class NhiemVuArrEventConfig
{
    public string codename = "";
    public NhiemVuFunction function;
    public StatsNhiemVu[] statsNhiemVu = [];
    /// <summary>
    /// Kept once for the whole task, while each entry of statsNhiemVu has its own stat and claimed.
    /// </summary>
    public int progress;
    public int requireStat;
}

public class StatsNhiemVu
{
    public RewardChung reward = new();
    public int stat;
    public int claimed;
}
