namespace WindingKeep.Tables;

/// <summary>The table of items and of the skills they can carry.</summary>
public class ItemConfig
{
    public List<ItemInfor> items = [];
    public int maxItemPerTower;
    public List<AdditionalSkillInfor> listAdditional = [];

    public ItemInfor? GetItemInfor(ItemType item) => GetItemInfor(item.type, item.level);

    /// <summary>Returns a copy, which the caller may change. Null when there is no such item.</summary>
    public ItemInfor? GetItemInfor(ITEMTYPE type, int level) => items.Find(i => i.itemType == type && i.level == level)?.Clone();

    public ItemActiveType GetItemActiveType(ITEMTYPE type) => type switch
    {
        ITEMTYPE.item_atk or ITEMTYPE.item_range or ITEMTYPE.item_atkspd => ItemActiveType.AttachToTower,
        ITEMTYPE.item_up_star => ItemActiveType.ActiveOnce,
        ITEMTYPE.item_summon => ItemActiveType.ActiveWhenStartTurn,
        _ => ItemActiveType.NONE,
    };

    public AdditionalSkillInfor? GetAdditionalSkillInfor(AdditionalSkill type)
    {
        foreach (var skill in listAdditional)
            if (skill.type == type) return skill;
        return null;
    }

    public float GetAdditonalStas(AdditionalSkillType skill, AdditionalConfigType value) => GetAdditonalStas(skill._type, skill._level, value);

    /// <summary>Returns a value of a skill. A level beyond the table counts as its last one, and a missing value is 0.</summary>
    public float GetAdditonalStas(AdditionalSkill type, int level, AdditionalConfigType value)
    {
        if (GetAdditionalSkillInfor(type) is not { listStats.Count: > 0 } skill) return 0;
        var stats = skill.listStats[Math.Clamp(level - 1, 0, skill.listStats.Count - 1)].StatsInfors;
        if (value == AdditionalConfigType.None && skill.listStats[0].StatsInfors.Count == 1) return stats.Count > 0 ? stats[0]._stats : 0;
        foreach (var stat in stats)
            if (stat.type == value) return stat._stats;
        return 0;
    }
}

/// <summary>The design of one item at one level.</summary>
public class ItemInfor
{
    public ITEMTYPE itemType;
    public string itemName = "";
    public int level;
    public int price;
    public int priceInGoblinMode;
    public float buffStats;
    public string sprite = "";
    public string sprite_small = "";
    public string statsSprite = "";

    public ItemInfor Clone() => (ItemInfor)MemberwiseClone();
}

public class AdditionalSkillInfor
{
    public AdditionalSkill type;
    public List<Stats> listStats = [];
}

public class Stats
{
    public List<StatsInfor> StatsInfors = [];
}

public class StatsInfor
{
    public AdditionalConfigType type;
    public float _stats;
}
