namespace WindingKeep.Workbench.Careers;

/// <summary>How strong a player believes his towers to be, by the values with which they go into battle.</summary>
static class Strength
{
    /// <summary>The worth of a level of those talents that change no tower: silver at the start, and lit cells.</summary>
    const double PerOtherTalent = 0.008;

    /// <summary>The worth of each skill that only this tower can learn. They are every second step of the right mastery branch.</summary>
    const double PerSkill = 0.06;

    /// <summary>The strength of each tower compared with a Crossbow of the same card level, found in many battles.</summary>
    static readonly Dictionary<string, double> towers = new()
    {
        ["Crossbow"] = 1, ["Magic"] = 1.1, ["Bombard"] = 1.12, ["Slow"] = .75, ["Blaze"] = .85, ["Hydra"] = .85, ["Poison"] = 1.05, ["FlaggerAttack"] = .3, ["FlaggerSpeed"] = .3,
        ["FocusFire"] = 1.45, ["Pirate"] = .9, ["Lazer"] = 1.95, ["Radiance"] = .65, ["Blinder"] = 1.2, ["Sniper"] = 1.6,
        ["Stormeye"] = 2, ["Solar"] = 2.1, ["Flash"] = 1.5, ["Scout"] = 1.6,
        ["Wukong"] = 1.45, ["BlackSmith"] = 1.1, ["Ninja"] = 2.3,
    };

    public static double OfNew(string tower) => towers[tower];

    /// <summary>Returns the strength of the deck, compared with the towers of a new account.</summary>
    public static double Of(UserInfo account)
    {
        var builder = new BattleDataBuilder(account);
        return account.GetTowerInDeck(account.GetCurrentDeck()).Average(tower => Of(account, builder, tower)) * Shared(account);
    }

    public static double Of(UserInfo account, BattleDataBuilder builder, string tower)
    {
        var (now, first) = (builder.GenerateTowerInfor(tower, []), BattleRecordBuilder.TowerOfCard(tower, 1));
        var skills = account.FindTower(tower)!.masteryRightLevel / 2;
        return towers[tower] * Growth(AttributeType.BasicDamage) * Growth(AttributeType.AttackSpeed) * Math.Sqrt(Growth(AttributeType.Range)) * (1 + PerSkill * skills);

        double Growth(AttributeType type) =>
            now.GetValueAttribute(type, 0) / first.GetValueAttribute(type, 0) * (1 + now.GetValueAttribute(ConfigManager.GetTypeExtraAttribute(type), 0) / 100);
    }

    static double Shared(UserInfo account)
    {
        var others = new[] { "GoldStart", "BlockAura" }.Sum(talent => account.GetTalentInfo(talent)!.currentLv + 1);
        return (1 + account.GetCritRate() / 100 * (account.GetCritDamage() / 100 - 1)) * (1 + PerOtherTalent * others);
    }
}
