namespace WindingKeep.Battle;

/// <summary>
/// What the battle that is loaded or played begins with, and the board from which an interrupted one goes on. The battle
/// changes these very records.
/// </summary>
public sealed class BattleUserInfor : SingletonMono<BattleUserInfor>
{
    IBattleSource? source;

    public BattleUInfo? battleUInfo { get; set; }
    public SaveWaveInfor? saveWave { get; set; }
    public LeoThapBattleUInfor? leoThapBattleUInfor { get; set; }
    public LeoThapSaveWaveInfor? leoThapSaveWave { get; set; }
    public PvPBattleUInfor? pvpBattleUInfor { get; set; }

    public IBattleSource Source
    {
        get => source ??= new LocalBattleSource(World.Random);
        set => source = value;
    }

    protected override void OnFirstWake() => Object.Persistent = true;

    /// <summary>Forgets everything but the record of a duel, which only the next duel replaces.</summary>
    public void ResetBattleUInfo()
    {
        (battleUInfo, saveWave) = (null, null);
        (leoThapBattleUInfor, leoThapSaveWave) = (null, null);
    }

    public void UpdateBattleUserInfor(BattleUInfo battleInfor, SaveWaveInfor? saveWaveInfor)
    {
        (UserInfo.Current.currentChapter, UserInfo.Current.currentHardMode) = (battleInfor.chapter, battleInfor.hardModeLevel);
        (battleUInfo, saveWave) = (battleInfor, saveWaveInfor);
        BattleEventController.Instance?.SetupEvents(battleInfor.events);
    }

    public void UpdateLeoThapBattleUserInfor(LeoThapBattleUInfor battleInfor, LeoThapSaveWaveInfor? saveWaveInfor)
    {
        (leoThapBattleUInfor, leoThapSaveWave) = (battleInfor, saveWaveInfor);
        BattleEventController.Instance?.SetupEvents(battleInfor.events);
    }

    public void UpdatePvPBattleUserInfor(PvPBattleUInfor battleInfor)
    {
        pvpBattleUInfor = battleInfor;
        BattleEventController.Instance?.SetupEvents(battleInfor.events);
    }

    /// <summary>
    /// Gets the record of the mode that is about to be played. A test battle and the training have theirs when this returns;
    /// else the source hands it in. A duel's comes by itself.
    /// </summary>
    public void LoadBattleUInfor()
    {
        ResetBattleUInfo();
        BattleController.Instance?.Mode?.LoadRecord();
    }

    public void LoadDataForMainGame()
    {
        if (TestBattle is { } test) battleUInfo = WithEvents(TestBattleRecord.Chapter(test, World.Random));
        else Source.RequestStartBattle();
    }

    public void LoadTutorialBattleUInfor() => battleUInfo = BattleRecordBuilder.BuildTutorial();

    public void LoadDataForLeoThap()
    {
        if (TestBattle is { } test) leoThapBattleUInfor = WithEvents(TestBattleRecord.LeoThap(test, World.Random));
        else Source.RequestStartBattleLeoThap();
    }

    /// <summary>A tower as a card of that level makes it, or with -1 the player's own card.</summary>
    public TowerInfor GenerateTowerInfor(string codeName, int level) =>
        BattleRecordBuilder.TowerOfCard(codeName, level < 0 ? UserInfo.Current.FindTower(codeName)?.towerCardLevel ?? 1 : level);

    static TestDataConfig? TestBattle => GameClient.Instance?.typeBattleData == TypeBattleData.Custom ? ConfigManager.testBattleData : null;

    static T WithEvents<T>(T record) where T : BattleUInfo
    {
        BattleEventController.Instance?.SetupEvents(record.events);
        return record;
    }
}
