/*
 * Holds the enemies and answers questions about them by name and attribute. GeneralBotConfig finds
 * an enemy by a linear search over its array, and the BotConfig it returns searches its own two
 * lists, one for single values and one for values picked by index. Unknown names and attributes
 * give null, false or 0 rather than an exception.
 */
namespace WindingKeep.Tables;

/// <summary>The table of all enemies.</summary>
public class GeneralBotConfig
{
    public const string NormalBot = "NormalBot", GreedyGoblinLeoThap = "GreedyGoblinLeoThap";

    public BotConfig[] botConfigs = [];

    /// <summary>Finds an enemy. An empty name means the ordinary one. Returns null for an unknown name.</summary>
    public BotConfig? FindBotConfig(string? codeName)
    {
        if (string.IsNullOrEmpty(codeName)) codeName = NormalBot;
        // The comparison is case-sensitive, and of two entries with the same name the first wins.
        foreach (var config in botConfigs)
            if (config.codeName == codeName) return config;
        return null;
    }

    /// <summary>
    /// A null or empty name asks about NormalBot, and an unknown one is no boss.
    /// </summary>
    public bool IsBoss(string? codeName) => FindBotConfig(codeName)?.normalBoss ?? false;

    /// <summary>
    /// Compares only the name, so the enemy needn't be in the table.
    /// </summary>
    public bool IsGreedyGoblinLeoThap(string? codeName) => codeName == GreedyGoblinLeoThap;
}

public class BotConfig
{
    public string codeName = "";
    public bool normalBoss;
    public List<BotAttribute> attributes = [];
    public List<BotArrayAttribute> arrayAttributes = [];

    /// <summary>
    /// Tells a stored 0 from a missing attribute, which GetValueAttribute can't. It doesn't look at
    /// arrayAttributes.
    /// </summary>
    public bool CheckHasAttribute(BotAttributeType type) => Find(type) is not null;

    /// <summary>Returns 0 for an attribute that the enemy does not have.</summary>
    public float GetValueAttribute(BotAttributeType type) => Find(type)?.value ?? 0;

    /// <summary>
    /// With the values 5 and 8, index 1 gives 8, while index 2, index -1 or a missing attribute
    /// gives 0.
    /// </summary>
    public float GetValueInArrayAttribute(BotAttributeType type, int index)
    {
        var values = arrayAttributes.Find(a => a.attributesType == type)?.value;
        return values is not null && index >= 0 && index < values.Count ? values[index] : 0;
    }

    BotAttribute? Find(BotAttributeType type)
    {
        foreach (var attribute in attributes)
            if (attribute.attributesType == type) return attribute;
        return null;
    }
}

public class BotAttribute
{
    public BotAttributeType attributesType;
    public float value;
}

public class BotArrayAttribute
{
    public BotAttributeType attributesType;
    public List<float> value = [];
}

public enum BotAttributeType
{
    NONE, baseHP, baseSpeed, distanceFromBear, bearHpRatio, delayBetweenActive, maxStayTime, chargeSpeed, timeCharge, maxShields,
    maxBotsSpawn, delayBetweenChildren, childHpRatio, childSpeedRatio, magneticRange, defInit, bloodShield, rangerSkill, timeStun,
    numSpilit, spilitHp, distanceFromDieJelly, timeFrozen, hpHealPer, visualBoss, visualEffect, timeToBeToxic, toxicHpPer,
    dmgUpWaterPer, rangeActive, reviveHpPer, AOE, bulletSpeed, timeRevive,
}
