namespace WindingKeep.Tables;

/// <summary>What can happen between two waves.</summary>
public enum EventTypeNum
{
    DropItem, Merchant, Forge, MagicalHats, BossChallenge, MobSpeedChallenge, MobHpChallenge, BaseHPChallenge, BuffPassive, DropItemPVP,
}

/// <summary>The boosts of a tower climb. Each raises one stat, or raises one and lowers another.</summary>
public enum BuffType
{
    NONE, ATK, SPEED, RANGE, CRITRATE, CRITDMG, SILVER, SLATE, GOLDITEM, STAR, UPRANDOMHERO,
    ATK_SPEED, ATK_RANGE, ATK_CRITRATE, ATK_CRITDMG, SPEED_ATK, SPEED_RANGE, SPEED_CRITRATE, SPEED_CRITDMG,
    RANGE_ATK, RANGE_SPEED, RANGE_CRITRATE, RANGE_CRITDMG, CRITRATE_ATK, CRITRATE_SPEED, CRITRATE_RANGE, CRITRATE_CRITDMG,
    CRITDMG_ATK, CRITDMG_SPEED, CRITDMG_RANGE, CRITDMG_CRITRATE,
}
