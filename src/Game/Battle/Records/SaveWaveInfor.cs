namespace WindingKeep.Battle;

/// <summary>The board as it is before a wave. An interrupted battle resumes from it.</summary>
public class SaveWaveInfor
{
    /// <summary>Number of waves survived so far.</summary>
    public int wave;
    public List<CompleteTowerInBattle>? tower;
    public List<SaveInventoryInfor?>? inventory;
    public List<CompleteItemInBattle>? summonItem;
    public List<CompleteItemInBattle>? queueItems;
    public List<BuffBlock>? buffBlocks;
    public List<BuffBlock>? neftBlocks;
    public int currentGold;
    public int currentNeedToSummon;
    public int currentBlood;
    public int remainRevie;
    public bool allowResume;
    /// <summary>The state of the random numbers for summons. Null in battles saved by older versions.</summary>
    public ulong? dice;
    /// <summary>The next wave, if an accepted challenge has changed it.</summary>
    public WaveInfor? challenge;
    /// <summary>What is left of the offer that was open when the battle was saved.</summary>
    public EventInforInBattle? offer;
    /// <summary>A curse that has been announced but isn't in force yet.</summary>
    public StatsHardMode? curse;
    /// <summary>Null in battles saved by older versions.</summary>
    public BattleDeeds? deeds;
}

public class LeoThapSaveWaveInfor : SaveWaveInfor
{
    public List<BuffType>? listBuffsLeoThap;
    public long dmgInWave;
}

public class PVPSaveWaveInfor : SaveWaveInfor
{
    public string? pvpBattleID;
    public string? battleID;
    public int state;
    public float battleTime;
}

public class CompleteTowerInBattle
{
    public Vector2Board pos = new();
    public string towerName = "";
    public int level;
    public List<CompleteItemInfor>? items;
    /// <summary>Number of waves for which the tower is still locked.</summary>
    public int remainBlocked;

    public CompleteTowerInBattle() { }

    public CompleteTowerInBattle(Vector2Board pos, string towerName, int level, List<CompleteItemInfor> items, int remainBlocked) =>
        (this.pos, this.towerName, this.level, this.items, this.remainBlocked) = (pos, towerName, level, items, remainBlocked);
}

public class CompleteItemInBattle
{
    public ItemType item = new();
    public float buffStats;

    public CompleteItemInBattle() { }

    public CompleteItemInBattle(CompleteItemInfor infor) => (item, buffStats) = (infor.ToItemType(), infor._infor.buffStats);
}

/// <summary>A cell that strengthens or weakens the tower on it.</summary>
public class BuffBlock
{
    public Vector2Board pos = new();
    public TypeStats type;
    public float stats;

    public BuffBlock() { }

    public BuffBlock(Vector2Board pos, TypeStats type, float stats) => (this.pos, this.type, this.stats) = (pos, type, stats);
}

public enum InventoryUIType { TOWER, ITEM, STONE, NONE }

/// <summary>One place of the hand.</summary>
public class SaveInventoryInfor
{
    public InventoryUIType type;
    public AParam<int>? tower;
    public ItemType? item;

    public SaveInventoryInfor() { }

    public SaveInventoryInfor(InventoryUIType type) => this.type = type;

    public SaveInventoryInfor(AParam<int> tower) => (type, this.tower) = (InventoryUIType.TOWER, tower);

    public SaveInventoryInfor(CompleteItemInfor item) => (type, this.item) = (InventoryUIType.ITEM, item.ToItemType());

    public SaveInventoryInfor(ItemType item) => (type, this.item) = (InventoryUIType.ITEM, ItemType.Clone(item));
}
