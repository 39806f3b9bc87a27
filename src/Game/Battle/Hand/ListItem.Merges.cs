namespace WindingKeep.Battle;

public sealed partial class ListItem
{
    const int HighestLevel = 4;

    public AdditionalSkillType GetRandomAdditionalSkills() => CompleteItemInfor.GetRandomAdditionalSkills();

    /// <summary>What a smith makes: of level 3 with one skill, of level 4 with up to three.</summary>
    public ItemType AddItemByBlackSmith(int lv)
    {
        var made = new ItemType(RandomStatItem(), lv, null);
        for (var skills = lv < 3 ? 0 : 2 * lv - 5; skills > 0; skills--) made.AddAdditionalSkillType(GetRandomAdditionalSkills());
        return made;
    }

    /// <summary>Gives an item that has risen to a level what belongs to it.</summary>
    public void GetListAdditionalSkill(CompleteItemInfor infor, int level, List<AdditionalSkillType> skills)
    {
        if (level < 3 || ConfigManager.itemConfigs.GetItemActiveType(infor._infor.itemType) != ItemActiveType.AttachToTower) return;
        if (level == 3 && skills.Count > 0)
        {
            World.Log.Error("Check logic dong phu voi level = 3");
            return;
        }
        foreach (var skill in skills) infor.AddNewSkill(skill);
        infor.AddNewSkill(GetRandomAdditionalSkills());
    }

    /// <summary>Two equal items of the hand have become one; it lies where the old one did.</summary>
    public CompleteItemInfor IncreaseLevelItem(CompleteItemInfor infor, List<AdditionalSkillType> skills)
    {
        World.Sounds.Play("merge_upgrade");
        var raised = Raised(infor._infor, []);
        GetListAdditionalSkill(raised, raised._infor.level, skills);
        var place = Slots.Find(infor);
        _itemInfors.Add(raised);
        _itemInfors.Remove(infor);
        if (place is not null) Slots.Show(raised, place);
        return raised;
    }

    static CompleteItemInfor Raised(ItemInfor old, List<AdditionalSkillType> skills)
    {
        var level = Math.Min(old.level + 1, HighestLevel);
        var raised = new CompleteItemInfor();
        raised.SetStats(ConfigManager.itemConfigs.GetItemInfor(old.itemType, level) ?? throw new InvalidDataException($"There is no {old.itemType} of level {level}"), skills);
        return raised;
    }

    /// <summary>The items of two merging towers; what one tower cannot carry goes back to the player.</summary>
    public List<CompleteItemInfor> MergeTwoListItem(List<CompleteItemInfor> list1, List<CompleteItemInfor> list2)
    {
        if (list2.Count == 0) return list1;
        if (list1.Count == 0) return list2;
        foreach (var item in list2)
        {
            if (item._infor.level < HighestLevel && ItemInList(list1, item)) MergeItemIntoList(list1, item);
            else if (CheckCanPutItem(list1, item)) PutItemIntoList(list1, item);
            else AddItemQueueAndShow(item);
        }
        return list1;
    }

    /// <summary>Merges upward as long as the list holds an equal item.</summary>
    public void MergeItemIntoList(List<CompleteItemInfor> items, CompleteItemInfor infor)
    {
        if (FindEqual(items, infor) is not { } partner)
        {
            items.Add(infor);
            return;
        }
        var merged = Raised(infor._infor, partner.additionalSkills);
        GetListAdditionalSkill(merged, merged._infor.level, infor.additionalSkills);
        items.Remove(partner);
        MergeItemIntoList(items, merged);
    }

    static CompleteItemInfor? FindEqual(List<CompleteItemInfor> items, CompleteItemInfor infor)
    {
        foreach (var item in items)
            if (item._infor.itemType == infor._infor.itemType && item._infor.level == infor._infor.level) return item;
        return null;
    }

    public bool ItemInList(List<CompleteItemInfor> items, CompleteItemInfor infor) => FindEqual(items, infor) is not null;

    public bool CheckCanPutItem(List<CompleteItemInfor> items, CompleteItemInfor infor) => items.Count < ConfigManager.itemConfigs.maxItemPerTower;

    public void PutItemIntoList(List<CompleteItemInfor> items, CompleteItemInfor infor) => items.Add(infor);

    public void DeleteItemFromList(List<CompleteItemInfor> items, CompleteItemInfor infor)
    {
        if (!ItemInList(items, infor)) World.Log.Error("Check item has in list items");
        else items.Remove(infor);
    }
}
