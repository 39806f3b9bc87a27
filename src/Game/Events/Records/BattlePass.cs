/*
 * Describes a battle pass season and, in the derived class, one player's progress through it. The
 * copy constructors give a player separate task, reward and shop objects, so a claim marked there
 * doesn't touch the design. Experience goes into CurrentExp, UpdateLevel turns it into
 * CurrentLevel, and HaveRewardCanClaim relies on that level, so UpdateLevel has to run after
 * experience is added.
 */
namespace WindingKeep.Events;

/// <summary>A battle pass season: its tasks, and a free and a premium row of rewards.</summary>
public class ServerBattlePassConfig : LiveEvent
{
    public string BGColor = "";
    public string UrlBanner = "";
    public NhiemVuArrEventConfig[] Tasks = [];
    /// <summary>Rewards by level, starting with level 1.</summary>
    public RewardBattlePassItemConfig[] RewardsNormal = [];
    public RewardBattlePassItemConfig[] RewardsPremium = [];
    public EventShopConfig Shops = new();
    public float ExpPerLevel;
    public int MaxLevel;
    public float ResourceBuyLevel;
    public int HourExtendDoiThuong = 72;
    public string IconSkin = "";

    public ServerBattlePassConfig() { }

    protected ServerBattlePassConfig(ServerBattlePassConfig design) : base(design)
    {
        (BGColor, UrlBanner, IconSkin, HourExtendDoiThuong) = (design.BGColor, design.UrlBanner, design.IconSkin, design.HourExtendDoiThuong);
        (ExpPerLevel, MaxLevel, ResourceBuyLevel) = (design.ExpPerLevel, design.MaxLevel, design.ResourceBuyLevel);
        // Copies the elements as well as the array, since they carry the player's own state.
        Tasks = Array.ConvertAll(design.Tasks, task => new NhiemVuArrEventConfig(task));
        RewardsNormal = Array.ConvertAll(design.RewardsNormal, cell => new RewardBattlePassItemConfig(cell));
        RewardsPremium = Array.ConvertAll(design.RewardsPremium, cell => new RewardBattlePassItemConfig(cell));
        Shops = new EventShopConfig(design.Shops);
    }

    public DateTime GetTimeEndEvents() => ETime;

    /// <summary>
    /// Rewards stay open after the tasks end; with 72 hours that is three days after ETime.
    /// </summary>
    public override DateTime GetTimeEndDoiThuong() => ETime.AddHours(HourExtendDoiThuong);
}

/// <summary>A battle pass season with one player's progress.</summary>
public class GamerBattlePassData : ServerBattlePassConfig
{
    public long GID;
    public float CurrentExp;
    /// <summary>Number of completed levels.</summary>
    public int CurrentLevel;
    public bool Premium;

    public GamerBattlePassData() { }

    public GamerBattlePassData(ServerBattlePassConfig design) : base(design) { }

    /// <summary>Turns experience into levels. Experience beyond the last level is used up, too.</summary>
    public void UpdateLevel()
    {
        // Also protects the division below when a season has no experience per level.
        if (ExpPerLevel <= 0 || CurrentExp < ExpPerLevel) return;
        // With 100 per level, 250 experience at level 3 of 4 counts as two levels: the level stops
        // at 4, and 50 experience remains.
        var gained = (int)MathF.Floor(CurrentExp / ExpPerLevel);
        CurrentLevel = Math.Min(MaxLevel, CurrentLevel + gained);
        CurrentExp = Math.Max(0, CurrentExp - ExpPerLevel * gained);
    }

    public bool HaveTaskCanClaim() => Tasks.Any(task => task is not null && task.NhiemVuComplete());

    /// <summary>
    /// The free row counts for all players, the premium row only for those with Premium.
    /// </summary>
    public bool HaveRewardCanClaim() => IsOpen(RewardsNormal) || Premium && IsOpen(RewardsPremium);

    /// <summary>
    /// Index 0 is level 1, so a player at level 3 can claim cells 0 to 2. Take accepts a level
    /// beyond the end of the row.
    /// </summary>
    bool IsOpen(RewardBattlePassItemConfig[] row) => row.Take(CurrentLevel).Any(cell => !cell.Claimed);
}

public class RewardBattlePassItemConfig
{
    public RewardChung Reward = new();
    public bool Claimed;

    public RewardBattlePassItemConfig() { }

    /// <summary>
    /// Claimed isn't copied, so a season made from a design starts with its rewards unclaimed.
    /// </summary>
    public RewardBattlePassItemConfig(RewardBattlePassItemConfig design) => Reward = new RewardChung(design.Reward);
}
