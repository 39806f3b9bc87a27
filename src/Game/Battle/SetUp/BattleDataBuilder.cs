namespace WindingKeep.Battle;

/// <summary>
/// Works out the towers of a battle from what a player has put into cards, masteries, talents and skins. Whoever computes
/// them must come to the same digits: values are thousandths, and each step cuts them as told here.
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

    /// <summary>A tower with its values at each merge level. Masteries that work in the whole battle go to the list.</summary>
    public TowerInfor GenerateTowerInfor(string codeName, List<TowerAttribute> applyBattleAttributes)
    {
        return GenerateTowerInfor(account.FindTower(codeName) ?? new TowerData { codeName = codeName }, applyBattleAttributes);
    }

    /// <summary>The same for any card, such as one that has not reached its level yet.</summary>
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

    /// <summary>The value before any merge. An attribute with a single value is not open to bonuses.</summary>
    int GetTowerStartValue(TowerAttribute attribute, List<MasteryAttribute> masteryAttributesBonus, TowerAttribute? skin, int cardLevel)
    {
        var values = attribute.value;
        if (values.Count == 1) return values[0];
        var (left, right) = SumOfSteps(attribute.attributeType, masteryAttributesBonus);
        if (skin?.attributeType == attribute.attributeType) right += skin.value[0];
        // The left branch adds percent of the first card level's value, the right one plain amounts.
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
            // A negative amount stands for a text, except where less is better.
            if (amount < 0 && type != AttributeType.ThunderFrequency) continue;
            if (step.isLeft) left += amount;
            else right += amount;
        }
        return (left, right);
    }

    /// <summary>What blessings, talent and skin add to an attribute together.</summary>
    double Percent(AttributeType type, TowerAttribute? skin)
    {
        double percent = ConfigManager.GetValueAttribute(ConfigManager.BaseAttTypeToBlessingAtt(type), blessings, 0);
        if (account.GetTalentInfo(type) is { } talent) percent += ConfigManager.GetStatsTalent(talent.codeName, talent.currentLv);
        if (skin is not null && skin.attributeType == ConfigManager.BaseAttTypeToBasePercentAttType(type)) percent += skin.value[0] / 1000f;
        return percent;
    }
}
