namespace WindingKeep.Battle;

public sealed partial class BattleController
{
    public GameController _gameController { get; private set; } = null!;
    public HardModeController _hardModeController { get; private set; } = null!;

    /// <summary>Runs the battle that is played. It stays known after the battle.</summary>
    public BattleModeController? Mode { get; private set; }
    public BattleMode currentMod { get; set; }
    public bool isPremium { get; private set; }

    /// <summary>A designer plays: no server and no account take part.</summary>
    public static bool IsTest => GameClient.Instance?.typeBattleData == TypeBattleData.Custom;

    void CreateModes()
    {
        _gameController = Object.CreateChild("Chapters", active: false).Add<GameController>();
        _hardModeController = Object.GetOrAdd<HardModeController>();
    }

    public void DisableAllMode()
    {
        if (Mode != null)
        {
            Mode.Leave();
            Mode.Object.SetActive(false);
        }
        (_battleGround.mainField, _battleGround.pvpTeam2Field) = (null, null);
        (countBotDie, countBossDie) = (0, 0);
        // Rules of a hard battle that never began must not make the next one dearer.
        _goldController.Clear();
        IsInWave = false;
    }

    void Enable(BattleModeController mode, BattleMode kind)
    {
        DisableAllMode();
        (Mode, currentMod) = (mode, kind);
        mode.Object.SetActive(true);
        _battleGround.mainField = mode.mainfield;
    }

    public void EnableMainGame()
    {
        var isHard = UserInfo.Current.currentHardMode > 0;
        Enable(_gameController, isHard ? BattleMode.Hard : BattleMode.Normal);
        if (isHard) _hardModeController.SetStats();
    }

    /// <summary>What the running battle began with; the side modes have no such record.</summary>
    public BattleUInfo? BattleRecord => Mode?.Record;

    public WaveInfor? GetWaveInfor(int stageNum) => Mode?.OwnWave ?? _waveController.FindWaveInfor(stageNum);

    /// <summary>The battle goes on from where it was left.</summary>
    public bool IsResumed => BattleUserInfor.Instance is { } setUp && (LeoThapMode() ? setUp.leoThapSaveWave is not null : setUp.saveWave is not null);

    public bool CheckCanSummonTime() => Mode?.CheckCanSummonTime() ?? false;
    public bool CanSpawnBot() => Mode?.CanSpawnBot() ?? false;
    public bool CheckLoadTime() => Mode?.CheckLoadTime() ?? false;
    public bool CanPauseBattle() => Mode?.CanPauseBattle ?? true;
    /// <summary>What lies in the hand may be moved and used.</summary>
    public bool CanArrangeHand() => currentMod == BattleMode.RockBuilder ? CanSpawnBot() : CheckCanSummonTime();

    /// <summary>Towers give their items back between waves only.</summary>
    public bool IsInStateCanUnEquipItem() => !IsInWave;

    public bool CanSetSpeedBattle(out float maxSpeed)
    {
        maxSpeed = Mode?.MaxSpeed ?? 10;
        return maxSpeed > 1;
    }

    public bool IsModePhu() => currentMod is BattleMode.RockBuilder or BattleMode.TowerRush;
    public bool NormalOrHardMode() => currentMod is BattleMode.Normal or BattleMode.Hard;
    public bool LeoThapMode() => currentMod == BattleMode.LeoThap;
    public bool ModeCantMoveTower() => !(Mode?.CanMoveTower ?? true);

    public void CheckPremium() => isPremium = UserInfo.Current.IsHavePremium();

    public void NoteItemMerge()
    {
        if (NormalOrHardMode()) smartHint.HasMergeItem = true;
    }

    /// <summary>Leaves the battle, which counts as lost.</summary>
    public void BackToMenu()
    {
        World.Time.Scale = 1;
        Mode?.ComeToLose(false, true);
    }

    /// <summary>Leaves a battle that is over and tells nobody.</summary>
    public void BackToMenuInMainGame()
    {
        if (!IsTest) Server?.ResetBattleData(false);
        ClearAll();
        Stage?.Leave();
        DisableAllMode();
    }

    public void ResetBattle()
    {
        ClearAll();
        DisableAllMode();
        if (NormalOrHardMode()) Server?.ResetBattleData(true);
        else World.Log.Error("Check mode choi");
    }
}
