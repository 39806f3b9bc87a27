namespace WindingKeep.Tables;

public enum ITEMTYPE
{
    item_atk,
    item_range,
    item_atkspd,
    item_up_star,
    item_summon,
    MAX,
    item_max_equip = item_up_star,
}

public enum ItemActiveType { AttachToTower, ActiveOnce, ActiveWhenStartTurn, ActiveSwapOnUI, NONE }

public enum AdditionalSkill
{
    Multishot, IceAtk, RangeUp, BerserkForm, ChargeAtk, LightningAtk, MoneyUp, Stun, CrossAtk, WeakenAtk, NUM_ADDITIONAL_SKILLS,
}

public enum AdditionalConfigType
{
    NumTargets, SpeedPer, AtkPer, RangePer, TimeActive, Cooldown, MoneyUpPer, StunPer, BossStunPer, NumBullets, SlowMax, WeakenPer, WeakenMax, None,
}

public static class ItemNames
{
    static readonly string[] names = ["item_atk", "item_range", "item_atkspd", "item_up_star", "item_summon"];

    /// <summary>The name that texts and pictures use. Don't use ToString: two members share a value, so it could return the name of either.</summary>
    public static string CodeName(this ITEMTYPE type) => (int)type >= 0 && (int)type < names.Length ? names[(int)type] : "";
}
