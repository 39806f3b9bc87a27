namespace WindingKeep.Battle;

public enum GAMESTATE
{
    LOADDATATOBATTLE, LOADING, TUTORIAL, TUTORIALENDWAVE, TUTORIALSETUP, START,
    /// <summary>Between waves: the player summons, builds and merges.</summary>
    CHOOSETOWER,
    INWAVE, BEFORENDWAVE, ENDWAVE,
    /// <summary>Between waves, while an offer may be open.</summary>
    PREPARENEXTWAVE,
    ENDGAME,
    /// <summary>The battle is over, or it is lost and a revive is being offered.</summary>
    OUTBATTLE,
    /// <summary>The next state follows after a delay.</summary>
    WAIT,
    NONE,
}
