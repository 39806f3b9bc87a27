namespace WindingKeep.Tables;

/// <summary>The table of all towers and card qualities.</summary>
public class TowerConfig
{
    public List<TowerConfigInfo> towerConfigInfos = [];
    public List<QualityInfo> qualityInfos = [];
    public Param<int> towersellPrice = new();

    public TowerConfigInfo? GetTowerConfigInfor(string? codeName) => towerConfigInfos.Find(t => t.codeName == codeName);

    public QualityInfo? GetQuality(string? cardQuality) => qualityInfos.Find(q => q.cardQuality == cardQuality);
}

/// <summary>The design of one tower.</summary>
public class TowerConfigInfo
{
    public string codeName = "";
    public string towerName = "";
    public string description = "";
    public string towerImage = "";
    public string cardQuality = "";
    /// <summary>By card level. A single value counts for every level.</summary>
    public List<TowerAttribute> towerAttributes = [];
    /// <summary>Multipliers by merge level.</summary>
    public List<TowerAttribute> towerAttributesByTier = [];
    public List<MasteryAttribute> masteryAttributesLeft = [];
    public List<MasteryAttribute> masteryAttributesRight = [];
    public int[] requireTowerCardPerLevel = [];
    public int[] requireGoldPerLevel = [];
    public int[] requireShardPerLevel = [];

    /// <summary>
    /// Returns how many cards the next card level needs, or 0 when there is none. A tower that was just found counts as one
    /// of level 1.
    /// </summary>
    public int CardsForNextLevel(int level) => Math.Max(1, level) is var own && own < requireTowerCardPerLevel.Length ? requireTowerCardPerLevel[own] : 0;

    /// <summary>Returns an attribute at each merge level, for a card of the first level.</summary>
    public TowerAttribute FirstLevel(TowerAttribute attribute) =>
        towerAttributesByTier.Find(t => t.attributeType == attribute.attributeType) is { } multipliers
            ? new TowerAttribute(attribute.attributeType, multipliers.value, attribute.value[0])
            : new TowerAttribute(attribute.attributeType, attribute.value[0]);
}

public class QualityInfo
{
    public string cardQuality = "";
    public float percentDamagePerLevel;
    public float percentCritDamagePerLevel;
    public float percentCritRatePerLevel;
    public long[] userExpFromCard = [];
    public long[] towerRequireExp = [];

    /// <summary>Returns the mastery level that belongs to some experience, from 0: the last threshold that it has reached.</summary>
    public int MasteryLevel(long experience) => Array.FindLastIndex(towerRequireExp, needed => needed <= experience);

    public bool IsMaster(long experience) => MasteryLevel(experience) == towerRequireExp.Length - 1;

    public string cardBg = "";
    public string lvlBg = "";
    public string cardIcon = "";
    public string chestBg = "";
}

/// <summary>One step of a mastery branch.</summary>
public class MasteryAttribute
{
    public int id;
    public bool isLeft;
    public int userLevelRequire;
    public int masteryLevelRequire;
    public TowerAttribute towerAtb = new();
    public TruResourceInfo resourceTieuHao = new();
}

/// <summary>What something costs in each currency.</summary>
public class TruResourceInfo
{
    public long goldTieuHao;
    public long gemTieuHao;
    public long shardTieuHao;
    public long runeTieuHao;

    public TruResourceInfo() { }

    public TruResourceInfo(long gold, long shards) => (goldTieuHao, shardTieuHao) = (gold, shards);

    public TruResourceInfo(string currency, long price)
    {
        switch (currency)
        {
            case RewardChung.GEM: gemTieuHao = price; break;
            case RewardChung.GOLD: goldTieuHao = price; break;
            case RewardChung.SHARD: shardTieuHao = price; break;
            case RewardChung.RUNE: runeTieuHao = price; break;
        }
    }
}
