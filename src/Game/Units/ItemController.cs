/*
 * Keeps a tower's items in a list, which SetUpStart empties whenever the tower is set up.
 */
namespace WindingKeep.Units;

/// <summary>The items that a tower carries.</summary>
public sealed class ItemController : Component
{
    public List<CompleteItemInfor> items { get; } = [];

    public void SetUpStart() => items.Clear();

    public bool CheckCanPutItem(CompleteItemInfor item) => items.Count < ConfigManager.itemConfigs.maxItemPerTower;

    /// <summary>
    /// Needs an equal partner, of the same type and level, below level 4. It only answers and
    /// merges nothing.
    /// </summary>
    public bool CheckCanMergeItem(CompleteItemInfor item) =>
        item._infor.level < 4 && items.Exists(i => i._infor.itemType == item._infor.itemType && i._infor.level == item._infor.level);

    /// <summary>
    /// Returns false and leaves the list alone when the tower is full.
    /// </summary>
    public bool PutItem(CompleteItemInfor item)
    {
        if (!CheckCanPutItem(item)) return false;
        items.Add(item);
        return true;
    }

    public void DowngradeItem(int lv) => throw new NotImplementedException();
}
