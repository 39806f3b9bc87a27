namespace WindingKeep.Tables;

/// <summary>One skill of an item.</summary>
public class AdditionalSkillType
{
    public AdditionalSkill _type;
    public int _level;

    public AdditionalSkillType() { }

    public AdditionalSkillType(AdditionalSkill type, int level) => (_type, _level) = (type, level);
}

/// <summary>Adds skills to a list. If it has one of the same kind, their levels add up and the joined skill moves to the end.</summary>
public static class SkillMerge
{
    public const int HighestLevel = 9;

    public static void Add(List<AdditionalSkillType> skills, AdditionalSkillType skill)
    {
        var old = skills.Find(s => s._type == skill._type);
        if (old is null)
        {
            skills.Add(skill);
            return;
        }
        skills.Remove(old);
        skills.Add(new AdditionalSkillType(skill._type, Math.Min(old._level + skill._level, HighestLevel)));
    }
}

/// <summary>The short form of an item: kind, level and skills.</summary>
public class ItemType
{
    public ITEMTYPE type;
    public int level;
    public List<AdditionalSkillType>? Skills;

    public ItemType() { }

    public ItemType(ITEMTYPE type, int level) : this(type, level, []) { }

    public ItemType(ITEMTYPE type, int level, List<AdditionalSkillType>? skills) => (this.type, this.level, Skills) = (type, level, skills);

    public static ItemType Clone(ItemType source) =>
        new(source.type, source.level, source.Skills?.ConvertAll(s => new AdditionalSkillType(s._type, s._level)) ?? []);

    public AdditionalSkillType? FindItem(AdditionalSkillType skill) => Skills?.Find(s => s._type == skill._type);

    public void AddAdditionalSkillType(AdditionalSkillType skill) => SkillMerge.Add(Skills ??= [], skill);
}
