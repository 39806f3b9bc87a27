namespace WindingKeep.Battle;

/// <summary>Runs the battles of a mode, and answers what the rest of a battle asks about it.</summary>
public abstract class BattleModeController : Component
{
    BattlefieldController? board;

    /// <summary>The player's board in this mode; a true null once it is destroyed.</summary>
    public BattlefieldController mainfield
    {
        get
        {
            if (board == null) board = BattlefieldController.Create("Board", Object);
            return board;
        }
    }

    /// <summary>What this mode's battle began with; the side modes have no such record.</summary>
    public abstract BattleUInfo? Record { get; }

    /// <summary>The player may summon and build.</summary>
    public abstract bool CheckCanSummonTime();
    /// <summary>A wave may begin.</summary>
    public virtual bool CanSpawnBot() => CheckCanSummonTime();
    public abstract bool CheckLoadTime();
    public abstract void EnterWave();
    /// <summary>Nothing of this mode goes on. Nobody is told.</summary>
    public abstract void Leave();
    public virtual void ComeToLose(bool isRevive, bool isPressBackToMenu) { }
    public virtual void ComeToWin() { }
    /// <summary>A climb counts what its enemies suffer.</summary>
    public virtual void OnDamage(long damage) { }
    /// <summary>The player has chosen a boost for the rest of a climb.</summary>
    public virtual void GetBuff(BuffType type) { }

    /// <summary>Nothing is played: before the battle, and from its last blow on.</summary>
    public virtual bool IsOver => false;
    public virtual bool CanPauseBattle => true;
    public virtual float MaxSpeed => 10;
    public virtual bool CanMoveTower => true;
    public virtual float HpRatio => 1;
    /// <summary>Some modes bring their own wave instead of one of the record.</summary>
    public virtual WaveInfor? OwnWave => null;
    /// <summary>Who stands for the placeholder in the waves of a climb.</summary>
    public virtual string? RandomBossName => null;
    public virtual bool HasGoblins => true;
    /// <summary>What strengthens every tower of a climb: points for critical hits, else percent.</summary>
    public virtual Dictionary<TypeStats, float>? buffCurrent => null;
    public virtual bool WaitsInRealTime => false;
    public virtual int RemainingRevives => 0;
}
