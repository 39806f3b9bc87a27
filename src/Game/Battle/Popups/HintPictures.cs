namespace WindingKeep.Battle;

/// <summary>The picture of each hint, and the mark in its corner that shows what changes.</summary>
static class HintPictures
{
    const string Up = "icons/BonusUp", Down = "icons/BonusDown";

    static readonly IReadOnlyDictionary<HintType, (string Picture, string Mark)> all = new Dictionary<HintType, (string, string)>
    {
        [HintType.BlockPath] = ("icons/RockBuilder", ""),
        [HintType.MergeTower] = ("towers/Merging", ""),
        [HintType.PutItem] = ("icons/item_atk", ""),
        [HintType.MergeItem] = ("icons/item_atk", Up),
        [HintType.UpgradeCard] = ("icons/Cards", Up),
        [HintType.UpgradeTalent] = ("icons/Talent", Up),
        [HintType.UpgradeMastery] = ("icons/MasteryExp", Up),
        [HintType.ChangeDeck] = ("icons/Cards", ""),
        [HintType.HintRune] = ("icons/Rune", ""),
        [HintType.HintShard] = ("icons/Shard", ""),
        [HintType.HardReduceAtk] = ("icons/ATK", Down),
        [HintType.HardReduceATKSPEED] = ("icons/ATKSPD", Down),
        [HintType.HardDowngradeTower] = ("icons/Quality_Common", Down),
        [HintType.HardLockTower] = ("icons/Lock", ""),
        [HintType.HardPriceIncrease] = ("icons/Silver", Up),
    };

    public static (string Picture, string Mark) Of(HintType type) => all[type];
}
