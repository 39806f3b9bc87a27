namespace WindingKeep.Battle;

/// <summary>
/// Runs the battles of a mode. Everything that differs from mode to mode is answered here, so that a new mode is one class,
/// which its feature hands to the battle (<see cref="BattleController.AddMode"/>). What holds in its battles is in <c>.Rules.cs</c>.
/// </summary>
public abstract partial class BattleModeController : Component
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

    /// <summary>Where the opponent of a duel is seen.</summary>
    public virtual BattlefieldController? pvpTeam2Field => null;

    /// <summary>Which of its modes is played; it stays known after the battle.</summary>
    public BattleMode Kind { get; protected set; }

    /// <summary>When the battle was entered.</summary>
    public double startBattle { get; set; }
    /// <summary>As the player felt them, at whatever speed.</summary>
    protected double SecondsPlayed => World.Time.RealTime - startBattle;

    /// <summary>Gets ready for a battle that is yet to be loaded.</summary>
    public virtual void Enter(BattleMode kind) => Kind = kind;
    /// <summary>Asks for what the battle begins with, which may come later.</summary>
    public virtual void LoadRecord() { }
    /// <summary>The battle begins as soon as its record is there.</summary>
    public abstract void Begin();
    public abstract bool CheckLoadTime();
    public abstract void EnterWave();
    protected static bool IsScreenReady => BattleController.Instance!.Stage is null or { IsOpen: true };
    /// <summary>Nothing of this mode goes on. Nobody is told.</summary>
    public abstract void Leave();
    /// <summary>The same battle once more. The old one is gone already.</summary>
    public virtual void Restart() => World.Log.Error("Check mode choi");
    /// <summary>The game ends in the middle of a battle that may go on some day.</summary>
    public virtual void Keep() { }
    /// <summary>Leaves a battle that can wait.</summary>
    public virtual void PutAside() { }

    public virtual void ComeToLose(bool isRevive, bool isPressBackToMenu) { }
    public virtual void ComeToWin() { }
    /// <summary>The player has seen how the battle ended, and what it brought.</summary>
    public virtual void OnResultRead(GeneralReward? reward) { }
    /// <summary>The player can still go on with the lost wave.</summary>
    public virtual bool IsReviveOffered => false;
    public virtual void RequestHoiSinh() { }
    /// <summary>One that is being offered counts.</summary>
    public virtual int RemainingRevives => 0;

    /// <summary>Nothing is played: before the battle, and from its last blow on.</summary>
    public virtual bool IsOver => false;
    /// <summary>The player may summon and build.</summary>
    public abstract bool CheckCanSummonTime();
    /// <summary>What lies in the hand may be moved and used.</summary>
    public virtual bool CanArrangeHand => CheckCanSummonTime();
    /// <summary>Towers give their items back between waves only.</summary>
    public virtual bool CanUnEquipItem => !BattleController.Instance!.IsInWaveBattle;
    /// <summary>A wave may begin.</summary>
    public virtual bool CanSpawnBot() => CheckCanSummonTime();
    /// <summary>The button that ends the player's preparations can be pressed.</summary>
    public virtual bool CanPressStart => CanSpawnBot();
    /// <summary>What to think of before that: the name of a text.</summary>
    public virtual string? Advice => null;
    public virtual void PressStart() => BattleController.Instance!._waveController.SpawnBots();
    /// <summary>The back key opens the pause only then.</summary>
    public virtual bool CanPauseNow => CanPauseBattle && !IsOver;

    /// <summary>The wave that is played or comes next, of how many: a line for each.</summary>
    public string StageLabel { get; private set; } = "";

    /// <summary>Building or a wave begins: what there is to be seen of it stands above the board and at its gates.</summary>
    protected void SetStageNum(string title)
    {
        var battle = BattleController.Instance!;
        StageLabel = $"<#f5b942>{Localization.Get(title)}</color>\n{battle._waveController.stageNum}/{WaveCount}";
        battle.GetBattlefieldCtl()?.ShowStatGates();
    }

    protected int WaveCount => Record?.allWaveInfor?.waveInfors.Count ?? 0;

    public NextWaveIcon NextWave { get; protected set; }
    /// <summary>Enemies of the next wave that are worth a look.</summary>
    public List<BotGateInfor> listShowYBotsInWave { get; } = [];
    /// <summary>Grows whenever they are others.</summary>
    public int ShownBotsVersion { get; private set; }

    protected void ShowBotsOf(WaveInfor? wave)
    {
        listShowYBotsInWave.Clear();
        ShownBotsVersion++;
        foreach (var group in wave?.Groups ?? [])
            if (group.codeName is { } name && ConfigManager.showBots.Contains(name) && !listShowYBotsInWave.Exists(b => b.codeName == name)) listShowYBotsInWave.Add(group);
    }
}

/// <summary>What the next wave is marked with.</summary>
public enum NextWaveIcon { Enemies, Boss, Drop, Event, BonusBoss }
