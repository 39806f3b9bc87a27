namespace WindingKeep.Battle;

public abstract partial class BattleModeController
{
    /// <summary>What this mode's battle began with; the side modes have no such record.</summary>
    public abstract BattleUInfo? Record { get; }
    /// <summary>The board from which an interrupted battle goes on.</summary>
    public virtual SaveWaveInfor? SavedWave => null;
    /// <summary>An enemy sets out. A mode may have its own way of moving it.</summary>
    public virtual void Lead(BotController bot) { }
    /// <summary>Some modes bring their own wave instead of one of the record.</summary>
    public virtual WaveInfor? OwnWave => null;

    /// <summary>The chapter of the result is one that was played. In a climb it only says whose land was seen.</summary>
    public virtual bool HasChapter => true;

    /// <summary>Percent.</summary>
    public virtual float CritRate => Record?.allTowerInfors?.battleCritRate ?? 0;
    /// <summary>Percent of the tower's attack.</summary>
    public virtual float CritDamage => Record?.allTowerInfors?.battleCritDamage ?? 0;
    public virtual float HpRatio => 1;

    /// <summary>What the account has earned beside its towers counts: silver of talents, and blessings.</summary>
    public virtual bool HasTalents => false;
    /// <summary>Both players begin with the same silver, whatever they have earned.</summary>
    public virtual bool HasEqualStart => false;
    /// <summary>The rules of a hard level hold, and bosses leave curses behind.</summary>
    public virtual bool HasBossRules => false;
    /// <summary>Kinds of enemies that the player has never met are shown first.</summary>
    public virtual bool IntroducesEnemies => true;
    /// <summary>Newcomers are told what a pond is, and when they are stuck. How far they come is written down wave by wave.</summary>
    public virtual bool HasHints => false;
    /// <summary>A tap on a tower tells about it.</summary>
    public virtual bool ExplainsTowers => true;
    /// <summary>Enemies that carry the items of a drop.</summary>
    public virtual bool HasGoblins => true;
    /// <summary>Later groups of a gate come by the player's clock, however fast the battle runs.</summary>
    public virtual bool SendsInRealTime => false;
    /// <summary>Who comes in place of the placeholder in a wave.</summary>
    public virtual string? RandomBossName => null;
    /// <summary>The battle is won when the golden goblin reaches the base.</summary>
    public virtual bool EndsWithGoldenGoblin => false;
    /// <summary>Whatever reaches the base costs lives, and without any the battle is lost. With 0 from the start nobody loses it.</summary>
    public virtual int StartLives => 3;

    /// <summary>Who has to see what happens on the player's board.</summary>
    public virtual IBoardWitness? Witness => null;
    /// <summary>Somebody else plays the same waves beside this player.</summary>
    public virtual bool HasOpponent => false;
    /// <summary>The player can leave the battle and come back to it another day.</summary>
    public virtual bool CanWait => false;
    /// <summary>False where an opponent would have to wait.</summary>
    public virtual bool CanPauseBattle => true;
    public virtual float MaxSpeed => 10;
    /// <summary>Speed and pause can be chosen on the screen.</summary>
    public virtual bool HasTimeButtons => true;
    /// <summary>The tower that the next summon brings; none leaves it to chance.</summary>
    public virtual string? ChosenTower => null;
    public virtual bool CanMoveTower => true;
    /// <summary>Rocks are all that the player has. Nothing costs silver.</summary>
    public virtual bool CanMoveRocks => false;
    public virtual bool CanClearRocks => false;
    /// <summary>All rocks go back to the hand.</summary>
    public virtual void ClearRocks() { }
    /// <summary>While the player builds there is something to buy.</summary>
    public virtual bool HasShop => false;
    public virtual void OpenShop() { }
    /// <summary>Nobody begins a wave before an empty board by mistake.</summary>
    public virtual bool NeedsTowers => true;

    /// <summary>What strengthens every tower of a climb: points for critical hits, else percent.</summary>
    public virtual Dictionary<TypeStats, float>? buffCurrent => null;
    /// <summary>False for a boost that would change nothing any more.</summary>
    public virtual bool CanGetBuff(BuffType type) => true;
    /// <summary>The player has chosen a boost for the rest of a climb.</summary>
    public virtual void GetBuff(BuffType type) { }
    /// <summary>Some modes count what their enemies suffer.</summary>
    public virtual void OnDamage(BotController enemy, long damage) { }
    /// <summary>What the battle has earned so far, where that is not paid wave by wave: a reward's code and how much of it.</summary>
    public virtual (string Code, long Amount)? Prize => null;
}
