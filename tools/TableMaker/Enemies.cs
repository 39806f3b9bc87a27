using static WindingKeep.Tables.BotAttributeType;

namespace WindingKeep.TableMaker;

/// <summary>All enemies: their strength against the wave's base, their weight in a crowd, and what their skills need.</summary>
static class Enemies
{
    public const double BaseHp = 45, BaseSpeed = 1.2;

    public sealed record Kind(string Code, double Hp, double Speed, double Weight, params (BotAttributeType Type, float Value)[] Attributes)
    {
        public bool IsBoss { get; init; }
        public (BotAttributeType Type, float[] Values)[] Lists { get; init; } = [];
    }

    static Kind Boss(string code, double hp, double speed, params (BotAttributeType, float)[] attributes) => new(code, hp, speed, 0, attributes) { IsBoss = true };

    static (BotAttributeType, float)[] Skill(float delay, float stay, params (BotAttributeType, float)[] more) => [(delayBetweenActive, delay), (maxStayTime, stay), .. more];

    public static readonly Kind[] All =
    [
        new("NormalBot", 1, 1, 1), new("ImpBot", .6, 1.6, .6), new("WingBot", .5, 1.9, .5), new("BlobBot", 1.5, .75, 1.5),
        new("BeetleBot", 1.5, .8, 1.5, (defInit, 1)), new("MiniBoss", 2.5, .8, 2.5), new("TreasureGoblin", 1, 1, 1), new("GreedyGoblin", 1, 1, 1),
        new("GreedyGoblinLeoThap", 60, .7, 1),
        new("JellyFish", .6, .9, 1.5, (numSpilit, 2)) { Lists = [(spilitHp, [.5f, .25f])] },
        new("ManaShieldV2", .9, 1, .9, (maxShields, 4)),
        new("Shark", 1.1, 1.1, 1.1), new("SharkV2", 1.4, 1.1, 1.4, (hpHealPer, 15)),
        new("FireCat", 1.3, 1.2, 1.3, (dmgUpWaterPer, 60)), new("FireCatCorrupted", 1.6, 1.3, 1.6, (timeStun, 1.5f)),
        new("BotYeti", 1.6, .9, 1.6), new("BotYetiV2", 1.6, .9, 1.6), new("Naga", 1.5, 1, 1.5),
        new("ToxicZombie", 3, .8, 2.2, (toxicHpPer, 8), (timeToBeToxic, 2)),
        new("Anine", 1.2, 1, 2.4, (bearHpRatio, 1)), new("AnieCorrupted", 1.2, 1, 3.2, (bearHpRatio, .85f)),
        new("Bear", 1.2, 1, 1), new("BearCorrupted", 1, 1, 1),
        new("ShieldCaster", 3, .7, 3.5, Skill(8, 1, (bloodShield, 15), (rangerSkill, 1.5f))),
        new("OldTree", 5, .6, 5, Skill(7, 1, (hpHealPer, 8), (rangeActive, 1.8f))),
        Boss("Tidehunter", 8, .65),
        Boss("Mabu", 7, .6, Skill(6, 1, (hpHealPer, 10))) with { Lists = [(visualBoss, [1, 1.15f, 1.3f, 1.45f]), (visualEffect, [1, 1.2f, 1.4f, 1.6f])] },
        Boss("Brute", 7, .6, Skill(6, 1, (chargeSpeed, 2.4f), (timeCharge, 1.2f))),
        Boss("BruteV2", 8, .6, Skill(5, .8f, (chargeSpeed, 2.8f), (timeCharge, 1.5f))),
        Boss("Bull", 8, .6, Skill(7, 1, (chargeSpeed, 2.6f), (timeCharge, 1.5f), (timeStun, 3))),
        Boss("Necromancer", 7, .55, Skill(9, 1, (maxBotsSpawn, 3), (delayBetweenChildren, .6f), (childHpRatio, .08f), (childSpeedRatio, 2))),
        Boss("ManaShield", 7, .6, Skill(10, 1, (maxShields, 12))),
        Boss("Medusa", 8, .6, Skill(9, 1.5f, (timeFrozen, 4))),
        Boss("CorruptedMedusa", 8, .6, Skill(12, 1.5f)),
        Boss("Spider", 8, .65, Skill(9, 1, (AOE, 1), (bulletSpeed, 5), (timeFrozen, 3))),
        Boss("TwinDeer", 4, .65, Skill(3, 2, (distanceFromBear, 1), (bearHpRatio, 1), (reviveHpPer, 40))),
        Boss("TwinDeerFriend", 4, .65, Skill(3, 2, (distanceFromBear, 1), (bearHpRatio, 1), (reviveHpPer, 40))),
        Boss("Witch", 8, .6, Skill(10, 2, (rangerSkill, 1.5f))),
        Boss("Joker", 9, .65, Skill(10, 1)),
        Boss("JokerCorrupted", 9, .6, Skill(12, 1.5f)),
        Boss("Razor", 4.8, .6, (magneticRange, 1.5f)),
        Boss("VampireCorrupted", 3.2, .6, (magneticRange, 4.5f)),
    ];

    public static Kind Find(string code) => All.First(k => k.Code == code);

    public static GeneralBotConfig Table => new() { botConfigs = Array.ConvertAll(All, Make) };

    static BotConfig Make(Kind kind)
    {
        List<BotAttribute> attributes = [Attribute(baseHP, (float)(BaseHp * kind.Hp)), Attribute(baseSpeed, (float)(BaseSpeed * kind.Speed))];
        if (!kind.Attributes.Any(a => a.Type == defInit)) attributes.Add(Attribute(defInit, 0));
        attributes.AddRange(kind.Attributes.Select(a => Attribute(a.Type, a.Value)));
        return new BotConfig
        {
            codeName = kind.Code, normalBoss = kind.IsBoss, attributes = attributes,
            arrayAttributes = [.. kind.Lists.Select(l => new BotArrayAttribute { attributesType = l.Type, value = [.. l.Values] })],
        };
    }

    static BotAttribute Attribute(BotAttributeType type, float value) => new() { attributesType = type, value = value };
}
