namespace WindingKeep.Battle;

/// <summary>
/// Runs the battles of a mode, and answers every question on which modes differ. A new mode is one class, which its feature
/// registers with <see cref="BattleController.AddMode"/>. The rules of its battles are in <c>.Rules.cs</c>.
/// </summary>
public abstract partial class BattleModeController : Component
{
    BattlefieldController? board;

    /// <summary>The player's board in this mode. Created when it is first needed, and again after it was destroyed.</summary>
    public BattlefieldController mainfield
    {
        get
        {
            if (board == null) board = BattlefieldController.Create("Board", Object);
            return board;
        }
    }

    /// <summary>The board that shows the opponent in a duel. Null in other modes.</summary>
    public virtual BattlefieldController? pvpTeam2Field => null;

    /// <summary>The mode that is played, for a controller with several. It stays set after the battle.</summary>
    public BattleMode Kind { get; protected set; }

    /// <summary>Real time at which the battle was entered, in seconds.</summary>
    public double startBattle { get; set; }
    /// <summary>Real seconds since the battle was entered, whatever its speed was.</summary>
    protected double SecondsPlayed => World.Time.RealTime - startBattle;

    /// <summary>Prepares for a battle whose record isn't loaded yet.</summary>
    public virtual void Enter(BattleMode kind) => Kind = kind;
    /// <summary>Requests the record that the battle begins with. It may arrive later.</summary>
    public virtual void LoadRecord() { }
    /// <summary>Begins the battle as soon as its record is there.</summary>
    public abstract void Begin();
    /// <summary>Returns true while the battle is loading.</summary>
    public abstract bool CheckLoadTime();
    public abstract void EnterWave();
    protected static bool IsScreenReady => BattleController.Instance!.Stage is null or { IsOpen: true };
    /// <summary>Stops everything in this mode, without reporting a result.</summary>
    public abstract void Leave();
    /// <summary>Begins the same battle again. The old one must be cleared already.</summary>
    public virtual void Restart() => World.Log.Error("Check mode choi");
    /// <summary>Saves the battle, where that's possible, when the game ends in the middle of it.</summary>
    public virtual void Keep() { }
    /// <summary>Leaves a battle that the player can come back to.</summary>
    public virtual void PutAside() { }

    public virtual void ComeToLose(bool isRevive, bool isPressBackToMenu) { }
    public virtual void ComeToWin() { }
    /// <summary>Called when the player has closed the result.</summary>
    public virtual void OnResultRead(GeneralReward? reward) { }
    /// <summary>True while the player can still revive and play the lost wave again.</summary>
    public virtual bool IsReviveOffered => false;
    public virtual void RequestHoiSinh() { }
    /// <summary>Number of revives left, including one that is being offered.</summary>
    public virtual int RemainingRevives => 0;

    /// <summary>True while nothing is played: before the battle, and once it is decided.</summary>
    public virtual bool IsOver => false;
    /// <summary>Returns true when the player can summon and build.</summary>
    public abstract bool CheckCanSummonTime();
    /// <summary>True when the things in the hand can be moved and used.</summary>
    public virtual bool CanArrangeHand => CheckCanSummonTime();
    /// <summary>True when items can be taken off towers.</summary>
    public virtual bool CanUnEquipItem => !BattleController.Instance!.IsInWaveBattle;
    /// <summary>Returns true when a wave can begin.</summary>
    public virtual bool CanSpawnBot() => CheckCanSummonTime();
    /// <summary>True when the player can press the start button.</summary>
    public virtual bool CanPressStart => CanSpawnBot();
    /// <summary>Key of a text with advice to read before pressing it, or null.</summary>
    public virtual string? Advice => null;
    public virtual void PressStart() => BattleController.Instance!._waveController.SpawnBots();
    /// <summary>True when the back key opens the pause.</summary>
    public virtual bool CanPauseNow => CanPauseBattle && !IsOver;

    /// <summary>Two lines for the screen: a title, then the number of the current or next wave and how many there are.</summary>
    public string StageLabel { get; private set; } = "";

    /// <summary>Updates the wave's number above the board and the signs at the gates. Called when building or a wave begins.</summary>
    protected void SetStageNum(string title)
    {
        var battle = BattleController.Instance!;
        StageLabel = $"<#f5b942>{Localization.Get(title)}</color>\n{battle._waveController.stageNum}/{WaveCount}";
        battle.GetBattlefieldCtl()?.ShowStatGates();
    }

    protected int WaveCount => Record?.allWaveInfor?.waveInfors.Count ?? 0;

    public NextWaveIcon NextWave { get; protected set; }
    /// <summary>Enemies of the next wave that the player should see before it begins, one entry for each kind.</summary>
    public List<BotGateInfor> listShowYBotsInWave { get; } = [];
    /// <summary>Increases whenever that list is filled anew.</summary>
    public int ShownBotsVersion { get; private set; }

    protected void ShowBotsOf(WaveInfor? wave)
    {
        listShowYBotsInWave.Clear();
        ShownBotsVersion++;
        foreach (var group in wave?.Groups ?? [])
            if (group.codeName is { } name && ConfigManager.showBots.Contains(name) && !listShowYBotsInWave.Exists(b => b.codeName == name)) listShowYBotsInWave.Add(group);
    }
}

/// <summary>The sign that announces the next wave.</summary>
public enum NextWaveIcon { Enemies, Boss, Drop, Event, BonusBoss }
