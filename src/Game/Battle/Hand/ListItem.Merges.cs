namespace WindingKeep.Battle;

public sealed partial class ListItem
{
    public const int HighestLevel = 4;

    /// <summary>Returns the item that a smith forges. At level 3 it has one skill, at level 4 up to three.</summary>
    public ItemType AddItemByBlackSmith(int lv)
    {
        var made = new ItemType(RandomStatItem(), lv);
        for (var skills = lv < 3 ? 0 : 2 * lv - 5; skills > 0; skills--) made.AddAdditionalSkillType(CompleteItemInfor.GetRandomAdditionalSkills());
        return made;
    }

    /// <summary>Replaces an item of the hand with one of the next level, after it has merged with an equal one.</summary>
    public CompleteItemInfor IncreaseLevelItem(CompleteItemInfor infor, List<AdditionalSkillType> skills)
    {
        MergeSound.Play(infor._infor.level);
        var raised = Raised(infor, [], skills);
        if (Slots.Find(infor) is { } place) Slots.Put(place, raised);
        return raised;
    }

    /// <summary>Returns an item's next level, with the skills that it keeps and the new ones.</summary>
    CompleteItemInfor Raised(CompleteItemInfor old, List<AdditionalSkillType> kept, List<AdditionalSkillType> added)
    {
        var (type, level) = (old._infor.itemType, Math.Min(old._infor.level + 1, HighestLevel));
        var raised = new CompleteItemInfor();
        raised.SetStats(ConfigManager.itemConfigs.GetItemInfor(type, level) ?? throw new InvalidDataException($"There is no {type} of level {level}"), kept);
        GetListAdditionalSkill(raised, level, added);
        return raised;
    }

    /// <summary>Adds a random skill to an item of level 3 or higher that towers carry. Only at level 4 does it also get the given skills.</summary>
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

    /// <summary>Merges the items of two towers that merge. What one tower can't carry goes back to the player.</summary>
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

    /// <summary>Adds an item to the list, or merges it with an equal one. The result can merge again.</summary>
    void MergeItemIntoList(List<CompleteItemInfor> items, CompleteItemInfor infor)
    {
        while (FindPartner(items, infor) is { } partner)
        {
            items.Remove(partner);
            infor = Raised(infor, partner.additionalSkills, infor.additionalSkills);
        }
        items.Add(infor);
    }

    /// <summary>Finds an equal item to merge with. Items of the highest level don't merge, because one of them would be lost.</summary>
    static CompleteItemInfor? FindPartner(List<CompleteItemInfor> items, CompleteItemInfor infor) =>
        infor._infor.level >= HighestLevel ? null : items.Find(i => i._infor.itemType == infor._infor.itemType && i._infor.level == infor._infor.level);
}
