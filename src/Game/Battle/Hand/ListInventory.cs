namespace WindingKeep.Battle;

/// <summary>The towers in the hand, and how new ones get there. Items are in the same places.</summary>
public sealed class ListInventory : Component
{
    public HandSlots Slots { get; } = new();
    /// <summary>The random numbers for summons. Nothing else uses them, so that a resumed battle brings the same towers.</summary>
    public RandomSource Dice { get; } = new(0);
    public IReadOnlyList<InventoryElement> listInventory => Slots.Of<InventoryElement>();
    /// <summary>How many towers and items fit into the hand together. Rocks don't count.</summary>
    public int maxElement => HandSlots.Count;
    public StoneStack? stoneStack { get; private set; }

    static BattleController Battle => BattleController.Instance!;

    public void SetUpStartGame()
    {
        Despawn();
        Dice.State = World.Random.NextBits();
    }

    public void Despawn()
    {
        Slots.Clear();
        stoneStack = null;
    }

    /// <summary>True while the hand has room for another tower or item.</summary>
    public bool HasRoom => Slots.TakenRoom < maxElement;

    /// <summary>The same as <see cref="HasRoom"/>, although the name suggests the opposite.</summary>
    public bool IsMaxElement() => HasRoom;

    /// <summary>Buys a random tower of the deck. Returns the reason when that isn't allowed; nothing has changed then.</summary>
    public BattleRefusal Summon()
    {
        QuarnTools.PlaySound("button_click");
        var refusal = Battle._goldController.WhyNotSummon();
        if (refusal != BattleRefusal.None) return refusal;
        if (Battle.Mode?.ChosenTower is { } chosen) return SummonExactTower(chosen);
        var deck = Battle._listTower._listTowerInfors;
        return deck.Count == 0 ? BattleRefusal.NotNow : SummonTower(deck[Dice.Next(deck.Count)]);
    }

    /// <summary>Summons a tower that a lesson has chosen, at any time, and even when the player has too little silver.</summary>
    public BattleRefusal SummonExactTower(string codeName) => Battle._listTower.Find(codeName) is { } tower ? SummonTower(tower) : BattleRefusal.NotNow;

    BattleRefusal SummonTower(TowerInfor tower)
    {
        if (Slots.FirstFree is not { } place) return BattleRefusal.HandIsFull;
        Slots.Put(place, new InventoryElement(tower, Battle._listItem.TakeSummonCharge() ? TOWERLEVEL.LEVEL2 : TOWERLEVEL.LEVEL1));
        Battle._goldController.MinusGoldToSummon();
        World.Sounds.Play("summoned");
        Battle.Hud.OnSummon(place);
        return BattleRefusal.None;
    }

    /// <summary>Puts a saved tower back into its place. The place stays empty when the deck doesn't have the tower.</summary>
    public void AddNewInventoryNotShow(HandSlot place, string towerName, int level)
    {
        if (Battle._listTower.Find(towerName) is { } tower) Slots.Put(place, new InventoryElement(tower, (TOWERLEVEL)level));
        else World.Log.Error($"The deck has no {towerName}");
    }

    public void DeleteAnElement(InventoryElement element) => Slots.Remove(element);

    /// <summary>Sets up the hand for the rock mode, also after a reset: one stack of rocks and nothing else.</summary>
    public void SetUpForRockBuilder(int num)
    {
        Despawn();
        Battle._listItem.Clear();
        stoneStack = new StoneStack(num);
        Slots.Add(stoneStack);
    }

    /// <summary>Puts a rock from the board back on the stack.</summary>
    public void PushStoneStack()
    {
        if (stoneStack is null) Slots.Add(stoneStack = new StoneStack(0));
        stoneStack.num++;
        Slots.Touch();
    }

    /// <summary>Takes a rock off the stack.</summary>
    public void PopStoneStack()
    {
        if (stoneStack is null) return;
        stoneStack.num--;
        Slots.Touch();
        if (stoneStack.num > 0) return;
        Slots.Remove(stoneStack);
        stoneStack = null;
    }
}
