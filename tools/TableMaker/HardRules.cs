using static WindingKeep.Tables.AdditionalConfigStatHardMode;
using static WindingKeep.Tables.AdditionalHadModeType;

namespace WindingKeep.TableMaker;

/// <summary>The rules of the three hard levels, which are the same in every chapter.</summary>
static class HardRules
{
    static readonly StatsHardMode[] curses =
    [
        new() { type = ReduceAtk, count = 3, statBuff = 20 }, new() { type = ReduceAtkSpeed, count = 3, statBuff = 15 }, new() { type = LockTower, count = 2, turn = 1 },
    ];

    static readonly StatsHardMode[] worstCurses =
    [
        .. curses, new() { type = DowngradeTower, count = 1, statBuff = 1 }, new() { type = DowngradeItem, count = 1, statBuff = 1 }, new() { type = PriceIncrease, statBuff = 1 },
    ];

    public static ListHardMode[] Levels =>
    [
        Rules(Strong(30), Fast(20, 15)),
        Rules(Strong(60), Fast(35, 20), new HardMode { type = CurseAfterBoss, listStats = curses }),
        Rules(Strong(120), Fast(50, 25), new HardMode { type = CurseAfterBoss, listStats = worstCurses },
            new HardMode { type = PriceIncreaseSummon, listStats = [new() { type = PriceIncrease, statBuff = 1 }] },
            new HardMode { type = AdditionalHadModeType.MutliBoss, listStats = [new() { type = AdditionalConfigStatHardMode.MutliBoss, count = 1, statBuff = 50 }] }),
    ];

    static ListHardMode Rules(params HardMode[] rules) => new() { hardModes = rules };

    static HardMode Strong(float percent) => new() { type = EnemyStrong, listStats = [new() { type = HealthUp, statBuff = percent }] };

    static HardMode Fast(float chance, float percent) => new() { type = EnemySpeed, listStats = [new() { type = SpeedUp, rate = chance, statBuff = percent }] };
}
