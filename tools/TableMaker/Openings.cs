namespace WindingKeep.TableMaker;

/// <summary>Which chapter opens each feature and side mode.</summary>
static class Openings
{
    public static RequireUnlockEventMode Features => new()
    {
        requires =
        [
            .. Opens(2, EventModeType.Talent, EventModeType.Premium, EventModeType.BattlePass, EventModeType.TongHopQuangCao, EventModeType.GrowthFund_1),
            .. Opens(3, EventModeType.Event, EventModeType.Skin, EventModeType.Clan),
            .. Opens(4, EventModeType.HardMode, EventModeType.Mastery, EventModeType.PVP),
            .. Opens(11, EventModeType.GrowthFund_2),
        ],
    };

    static IEnumerable<RequireUnlockEventModeConfig> Opens(int chapter, params EventModeType[] features) =>
        features.Select(f => new RequireUnlockEventModeConfig { mode = f, chapterRequired = chapter });

    public static RequireUnlockModPhus SideModes => new()
    {
        requires = [Opens(BattleMode.RockBuilder, 2), Opens(BattleMode.TowerRush, 3), Opens(BattleMode.LeoThap, 4)],
    };

    static RequireUnlockModPhu Opens(BattleMode mode, int chapter) => new() { mode = mode, chapterRequired = chapter };
}
