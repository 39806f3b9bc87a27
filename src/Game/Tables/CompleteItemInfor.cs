namespace WindingKeep.Tables;

/// <summary>An item in a battle, with its design and its skills.</summary>
public class CompleteItemInfor
{
    const int SkillsOfLevel4 = 3;

    public ItemInfor _infor = new();
    public List<AdditionalSkillType> additionalSkills = [];

    public CompleteItemInfor() { }

    /// <summary>Creates an item as it is found. If it has level 3 or 4 and no skills, it gets random ones.</summary>
    public CompleteItemInfor(ItemType item)
    {
        _infor = DesignOf(item);
        var skills = item.Skills ?? [];
        if (item.level == 4)
        {
            foreach (var skill in skills) AddNewSkill(skill);
            for (var i = 0; skills.Count == 0 && i < SkillsOfLevel4; i++) AddNewSkill(GetRandomAdditionalSkills());
        }
        else if (item.level == 3 && skills.Count < 2) AddNewSkill(skills.Count == 1 ? skills[0] : GetRandomAdditionalSkills());
    }

    /// <summary>Creates an item as it was saved.</summary>
    public CompleteItemInfor(ItemType item, float buffStats)
    {
        _infor = DesignOf(item);
        _infor.buffStats = buffStats;
        additionalSkills = [.. item.Skills ?? []];
    }

    /// <summary>Finds the design of an item. An item that the table doesn't know gets an empty one, which has no effect.</summary>
    static ItemInfor DesignOf(ItemType item) => ConfigManager.itemConfigs.GetItemInfor(item) ?? new ItemInfor { itemType = item.type, level = item.level };

    public static AdditionalSkillType GetRandomAdditionalSkills() =>
        new((AdditionalSkill)World.Current.Random.Next((int)AdditionalSkill.NUM_ADDITIONAL_SKILLS), 1);

    public void AddNewSkill(AdditionalSkillType skill) => SkillMerge.Add(additionalSkills, skill);

    public AdditionalSkillType? FindItem(AdditionalSkillType skill) => additionalSkills.Find(s => s._type == skill._type);

    public void SetStats(ItemInfor infor, IEnumerable<AdditionalSkillType> skills)
    {
        additionalSkills = [];
        _infor = infor;
        foreach (var skill in skills) AddNewSkill(skill);
    }

    public void SetStats(CompleteItemInfor other) => SetStats(other._infor, other.additionalSkills.ToArray());

    public void SetStats(ItemType item)
    {
        additionalSkills = [];
        if (ConfigManager.itemConfigs.GetItemInfor(item) is not { } design) return;
        _infor = design;
        additionalSkills.AddRange(item.Skills ?? []);
    }

    /// <summary>Returns the short form of the item, with its own copy of the skills.</summary>
    public ItemType ToItemType() => ItemType.Clone(new ItemType(_infor.itemType, _infor.level, additionalSkills));

    public bool CheckEqual(CompleteItemInfor other)
    {
        if (_infor.itemType != other._infor.itemType || _infor.level != other._infor.level) return false;
        return _infor.level switch
        {
            4 => other.additionalSkills.TrueForAll(s => CheckCoincideAddiionalSkill(additionalSkills, s)),
            3 => additionalSkills.FirstOrDefault()?._type == other.additionalSkills.FirstOrDefault()?._type,
            _ => true,
        };
    }

    public static bool CheckCoincideAddiionalSkill(List<AdditionalSkillType> skills, AdditionalSkillType skill) =>
        skills.Exists(s => CheckCoincideAddiionalSkill(s, skill));

    public static bool CheckCoincideAddiionalSkill(AdditionalSkillType a, AdditionalSkillType b) => a._type == b._type && a._level == b._level;
}
