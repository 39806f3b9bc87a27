/*
 * Describes the extra rules of hard levels as plain data: a list of rules, each with a kind and
 * its stat entries.
 */
namespace WindingKeep.Tables;

public class ListHardMode
{
    public HardMode[] hardModes = [];
}

/// <summary>One rule of a hard level.</summary>
public class HardMode
{
    public AdditionalHadModeType type;
    /// <summary>
    /// Empty unless filled, so a rule without entries can be looped over without a null check.
    /// </summary>
    public StatsHardMode[] listStats = [];
}

public class StatsHardMode
{
    public AdditionalConfigStatHardMode type;
    public float statBuff;
    public int count;
    public float rate;
    public int turn;
}

public enum AdditionalHadModeType { EnemyStrong, EnemySpeed, CurseAfterBoss, PriceIncreaseSummon, MutliBoss }

public enum AdditionalConfigStatHardMode
{
    HealthUp, SpeedUp, ReduceAtk, ReduceAtkSpeed, PriceIncrease, DowngradeTower, DowngradeItem, LockTower, MutliBoss,
}
