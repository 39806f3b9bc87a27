namespace WindingKeep.Battle;

/// <summary>
/// The centre of a battle, through which its parts find each other in every mode. It exists from the main screen on. Modes are in
/// <c>.Modes.cs</c>, lives and critical hits in <c>.Lives.cs</c>, enemies in <c>.Waves.cs</c>, saving and resuming in
/// <c>.Snapshot.cs</c>, reports to the opponent in a duel in <c>.PvP.cs</c>.
/// </summary>
public sealed partial class BattleController : SingletonMono<BattleController>
{
    const int PreloadedCopies = 8;

    IBattleHud hud = new UnseenBattle();

    public BattleGround _battleGround { get; private set; } = null!;
    public ListInventory _listInventory { get; private set; } = null!;
    public ListTower _listTower { get; private set; } = null!;
    public GoldController _goldController { get; private set; } = null!;
    public WaveController _waveController { get; private set; } = null!;
    public ListItem _listItem { get; private set; } = null!;
    public BattleEventController battleEvent { get; private set; } = null!;
    public BloodController bloodController { get; } = new();
    public RandomInBattle randomRate { get; } = new();
    public SmartHint smartHint { get; } = new();

    /// <summary>Hears what happens in the battle, in order to show it. When its screen is gone, one that shows nothing takes its place.</summary>
    public IBattleHud Hud
    {
        get => hud is Component { IsRunning: false } ? hud = new UnseenBattle() : hud;
        set => hud = value;
    }

    public IBattleStage? Stage { get; set; }

    /// <summary>Silver for selling a tower, by its merge level. No mode lets the player sell towers.</summary>
    public static Param<int> sellRatio => ConfigManager.towerConfig.towersellPrice;

    public static int CaculateSellPrice(int towerlevel) => sellRatio.stats[towerlevel];

    /// <summary>Saves the battle and reports its result. Null when nothing is to be kept.</summary>
    public IBattleServer? Server { get; set; }

    public IBattleChronicle? Chronicle { get; set; }

    protected override void OnFirstWake()
    {
        Object.Persistent = true;
        _battleGround = Object.GetOrAdd<BattleGround>();
        _listInventory = Object.GetOrAdd<ListInventory>();
        _listTower = Object.GetOrAdd<ListTower>();
        _goldController = Object.GetOrAdd<GoldController>();
        _waveController = Object.GetOrAdd<WaveController>();
        _listItem = Object.GetOrAdd<ListItem>();
        battleEvent = Object.GetOrAdd<BattleEventController>();
        Object.GetOrAdd<SoundFXController>();
        CreateModes();
        World.BackgroundChanged += OnBackgroundChanged;
        World.Ending += Keep;
    }

    protected override void OnDestroy()
    {
        World.BackgroundChanged -= OnBackgroundChanged;
        World.Ending -= Keep;
    }

    /// <summary>Saves the battle, where its mode can do that, because the player leaves the game and may come back.</summary>
    public void Keep() => Mode?.Keep();

    void OnBackgroundChanged(bool isLeft)
    {
        if (isLeft && IsInWaveBattle && CanPauseBattle()) Hud.ShowPause();
    }

    public BattlefieldController? GetBattlefieldCtl() => _battleGround.mainField;

    public ListTowerController? GetMainListTowerController() => GetBattlefieldCtl()?._listTowerController;

    public void PreLoad(IEnumerable<string> towers)
    {
        PreLoad(World.Resources.Find<Template>("Prefabs/Bot/" + GeneralBotConfig.NormalBot));
        foreach (var tower in towers) PreLoad(World.Resources.Find<Template>("Prefabs/Tower/" + tower));
    }

    static void PreLoad(Template? template)
    {
        if (template is not null) SimplePool.Preload(template, PreloadedCopies);
    }

    /// <summary>Clears everything that belongs to the battle, whatever state it is in.</summary>
    public void ClearAll()
    {
        Stage?.Clear();
        BattleUserInfor.Instance?.ResetBattleUInfo();
        battleEvent.SetUpStartGame();
        battleEvent.ResetEventAttribute();
        _listInventory.Despawn();
        _goldController.Clear();
        _listTower.Clear();
        _waveController.DespawnAllBots();
        _battleGround.ClearBoard();
        _listItem.Clear();
        _hardModeController.Forget();
        randomRate.Reset();
        smartHint.Reset();
        SoundFXController.Instance?.Clear();
        World.Time.Scale = 1;
    }
}
