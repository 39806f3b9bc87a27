namespace WindingKeep.Battle;

/// <summary>The towers in the hand, and where new ones come from. Items share the room with them.</summary>
public sealed class ListInventory : Component
{
    public HandSlots Slots { get; } = new();
    /// <summary>Nothing else draws from it, so that a battle which goes on brings the same towers.</summary>
    public RandomSource Dice { get; } = new(0);
    public IReadOnlyList<InventoryElement> listInventory => Slots.Of<InventoryElement>();
    /// <summary>Room for towers and items together; rocks take none.</summary>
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

    /// <summary>True while the hand has room, against its name.</summary>
    public bool IsMaxElement() => Slots.TakenRoom < maxElement;

    /// <summary>Buys a tower drawn from the deck. Refused, it changes nothing.</summary>
    public BattleRefusal Summon()
    {
        QuarnTools.PlaySound("button_click");
        var refusal = Battle._goldController.WhyNotSummon();
        if (refusal != BattleRefusal.None) return refusal;
        if (Battle.Mode?.ChosenTower is { } chosen) return SummonExactTower(chosen);
        var deck = Battle._listTower._listTowerInfors;
        return deck.Count == 0 ? BattleRefusal.NotNow : SummonTower(deck[Dice.Next(deck.Count)]);
    }

    /// <summary>A tower that a lesson chose; it may cost more than the player has, and at any time.</summary>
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

    /// <summary>Brings a saved tower back to its place. One that the deck does not know leaves it empty.</summary>
    public void AddNewInventoryNotShow(HandSlot place, string towerName, int level)
    {
        if (Battle._listTower.Find(towerName) is { } tower) Slots.Put(place, new InventoryElement(tower, (TOWERLEVEL)level));
        else World.Log.Error($"The deck has no {towerName}");
    }

    public void DeleteAnElement(InventoryElement element) => Slots.Remove(element);

    /// <summary>The hand of a rock game, also when it begins again: a stack of rocks and nothing else.</summary>
    public void SetUpForRockBuilder(int num)
    {
        Despawn();
        Battle._listItem.Clear();
        stoneStack = new StoneStack(num);
        Slots.Add(stoneStack);
    }

    /// <summary>A rock comes back from the board.</summary>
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
