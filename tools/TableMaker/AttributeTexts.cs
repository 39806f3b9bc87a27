using static WindingKeep.Tables.AttributeType;

namespace WindingKeep.TableMaker;

/// <summary>The names, formats and icons of the towers' attributes.</summary>
static class AttributeTexts
{
    static readonly HashSet<AttributeType> hidden = [NONE, BulletSpeed, TimeBetweenHits, Mas_BurningDPS, AttributeType.Target, UnitType];

    static readonly HashSet<AttributeType> percent =
    [
        AttributeType.Slow, SlowMax, LaserDamageMultiply, SolarDamageMultiply, SolarGroupDamageBonus, SolarGroupAOEBonus, Weaken, WeakenMax, SpeedBonusPerCharge,
        DamageSupport, SpeedSupport, SniperDamageMultiply, PoisonDamage, Mas_ExtraATK, Mas_ExtraRange, Mas_TeamWork, OverheatDmgPerHit, Mas_SpeedShare,
        Mas_BossHunt, Mas_ExtraCritDMG, Mas_StunRate, Mas_MerchantDiscount, Mas_FirstTarget, BurningDmgPerHit, ForgeRate, Mas_SpeedBlessing,
        Mas_RangeBlessing, Mas_AtkBlessing, OverExplode, DmgPerRicochet, MoreRockRange, ExtraRangeOnRock, WukongChargeShot, WukongChargeDamage,
        BonusDamage, BasicDamage_Percent, AttackSpeed_Percent, Range_Percent, CritRate, CritDamage,
    ];

    static readonly HashSet<AttributeType> seconds = [SlowEffectTime, WeakenEffectTime, PoisonEffectTime, OverheatEffectTime, BurningEffectTime, TimeCrit];

    public static AttributeConfig Table => new()
    {
        attributeInfos = [.. Enum.GetValues<AttributeType>().Where(t => t != NONE).Select(Make)],
        attributeStringValues = [],
    };

    static AttributeInfo Make(AttributeType type) => new()
    {
        isShow = !hidden.Contains(type),
        ShowInCollection = !hidden.Contains(type),
        attributeType = type,
        attributeName = "Att_" + type,
        attributeIcon = Icon(type),
        attributeFormatString = Format(type),
        attributeMasteryDes = $"Att_{type}_Des",
    };

    static string Format(AttributeType type) => type switch
    {
        PutOnRock or PutOnWater => "Stat_Yes",
        ReduceAttakSpeed => "x{0:0.##}",
        BasicDamage => "{0:0.#}",
        _ => percent.Contains(type) ? "{0:0.##}%" : seconds.Contains(type) ? "Stat_Seconds" : "{0:0.##}",
    };

    static string Icon(AttributeType type) => type switch
    {
        AttackSpeed or AttackSpeed_Percent or SpeedSupport or SpeedBonusPerCharge or FocusSpeed or Mas_SpeedShare or Mas_SpeedBlessing => "ATKSPD",
        AttributeType.Range or Range_Percent or Mas_ExtraRange or Mas_RangeBlessing or MoreRockRange or ExtraRangeOnRock => "RANGE",
        AOE or SolarAOE or SolarGroupAOEBonus or Mas_ExplodeOnDeath or OverExplode => "AOE",
        AttributeType.Slow or SlowMax or Mas_SlowArea => "StatusSlow",
        Weaken or WeakenMax => "StatusWeaken",
        PoisonDamage => "StatusPoison",
        Mas_BurningDPS or BurningDmgPerHit => "StatusBurn",
        Mas_Overheat or OverheatDmgPerHit => "StatusOverheat",
        Mas_StunRate => "StatusStun",
        SlowEffectTime or WeakenEffectTime or PoisonEffectTime or OverheatEffectTime or BurningEffectTime or TimeBetweenHits or TimeCrit or ReduceAttakSpeed => "Timer",
        Ricochet or RicochetRange or DmgPerRicochet => "Ricochet",
        Mas_Multishot or Star or Mas_PiercingKnives => "Multishot",
        CritRate => "CritRATE",
        CritDamage or Mas_ExtraCritDMG or ThunderFrequency => "CritDMG",
        Mas_ATKSlate or Mas_SpeedSlate => "BuffSlate",
        Mas_SilverStart or Mas_SilverWave => "Silver",
        Mas_MerchantDiscount => "Merchant",
        Mas_AllHats => "MagicalHats",
        ForgeRate or LevelItem => "Forge",
        PutOnWater => "Water",
        PutOnRock => "RockBuilder",
        _ => "ATK",
    };
}
