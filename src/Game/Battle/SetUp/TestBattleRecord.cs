namespace WindingKeep.Battle;

/// <summary>Battles that a designer has set up for a test. Their towers are as strong as those of a player with exactly these cards.</summary>
public static class TestBattleRecord
{
    public static BattleUInfo Chapter(TestDataConfig test, RandomSource random)
    {
        // The designer counts chapters from 1.
        var chapter = test.chapter - 1;
        var board = ConfigManager.battleGroundConfig.chapterBoards[chapter];
        return new BattleUInfo
        {
            chapter = chapter,
            _allTowerInfors = SetBattleDataCustom(test, board.size, board.boardInfors, random),
            _allWaveInfor = test.waves,
            events = new BattleEventDraw(random).GetEventInfors(chapter),
        };
    }

    public static LeoThapBattleUInfor LeoThap(TestDataConfig test, RandomSource random)
    {
        var map = ConfigManager.leoThapConfig.mapRandom[test.mapLeoThap];
        var waves = AllWaveInfor.Clone(test.leoThapWaves ?? new AllWaveInfor { waveInfors = map.waveInfors });
        return new LeoThapBattleUInfor
        {
            mapIndex = test.mapLeoThap,
            _allTowerInfors = SetBattleDataCustom(test, map.size, map.boardInfors, random),
            _allWaveInfor = waves,
            events = new BattleEventDraw(random).GetEventInforsLeoThap(test.mapLeoThap, waves.waveInfors),
        };
    }

    static BattleData SetBattleDataCustom(TestDataConfig test, Vector2Board size, List<BoardInfor> boardInfors, RandomSource random)
    {
        var battle = new BattleDataBuilder(Player(test)).Build(test.towers.Select(t => t.Tkey), size, boardInfors, random);
        (battle.battleCritRate, battle.battleCritDamage) = (test.battleCritRate, test.battleCritDamage);
        return battle;
    }

    static UserInfo Player(TestDataConfig test) => new()
    {
        listTower = test.towers.ConvertAll(tower => Card(tower, test.masteryLevelTowers.Find(m => m.codeName == tower.Tkey)?.stats ?? [])),
        talentData = new TalentData { talentInfos = test.talentInfos },
    };

    /// <summary>Returns a card. The designer counts card levels from 0, and lists the levels of the left and the right mastery.</summary>
    static TowerData Card(AParam<int> tower, List<int> masteries) => new()
    {
        codeName = tower.Tkey,
        towerCardLevel = Math.Max(0, tower.Tvalue) + 1,
        masteryLeftLevel = masteries.ElementAtOrDefault(0),
        masteryRightLevel = masteries.ElementAtOrDefault(1),
    };
}
