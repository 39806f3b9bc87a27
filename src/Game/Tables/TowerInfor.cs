namespace WindingKeep.Tables;

/// <summary>A tower as a battle carries it, with its values at each merge level.</summary>
public class TowerInfor
{
    public string codeName = "";
    public string prefab = "";
    public string? skinName = "";
    public List<TowerAttribute> towerAttributesByTier = [];

    public TowerInfor() { }

    /// <summary>Creates the tower of a first-level card.</summary>
    public TowerInfor(string codeName, string? skinName)
        : this(ConfigManager.towerConfig.GetTowerConfigInfor(codeName) ?? throw new ArgumentException($"There is no tower {codeName}"), skinName) { }

    public TowerInfor(TowerConfigInfo design, string? skinName) : this(design.codeName, design.towerAttributes.ConvertAll(design.FirstLevel), skinName) { }

    public TowerInfor(string codeName, List<TowerAttribute> attributes, string? skinName)
    {
        (this.codeName, prefab, this.skinName) = (codeName, codeName + "Prefab", skinName);
        towerAttributesByTier = attributes.ConvertAll(a => new TowerAttribute(a));
    }

    public static float GetFloatValueAttributeFromBase1000(int value) => Thousandths.ToFloat(value);

    /// <summary>Returns the value at a merge level, or 0 for an attribute that the tower does not have. Level -1 counts as the first.</summary>
    public float GetValueAttribute(AttributeType type, int level)
    {
        if (Find(type) is not { value.Count: > 0 } attribute) return 0;
        return Thousandths.ToFloat(attribute.value[Math.Clamp(level, 0, attribute.value.Count - 1)]);
    }

    public bool CheckHasAttribute(AttributeType type) => Find(type) is not null;

    TowerAttribute? Find(AttributeType type)
    {
        foreach (var attribute in towerAttributesByTier)
            if (attribute.attributeType == type) return attribute;
        return null;
    }
}
