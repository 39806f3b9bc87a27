/*
 * Runs a whole duel without windows: two RivalGame instances play against each other through one
 * DuelHall. The constructor builds a record for each side and begins the duel, and Step then moves
 * both games and the hall on by one frame of fixed length. Tests drive it with RunUntil and can
 * use Differences to compare one player's field with what the other is shown.
 */
using WindingKeep.Battle;
using WindingKeep.Configuration;
using WindingKeep.Core;
using WindingKeep.Duels;
using WindingKeep.Engine;
using WindingKeep.Server;
using WindingKeep.Units;

namespace WindingKeep.Tests;

/// <summary>Two games without windows and the hall between them, frame by frame in step: the same seed is the same duel.</summary>
sealed class DuelPair : IDisposable
{
    const double Frame = 1.0 / 60;

    public DuelPair(string one = "decent", string other = "greedy", ulong seed = 1)
    {
        One = new RivalGame(GameContent.Shared, Hall, 1001, one, seed);
        // The two rivals get different seeds, both derived from one, so that they don't make the
        // same random choices while the duel stays repeatable.
        Other = new RivalGame(GameContent.Shared, Hall, 1002, other, seed + 100);
        Hall.Ended += (duel, winner) => (IsOver, Winner) = (true, winner?.GID ?? 0);
        // The configuration is read within the world of the first game, so that world has to be
        // entered first.
        using var scope = One.World.Enter();
        var teams = ConfigManager.modPhuConfig.towerMods.beginers[0].towerPacks;
        var (first, second) = DuelRecord.Build("duel", Side(1001, teams[0]), Side(1002, teams[1]), new RandomSource(seed));
        Hall.Begin((first, One.Client), (second, Other.Client));

        static DuelRecord.Side Side(long gid, TowerPack team) => new(new PvPTrophy { GID = gid, Name = $"Player {gid}" }, DuelRecord.Even(team));
    }

    public DuelHall Hall { get; } = new();
    public RivalGame One { get; }
    public RivalGame Other { get; }
    public bool IsOver { get; private set; }
    /// <summary>0 for a draw.</summary>
    public long Winner { get; private set; }
    public double Time { get; private set; }

    public void Step()
    {
        One.Frame(Frame);
        Other.Frame(Frame);
        Hall.Advance(Frame);
        Time += Frame;
    }

    public bool RunUntil(Func<bool> isReached, double seconds = 1200)
    {
        // The condition is checked before each frame, so nothing moves if it already holds. The
        // result tells whether it was reached or the time ran out.
        for (var end = Time + seconds; Time < end && !isReached(); ) Step();
        return isReached();
    }

    /// <summary>
    /// Compares block by block at the moment of enumeration, so the result must be read before the
    /// games move on.
    /// </summary>
    public static IEnumerable<string> Differences(RivalGame own, RivalGame seen)
    {
        var (mine, shown) = (own.Duel.mainfield, seen.Duel.pvpTeam2Field);
        for (var i = 0; i < mine.blocks.Count; i++)
            if (Describe(mine.blocks[i]._towerController) is var real && Describe(shown.blocks[i]._towerController) is var mirrored && real != mirrored)
                yield return $"{mine.blocks[i].postion}: {real} is shown as {mirrored}";
    }

    static string Describe(TowerController? tower) => tower is null ? "-" : $"{tower.ID} {tower._infor.codeName}{(int)tower._level}+{tower._itemController.items.Count}";

    public void Dispose()
    {
        One.Dispose();
        Other.Dispose();
    }
}
