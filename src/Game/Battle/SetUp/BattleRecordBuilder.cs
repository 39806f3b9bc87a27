namespace WindingKeep.Battle;

/// <summary>Creates the records that battles begin with. The same account and the same random numbers give the same record.</summary>
public static class BattleRecordBuilder
{
    /// <summary>Returns a battle of a chapter, counted from 0. The hard-mode level 0 is the normal mode.</summary>
    public static BattleUInfo Build(UserInfo account, int chapter, int hardModeLevel, RandomSource random)
    {
        var board = ConfigManager.battleGroundConfig.chapterBoards[chapter];
        return new BattleUInfo
        {
            id = NewId(random),
            GID = account.GID,
            chapter = chapter,
            hardModeLevel = hardModeLevel,
            size = board.size,
            boardInfors = board.boardInfors,
            _allTowerInfors = new BattleDataBuilder(account).Build(Deck(account), board.size, board.boardInfors, random),
            _allWaveInfor = Json.Copy(ConfigManager.chapterConfigs.Find(chapter)!.allWaveInfor),
            events = new BattleEventDraw(random).RandomEventInfors(chapter, account),
        };
    }

    /// <summary>Returns a battle of the tower climb against one of the map's bosses. It looks like a chapter.</summary>
    public static LeoThapBattleUInfor BuildLeoThap(UserInfo account, int mapIndex, int bossIndex, int visualMap, RandomSource random)
    {
        var climb = ConfigManager.leoThapConfig;
        var map = climb.mapRandom[mapIndex];
        var rank = Math.Clamp(account.gamer?.leoThapData?.rankIndex ?? 0, 0, climb.hpRaitoRank.Count - 1);
        return new LeoThapBattleUInfor
        {
            id = NewId(random),
            GID = account.GID,
            mapIndex = mapIndex,
            bossIndex = bossIndex,
            visualMap = visualMap,
            size = map.size,
            boardInfors = map.boardInfors,
            _allTowerInfors = new BattleDataBuilder(account).Build(Deck(account), map.size, map.boardInfors, random),
            _allWaveInfor = new AllWaveInfor { hpRatio = climb.hpRaitoRank[rank], waveInfors = Json.Copy(map.waveInfors) },
            events = new BattleEventDraw(random).GetEventInforsLeoThap(mapIndex),
        };
    }

    /// <summary>Returns the training battle, with the first deck as a new player gets it.</summary>
    public static BattleUInfo BuildTutorial() => new()
    {
        _allTowerInfors = new BattleData { listTowers = ConfigManager.deckDefault.ConvertAll(tower => TowerOfCard(tower, 1)) },
        _allWaveInfor = Json.Copy(ConfigManager.chapterConfigs._tutorial.allWaveInfor),
    };

    /// <summary>Returns a tower as a card of that level makes it, without anything else that the player can improve.</summary>
    public static TowerInfor TowerOfCard(string codeName, int level) =>
        new BattleDataBuilder(new UserInfo { listTower = [new TowerData { codeName = codeName, towerCardLevel = level }] }).GenerateTowerInfor(codeName, []);

    static List<string> Deck(UserInfo account) => account.GetTowerInDeck(account.GetCurrentDeck());

    static string NewId(RandomSource random)
    {
        Span<ulong> bits = [random.NextBits(), random.NextBits()];
        return new Guid(System.Runtime.InteropServices.MemoryMarshal.AsBytes(bits)).ToString();
    }
}
