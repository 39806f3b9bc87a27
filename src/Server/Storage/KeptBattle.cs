namespace WindingKeep.Server;

/// <summary>A battle that the server has handed out and whose end wasn't reported yet. A player has at most one of each kind.</summary>
public abstract class KeptBattle
{
    /// <summary>
    /// How long the server had been running when it handed out the battle. Null on a home server, and when the server was restarted since.
    /// </summary>
    public TimeSpan? Began;
    /// <summary>How many second chances after a defeat are left.</summary>
    public int Revives;
    /// <summary>True when a second chance was paid for and no board has come since. Perhaps the player never got the answer.</summary>
    public bool IsReviving;

    /// <summary>The record with which the battle began, without what only one kind of battle has. Null when there is no battle.</summary>
    public abstract BattleUInfo? CommonRecord { get; }
    /// <summary>The board before the latest wave that was reached, without what only one kind of battle has. Null when none was saved.</summary>
    public abstract SaveWaveInfor? CommonBoard { get; }

    /// <summary>
    /// True when the battle was paid for and no board has come, not even the empty one. Perhaps the player never heard of the battle, so he
    /// doesn't pay again.
    /// </summary>
    public bool IsUnheard => CommonRecord is not null && CommonBoard is null;
    public int Waves => CommonRecord!.allWaveInfor!.waveInfors.Count;

    public bool Is(string? id) => CommonRecord is { } battle && battle.id == id;
}

public class KeptBattle<TRecord, TBoard> : KeptBattle where TRecord : BattleUInfo where TBoard : SaveWaveInfor
{
    public TRecord? Record;
    /// <summary>The board before the latest wave that was reached.</summary>
    public TBoard? Board;

    public override BattleUInfo? CommonRecord => Record;
    public override SaveWaveInfor? CommonBoard => Board;
}

public sealed class KeptClimb : KeptBattle<LeoThapBattleUInfor, LeoThapSaveWaveInfor>
{
    /// <summary>The id of the climb in which the result counts.</summary>
    public string Group = "";
    /// <summary>The price paid for the battle, in gems.</summary>
    public int Price;
}
