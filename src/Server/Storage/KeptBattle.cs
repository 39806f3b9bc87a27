namespace WindingKeep.Server;

/// <summary>A battle that was handed out, until its end is reported. A player has at most one of each kind.</summary>
public abstract class KeptBattle
{
    /// <summary>For how long the server had been running when it handed out the battle. None when that was in an earlier run.</summary>
    public TimeSpan? Began;
    /// <summary>How often it can still be saved after a defeat.</summary>
    public int Revives;
    /// <summary>A second chance was paid, but no board has come since. Perhaps the player never heard of it.</summary>
    public bool IsReviving;

    public abstract BattleUInfo? Begun { get; }
    public abstract SaveWaveInfor? Reached { get; }

    /// <summary>Paid, but no board has come, not even the empty one: perhaps the player never heard of the battle, and doesn't pay again.</summary>
    public bool IsUnheard => Begun is not null && Reached is null;
    public int Waves => Begun!.allWaveInfor!.waveInfors.Count;

    public bool Is(string? id) => Begun is { } battle && battle.id == id;
}

public class KeptBattle<TRecord, TBoard> : KeptBattle where TRecord : BattleUInfo where TBoard : SaveWaveInfor
{
    public TRecord? Record;
    /// <summary>Before the wave that was reached last.</summary>
    public TBoard? Board;

    public override BattleUInfo? Begun => Record;
    public override SaveWaveInfor? Reached => Board;
}

public sealed class KeptClimb : KeptBattle<LeoThapBattleUInfor, LeoThapSaveWaveInfor>
{
    /// <summary>The climb in which the result counts.</summary>
    public string Group = "";
    /// <summary>The gems that it has cost.</summary>
    public int Price;
}
