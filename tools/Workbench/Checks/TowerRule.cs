using static WindingKeep.Tables.AttributeType;

namespace WindingKeep.Workbench.Checks;

sealed class TowerRule : ContentRule
{
    static readonly Dictionary<string, AttributeType[]> needs = new()
    {
        ["Magic"] = [Ricochet, RicochetRange, DmgPerRicochet], ["Bombard"] = [AOE], ["Slow"] = [Slow, SlowMax, SlowEffectTime],
        ["Blaze"] = [Mas_BurningDPS, BurningDmgPerHit, BurningEffectTime, TimeBetweenHits], ["Hydra"] = [Star], ["Poison"] = [AOE, PoisonDamage, PoisonEffectTime],
        ["FlaggerAttack"] = [DamageSupport], ["FlaggerSpeed"] = [SpeedSupport], ["FocusFire"] = [FocusSpeed], ["Pirate"] = [PutOnWater, ReduceAttakSpeed, AOE],
        ["Lazer"] = [LaserDamageMultiply], ["Sniper"] = [SniperDamageMultiply], ["Stormeye"] = [ThunderFrequency],
        ["Solar"] = [SolarDamageMultiply, SolarGroupDamageBonus, SolarAOE, SolarGroupAOEBonus, AOE], ["Flash"] = [SpeedBonusPerCharge],
        ["Scout"] = [Weaken, WeakenMax, WeakenEffectTime], ["Wukong"] = [PutOnRock, TimeCrit], ["BlackSmith"] = [ForgeRate, LevelItem], ["Ninja"] = [BonusDamage, AOE],
    };

    public override IEnumerable<string> Find(ConfigTables tables, Resources resources)
    {
        var towers = tables.Towers!;
        foreach (var tower in towers.towerConfigInfos)
        {
            var where = "TowerConfig " + tower.codeName;
            if (towers.GetQuality(tower.cardQuality) is not { } quality) yield return $"{where}: no quality {tower.cardQuality}";
            else if (quality.userExpFromCard.Length <= tower.requireTowerCardPerLevel.Length) yield return $"{where}: {tower.cardQuality} has too few userExpFromCard";
            foreach (var type in needs.GetValueOrDefault(tower.codeName, []).Concat([BasicDamage, AttackSpeed, AttributeType.Range, BulletSpeed]))
                if (!ConfigManager.CheckHasAttribute(type, tower.towerAttributes)) yield return $"{where}: {type} is missing";
            foreach (var growth in tower.towerAttributesByTier)
                if (growth.value.Count != TowerAttribute.MergeLevels) yield return $"{where}: {growth.attributeType} needs 7 values by merge level";
            if (tower.requireGoldPerLevel.Length != tower.requireTowerCardPerLevel.Length || tower.requireShardPerLevel.Length != tower.requireTowerCardPerLevel.Length)
                yield return $"{where}: the costs per level have different lengths";
            if (towers.towerConfigInfos.Any(t => t != tower && t.codeName.StartsWith(tower.codeName))) yield return $"{where}: another name begins with it";
        }
        if (towers.towersellPrice.stats.Count != TowerAttribute.MergeLevels) yield return "TowerConfig: towersellPrice needs 7 values";
        foreach (var (name, skin) in tables.Skins!)
            if (skin.Name != name) yield return $"HeroSkins {name}: its name is {skin.Name}";
    }
}
