namespace WindingKeep.Battle;

/// <summary>
/// The items of a battle that no tower carries: in the hand, waiting for room there, and those that make the next summons
/// better. How items merge is in <c>.Merges.cs</c>.
/// </summary>
public sealed partial class ListItem : Component
{
    const int RunBuffLevel = 3;

    /// <summary>In the hand.</summary>
    public IReadOnlyList<CompleteItemInfor> _itemInfors => Slots.Of<CompleteItemInfor>();
    /// <summary>Found while the hand was full.</summary>
    public Queue<CompleteItemInfor> _queueItems { get; } = [];
    /// <summary>Each gives as many better summons as its <c>buffStats</c> says.</summary>
    public Queue<CompleteItemInfor> _summonItems { get; } = [];

    static BattleController Battle => BattleController.Instance!;
    static HandSlots Slots => Battle._listInventory.Slots;

    /// <summary>A battle that begins anew brings the blessings of its record, which wait for room in the hand.</summary>
    public void SetUpStartGame(BattleUInfo? battleUInfor)
    {
        Clear();
        if (battleUInfor?.blessingItems is not { Length: > 0 } blessings || Battle.Mode is not { HasTalents: true, SavedWave: null }) return;
        PutToQueueItems(blessings);
        Battle.Hud.ShowBlessing(blessings);
    }

    public void Clear()
    {
        foreach (var item in _itemInfors) Slots.Remove(item);
        _queueItems.Clear();
        _summonItems.Clear();
    }

    /// <summary>The player gets an item.</summary>
    public void AddItem(ItemType item)
    {
        if (IsSummonItem(item.type)) _summonItems.Enqueue(Complete(item));
        else if (!AddItemQueueAndShow(Complete(item))) Battle.Hud.OnItemWaits();
    }

    public void AddItems(IEnumerable<ItemType> items)
    {
        foreach (var item in items) AddItem(item);
    }

    internal static CompleteItemInfor Complete(ItemType item)
    {
        var made = new CompleteItemInfor();
        made.SetStats(item);
        return made;
    }

    static bool IsSummonItem(ITEMTYPE type) => ConfigManager.itemConfigs.GetItemActiveType(type) == ItemActiveType.ActiveWhenStartTurn;

    /// <summary>Into the hand, or else into the queue in front of it.</summary>
    public bool AddItemQueueAndShow(CompleteItemInfor infor)
    {
        if (Slots.Add(infor)) return true;
        _queueItems.Enqueue(infor);
        return false;
    }

    /// <summary>Into the queue even when there is room, for the player to see what comes.</summary>
    public void PutToQueueItems(ItemType[] items)
    {
        foreach (var item in items) (IsSummonItem(item.type) ? _summonItems : _queueItems).Enqueue(Complete(item));
    }

    /// <summary>The item that waits longest comes into the hand, if there is room.</summary>
    public bool GetItemFromQueue()
    {
        if (!_queueItems.TryPeek(out var waiting) || !Slots.Add(waiting)) return false;
        _queueItems.Dequeue();
        return true;
    }

    public void PutItemToSummonItem(CompleteItemInBattle infor) => _summonItems.Enqueue(new CompleteItemInfor(infor.item, infor.buffStats));

    public void PutItemToQueueItem(CompleteItemInBattle infor) => AddItemQueueAndShow(new CompleteItemInfor(infor.item, infor.buffStats));

    /// <summary>Brings a saved item back to its place.</summary>
    public void Resume(HandSlot place, ItemType item) => Slots.Put(place, Complete(item));

    public void AddItemByBuffPassive(int count)
    {
        for (; count > 0; count--) AddItem(new ItemType(RandomStatItem(), RunBuffLevel, [CompleteItemInfor.GetRandomAdditionalSkills()]));
    }

    public void AddItemStarByBuffPassive(int count)
    {
        for (; count > 0; count--) AddItem(new ItemType(ITEMTYPE.item_up_star, RunBuffLevel));
    }

    ITEMTYPE RandomStatItem() => (ITEMTYPE)World.Random.Next((int)ITEMTYPE.item_atkspd + 1);

    public void DeleteItem(CompleteItemInfor infor)
    {
        if (!Slots.Remove(infor)) World.Log.Error("Check item has in list items");
    }

    public int GetRemainSepcialSummon()
    {
        var left = 0;
        foreach (var item in _summonItems) left += (int)item._infor.buffStats;
        return left;
    }

    /// <summary>Spends a charge of the first summon item. Answers whether there was one.</summary>
    internal bool TakeSummonCharge()
    {
        if (!_summonItems.TryPeek(out var first)) return false;
        if (--first._infor.buffStats <= 0) _summonItems.Dequeue();
        return true;
    }
}
