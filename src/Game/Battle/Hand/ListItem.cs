namespace WindingKeep.Battle;

/// <summary>
/// The items of a battle that no tower carries: those in the hand, those that wait for room there, and those that improve the
/// next summons. How items merge is in <c>.Merges.cs</c>.
/// </summary>
public sealed partial class ListItem : Component
{
    const int RunBuffLevel = 3;

    /// <summary>The items in the hand.</summary>
    public IReadOnlyList<CompleteItemInfor> _itemInfors => Slots.Of<CompleteItemInfor>();
    /// <summary>The items that wait for room in the hand.</summary>
    public Queue<CompleteItemInfor> _queueItems { get; } = [];
    /// <summary>The items that improve summons. Each improves as many as its <c>buffStats</c> says.</summary>
    public Queue<CompleteItemInfor> _summonItems { get; } = [];

    static BattleController Battle => BattleController.Instance!;
    static HandSlots Slots => Battle._listInventory.Slots;

    /// <summary>
    /// Clears the items. A new battle, unlike a resumed one, brings the blessings of its
    /// record, which first wait outside the hand.
    /// </summary>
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

    /// <summary>Gives the player an item.</summary>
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

    /// <summary>Puts an item into the hand. When the hand is full, the item waits in the queue instead and this returns false.</summary>
    public bool AddItemQueueAndShow(CompleteItemInfor infor)
    {
        if (Slots.Add(infor)) return true;
        _queueItems.Enqueue(infor);
        return false;
    }

    /// <summary>Puts items into the queue even when the hand has room, so that the player sees them before they go into the hand.</summary>
    public void PutToQueueItems(ItemType[] items)
    {
        foreach (var item in items) (IsSummonItem(item.type) ? _summonItems : _queueItems).Enqueue(Complete(item));
    }

    /// <summary>Moves the item that has waited longest into the hand. Returns false when no item waits or the hand is full.</summary>
    public bool GetItemFromQueue()
    {
        if (!_queueItems.TryPeek(out var waiting) || !Slots.Add(waiting)) return false;
        _queueItems.Dequeue();
        return true;
    }

    public void PutItemToSummonItem(CompleteItemInBattle infor) => _summonItems.Enqueue(new CompleteItemInfor(infor.item, infor.buffStats));

    public void PutItemToQueueItem(CompleteItemInBattle infor) => AddItemQueueAndShow(new CompleteItemInfor(infor.item, infor.buffStats));

    /// <summary>Puts a saved item back into its place.</summary>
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

    /// <summary>Uses up one improved summon. Returns false when there is none.</summary>
    internal bool TakeSummonCharge()
    {
        if (!_summonItems.TryPeek(out var first)) return false;
        if (--first._infor.buffStats <= 0) _summonItems.Dequeue();
        return true;
    }
}
