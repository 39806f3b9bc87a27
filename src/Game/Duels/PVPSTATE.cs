namespace WindingKeep.Duels;

/// <summary>The part of a duel that a player is in. Numbers travel to the opponent.</summary>
public enum PVPSTATE
{
    LOADDATATOBATTLE, LOADING, START,
    /// <summary>Summons, builds and merges, as long as the clock allows.</summary>
    CHOOSETOWER,
    INWAVE,
    /// <summary>All enemies are gone, but a boss may still arrive.</summary>
    DELAYENDWAVE,
    BEFORENDWAVE, ENDWAVE, PREPARENEXTWAVE, ENDGAME,
    /// <summary>These three wait for the other one.</summary>
    READYCHOOSETOWER, READYSTARTWAVE, READYENDGAME,
    DISCONNECTED, RESIGN, NONE,
}
