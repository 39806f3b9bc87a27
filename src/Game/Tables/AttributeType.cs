/*
 * Names the attributes and rarities to which table entries refer. No member sets its number, so
 * the position decides it: NONE is 0, BasicDamage 1, AttackSpeed 2. Inserting or reordering
 * members shifts all later numbers, which matters wherever a value is kept as a number.
 */
namespace WindingKeep.Tables;

/// <summary>The attributes that towers, items, skins, masteries and slates can have.</summary>
public enum AttributeType
{
    NONE, BasicDamage, AttackSpeed, Range, BulletSpeed, Slow, AOE, SlowEffectTime,
    LaserDamageMultiply, SolarDamageMultiply, SolarGroupDamageBonus, SolarAOE, SolarGroupAOEBonus,
    Weaken, WeakenEffectTime, SpeedBonusPerCharge, DamageSupport, SpeedSupport, Ricochet, RicochetRange,
    SniperDamageMultiply, WeakenMax, FocusSpeed, PoisonDamage, PoisonEffectTime, ReduceAttakSpeed,
    Mas_Multishot, Mas_ExtraATK, Mas_SlowArea, SlowMax, Star, Mas_PiercingKnives, Mas_AllHats, Mas_ATKSlate,
    Mas_ExtraRange, Mas_TeamWork, Mas_SpeedSlate, Mas_SilverStart, Mas_SilverWave, Mas_Overheat,
    OverheatDmgPerHit, OverheatEffectTime, TimeBetweenHits, Mas_ExplodeOnDeath, Mas_SpeedShare, Mas_BossHunt,
    Mas_ExtraCritDMG, ThunderFrequency, Mas_StunRate, Mas_MerchantDiscount, Mas_Boomerang, Mas_FirstTarget,
    Mas_BurningDPS, BurningEffectTime, ForgeRate, BurningDmgPerHit, Mas_SpeedBlessing, Mas_RangeBlessing,
    Mas_AtkBlessing, LevelItem, OverExplode, DmgPerRicochet, PutOnRock, TimeCrit, MoreRockRange, ExtraRangeOnRock,
    WukongChargeShot, WukongChargeDamage, Target, UnitType, BonusDamage, BasicDamage_Percent, AttackSpeed_Percent,
    Range_Percent, CritRate, CritDamage, PutOnWater,
}

/// <summary>
/// Runs from None = 0 to Legendary = 4, so comparing values follows this order, and a field left
/// unset reads None.
/// </summary>
public enum ERarity { None, Common, Rare, Epic, Legendary }
