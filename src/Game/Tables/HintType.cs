namespace WindingKeep.Tables;

/// <summary>Short hints: in a battle, on the way through the menu, about currencies, and the curses of hard levels.</summary>
public enum HintType
{
    None, BlockPath, MergeTower, PutItem, MergeItem,
    UpgradeCard = 100, UpgradeTalent, UpgradeMastery, ChangeDeck,
    HintRune = 200, HintShard,
    HardReduceAtk = 300, HardReduceATKSPEED, HardDowngradeTower, HardLockTower, HardPriceIncrease,
}
