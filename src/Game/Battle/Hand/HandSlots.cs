namespace WindingKeep.Battle;

/// <summary>One place of the hand.</summary>
public sealed class HandSlot
{
    public InventoryElement? Tower { get; private set; }
    public CompleteItemInfor? Item { get; private set; }
    public StoneStack? Stones { get; private set; }

    public InventoryUIType type =>
        Tower is not null ? InventoryUIType.TOWER : Item is not null ? InventoryUIType.ITEM : Stones is not null ? InventoryUIType.STONE : InventoryUIType.NONE;

    public bool isStore => type != InventoryUIType.NONE;

    internal void Set(InventoryElement? tower, CompleteItemInfor? item, StoneStack? stones) => (Tower, Item, Stones) = (tower, item, stones);
}

/// <summary>What lies where in the hand. Whoever draws it compares <see cref="Version"/>.</summary>
public sealed class HandSlots
{
    public const int Count = 10;

    readonly HandSlot[] slots = [.. Enumerable.Range(0, Count).Select(static _ => new HandSlot())];

    public int Version { get; private set; }
    public IReadOnlyList<HandSlot> All => slots;
    public HandSlot this[int place] => slots[place];

    public void Show(InventoryElement tower, HandSlot? place = null) => Put(place, tower, null, null);

    public void Show(CompleteItemInfor item, HandSlot? place = null) => Put(place, null, item, null);

    public void Show(StoneStack stones) => Put(null, null, null, stones);

    void Put(HandSlot? place, InventoryElement? tower, CompleteItemInfor? item, StoneStack? stones)
    {
        if ((place ?? Array.Find(slots, static s => !s.isStore)) is not { } free) throw new InvalidOperationException("The hand has no place left");
        free.Set(tower, item, stones);
        Version++;
    }

    public HandSlot? Find(InventoryElement tower) => Array.Find(slots, s => s.Tower == tower);

    public HandSlot? Find(CompleteItemInfor item) => Array.Find(slots, s => s.Item == item);

    public void Empty(HandSlot? place)
    {
        place?.Set(null, null, null);
        Version++;
    }

    public void EmptyStones() => Empty(Array.Find(slots, static s => s.Stones is not null));

    public void Swap(HandSlot a, HandSlot b)
    {
        var (tower, item, stones) = (a.Tower, a.Item, a.Stones);
        a.Set(b.Tower, b.Item, b.Stones);
        b.Set(tower, item, stones);
        Version++;
    }

    /// <summary>Something in a place looks different now.</summary>
    public void Touch() => Version++;

    public void Clear()
    {
        foreach (var slot in slots) slot.Set(null, null, null);
        Version++;
    }
}
