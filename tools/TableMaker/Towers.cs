using static WindingKeep.Tables.AttributeType;

namespace WindingKeep.TableMaker;

/// <summary>All towers: values per card level, growth per merge, costs and masteries.</summary>
static class Towers
{
    const int CardLevels = 15;
    const double GrowthPerCard = 1.12;

    static readonly int[] damageByMerge = [1000, 2200, 4840, 10650, 23400, 51500, 113400];
    static readonly int[] reachByMerge = [1000, 1040, 1080, 1120, 1160, 1200, 1240];
    static readonly int[] slowlyByMerge = [1000, 1150, 1300, 1450, 1600, 1750, 1900];

    /// <summary>One attribute of a design: its value, and how it grows with merges.</summary>
    readonly record struct Att(AttributeType Type, double Value, int[]? ByMerge = null);

    sealed record Design(string Code, char Quality, double Damage, double Speed, double Range, Att Mastery, params Att[] More)
    {
        /// <summary>
        /// The last and dearest step of the tower's own masteries. Usually it is the same as the one before, but what a tower can have only
        /// once needs another one here.
        /// </summary>
        public Att LastMastery { get; init; } = Mastery;
    }

    static Att A(AttributeType type, double value) => new(type, value);
    static Att Grows(AttributeType type, double value) => new(type, value, slowlyByMerge);
    static Att Reaches(AttributeType type, double value) => new(type, value, reachByMerge);
    static Att Lists(AttributeType type, params double[] values) => new(type, values[0], Array.ConvertAll(values, v => (int)Math.Ceiling(v / values[0] * 1000 - 1e-6)));

    static readonly Design[] designs =
    [
        new("Crossbow", 'C', 18, 1, 2.6, A(Mas_Multishot, 1)),
        new("Magic", 'C', 12, .9, 2.4, A(DmgPerRicochet, 10), Lists(Ricochet, 1, 1, 2, 2, 3, 3, 4), A(RicochetRange, 1.8), A(DmgPerRicochet, 70)),
        new("Bombard", 'C', 18, .6, 2.8, A(AOE, .15), Reaches(AOE, 1)),
        new("Slow", 'C', 8, .9, 2.3, A(SlowMax, 5), Grows(AttributeType.Slow, 15), Grows(SlowMax, 30), A(SlowEffectTime, 2)),
        new("Blaze", 'R', 8, 2.2, 1.7, A(BurningDmgPerHit, 10), A(Mas_BurningDPS, 1), A(BurningDmgPerHit, 25), A(BurningEffectTime, 3), A(TimeBetweenHits, .4)),
        new("Hydra", 'R', 14, .8, 2.3, A(Mas_PiercingKnives, 1), Lists(Star, 3, 3, 4, 4, 5, 5, 6), A(BulletSpeed, 8)) { LastMastery = A(Mas_Boomerang, 1) },
        new("Poison", 'R', 9, .7, 2.5, A(PoisonDamage, 10), Reaches(AOE, .9), Grows(PoisonDamage, 40), A(PoisonEffectTime, 4)),
        new("FlaggerAttack", 'R', 6, .8, 1.5, A(Mas_ATKSlate, 1), Grows(DamageSupport, 15)),
        new("FlaggerSpeed", 'R', 6, .8, 1.5, A(Mas_SpeedSlate, 1), Grows(SpeedSupport, 12)),
        new("FocusFire", 'E', 13, 1.1, 2.5, A(Mas_TeamWork, 5), Grows(FocusSpeed, 2)),
        new("Pirate", 'E', 24, .7, 2.7, A(Mas_SilverStart, 3), A(PutOnWater, 1), A(ReduceAttakSpeed, 1.6), Reaches(AOE, 1.2)) { LastMastery = A(Mas_SilverWave, 1) },
        new("Lazer", 'E', 9, 2, 2.4, A(LaserDamageMultiply, 50), A(LaserDamageMultiply, 300)),
        new("Radiance", 'E', 12, .7, 1.8, A(Mas_ExtraRange, 8)),
        new("Blinder", 'E', 22, .9, 2.6, A(Mas_StunRate, 3), Grows(Mas_StunRate, 6)),
        new("Sniper", 'L', 40, .45, 5, A(SniperDamageMultiply, 4), A(SniperDamageMultiply, 12), A(BulletSpeed, 16)),
        new("Stormeye", 'L', 26, .9, 2.7, A(Mas_ExtraCritDMG, 40), Lists(ThunderFrequency, 5, 5, 4, 4, 3, 3, 3)),
        new("Solar", 'L', 22, .8, 2.5, A(SolarGroupDamageBonus, 10), Reaches(AOE, .8), A(SolarDamageMultiply, 60),
            A(SolarGroupDamageBonus, 30), A(SolarAOE, .8), A(SolarGroupAOEBonus, 8)),
        new("Flash", 'L', 20, 1, 2.4, A(Mas_SpeedShare, 30), A(SpeedBonusPerCharge, 5)),
        new("Scout", 'L', 24, .8, 3.4, A(Mas_BossHunt, 40), Grows(Weaken, 6), Grows(WeakenMax, 25), A(WeakenEffectTime, 3)),
        new("Wukong", 'L', 24, .9, 2.5, A(WukongChargeShot, 25), A(PutOnRock, 1), A(ExtraRangeOnRock, 25), A(TimeCrit, 6), A(WukongChargeDamage, 250)),
        new("BlackSmith", 'L', 16, .9, 2.3, A(Mas_MerchantDiscount, 15), A(ForgeRate, 25), Lists(LevelItem, 1, 1, 2, 2, 3, 3, 4)) { LastMastery = A(Mas_AllHats, 1) },
        new("Ninja", 'L', 30, .9, 2.4, A(BonusDamage, 15), A(BonusDamage, 60), Reaches(AOE, .8)),
    ];

    public static IEnumerable<(string Code, string Quality)> Codes => designs.Select(d => (d.Code, QualityName(d.Quality)));

    public static string QualityName(char quality) => quality switch { 'C' => "Common", 'R' => "Rare", 'E' => "Epic", _ => "Legendary" };

    public static TowerConfig Table => new()
    {
        towerConfigInfos = [.. designs.Select(Make)],
        qualityInfos = [.. "CREL".Select(Growth.Quality)],
        towersellPrice = new Param<int> { codeName = "towersellPrice", stats = [2, 5, 11, 23, 47, 95, 191] },
    };

    static TowerConfigInfo Make(Design design)
    {
        Att[] attributes = [new(BasicDamage, design.Damage, damageByMerge), A(AttackSpeed, design.Speed), Reaches(AttributeType.Range, design.Range), .. design.More];
        if (!attributes.Any(a => a.Type == BulletSpeed)) attributes = [.. attributes, A(BulletSpeed, 9)];
        return new TowerConfigInfo
        {
            codeName = design.Code,
            towerName = design.Code + "_TowerName",
            description = design.Code + "TowerDescription",
            towerImage = design.Code,
            cardQuality = QualityName(design.Quality),
            towerAttributes = [.. attributes.Select(a => ByCard(a, design.Mastery.Type))],
            towerAttributesByTier = [.. attributes.Where(a => a.ByMerge is not null).Select(a => new TowerAttribute(a.Type) { value = [.. a.ByMerge!] })],
            masteryAttributesLeft = Growth.LeftBranch(),
            masteryAttributesRight = Growth.RightBranch(design.Quality, (design.Mastery.Type, design.Mastery.Value), (design.LastMastery.Type, design.LastMastery.Value)),
            requireTowerCardPerLevel = Growth.Cards(design.Quality),
            requireGoldPerLevel = Growth.Gold(design.Quality),
            requireShardPerLevel = [.. Enumerable.Range(0, CardLevels).Select(level => design.Quality == 'L' && level >= 3 ? level - 1 : 0)],
        };
    }

    /// <summary>
    /// Returns the attribute's values by card level. Damage grows with the card. What talents or masteries raise needs a value for every
    /// level, or they are ignored.
    /// </summary>
    static TowerAttribute ByCard(Att attribute, AttributeType mastery)
    {
        var value = attribute.Value * 1000;
        if (attribute.Type == BasicDamage)
            return new TowerAttribute(BasicDamage) { value = [.. Enumerable.Range(0, CardLevels).Select(i => (int)Math.Round(value * Math.Pow(GrowthPerCard, i)))] };
        var levels = attribute.Type is AttackSpeed or AttributeType.Range || attribute.Type == mastery ? CardLevels : 1;
        return new TowerAttribute(attribute.Type) { value = [.. Enumerable.Repeat((int)Math.Round(value), levels)] };
    }

    public static List<int> AllLevels(double value) => [.. Enumerable.Repeat((int)Math.Round(value * 1000), CardLevels)];
}
