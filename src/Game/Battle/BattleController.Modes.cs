namespace WindingKeep.Battle;

public sealed partial class BattleController
{
    readonly Dictionary<BattleMode, BattleModeController> modes = [];

    public GameController _gameController { get; private set; } = null!;
    public HardModeController _hardModeController { get; private set; } = null!;

    /// <summary>Runs the battle that is played. It stays known after the battle.</summary>
    public BattleModeController? Mode { get; private set; }
    public BattleMode currentMod => Mode?.Kind ?? BattleMode.Normal;
    public bool isPremium { get; private set; }

    /// <summary>A designer plays: no server and no account take part.</summary>
    public static bool IsTest => GameClient.Instance?.typeBattleData == TypeBattleData.Custom;

    void CreateModes()
    {
        _hardModeController = Object.GetOrAdd<HardModeController>();
        _gameController = AddMode<GameController>("Chapters", BattleMode.Normal, BattleMode.Hard);
    }

    /// <summary>Features bring theirs before the first battle.</summary>
    public T AddMode<T>(string name, params ReadOnlySpan<BattleMode> kinds) where T : BattleModeController, new()
    {
        var mode = Object.CreateChild(name, active: false).Add<T>();
        foreach (var kind in kinds) modes.Add(kind, mode);
        return mode;
    }

    public BattleModeController? FindMode(BattleMode kind) => modes.GetValueOrDefault(kind);

    public void DisableAllMode()
    {
        if (Mode != null)
        {
            Mode.Leave();
            Mode.Object.SetActive(false);
        }
        (_battleGround.mainField, _battleGround.pvpTeam2Field) = (null, null);
        countBotDie = countBossDie = countMergeItem = 0;
        // Rules of a hard battle that never began must not make the next one dearer.
        _goldController.Clear();
        (IsInWaveBattle, IsOpponentInWave) = (false, false);
    }

    public void Enable(BattleModeController mode, BattleMode kind)
    {
        DisableAllMode();
        (Mode, mode.startBattle) = (mode, World.Time.RealTime);
        mode.Object.SetActive(true);
        (_battleGround.mainField, _battleGround.pvpTeam2Field) = (mode.mainfield, mode.pvpTeam2Field);
        mode.Enter(kind);
    }

    public void EnableMainGame() => Enable(_gameController, BattleMode.Normal);

    /// <summary>Begins a battle, unless its record has come already with one of its own. False for a mode that the game doesn't have.</summary>
    public bool Begin(BattleMode kind, bool isSaved = false)
    {
        if (!modes.TryGetValue(kind, out var mode)) return false;
        CheckPremium();
        Enable(mode, kind);
        if (!isSaved) BattleUserInfor.Instance?.LoadBattleUInfor();
        mode.Begin();
        return true;
    }

    /// <summary>What the running battle began with; the side modes have no such record.</summary>
    public BattleUInfo? BattleRecord => Mode?.Record;

    public WaveInfor? GetWaveInfor(int stageNum) => Mode?.OwnWave ?? _waveController.FindWaveInfor(stageNum);

    public bool CheckCanSummonTime() => Mode?.CheckCanSummonTime() ?? false;
    public bool CanSpawnBot() => Mode?.CanSpawnBot() ?? false;
    public bool CheckLoadTime() => Mode?.CheckLoadTime() ?? false;
    public bool CanPauseBattle() => Mode?.CanPauseBattle ?? true;
    public bool CanArrangeHand() => Mode?.CanArrangeHand ?? false;
    public bool ModeCantMoveTower() => !(Mode?.CanMoveTower ?? true);

    public bool IsInStateCanUnEquipItem() => Mode?.CanUnEquipItem ?? true;

    public bool CanSetSpeedBattle(out float maxSpeed)
    {
        maxSpeed = Mode?.MaxSpeed ?? 10;
        return maxSpeed > 1;
    }

    public bool IsModePhu() => currentMod is BattleMode.RockBuilder or BattleMode.TowerRush;
    public bool NormalOrHardMode() => currentMod is BattleMode.Normal or BattleMode.Hard;
    public bool LeoThapMode() => currentMod == BattleMode.LeoThap;

    public void CheckPremium() => isPremium = UserInfo.Current.IsHavePremium();

    public void NoteItemMerge() => countMergeItem++;

    /// <summary>Leaves the battle, which counts as lost.</summary>
    public void BackToMenu()
    {
        World.Time.Scale = 1;
        Mode?.ComeToLose(false, true);
    }

    /// <summary>Leaves a side mode that is over. The battle that the server keeps is one of the chapters, and stays.</summary>
    public void BackToMenuInMainGame()
    {
        ClearAll();
        Stage?.Leave();
        DisableAllMode();
    }

    public void ResetBattle()
    {
        ClearAll();
        DisableAllMode();
        Mode?.Restart();
    }
}
