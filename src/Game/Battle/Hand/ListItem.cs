namespace WindingKeep.Battle;

/// <summary>
/// The items of a battle that no tower carries: in the hand, waiting for room there, and those that make the next summons
/// better. How items merge is in <c>.Merges.cs</c>.
/// </summary>
public sealed partial class ListItem : Component
{
    const int RunBuffLevel = 3;

    /// <summary>In the hand, in the order in which they came.</summary>
    public List<CompleteItemInfor> _itemInfors { get; } = [];
    public Queue<CompleteItemInfor> _queueItems { get; } = [];
    /// <summary>Each gives as many better summons as its <c>buffStats</c> says.</summary>
    public Queue<CompleteItemInfor> _summonItems { get; } = [];

    static BattleController Battle => BattleController.Instance!;
    static HandSlots Slots => Battle._listInventory.Slots;

    /// <summary>A battle that begins anew brings the blessings of its record, which wait for room in the hand.</summary>
    public void SetUpStartGame(BattleUInfo? battleUInfor)
    {
        Clear();
        if (battleUInfor?.blessingItems is not { Length: > 0 } blessings || Battle.IsResumed) return;
        if (!Battle.NormalOrHardMode() && !Battle.LeoThapMode()) return;
        PutToQueueItems(blessings);
        Battle.Hud.ShowBlessing(blessings);
    }

    public void Clear()
    {
        foreach (var item in _itemInfors) Slots.Empty(Slots.Find(item));
        _itemInfors.Clear();
        _queueItems.Clear();
        _summonItems.Clear();
    }

    public int GetTotalItems() => _itemInfors.Count;

    public CompleteItemInfor AddItem(ItemType item, bool isShow)
    {
        var made = Complete(item);
        if (IsSummonItem(item.type)) _summonItems.Enqueue(made);
        else if (Battle._listInventory.IsMaxElement()) AddItemAndShow(made, isShow);
        else _queueItems.Enqueue(made);
        return made;
    }

    static CompleteItemInfor Complete(ItemType item)
    {
        var made = new CompleteItemInfor();
        made.SetStats(item);
        return made;
    }

    static bool IsSummonItem(ITEMTYPE type) => ConfigManager.itemConfigs.GetItemActiveType(type) == ItemActiveType.ActiveWhenStartTurn;

    public void AddItems(List<ItemType> items, bool isShow)
    {
        foreach (var item in items) AddItem(item, isShow);
    }

    public void AddItemAndShow(CompleteItemInfor infor, bool isShow)
    {
        _itemInfors.Add(infor);
        if (isShow) Slots.Show(infor);
    }

    /// <summary>An item that comes back, from a tower for example.</summary>
    public void AddItemQueueAndShow(CompleteItemInfor infor)
    {
        if (Battle._listInventory.IsMaxElement()) AddItemAndShow(infor, true);
        else _queueItems.Enqueue(infor);
    }

    public void PutToQueueItem(ItemType item) => (IsSummonItem(item.type) ? _summonItems : _queueItems).Enqueue(Complete(item));

    public void PutToQueueItems(ItemType[] items)
    {
        foreach (var item in items) PutToQueueItem(item);
    }

    /// <summary>The item that waits longest comes into the hand, if there is room.</summary>
    public bool GetItemFromQueue()
    {
        if (!Battle._listInventory.IsMaxElement() || !_queueItems.TryDequeue(out var waiting)) return false;
        AddItemAndShow(waiting, true);
        return true;
    }

    public void PutItemToSummonItem(CompleteItemInBattle infor) => _summonItems.Enqueue(new CompleteItemInfor(infor.item, infor.buffStats));

    public void PutItemToQueueItem(CompleteItemInBattle infor) => AddItemQueueAndShow(new CompleteItemInfor(infor.item, infor.buffStats));

    public void AddItemByBuffPassive(int count)
    {
        for (; count > 0; count--) AddItem(new ItemType(RandomStatItem(), RunBuffLevel, [GetRandomAdditionalSkills()]), true);
    }

    public void AddItemStarByBuffPassive(int count)
    {
        for (; count > 0; count--) AddItem(new ItemType(ITEMTYPE.item_up_star, RunBuffLevel, null), true);
    }

    ITEMTYPE RandomStatItem() => (ITEMTYPE)World.Random.Next((int)ITEMTYPE.item_atkspd + 1);

    public void RemoveItemAndShow(CompleteItemInfor infor)
    {
        Slots.Empty(Slots.Find(infor));
        _itemInfors.Remove(infor);
    }

    public void DeleteItem(CompleteItemInfor infor)
    {
        if (_itemInfors.Contains(infor)) RemoveItemAndShow(infor);
        else World.Log.Error("Check item has in list items");
    }

    public int GetRemainSepcialSummon()
    {
        var left = 0;
        foreach (var item in _summonItems) left += (int)item._infor.buffStats;
        return left;
    }

    /// <summary>Spends a charge of the first summon item. Answers whether there was one.</summary>
    public bool TakeSummonCharge()
    {
        if (!_summonItems.TryPeek(out var first)) return false;
        if (--first._infor.buffStats <= 0) _summonItems.Dequeue();
        return true;
    }
}
