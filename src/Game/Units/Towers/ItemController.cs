namespace WindingKeep.Units;

/// <summary>The items that a tower carries. Two equal ones merge into one of the next level.</summary>
public sealed class ItemController : Component
{
    const int FirstLevelWithSkills = 3;

    readonly int[] skillLevels = new int[(int)AdditionalSkill.NUM_ADDITIONAL_SKILLS];
    TowerController? tower;

    public List<CompleteItemInfor> items { get; } = [];
    /// <summary>The places where items are shown at the tower. Empty for a tower without pictures.</summary>
    public List<ItemShow> itemShows { get; } = [];

    static ItemConfig Table => ConfigManager.itemConfigs;

    protected override void OnWake()
    {
        tower = Object.GetInParent<TowerController>();
        Object.GetAllInChildren(itemShows, includeInactive: true);
    }

    /// <summary>The level of a skill, added up over all items. 0 without the skill.</summary>
    public int SkillLevel(AdditionalSkill skill) => skillLevels[(int)skill];

    public void SetUpStart()
    {
        items.Clear();
        UpdateListAdditional();
        ShowItems(null);
    }

    public bool CheckCanPutItem(CompleteItemInfor item) => items.Count < Table.maxItemPerTower;

    public bool CheckHasAnItem(CompleteItemInfor item) => FindItem(item) is not null;

    public bool CheckCanMergeItem(CompleteItemInfor item) => item._infor.level < ListItem.HighestLevel && CheckHasAnItem(item);

    /// <summary>True when the item can be dropped on this tower, because it can merge or there is room for it.</summary>
    public bool CheckSuitable(CompleteItemInfor item) => CheckCanMergeItem(item) || CheckCanPutItem(item);

    /// <summary>True when an item that raises the tower's level still works at the present level.</summary>
    public bool CheckSuitableItemActiveOnce(CompleteItemInfor item) => item._infor.buffStats >= (int)tower!._level + 1;

    public CompleteItemInfor? FindItem(CompleteItemInfor item)
    {
        foreach (var carried in items)
            if (carried._infor.itemType == item._infor.itemType && carried._infor.level == item._infor.level) return carried;
        return null;
    }

    public bool PutItem(CompleteItemInfor item)
    {
        if (!CheckCanPutItem(item)) return false;
        items.Add(item);
        UpdateItems();
        return true;
    }

    /// <summary>Puts an item on the tower for the player. In a duel, the opponent is told.</summary>
    public bool PutNewItem(CompleteItemInfor item) => Told(PutItem(item));

    /// <summary>Merges an item with an equal one for the player. In a duel, the opponent is told.</summary>
    public bool StartMergeItem(CompleteItemInfor item) => Told(MergeItem(item));

    bool Told(bool changed)
    {
        if (changed) BattleController.Instance?.OnUpdateItemsTower(tower!, items);
        return changed;
    }

    /// <summary>
    /// Merges an item with an equal one. The result may merge again with a third item. Without an equal one, the item is only
    /// put on the tower.
    /// </summary>
    public bool MergeItem(CompleteItemInfor item)
    {
        if (!CheckCanMergeItem(item)) return PutItem(item);
        var partner = FindItem(item)!;
        var level = item._infor.level + 1;
        List<AdditionalSkillType> skills = [.. item.additionalSkills, .. partner.additionalSkills];
        if (level >= FirstLevelWithSkills) skills.Add(CompleteItemInfor.GetRandomAdditionalSkills());
        var merged = new CompleteItemInfor();
        merged.SetStats(Table.GetItemInfor(item._infor.itemType, level)!, skills);
        items.Remove(partner);
        return MergeItem(merged);
    }

    /// <summary>Takes levels from a random item, as a curse does. It also loses skills: two when it falls to level 3, else one.</summary>
    public void DowngradeItem(int lv)
    {
        if (items.Count == 0) return;
        var item = items[World.Random.Next(items.Count)];
        var level = item._infor.level - lv;
        if (level <= 0) items.Remove(item);
        else
        {
            item._infor = Table.GetItemInfor(item._infor.itemType, level)!;
            var lost = level == FirstLevelWithSkills ? 2 : 1;
            item.additionalSkills.RemoveRange(0, Math.Min(lost, item.additionalSkills.Count));
        }
        UpdateItems();
    }

    /// <summary>Takes an item off the tower for the player. It goes back to the hand.</summary>
    public void RemoveItem(int index)
    {
        if (index >= 0 && index < items.Count)
        {
            BattleController.Instance?._listItem.AddItemQueueAndShow(items[index]);
            items.RemoveAt(index);
        }
        UpdateItems();
        Told(true);
    }

    /// <summary>Replaces the items with those that an opponent has reported, as far as a tower can carry them.</summary>
    public void ReplaceItems(CompleteItemInfor?[]? newInfor)
    {
        items.Clear();
        foreach (var item in newInfor ?? [])
            if (item is not null && Table.GetItemInfor(item._infor.itemType, item._infor.level) is not null && CheckCanPutItem(item)) items.Add(item);
        UpdateItems();
    }

    public void UpdateItems()
    {
        ShowItems(null);
        UpdateListAdditional();
        tower?.CalculateFinalStats();
    }

    void UpdateListAdditional()
    {
        Array.Clear(skillLevels);
        foreach (var item in items)
            foreach (var skill in item.additionalSkills)
                if ((uint)skill._type < skillLevels.Length) skillLevels[(int)skill._type] += skill._level;
    }

    /// <summary>Shows how the tower would look with one more item.</summary>
    public void PreviewItem(CompleteItemInfor item)
    {
        if (CheckCanPutItem(item)) ShowItems(item);
    }

    void ShowItems(CompleteItemInfor? oneMore)
    {
        for (var i = 0; i < itemShows.Count; i++)
            itemShows[i].SetStats(i < items.Count ? items[i] : i == items.Count ? oneMore : null);
    }

    /// <summary>Shows or hides the places that have room for another item.</summary>
    public void ShowItemSlot(bool isShow)
    {
        foreach (var place in itemShows) place.ShowSlot(isShow);
    }

    public void OnOffItemShow(bool isShow)
    {
        foreach (var place in itemShows) place.Object.SetActive(isShow);
    }
}
