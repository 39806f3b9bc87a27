namespace WindingKeep.Battle;

public sealed partial class BattleController
{
    readonly Dictionary<BattleMode, BattleModeController> modes = [];

    public GameController _gameController { get; private set; } = null!;
    public HardModeController _hardModeController { get; private set; } = null!;

    /// <summary>The mode whose battle is played. It stays set after the battle. Null before the first one.</summary>
    public BattleModeController? Mode { get; private set; }
    public BattleMode currentMod => Mode?.Kind ?? BattleMode.Normal;
    public bool isPremium { get; private set; }

    /// <summary>True in a test battle that a designer has set up. It involves neither the server nor the account.</summary>
    public static bool IsTest => GameClient.Instance?.typeBattleData == TypeBattleData.Custom;

    void CreateModes()
    {
        _hardModeController = Object.GetOrAdd<HardModeController>();
        _gameController = AddMode<GameController>("Chapters", BattleMode.Normal, BattleMode.Hard);
    }

    /// <summary>Adds the controller for one or more modes. Features call this before the first battle.</summary>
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
        // A hard battle that was set up but never began may have raised the price of summons. The next battle must not inherit that.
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

    /// <summary>
    /// Begins a battle of this mode. Requests its record, unless the battle was saved and its record is loaded already. Returns
    /// false when the game doesn't have the mode.
    /// </summary>
    public bool Begin(BattleMode kind, bool isSaved = false)
    {
        if (!modes.TryGetValue(kind, out var mode)) return false;
        CheckPremium();
        Enable(mode, kind);
        if (!isSaved) BattleUserInfor.Instance?.LoadBattleUInfor();
        mode.Begin();
        return true;
    }

    /// <summary>The record that the running battle began with. Null in side modes, which have none.</summary>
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

    /// <summary>Leaves a side mode that is over, or a climb that is put aside, without reporting a result. Saved battles stay saved.</summary>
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
