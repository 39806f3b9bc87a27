namespace WindingKeep.Battle;

/// <summary>The records of the current battle, and the saved board from which an interrupted one resumes. The battle changes them.</summary>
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

    /// <summary>Clears everything but the record of a duel, which stays until the next duel replaces it.</summary>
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
    /// Gets the record for the mode that is about to be played. For a test battle or the training it is there when this returns;
    /// for others the source delivers it. The record of a duel arrives without being requested.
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

    /// <summary>Returns a tower as a card of that level makes it. With -1, the level of the player's own card counts.</summary>
    public TowerInfor GenerateTowerInfor(string codeName, int level) =>
        BattleRecordBuilder.TowerOfCard(codeName, level < 0 ? UserInfo.Current.FindTower(codeName)?.towerCardLevel ?? 1 : level);

    static TestDataConfig? TestBattle => GameClient.Instance?.typeBattleData == TypeBattleData.Custom ? ConfigManager.testBattleData : null;

    static T WithEvents<T>(T record) where T : BattleUInfo
    {
        BattleEventController.Instance?.SetupEvents(record.events);
        return record;
    }
}
