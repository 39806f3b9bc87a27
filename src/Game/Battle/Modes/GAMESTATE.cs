namespace WindingKeep.Battle;

public enum GAMESTATE
{
    LOADDATATOBATTLE, LOADING, TUTORIAL, TUTORIALENDWAVE, TUTORIALSETUP, START,
    /// <summary>Between waves: the player summons, builds and merges.</summary>
    CHOOSETOWER,
    INWAVE, BEFORENDWAVE, ENDWAVE,
    /// <summary>Something is being offered.</summary>
    PREPARENEXTWAVE,
    ENDGAME,
    /// <summary>Over, or lost with a revive on offer.</summary>
    OUTBATTLE,
    /// <summary>The next state comes by itself.</summary>
    WAIT,
    NONE,
}
