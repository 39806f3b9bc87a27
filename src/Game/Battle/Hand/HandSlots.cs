namespace WindingKeep.Battle;

/// <summary>One place of the hand.</summary>
public sealed class HandSlot
{
    internal object? Content { get; set; }

    public InventoryElement? Tower => Content as InventoryElement;
    public CompleteItemInfor? Item => Content as CompleteItemInfor;
    public StoneStack? Stones => Content as StoneStack;

    public InventoryUIType type => Content switch
    {
        InventoryElement => InventoryUIType.TOWER,
        CompleteItemInfor => InventoryUIType.ITEM,
        StoneStack => InventoryUIType.STONE,
        _ => InventoryUIType.NONE,
    };

    public bool isStore => Content is not null;
}

/// <summary>
/// The player's hand. Everything the player holds is in one of these places and is stored nowhere else. Views compare
/// <see cref="Version"/> to notice changes.
/// </summary>
public sealed class HandSlots
{
    public const int Count = 10;

    readonly HandSlot[] slots = [.. Enumerable.Range(0, Count).Select(static _ => new HandSlot())];

    public int Version { get; private set; }
    public IReadOnlyList<HandSlot> All => slots;
    public HandSlot this[int place] => slots[place];

    public HandSlot? FirstFree => Array.Find(slots, static s => !s.isStore);

    /// <summary>Number of places taken by towers and items. Rocks don't count.</summary>
    public int TakenRoom
    {
        get
        {
            var taken = 0;
            foreach (var slot in slots)
                if (slot.type is InventoryUIType.TOWER or InventoryUIType.ITEM) taken++;
            return taken;
        }
    }

    /// <summary>Returns everything of one type, in the order of the places.</summary>
    internal List<T> Of<T>() => [.. slots.Select(static s => s.Content).OfType<T>()];

    internal HandSlot? Find(object thing) => Array.Find(slots, s => s.Content == thing);

    internal void Put(HandSlot place, object? thing)
    {
        place.Content = thing;
        Version++;
    }

    /// <summary>Puts something into the first free place. Returns false, and changes nothing, when there is none.</summary>
    internal bool Add(object thing)
    {
        if (FirstFree is not { } place) return false;
        Put(place, thing);
        return true;
    }

    internal bool Remove(object thing)
    {
        if (Find(thing) is not { } place) return false;
        Put(place, null);
        return true;
    }

    internal void Swap(HandSlot a, HandSlot b)
    {
        (a.Content, b.Content) = (b.Content, a.Content);
        Version++;
    }

    /// <summary>Marks the hand as changed, because something in one of its places looks different.</summary>
    internal void Touch() => Version++;

    internal void Clear()
    {
        foreach (var slot in slots) slot.Content = null;
        Version++;
    }
}
