using static WindingKeep.Tests.Holdings;

namespace WindingKeep.Tests;

/// <summary>Makes random moves between two waves, sensible or not, and returns what each must have changed.</summary>
sealed class RandomMoves(TestBattle battle, RandomSource random)
{
    const int MostItems = 12, CrowdedBoard = 6, Tries = 6;

    public static readonly TowerInfor[] Deck =
    [
        TestBattle.Tower("Archer"), TestBattle.Tower("Climber", AttributeType.PutOnRock), TestBattle.Tower("Swimmer", AttributeType.PutOnWater), Smith(),
    ];

    /// <summary>What a merged smith makes: an item of the second level.</summary>
    public static readonly Holdings Forged = new(0, 2, 0, 0);

    /// <summary>True when the last move merged a smith, which may have made an item.</summary>
    public bool MergedSmith { get; private set; }

    static TowerInfor Smith()
    {
        var smith = TestBattle.Tower("BlackSmith", AttributeType.LevelItem);
        smith.towerAttributesByTier.Add(new(AttributeType.ForgeRate, 40000));
        return smith;
    }

    static bool IsSmith(TowerInfor? tower) => tower == Deck[^1];

    T Any<T>(IReadOnlyList<T> list) => list[random.Next(list.Count)];

    /// <summary>Picks a random entry, but tries some more times for one that fits. Otherwise most moves would be refused.</summary>
    T Any<T>(IReadOnlyList<T> list, Predicate<T> fits)
    {
        var found = Any(list);
        for (var tries = random.Next(Tries); tries > 0 && !fits(found); tries--) found = Any(list);
        return found;
    }

    ItemType AnyItem() => new((ITEMTYPE)random.Next(5), random.Range(1, 5));

    /// <summary>Makes a random move. Returns its refusal and the expected change, which is null for moves that destroy items.</summary>
    public (BattleRefusal BattleRefusal, Holdings? Change) Play()
    {
        var (slots, blocks) = (battle.Hand.Slots.All, battle.Board.blocks);
        var slot = Any(slots, s => s.isStore);
        var (cell, other) = (Any(blocks, b => HandDrops.WhyNotDrop(slot, b) == BattleRefusal.None), Any(blocks, b => b.isStore));
        MergedSmith = false;
        switch (random.Next(32))
        {
            case < 6: return Summon();
            case < 12: return DropOnBoard(slot, cell);
            case < 15: return DropInHand(slot, Any(slots, s => HandDrops.CanMerge(slot, s)));
            case < 21:
                var target = Any(blocks, b => b.WhyNotDrop(other) == BattleRefusal.None);
                MergedSmith = IsSmith(target._towerController?._infor);
                return (target.MergeTower(other), default(Holdings));
            case 21: return (cell.MoveRock(Any(blocks, b => b.type == BLOCKTYPE.OBSTACLE)), default(Holdings));
            case < 24 when AllItems(battle).Count() < MostItems: return Buy();
            case 24 when AllItems(battle).Count() < MostItems:
                var found = AnyItem();
                battle.Items.AddItem(found);
                return (BattleRefusal.None, Gain(found));
            case 25:
                other._towerController?._itemController.RemoveItem(random.Next(4));
                return (BattleRefusal.None, default(Holdings));
            case 26:
                battle.Towers.GenerateRandomPermutation();
                return (BattleRefusal.None, default(Holdings));
            case 27: return DropWhileATowerIsGone(slot, cell, other);
            case 28: return DropDuringAWave(slot, cell);
            case 29 when battle.Towers._lisTowerController.Count > CrowdedBoard: return CurseTowers();
            case 30:
                battle.Towers.DowngradeItem(TypeStats.DowngradeItem, 1, 1);
                return (BattleRefusal.None, null);
            default:
                var coins = random.Next(10);
                battle.Silver.PlusGold(coins, false);
                return (BattleRefusal.None, new Holdings(0, 0, coins, 0));
        }
    }

    (BattleRefusal, Holdings?) Summon()
    {
        var isBetter = battle.Items.GetRemainSepcialSummon() > 0;
        return (battle.Hand.Summon(), new Holdings(isBetter ? 2 : 1, 0, -battle.Silver.currentNeedToSummon, isBetter ? -1 : 0));
    }

    (BattleRefusal, Holdings?) DropOnBoard(HandSlot slot, BlockController cell)
    {
        var standing = cell._towerController;
        MergedSmith = IsSmith(standing?._infor);
        var change = slot.Item is { } item && standing is not null ? Use(item, standing._level) : default;
        return (HandDrops.Drop(slot, cell), change);
    }

    (BattleRefusal, Holdings?) DropInHand(HandSlot slot, HandSlot target)
    {
        MergedSmith = IsSmith(target.Tower?._towereInfor);
        var change = slot.Item is { } item && target.Tower is { } tower && HandDrops.CanMerge(slot, target) ? Use(item, tower._towerlevel) : default;
        return (HandDrops.Drop(slot, target), change);
    }

    /// <summary>
    /// Returns the change when an item is used on a tower. A star is spent and doubles the worth of the tower; other items are
    /// carried and keep their worth.
    /// </summary>
    static Holdings Use(CompleteItemInfor item, TOWERLEVEL level) => item._infor.itemType == ITEMTYPE.item_up_star ? new(Worth(level), -Worth(item._infor), 0, 0) : default;

    static Holdings Gain(ItemType item)
    {
        var design = ConfigManager.itemConfigs.GetItemInfor(item)!;
        return item.type == ITEMTYPE.item_summon ? new(0, 0, 0, (int)design.buffStats) : new(0, Worth(design), 0, 0);
    }

    (BattleRefusal, Holdings?) Buy()
    {
        var offer = new MerchantOffer(new EventInforInBattle { type = EventTypeNum.Merchant, listItems = [AnyItem()] });
        var good = offer.Goods[0];
        var isSold = offer.Buy(good);
        Assert.False(offer.Buy(good));
        return (isSold ? BattleRefusal.None : BattleRefusal.NotEnoughSilver, Gain(good.Item) + new Holdings(0, 0, -good.Price, 0));
    }

    /// <summary>Enemies can walk where a tower has vanished, but the tower comes back, so its cell doesn't count as a way.</summary>
    (BattleRefusal, Holdings?) DropWhileATowerIsGone(HandSlot slot, BlockController gone, BlockController cell)
    {
        if (gone._towerController is { } tower) battle.Board.OnTowerGetVanish([tower]);
        var played = DropOnBoard(slot, cell);
        battle.Towers.ClearVanishList();
        return played;
    }

    (BattleRefusal, Holdings?) DropDuringAWave(HandSlot slot, BlockController cell)
    {
        battle.Controller._gameController.SetGameState(GAMESTATE.INWAVE);
        Assert.Equal(BattleRefusal.NotNow, battle.Hand.Summon());
        Assert.Equal(BattleRefusal.NotNow, HandDrops.Drop(slot, Any(battle.Hand.Slots.All)));
        var played = DropOnBoard(slot, cell);
        battle.Controller._gameController.SetGameState(GAMESTATE.CHOOSETOWER);
        return played;
    }

    /// <summary>Some towers lose levels or disappear. The items that they carried remain.</summary>
    (BattleRefusal, Holdings?) CurseTowers()
    {
        var before = Of(battle);
        battle.Towers.DowngradeTower(TypeStats.DowngradeTower, 3, 2);
        return (BattleRefusal.None, new Holdings(Of(battle).Towers - before.Towers, 0, 0, 0));
    }
}
