namespace WindingKeep.Cards;

/// <summary>Calculates a card's attributes with the same code that prepares a battle, so that both show the same numbers.</summary>
public static class CardNumbers
{
    /// <summary>Each attribute's value now and, unless the card is at its highest level, at the next level.</summary>
    public static List<TowerAttribute> CaculateAttributeAndMastery(UserInfo account, TowerData card)
    {
        var now = At(account, card, Math.Max(1, card.towerCardLevel));
        var design = ConfigManager.towerConfig.GetTowerConfigInfor(card.codeName)!;
        if (design.CardsForNextLevel(card.towerCardLevel) == 0) return now.ConvertAll(static a => new TowerAttribute(a.attributeType) { value = [a.value[0]] });
        var next = At(account, card, Math.Max(1, card.towerCardLevel) + 1);
        return [.. now.Zip(next, static (a, b) => new TowerAttribute(a.attributeType) { value = [a.value[0], b.value[0]] })];
    }

    /// <summary>The first attribute that the card's latest level has raised, with its old and new value. Null when there is none.</summary>
    public static TowerAttribute? Grown(UserInfo account, TowerData card) => card.towerCardLevel < 2 ? null :
        At(account, card, card.towerCardLevel - 1)
            .Zip(At(account, card, card.towerCardLevel), static (was, now) => new TowerAttribute(now.attributeType) { value = [was.value[0], now.value[0]] })
            .FirstOrDefault(static both => both.value[1] > both.value[0]);

    /// <summary>
    /// The attributes at a level. They include what the masteries give to the whole battle, which isn't part of the tower's own
    /// numbers.
    /// </summary>
    static List<TowerAttribute> At(UserInfo account, TowerData card, int level)
    {
        var inBattle = new List<TowerAttribute>();
        var own = new BattleDataBuilder(account).GenerateTowerInfor(new TowerData
        {
            codeName = card.codeName, towerCardLevel = level, masteryLeftLevel = card.masteryLeftLevel, masteryRightLevel = card.masteryRightLevel, skinName = card.skinName,
        }, inBattle).towerAttributesByTier;
        foreach (var attribute in inBattle) UserInfo.AddStackAttribute(attribute, own);
        return own;
    }
}
