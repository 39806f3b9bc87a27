/*
 * Holds unlock conditions as plain data in two parallel shapes, which differ in whether an entry
 * names a BattleMode or an EventModeType.
 */
namespace WindingKeep.Tables;

public class RequireUnlockModPhus
{
    public List<RequireUnlockModPhu> requires = [];
}

public class RequireUnlockModPhu
{
    public BattleMode mode;
    /// <summary>Counts from 1.</summary>
    public int chapterRequired;
    public int numBattleInChpaterRequires;
}

public class RequireUnlockEventMode
{
    public List<RequireUnlockEventModeConfig> requires = [];
}

public class RequireUnlockEventModeConfig
{
    public EventModeType mode;
    /// <summary>Counts from 1.</summary>
    public int chapterRequired;
    public int numBattleInChpaterRequires;
}

/// <summary>Features that unlock with progress.</summary>
public enum EventModeType
{
    /// <summary>
    /// The numeric values follow the order, from Premium = 0, so inserting a name shifts those
    /// after it.
    /// </summary>
    Premium, TongHopQuangCao, HardMode, Event, Talent, Mastery, Skin, PVP, Clan, BattlePass, GrowthFund_1, GrowthFund_2,
}
