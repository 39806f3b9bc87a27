namespace WindingKeep.Battle;

/// <summary>
/// Calculates the towers of a battle from the player's cards, masteries, talents and skins. Every game and server must get
/// exactly the same digits, so keep the order of the steps: values are in thousandths, and each step cuts off the rest.
/// </summary>
public sealed class BattleDataBuilder(UserInfo account)
{
    readonly List<TowerAttribute> blessings = account.GetBlessingAttribute(true, true);

    public BattleData Build(IEnumerable<string> deck, Vector2Board size, IEnumerable<BoardInfor> boardInfors, RandomSource random)
    {
        var battle = new BattleData { battleCritRate = account.GetCritRate(), battleCritDamage = account.GetCritDamage(), availableBuffBlocks = [] };
        foreach (var codeName in deck) battle.listTowers.Add(GenerateTowerInfor(codeName, battle.attributeAppliedInBattle));
        var cells = BuffCells.GetAllBlockCanRandomBuff(size, boardInfors);
        battle.buffBlocks = BuffCells.RandomBuffBlock(cells, battle.attributeAppliedInBattle, battle.availableBuffBlocks, account.GetTalentInfo(BuffCells.Talent), random);
        return battle;
    }

    /// <summary>Returns a tower with its values at each merge level. Masteries that affect the whole battle are added to the list instead.</summary>
    public TowerInfor GenerateTowerInfor(string codeName, List<TowerAttribute> applyBattleAttributes)
    {
        return GenerateTowerInfor(account.FindTower(codeName) ?? new TowerData { codeName = codeName }, applyBattleAttributes);
    }

    /// <summary>Does the same for any card, for example for one that hasn't reached its level yet.</summary>
    public TowerInfor GenerateTowerInfor(TowerData card, List<TowerAttribute> applyBattleAttributes)
    {
        var codeName = card.codeName;
        var design = ConfigManager.towerConfig.GetTowerConfigInfor(codeName) ?? throw new ArgumentException($"There is no tower {codeName}");
        var attributes = design.towerAttributes.ToList();
        var bonuses = new List<MasteryAttribute>();
        foreach (var step in UserInfo.Learned(design, card))
        {
            var type = step.towerAtb.attributeType;
            if (!step.isLeft && ConfigManager.IsInBattleAttribute(type)) applyBattleAttributes.Add(new TowerAttribute(step.towerAtb));
            else if (ConfigManager.CheckHasAttribute(type, attributes)) bonuses.Add(step);
            else attributes.Add(step.towerAtb);
        }
        var skin = account.GetSkinsSpecAttribute(card.skinName);
        return new TowerInfor(codeName,
            attributes.ConvertAll(a => CalculateTowerAttributeInBattle(design, a.attributeType, GetTowerStartValue(a, bonuses, skin, card.towerCardLevel))), card.skinName);
    }

    static TowerAttribute CalculateTowerAttributeInBattle(TowerConfigInfo design, AttributeType type, int start) =>
        design.towerAttributesByTier.Find(t => t.attributeType == type) is { } multipliers
            ? new TowerAttribute(type) { value = multipliers.value.ConvertAll(multiplier => Thousandths.Times(start, multiplier)) }
            : new TowerAttribute(type, start);

    /// <summary>Returns the value before any merge. An attribute with a single value gets no bonuses.</summary>
    int GetTowerStartValue(TowerAttribute attribute, List<MasteryAttribute> masteryAttributesBonus, TowerAttribute? skin, int cardLevel)
    {
        var values = attribute.value;
        if (values.Count == 1) return values[0];
        var (left, right) = SumOfSteps(attribute.attributeType, masteryAttributesBonus);
        if (skin?.attributeType == attribute.attributeType) right += skin.value[0];
        // Masteries of the left branch add percent of the value at card level 1, those of the right branch add plain amounts.
        var start = values[Math.Clamp(cardLevel - 1, 0, values.Count - 1)] + right + (int)((long)values[0] * (left / 100) / 1000);
        return start + (int)(Percent(attribute.attributeType, skin) / 100 * start);
    }

    static (int Left, int Right) SumOfSteps(AttributeType type, List<MasteryAttribute> steps)
    {
        var (left, right) = (0, 0);
        foreach (var step in steps)
        {
            if (step.towerAtb.attributeType != type) continue;
            var amount = step.towerAtb.value[0];
            // A negative amount stands for a text, except for this attribute, where less is better.
            if (amount < 0 && type != AttributeType.ThunderFrequency) continue;
            if (step.isLeft) left += amount;
            else right += amount;
        }
        return (left, right);
    }

    /// <summary>Returns the percentage that blessings, talent and skin add to an attribute together.</summary>
    double Percent(AttributeType type, TowerAttribute? skin)
    {
        double percent = ConfigManager.GetValueAttribute(ConfigManager.BaseAttTypeToBlessingAtt(type), blessings, 0);
        if (account.GetTalentInfo(type) is { } talent) percent += ConfigManager.GetStatsTalent(talent.codeName, talent.currentLv);
        if (skin is not null && skin.attributeType == ConfigManager.BaseAttTypeToBasePercentAttType(type)) percent += skin.value[0] / 1000f;
        return percent;
    }
}
