namespace WindingKeep.Battle;

/// <summary>The items of a battle that no tower carries.</summary>
public sealed class ListItem : Component
{
    public List<CompleteItemInfor> _itemInfors { get; } = [];

    public CompleteItemInfor AddItem(ItemType item, bool isShow)
    {
        var made = new CompleteItemInfor();
        made.SetStats(item);
        _itemInfors.Add(made);
        return made;
    }

    /// <summary>An item comes back from a tower.</summary>
    public void AddItemQueueAndShow(CompleteItemInfor infor) => _itemInfors.Add(infor);

    public ItemType AddItemByBlackSmith(int lv) => new((ITEMTYPE)World.Random.Next(3), lv);

    /// <summary>The items of two merging towers; what one tower cannot carry goes to the hand.</summary>
    public List<CompleteItemInfor> MergeTwoListItem(List<CompleteItemInfor> list1, List<CompleteItemInfor> list2)
    {
        foreach (var item in list2) (list1.Count < ConfigManager.itemConfigs.maxItemPerTower ? list1 : _itemInfors).Add(item);
        return list1;
    }
}
