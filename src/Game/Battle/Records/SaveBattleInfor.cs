namespace WindingKeep.Battle;

/// <summary>The server's record of a running battle, with an entry for the board of each wave.</summary>
public class SaveBattleInfor
{
    public string battleId = "";
    public long gid;
    public int chapter;
    public int hardMode;
    public DateTime startTimeBattle;
    public List<SaveWaveInfor?> waveBattles = [];
    public List<ProtectInforWave?> protectWaveBattles = [];
    public BattleData? battleData;
    public AllWaveInfor? allWaves;

    public SaveBattleInfor() { }

    public SaveBattleInfor(string battleId, int chapter, int hardMode, long gid, BattleData battleData, AllWaveInfor allWaves)
        : this(battleId, gid, battleData, allWaves, ConfigManager.GetHighestAvailableWaves()) => (this.chapter, this.hardMode) = (chapter, hardMode);

    protected SaveBattleInfor(string battleId, long gid, BattleData battleData, AllWaveInfor allWaves, int places)
    {
        (this.battleId, this.gid, this.battleData, this.allWaves) = (battleId, gid, battleData, allWaves);
        waveBattles = [.. new SaveWaveInfor?[places]];
        protectWaveBattles = [.. new ProtectInforWave?[places]];
    }
}

public class LeoThapSaveBattleInfor
{
    public string battleId = "";
    public long gid;
    public List<LeoThapSaveWaveInfor?> waveBattles = [];
    public List<ProtectInforWave?> protectWaveBattles = [];
    public BattleData? battleData;
    public AllWaveInfor? allWaves;
    public int mapVisual;

    public LeoThapSaveBattleInfor() { }

    public LeoThapSaveBattleInfor(string battleId, long gid, int mapVisual, BattleData battleData, AllWaveInfor allWaves)
    {
        (this.battleId, this.gid, this.mapVisual, this.battleData, this.allWaves) = (battleId, gid, mapVisual, battleData, allWaves);
        waveBattles = [.. new LeoThapSaveWaveInfor?[ConfigManager.GetHighestAvailableWaves()]];
        protectWaveBattles = [.. new ProtectInforWave?[ConfigManager.GetHighestAvailableWaves()]];
    }
}

public class PVPSaveBattleInfor : SaveBattleInfor
{
    const int Waves = 7;

    public string pvpBattleID = "";
    public int myTeam;

    public PVPSaveBattleInfor() { }

    public PVPSaveBattleInfor(string battleId, string pvpBattleID, int myTeam, long gid, BattleData battleData, AllWaveInfor allWaves)
        : base(battleId, gid, battleData, allWaves, Waves) => (this.pvpBattleID, this.myTeam) = (pvpBattleID, myTeam);
}

/// <summary>A battle described by plain tables of numbers.</summary>
public class DefaultBattle
{
    public List<DefaultTowerData> tower = [];
    public AllWaveInfor? waveInfor;
    public float battleCritRate;
    public float battleDamage;
}

public class DefaultTowerData
{
    public string codeName = "";
    public List<OrderedDictionary<string, float>> defaultStats = [];

    public DefaultTowerData() { }

    public DefaultTowerData(string codeName, List<TowerAttribute> attributes)
    {
        this.codeName = codeName;
        for (var tier = 0; tier < TowerAttribute.MergeLevels; tier++)
        {
            var stats = new OrderedDictionary<string, float>();
            foreach (var attribute in attributes) stats.Add(attribute.attributeType.ToString(), attribute.value[tier]);
            defaultStats.Add(stats);
        }
    }
}

/// <summary>The server's record of a player's side mode.</summary>
public class ModPhuInfor
{
    public string? ID;
    public int modPhuType;
    public long GID;
    public int numTries;
    public int modPhuOption;
    public float perCompleted;
    public bool soldPayPlay;
    public string? date;
}
