namespace WindingKeep.Battle;

public abstract partial class BattleModeController
{
    /// <summary>The record that this mode's battle began with. Null in side modes, which have none.</summary>
    public abstract BattleUInfo? Record { get; }
    /// <summary>The saved board from which an interrupted battle resumes. Null for a new battle.</summary>
    public virtual SaveWaveInfor? SavedWave => null;
    /// <summary>Called when an enemy sets out, for modes that must follow where it goes.</summary>
    public virtual void Lead(BotController bot) { }
    /// <summary>The wave of a mode that brings its own. Null when the waves of the record are played.</summary>
    public virtual WaveInfor? OwnWave => null;

    /// <summary>True when the battle counts for the chapter in its record. Otherwise the chapter only decides what the board looks like.</summary>
    public virtual bool HasChapter => true;

    /// <summary>In percent.</summary>
    public virtual float CritRate => Record?.allTowerInfors?.battleCritRate ?? 0;
    /// <summary>In percent of the tower's attack.</summary>
    public virtual float CritDamage => Record?.allTowerInfors?.battleCritDamage ?? 0;
    public virtual float HpRatio => 1;

    /// <summary>True when the player's blessings and talents for silver count.</summary>
    public virtual bool HasTalents => false;
    /// <summary>True when both players begin with the same silver, whatever they have earned.</summary>
    public virtual bool HasEqualStart => false;
    /// <summary>True when the rules of a hard level apply, including the curses after bosses.</summary>
    public virtual bool HasBossRules => false;
    /// <summary>True when enemies that the player has never met are introduced.</summary>
    public virtual bool IntroducesEnemies => true;
    /// <summary>True when new players get hints, for example about ponds or when they are stuck.</summary>
    public virtual bool HasHints => false;
    /// <summary>True when the analytics hear of each wave that begins.</summary>
    public virtual bool ReportsWaves => false;
    /// <summary>True when a tap on a tower shows its details.</summary>
    public virtual bool ExplainsTowers => true;
    /// <summary>True when goblins carry the items of a drop.</summary>
    public virtual bool HasGoblins => true;
    /// <summary>True when the later groups of a gate come after real seconds, however fast the battle runs.</summary>
    public virtual bool SendsInRealTime => false;
    /// <summary>Code name of the boss that replaces the placeholder in a wave. Null when the mode has none.</summary>
    public virtual string? RandomBossName => null;
    /// <summary>True when the battle is won as soon as the golden goblin reaches the base.</summary>
    public virtual bool EndsWithGoldenGoblin => false;
    /// <summary>Lives at the start. Enemies that reach the base take some, and without any the battle is lost. With 0 it can't be lost.</summary>
    public virtual int StartLives => 3;

    /// <summary>Tells the opponent what happens on the player's board. Null outside duels.</summary>
    public virtual IBoardWitness? Witness => null;
    /// <summary>True when an opponent plays the same waves at the same time.</summary>
    public virtual bool HasOpponent => false;
    /// <summary>True when the player can leave the battle and come back to it another day.</summary>
    public virtual bool CanWait => false;
    /// <summary>False in duels, because the opponent would have to wait.</summary>
    public virtual bool CanPauseBattle => true;
    public virtual float MaxSpeed => 10;
    /// <summary>True when the screen has buttons for speed and pause.</summary>
    public virtual bool HasTimeButtons => true;
    /// <summary>Code name of the tower that the next summon brings. Null when it is drawn at random.</summary>
    public virtual string? ChosenTower => null;
    public virtual bool CanMoveTower => true;
    /// <summary>True in the rock mode, where the player only has rocks and nothing costs silver.</summary>
    public virtual bool CanMoveRocks => false;
    public virtual bool CanClearRocks => false;
    /// <summary>Puts all placed rocks back into the hand.</summary>
    public virtual void ClearRocks() { }
    /// <summary>True when there is a shop between waves.</summary>
    public virtual bool HasShop => false;
    public virtual void OpenShop() { }
    /// <summary>True when a wave can't begin without a tower on the board, which would be a mistake.</summary>
    public virtual bool NeedsTowers => true;

    /// <summary>What strengthens every tower of a climb: percentage points for critical hits, else percent. Null in other modes.</summary>
    public virtual Dictionary<TypeStats, float>? buffCurrent => null;
    /// <summary>False for a boost that would have no effect any more.</summary>
    public virtual bool CanGetBuff(BuffType type) => true;
    /// <summary>Applies a boost that the player has chosen for the rest of a climb.</summary>
    public virtual void GetBuff(BuffType type) { }
    /// <summary>Called with all damage that enemies take, for modes that count it.</summary>
    public virtual void OnDamage(BotController enemy, long damage) { }
    /// <summary>What the battle has earned so far, as the code of a reward and its amount. Null in modes that don't pay at the end.</summary>
    public virtual (string Code, long Amount)? Prize => null;
}
