namespace WindingKeep.Battle;

/// <summary>Everything a battle begins with.</summary>
public class BattleUInfo
{
    public string id = "";
    public long GID;
    /// <summary>Counted from 0.</summary>
    public int chapter;
    public BattleData? _allTowerInfors;
    public AllWaveInfor? _allWaveInfor;
    public List<EventInforInBattle>? events;
    public ItemType[]? blessingItems;
    /// <summary>0 is the normal mode.</summary>
    public int hardModeLevel;
    public DateTime date;
    public Vector2Board? size;
    public List<BoardInfor>? boardInfors;
    public int startGold = 10;
    public int startBlood = 3;
    public int startGoldToSummon = 3;
    public int remainRevive = 1;

    [JsonIgnore] public BattleData? allTowerInfors => _allTowerInfors;
    [JsonIgnore] public AllWaveInfor? allWaveInfor => _allWaveInfor;
}

public class LeoThapBattleUInfor : BattleUInfo
{
    public int mapIndex;
    public int bossIndex;
    public int visualMap;
}

public class PvPBattleUInfor : BattleUInfo
{
    public string pvpBattleID = "";
    public PvPTrophy? myTeam;
    public PvPTrophy? enemyTeam;
    public PvPBossConfig[]? bosses;
    public PvPMap? pvpMap;
    public int visualMap;
    public float timeDelayEndWave = 2;
    public float timeChooseTower = 30;
    /// <summary>True when the opponent's board repeats the player's own actions.</summary>
    public bool isSelf;
    public PvpResult result;
    public bool getReward;
    public int trophy;
    public GeneralReward? reward;
    public int adsTrophy;

    public int GetCostSummon(string codeName) => PvPBossConfig.GetCostSummon(bosses, codeName);
}

/// <summary>The towers of a battle, and what applies to all of them.</summary>
public class BattleData
{
    public List<TowerInfor> listTowers = [];
    public List<TowerAttribute> attributeAppliedInBattle = [];
    public List<BuffBlock>? buffBlocks;
    /// <summary>Cells that the boosts of a tower climb can still light up.</summary>
    public List<BuffBlock>? availableBuffBlocks;
    public float battleCritDamage;
    public float battleCritRate;
}

/// <summary>An event that follows a wave.</summary>
public class EventInforInBattle
{
    public int wave;
    public bool isShowAds;
    public EventTypeNum type;
    public List<ItemType>? listItems;
    public List<ItemType>? adsItems;
    public bool hasRequired;
    public ParamsForEachChapter<float>? required;
}
