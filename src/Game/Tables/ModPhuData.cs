/*
 * Describes two side modes as plain data without logic. ModPhuData holds one settings object for
 * each mode, and both settings classes inherit their shared numbers from GeneralModPhu. Each mode
 * keeps two lists of boards, beginers and random, whose entries carry their own size, board parts
 * and waves.
 */
namespace WindingKeep.Tables;

/// <summary>The two side modes.</summary>
public class ModPhuData
{
    public RockBuilders rockMods = new();
    public TowerRushes towerMods = new();
}

public class GeneralModPhu
{
    public int maxTries;
    public float battleCritDamage;
    public float battleCritRate;
    public long payGemToPlay;
}

public class RockBuilders : GeneralModPhu
{
    public List<RockBuilder> beginers = [];
    public List<RockBuilder> random = [];
    public int maxGems;
}

/// <summary>A board on which the towers already stand. The player places rocks to make the enemies' way longer.</summary>
public class RockBuilder
{
    public List<CompleteTower> towers = [];
    public Vector2Board size = new();
    public List<BoardInfor> boardInfors = [];
    public BotGateInfor[] waveInfor = [];
    public int numStone;
}

public class CompleteTower
{
    public Vector2Board pos = new();
    public string towerName = "";
    public int level;
    public List<ItemType> items = [];
}

public class TowerRushes : GeneralModPhu
{
    public List<TowerRush> beginers = [];
    public List<TowerRush> random = [];
    public List<SlotPacksConfig> packConfigs = [];
    public List<EventInfo> events = [];
    /// <summary>
    /// A single price, while priceForgeRefresh holds a list of them.
    /// </summary>
    public AParam<int> priceMerchantRefresh = new();
    public Param<int> priceForgeRefresh = new();
    public int maxGolds;
}

/// <summary>One long wave against the towers of a chosen pack.</summary>
public class TowerRush
{
    public TowerPack[] towerPacks = [];
    public Vector2Board size = new();
    public List<BoardInfor> boardInfors = [];
    public BotGateInfor[] waveInfor = [];
    public int eventTier;
}

/// <summary>
/// The two arrays belong together by index: towerLevels[i] is the level of towerNames[i], so keep
/// their length and order equal. PvPConfig.Even builds its packs this way.
/// </summary>
public class TowerPack
{
    public string[] towerNames = [];
    public int[] towerLevels = [];
}

public class SlotPacksConfig
{
    public List<AParam<float>> slotPercentage = [];
}
