using WindingKeep.Duels;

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

    public bool Allows(Duel duel, DuelSide side, in PvPAction action)
    {
        if (!(action.bTime <= duel.Clock + Ahead) || action.iParams?.Length > MostParts || action.fParams?.Length > MostParts || action.sParams?.Sum(static text => text?.Length ?? 0) > LongestText) return false;
        return (action.action, action.iParams) switch
        {
            (ENetAction.CHANGE_STATE, [var state, >= 0 and var lives, _, >= 1 and var wave, ..]) => lives <= side.Lives && wave <= FurthestWave(duel) && CanBeIn((PVPSTATE)state, lives, wave, duel.Other(side)),
            (ENetAction.CHANGE_BLOOD, [>= 0 and var lives, _, ..]) => lives <= side.Lives,
            (ENetAction.SPAWN_TOWER, [_, _, _, _, ..]) => CanBuild(duel, side) && IsInDeck(action),
            (ENetAction.MOVE_TOWER or ENetAction.SWAP_TOWER or ENetAction.MERGE_TOWER or ENetAction.UP_TOWER, [_, _, _, _, ..]) => CanBuild(duel, side),
            (ENetAction.DROP_UNIT, _) => Pay(side, action.sParams is [{ } boss, ..] ? boss : ""),
            (ENetAction.CHANGE_STATE or ENetAction.CHANGE_BLOOD or ENetAction.SPAWN_TOWER or ENetAction.MOVE_TOWER or ENetAction.SWAP_TOWER or ENetAction.MERGE_TOWER or ENetAction.UP_TOWER, _) => false,
            _ => true,
        };
    }

    /// <summary>A whole board must have been affordable.</summary>
    public bool AllowsBoard(DuelSide side, ReadOnlySpan<PvPAction> board)
    {
        var worth = 0.0;
        foreach (var action in board)
        {
            if (action is { action: ENetAction.KILL_TOWER, iParams: [_, _, _, ..] }) continue;
            if (action is not { action: ENetAction.SPAWN_TOWER, iParams: [>= 0 and < 32 and var level, _, _, _, ..] } || !IsInDeck(action)) return false;
            worth += Math.Pow(2, level) * SummonPrice;
        }
        return worth + spentOnBosses <= Windfall * Earned(side.Wave);
    }

    bool IsInDeck(in PvPAction action) => action.sParams is [{ } tower, ..] && deck.Contains(tower);

    double Earned(int wave) => record.startGold + waves.Take(wave).Sum(static w => w.gold);

    static bool CanBuild(Duel duel, DuelSide side) => side.State != PVPSTATE.INWAVE || side.IsCatchingUp(duel.Clock);

    /// <summary>The next wave can't be reached before the last enemy of this one has come out.</summary>
    int FurthestWave(Duel duel) => duel.Wave + (duel.IsWave && duel.Clock - duel.PartBegan + Late >= Length(waves.ElementAtOrDefault(duel.Wave - 1)) ? 1 : 0);

    static double Length(WaveInfor? wave) => wave?.Groups.Max(static group => (group.num - 1) * group.delayBetweenBot) ?? 0;

    /// <summary>Nobody ends a duel alive, unless all waves are done or the other has ended it.</summary>
    bool CanBeIn(PVPSTATE state, int lives, int wave, DuelSide other) =>
        state != PVPSTATE.READYENDGAME || lives <= 0 || wave > waves.Count || other.State == PVPSTATE.READYENDGAME || other.GoneAt is not null;

    bool Pay(DuelSide side, string boss)
    {
        spentOnBosses += record.GetCostSummon(boss);
        return spentOnBosses <= Windfall * Earned(side.Wave);
    }
}
