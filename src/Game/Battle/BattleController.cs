namespace WindingKeep.Battle;

/// <summary>
/// Where the parts of a battle find each other, whichever mode is played. Lives and critical hits are in <c>.Lives.cs</c>,
/// what an opponent in a duel is told in <c>.PvP.cs</c>.
/// </summary>
public sealed partial class BattleController : Single<BattleController>
{
    public BattleGround _battleGround { get; private set; } = null!;
    public GoldController _goldController { get; private set; } = null!;
    public WaveController _waveController { get; private set; } = null!;
    public ListItem _listItem { get; private set; } = null!;
    public BloodController bloodController { get; } = new();
    public RandomInBattle randomRate { get; } = new();
    public BattleMode currentMod { get; set; }

    protected override void OnFirstWake()
    {
        Object.Persistent = true;
        _battleGround = Object.GetOrAdd<BattleGround>();
        _goldController = Object.GetOrAdd<GoldController>();
        _waveController = Object.GetOrAdd<WaveController>();
        _listItem = Object.GetOrAdd<ListItem>();
        Object.GetOrAdd<SoundFXController>();
    }

    public BattlefieldController? GetBattlefieldCtl() => _battleGround.mainField;

    public ListTowerController? GetMainListTowerController() => GetBattlefieldCtl()?._listTowerController;

    public bool IsModePhu => currentMod is BattleMode.RockBuilder or BattleMode.TowerRush;

    /// <summary>What the running battle began with; the side modes have no such record.</summary>
    public BattleUInfo? BattleRecord => BattleUserInfor.Instance is not { } setUp ? null : currentMod switch
    {
        BattleMode.Normal or BattleMode.Hard or BattleMode.Tutorial => setUp.battleUInfo,
        BattleMode.LeoThap => setUp.leoThapBattleUInfor,
        BattleMode.PvP => setUp.pvpBattleUInfor,
        _ => null,
    };

    public WaveInfor? GetWaveInfor(int stageNum) => BattleRecord?.allWaveInfor?.waveInfors.Find(w => w.stageNum == stageNum);
}
