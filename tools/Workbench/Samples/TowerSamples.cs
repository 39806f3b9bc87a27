/*
 * Puts towers on the board of a running battle and opens the popups that explain them. InBattle
 * starts the battle, waits, and hands the board to the sample; Put then finds a free cell, places
 * a tower and returns its controller for the popup. InHand explains a tower that was never placed,
 * and Slates a cell without one. The items are shared by the samples, and Put wraps them anew for
 * each tower.
 */
namespace WindingKeep.Workbench;

/// <summary>Samples of the popups that explain towers and cells in a running battle.</summary>
static class TowerSamples
{
    const float UntilReady = 0.4f;

    static readonly ItemType sword = new(ITEMTYPE.item_atk, 2);
    static readonly ItemType spyglass = new(ITEMTYPE.item_range, 4, [new(AdditionalSkill.Stun, 2), new(AdditionalSkill.CrossAtk, 1), new(AdditionalSkill.IceAtk, 3)]);
    static readonly ItemType boots = new(ITEMTYPE.item_atkspd, 3, [new(AdditionalSkill.ChargeAtk, 1)]);

    static void InBattle(Action<BattlefieldController> show)
    {
        BattleSamples.Battle();
        // The board is looked up when the delay is over, not when it starts, so it is the one the
        // battle has by then.
        Delay.Real(GUIManager.Instance!, UntilReady, () => show(BattleController.Instance!.GetBattlefieldCtl()!));
    }

    static TowerController Put(BattlefieldController board, string name, TOWERLEVEL level, bool isHigh, params ItemType[] items)
    {
        var tower = new TowerInfor(name, null);
        var free = board.blocks.FindAll(b => b.WhyNotPut(tower) == BattleRefusal.None);
        // Picks a cell a quarter or four fifths of the way through the list: of 40 free cells,
        // index 10 or 32. One free cell is enough, but none makes this throw.
        var cell = free[isHigh ? free.Count / 4 : free.Count * 4 / 5];
        // The aura is laid first, so the tower comes to a cell that already strengthens it.
        cell.BuffBlockAura(TypeStats.ATK, 10);
        return cell.OnPutTowerInBlock(tower, level, [.. items.Select(static item => new CompleteItemInfor(item))])!;
    }

    public static void High() => InBattle(static board => PopupTowerBattleInfo.Creat(Put(board, "Crossbow", TOWERLEVEL.LEVEL3, true, sword)));

    public static void Low() => InBattle(static board => PopupTowerBattleInfo.Creat(Put(board, "Poison", TOWERLEVEL.LEVEL2, false)));

    public static void Laden() => InBattle(static board => PopupTowerBattleInfo.Creat(Put(board, "Solar", TOWERLEVEL.LEVEL7, true, spyglass, boots, sword)));

    public static void InHand() => InBattle(static _ => PopupTowerBattleInfo.Creat(new TowerInfor("Magic", null), TOWERLEVEL.LEVEL1));

    public static void Preview()
    {
        High();
        // Both delays start in the same call, so the extra 0.1 lets High place its tower and open
        // the popup before the event is posted.
        Delay.Real(GUIManager.Instance!, UntilReady + 0.1f, static () => EventDispatcher.Instance.PostEvent(EventID.OnPreviewBtnDown));
    }

    /// <summary>Shows silver flying from a tower that has earned it, and an item that the tower gives back.</summary>
    public static void Flights()
    {
        InBattle(static board =>
        {
            var tower = Put(board, "Crossbow", TOWERLEVEL.LEVEL3, true, sword);
            BattleController.Instance!._goldController.PlusRewardGold(7, tower.Position);
            SpawnResourceController.Instance!.SpawnItem(sword, World.Current.Camera.WorldToCanvasPosition(tower.Position));
            // Index 0 is the sword, the only item that this tower was given.
            tower._itemController.RemoveItem(0);
        });
    }

    public static void Slates() => InBattle(static board =>
    {
        // Needs at least 21 cells that aren't store cells, or the index throws.
        var cell = board.blocks.FindAll(static b => !b.isStore)[20];
        cell.BuffBlockAura(TypeStats.SPEED, 15);
        cell.BuffBlockAura(TypeStats.ReduceATK, 20);
        PopupInforSlate.Create(cell);
    });
}
