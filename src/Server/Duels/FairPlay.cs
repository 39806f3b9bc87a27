using static WindingKeep.Duels.NetAction;

namespace WindingKeep.Server;

/// <summary>
/// Decides which reports of a player's game are possible, by what the hall knows: the record that the server made, the silver earned, and
/// the server's own clock. It can't know how well towers shoot.
/// </summary>
sealed class FairPlay(PvPBattleUInfor record)
{
    const int SummonPrice = 3;
    /// <summary>In bytes of memory: the largest action, and all actions of a duel. Both are at least five times what an honest game sends.</summary>
    const int LargestAction = 1 << 14, MostInAll = 1 << 20;
    /// <summary>In bytes of memory: all boards that the opponent is shown. An honest game needs a tenth, or half if its line breaks all the time.</summary>
    const int MostShown = 1 << 21;
    /// <summary>Tolerance in seconds for clock differences and message delay.</summary>
    const double Ahead = 2, Late = 1;
    /// <summary>Factor on the silver that waves pay, because items can bring some more.</summary>
    const double Windfall = 1.5;

    readonly HashSet<string> deck = [.. record.allTowerInfors!.listTowers.Select(static tower => Json.Write(tower))];
    readonly List<WaveInfor> waves = record.allWaveInfor!.waveInfors;
    double spentOnBosses;
    int said, shown;
    bool hasBuilt;

    public bool Allows(Duel duel, DuelSide side, in PvPAction action, NetAction? told)
    {
        var size = Footprint.Of(action);
        if (!(action.bTime <= duel.Clock + Ahead) || size > Math.Min(LargestAction, MostInAll - said)) return false;
        said += size;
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

    /// <summary>False when the board holds towers that the player doesn't have or can't have paid for.</summary>
    public bool AllowsBoard(DuelSide side, ReadOnlySpan<PvPAction> board)
    {
        var worth = 0.0;
        foreach (var action in board)
        {
            if (Footprint.Of(action) > LargestAction) return false;
            var told = NetAction.Read(action);
            if (told is KillTower) continue;
            if (told is not SpawnTower { Level: >= 0 and < 32 } spawn || !deck.Contains(spawn.Tower)) return false;
            worth += Math.Pow(2, spawn.Level) * SummonPrice;
        }
        if (worth + spentOnBosses > Windfall * Earned(side.Wave)) return false;
        // The message about the tower itself may have been lost when the connection broke.
        hasBuilt |= worth > 0;
        return true;
    }

    /// <summary>
    /// False when the opponent has been shown so many boards that another one isn't passed on. That is no lie: a game also sends its board
    /// whenever it reconnects.
    /// </summary>
    /// <param name="board">As it is sent, because that can be twice as large as what came.</param>
    public bool CanShow(PvPAction[] board)
    {
        var size = Footprint.Message + Footprint.Of(board);
        if (size > MostShown - shown) return false;
        shown += size;
        return true;
    }

    /// <summary>Lives never increase. Only a game that has just reconnected may report late how many there were in between.</summary>
    static bool CanHave(int lives, Duel duel, DuelSide side) => lives >= 0 && (lives <= side.Lives || lives <= side.MostLives && side.IsCatchingUp(duel.Clock));

    double Earned(int wave) => record.startGold + waves.Take(wave).Sum(static w => w.gold);

    static bool CanBuild(Duel duel, DuelSide side) => side.State != PVPSTATE.INWAVE || side.IsCatchingUp(duel.Clock);

    int FurthestWave(Duel duel) => duel.Wave + (duel.IsWave && CanBeCleared(waves.ElementAtOrDefault(duel.Wave - 1), duel.Clock - duel.PartBegan) ? 1 : 0);

    /// <summary>
    /// False while enemies of the wave are still to come, or when the player has built nothing and the wave is too large to survive without
    /// towers.
    /// </summary>
    bool CanBeCleared(WaveInfor? wave, double seconds) => wave is null
        || seconds + Late >= wave.Length && (hasBuilt || wave.Groups.Sum(static group => group.num) < record.startBlood);

    /// <summary>A player can't end the duel alive unless all waves are done, or the opponent has ended it or is away.</summary>
    bool CanBeIn(ChangeState change, DuelSide other) =>
        change.State != PVPSTATE.READYENDGAME || change.Lives <= 0 || change.Wave > waves.Count || other.State == PVPSTATE.READYENDGAME || other.GoneAt is not null;

    bool Pay(DuelSide side, string boss)
    {
        spentOnBosses += record.GetCostSummon(boss);
        return spentOnBosses <= Windfall * Earned(side.Wave);
    }
}
