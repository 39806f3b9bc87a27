namespace WindingKeep.Battle;

public sealed partial class ListItem
{
    public const int HighestLevel = 4;

    /// <summary>What a smith makes: of level 3 with one skill, of level 4 with up to three.</summary>
    public ItemType AddItemByBlackSmith(int lv)
    {
        var made = new ItemType(RandomStatItem(), lv);
        for (var skills = lv < 3 ? 0 : 2 * lv - 5; skills > 0; skills--) made.AddAdditionalSkillType(CompleteItemInfor.GetRandomAdditionalSkills());
        return made;
    }

    /// <summary>Two equal items of the hand have become one; it lies where this one did.</summary>
    public CompleteItemInfor IncreaseLevelItem(CompleteItemInfor infor, List<AdditionalSkillType> skills)
    {
        MergeSound.Play(infor._infor.level);
        var raised = Raised(infor, [], skills);
        if (Slots.Find(infor) is { } place) Slots.Put(place, raised);
        return raised;
    }

    /// <summary>The next level of an item, with the skills that it keeps and those that come to it.</summary>
    CompleteItemInfor Raised(CompleteItemInfor old, List<AdditionalSkillType> kept, List<AdditionalSkillType> added)
    {
        var (type, level) = (old._infor.itemType, Math.Min(old._infor.level + 1, HighestLevel));
        var raised = new CompleteItemInfor();
        raised.SetStats(ConfigManager.itemConfigs.GetItemInfor(type, level) ?? throw new InvalidDataException($"There is no {type} of level {level}"), kept);
        GetListAdditionalSkill(raised, level, added);
        return raised;
    }

    /// <summary>From level 3 on, an item that towers carry gets a skill by chance; only one of level 4 takes over others.</summary>
    void GetListAdditionalSkill(CompleteItemInfor infor, int level, List<AdditionalSkillType> skills)
    {
        if (level < 3 || ConfigManager.itemConfigs.GetItemActiveType(infor._infor.itemType) != ItemActiveType.AttachToTower) return;
        if (level == 3 && skills.Count > 0)
        {
            World.Log.Error("Check logic dong phu voi level = 3");
            return;
        }
        foreach (var skill in skills) infor.AddNewSkill(skill);
        infor.AddNewSkill(CompleteItemInfor.GetRandomAdditionalSkills());
    }

    /// <summary>The items of two merging towers; what one tower cannot carry goes back to the player.</summary>
    public List<CompleteItemInfor> MergeTwoListItem(List<CompleteItemInfor> list1, List<CompleteItemInfor> list2)
    {
        if (list1.Count == 0) return list2;
        foreach (var item in list2)
        {
            if (FindPartner(list1, item) is not null) MergeItemIntoList(list1, item);
            else if (list1.Count < ConfigManager.itemConfigs.maxItemPerTower) list1.Add(item);
            else AddItemQueueAndShow(item);
        }
        return list1;
    }

    /// <summary>What comes of a merge may merge again.</summary>
    void MergeItemIntoList(List<CompleteItemInfor> items, CompleteItemInfor infor)
    {
        while (FindPartner(items, infor) is { } partner)
        {
            items.Remove(partner);
            infor = Raised(infor, partner.additionalSkills, infor.additionalSkills);
        }
        items.Add(infor);
    }

    /// <summary>Of the highest level two stay two: one of them would be lost.</summary>
    static CompleteItemInfor? FindPartner(List<CompleteItemInfor> items, CompleteItemInfor infor) =>
        infor._infor.level >= HighestLevel ? null : items.Find(i => i._infor.itemType == infor._infor.itemType && i._infor.level == infor._infor.level);
}
