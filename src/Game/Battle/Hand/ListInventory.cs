namespace WindingKeep.Battle;

/// <summary>The towers in the hand, in the order in which they came. Where they lie is in <see cref="Slots"/>.</summary>
public sealed class ListInventory : Component
{
    public List<InventoryElement> listInventory { get; } = [];
    /// <summary>Room for towers and items together; rocks take none.</summary>
    public int maxElement => HandSlots.Count;
    public HandSlots Slots { get; } = new();
    public StoneStack? stoneStack { get; private set; }

    static BattleController Battle => BattleController.Instance!;

    public void SetUpStartGame() => Despawn();

    public void Despawn()
    {
        listInventory.Clear();
        Slots.Clear();
        stoneStack = null;
    }

    /// <summary>True while the hand has room, against its name.</summary>
    public bool IsMaxElement() => listInventory.Count + Battle._listItem.GetTotalItems() < maxElement;

    /// <summary>Buys a tower drawn from the deck. Refused, it changes nothing.</summary>
    public bool Summon()
    {
        World.Sounds.Play("button_click");
        if (!Battle._goldController.CheckCanSummon() || Battle._listTower._listTowerInfors is not { Count: > 0 } deck) return false;
        SummonTower(deck[World.Random.Next(deck.Count)]);
        return true;
    }

    /// <summary>A tower that a lesson chose. Neither time, gold nor room are asked.</summary>
    public void SummonExactTower(string codeName)
    {
        if (Battle._listTower.Find(codeName) is { } tower) SummonTower(tower);
    }

    void SummonTower(TowerInfor tower)
    {
        AddInventoryAndShow(new InventoryElement(tower, Battle._listItem.TakeSummonCharge() ? TOWERLEVEL.LEVEL2 : TOWERLEVEL.LEVEL1));
        Battle._goldController.MinusGoldToSummon();
    }

    public void AddInventoryAndShow(InventoryElement inventoryElement)
    {
        listInventory.Add(inventoryElement);
        Slots.Show(inventoryElement);
    }

    /// <summary>None when the deck has no such tower.</summary>
    public InventoryElement? AddNewInventoryNotShow(string towerName, int level)
    {
        if (Battle._listTower.Find(towerName) is not { } tower) return null;
        var element = new InventoryElement(tower, (TOWERLEVEL)level);
        listInventory.Add(element);
        return element;
    }

    public void DeleteAnElement(InventoryElement element)
    {
        if (listInventory.Remove(element)) Slots.Empty(Slots.Find(element));
    }

    /// <summary>The hand of a rock game: a stack of rocks.</summary>
    public void SetUpForRockBuilder(int num)
    {
        Despawn();
        stoneStack = new StoneStack(num);
        Slots.Show(stoneStack);
    }

    /// <summary>Takes a rock off the stack.</summary>
    public void PopStoneStack()
    {
        if (stoneStack is null) return;
        stoneStack.num--;
        if (stoneStack.num > 0) Slots.Touch();
        else
        {
            Slots.EmptyStones();
            stoneStack = null;
        }
    }
}
