/*
 * Checks that each enemy in the table has the attributes listed for its codeName, that certain
 * enemies exist at all, and that the groups in all battles have usable numbers. The attributes
 * wanted are put together from two tables in this class and a base set for everyone. An enemy
 * named in neither table needs just the base set.
 */
using static WindingKeep.Tables.BotAttributeType;

namespace WindingKeep.Workbench.Checks;

sealed class EnemyRule : ContentRule
{
    /// <summary>
    /// These need delayBetweenActive and maxStayTime on top of whatever the table below asks of
    /// them.
    /// </summary>
    static readonly string[] skilled =
    [
        "Necromancer", "TwinDeer", "TwinDeerFriend", "Mabu", "ManaShield", "OldTree", "ShieldCaster", "Medusa", "CorruptedMedusa",
        "Witch", "Joker", "JokerCorrupted", "Spider", "Bull", "Brute", "BruteV2",
    ];

    /// <summary>
    /// What single enemies need besides the base set. The keys must match codeName exactly, or the
    /// entry is passed over silently.
    /// </summary>
    static readonly Dictionary<string, BotAttributeType[]> needs = new()
    {
        ["Anine"] = [bearHpRatio], ["AnieCorrupted"] = [bearHpRatio], ["TwinDeer"] = [bearHpRatio, distanceFromBear, reviveHpPer],
        ["TwinDeerFriend"] = [bearHpRatio, distanceFromBear, reviveHpPer],
        ["Necromancer"] = [maxBotsSpawn, delayBetweenChildren, childHpRatio, childSpeedRatio], ["JellyFish"] = [numSpilit], ["Mabu"] = [hpHealPer],
        ["ManaShield"] = [maxShields], ["ManaShieldV2"] = [maxShields], ["ShieldCaster"] = [bloodShield, rangerSkill], ["OldTree"] = [hpHealPer, rangeActive],
        ["ToxicZombie"] = [toxicHpPer, timeToBeToxic], ["Medusa"] = [timeFrozen], ["Witch"] = [rangerSkill], ["Spider"] = [AOE, bulletSpeed, timeFrozen],
        ["Razor"] = [magneticRange], ["VampireCorrupted"] = [magneticRange], ["Bull"] = [chargeSpeed, timeCharge, timeStun], ["Brute"] = [chargeSpeed, timeCharge],
        ["BruteV2"] = [chargeSpeed, timeCharge], ["SharkV2"] = [hpHealPer], ["FireCat"] = [dmgUpWaterPer], ["FireCatCorrupted"] = [timeStun],
    };

    public override IEnumerable<string> Find(ConfigTables tables, Resources resources)
    {
        foreach (var enemy in tables.Bots!.botConfigs)
        {
            var skills = skilled.Contains(enemy.codeName) ? [delayBetweenActive, maxStayTime] : Array.Empty<BotAttributeType>();
            // For the Necromancer this makes nine checks: four of its own, two for skilled enemies
            // and three for everyone.
            foreach (var type in needs.GetValueOrDefault(enemy.codeName, []).Concat(skills).Concat([defInit, baseHP, baseSpeed]))
                if (!enemy.CheckHasAttribute(type)) yield return $"BotConfigs {enemy.codeName}: {type} is missing";
            // The entry for the last split must be above 0: with numSpilit 3, index 2 is read.
            if (enemy.codeName == "JellyFish" && enemy.GetValueInArrayAttribute(spilitHp, (int)enemy.GetValueAttribute(numSpilit) - 1) <= 0)
                yield return "BotConfigs JellyFish: too few spilitHp";
        }
        string[] wanted = ["NormalBot", "MiniBoss", "TreasureGoblin", "JellyFish", "Bear", "BearCorrupted", "TwinDeer", "TwinDeerFriend", "GreedyGoblinLeoThap"];
        foreach (var name in wanted)
            if (!tables.Bots.botConfigs.Any(b => b.codeName == name)) yield return $"BotConfigs: {name} is missing";
        foreach (var (where, group) in Groups(tables))
        {
            // A speed of exactly 3 is still accepted. A group without a codeName is reported as
            // NormalBot.
            if (group.num < 1 || group.maxhp <= 0 || group.speed is <= 0 or > 3) yield return $"{where}: {group.codeName ?? GeneralBotConfig.NormalBot} has impossible numbers";
        }
    }
}
