using static WindingKeep.Duels.NetAction;

namespace WindingKeep.Server;

/// <summary>
/// What an honest game can say, by all that the hall knows: the record it has made, the silver that was earned, and its own clock.
/// How well towers shoot it can't know.
/// </summary>
sealed class FairPlay(PvPBattleUInfor record)
{
    const int SummonPrice = 3, MostParts = 512, LongestText = 8192;
    /// <summary>Clocks and messages are never quite in step.</summary>
    const double Ahead = 2, Late = 1;
    /// <summary>Items can bring some more silver.</summary>
    const double Windfall = 1.5;

    readonly HashSet<string> deck = [.. record.allTowerInfors!.listTowers.Select(static tower => Json.Write(tower))];
    readonly List<WaveInfor> waves = record.allWaveInfor!.waveInfors;
    double spentOnBosses;
    bool hasBuilt;

    public bool Allows(Duel duel, DuelSide side, in PvPAction action, NetAction? told)
    {
        if (!(action.bTime <= duel.Clock + Ahead) || action.iParams?.Length > MostParts || action.fParams?.Length > MostParts
            || action.sParams?.Sum(static text => text?.Length ?? 0) > LongestText) return false;
        return told switch
        {
            null => false,
            ChangeState change =>
                CanHave(change.Lives, duel, side) && change.Wave >= 1 && change.Wave <= (change.Lives > 0 ? FurthestWave(duel) : duel.Wave) && CanBeIn(change, duel.Other(side)),
            ChangeBlood change => CanHave(change.Lives, duel, side),
            SpawnTower spawn => CanBuild(duel, side) && deck.Contains(spawn.Tower) && (hasBuilt = true),
            MoveTower or SwapTower or MergeTower or UpTower => CanBuild(duel, side),
            DropUnit drop => Pay(side, drop.Boss),
            _ => true,
        };
    }

    /// <summary>A whole board must have been affordable.</summary>
    public bool AllowsBoard(DuelSide side, ReadOnlySpan<PvPAction> board)
    {
        var worth = 0.0;
        foreach (var action in board)
        {
            var told = NetAction.Read(action);
            if (told is KillTower) continue;
            if (told is not SpawnTower { Level: >= 0 and < 32 } spawn || !deck.Contains(spawn.Tower)) return false;
            worth += Math.Pow(2, spawn.Level) * SummonPrice;
        }
        if (worth + spentOnBosses > Windfall * Earned(side.Wave)) return false;
        // The word of a tower itself may have got lost when the line broke.
        hasBuilt |= worth > 0;
        return true;
    }

    /// <summary>Nobody gets lives back. Whoever returns may hand in late how many there were in between.</summary>
    static bool CanHave(int lives, Duel duel, DuelSide side) => lives >= 0 && (lives <= side.Lives || lives <= side.MostLives && side.IsCatchingUp(duel.Clock));

    double Earned(int wave) => record.startGold + waves.Take(wave).Sum(static w => w.gold);

    static bool CanBuild(Duel duel, DuelSide side) => side.State != PVPSTATE.INWAVE || side.IsCatchingUp(duel.Clock);

    int FurthestWave(Duel duel) => duel.Wave + (duel.IsWave && CanBeCleared(waves.ElementAtOrDefault(duel.Wave - 1), duel.Clock - duel.PartBegan) ? 1 : 0);

    /// <summary>Not before the last enemy has come out, and not by somebody who has nothing to stop them with.</summary>
    bool CanBeCleared(WaveInfor? wave, double seconds) => wave is null
        || seconds + Late >= wave.Length && (hasBuilt || wave.Groups.Sum(static group => group.num) < record.startBlood);

    /// <summary>Nobody ends a duel alive, unless all waves are done or the other has ended it.</summary>
    bool CanBeIn(ChangeState change, DuelSide other) =>
        change.State != PVPSTATE.READYENDGAME || change.Lives <= 0 || change.Wave > waves.Count || other.State == PVPSTATE.READYENDGAME || other.GoneAt is not null;

    bool Pay(DuelSide side, string boss)
    {
        spentOnBosses += record.GetCostSummon(boss);
        return spentOnBosses <= Windfall * Earned(side.Wave);
    }
}
