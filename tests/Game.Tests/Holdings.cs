namespace WindingKeep.Tests;

/// <summary>
/// What a player owns in a battle, wherever it is. Two equal towers or items are worth one of the next level, so that merging
/// and moving them change nothing.
/// </summary>
readonly record struct Holdings(int Towers, int Items, int Silver, int BetterSummons)
{
    public static Holdings Of(TestBattle battle) => new(
        battle.Towers._lisTowerController.Sum(t => Worth(t._level)) + battle.Hand.listInventory.Sum(t => Worth(t._towerlevel)),
        AllItems(battle).Sum(i => Worth(i._infor)),
        battle.Silver.currentGold,
        battle.Items.GetRemainSepcialSummon());

    /// <summary>Returns the items on towers, in the hand and waiting.</summary>
    public static IEnumerable<CompleteItemInfor> AllItems(TestBattle battle) =>
        battle.Towers._lisTowerController.SelectMany(t => t._itemController.items).Concat(battle.Items._itemInfors).Concat(battle.Items._queueItems);

    public static int Worth(TOWERLEVEL level) => 1 << (int)level;

    public static int Worth(ItemInfor item) => 1 << (item.level - 1);

    public static Holdings operator +(Holdings a, Holdings b) => new(a.Towers + b.Towers, a.Items + b.Items, a.Silver + b.Silver, a.BetterSummons + b.BetterSummons);
}
