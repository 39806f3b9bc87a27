namespace WindingKeep.Duels;

/// <summary>The phases of a duel. Their numbers are sent to the opponent.</summary>
public enum PVPSTATE
{
    LOADDATATOBATTLE, LOADING, START,
    /// <summary>The player summons, builds and merges towers until the time is over.</summary>
    CHOOSETOWER,
    INWAVE,
    /// <summary>All enemies are gone, but the opponent may still send a boss.</summary>
    DELAYENDWAVE,
    BEFORENDWAVE, ENDWAVE, PREPARENEXTWAVE, ENDGAME,
    /// <summary>These three wait for the opponent.</summary>
    READYCHOOSETOWER, READYSTARTWAVE, READYENDGAME,
    DISCONNECTED, RESIGN, NONE,
}
