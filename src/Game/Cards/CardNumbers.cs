namespace WindingKeep.Cards;

/// <summary>What a card is worth: the very numbers that its tower will have in battle.</summary>
public static class CardNumbers
{
    /// <summary>Each attribute as it is now and at the next level, if there is one.</summary>
    public static List<TowerAttribute> CaculateAttributeAndMastery(UserInfo account, TowerData card)
    {
        var now = At(account, card, Math.Max(1, card.towerCardLevel));
        var design = ConfigManager.towerConfig.GetTowerConfigInfor(card.codeName)!;
        if (design.CardsForNextLevel(card.towerCardLevel) == 0) return now.ConvertAll(static a => new TowerAttribute(a.attributeType) { value = [a.value[0]] });
        var next = At(account, card, Math.Max(1, card.towerCardLevel) + 1);
        return [.. now.Zip(next, static (a, b) => new TowerAttribute(a.attributeType) { value = [a.value[0], b.value[0]] })];
    }

    /// <summary>What the latest level of a card has raised, as it was and as it is.</summary>
    public static TowerAttribute? Grown(UserInfo account, TowerData card) => card.towerCardLevel < 2 ? null :
        At(account, card, card.towerCardLevel - 1)
            .Zip(At(account, card, card.towerCardLevel), static (was, now) => new TowerAttribute(now.attributeType) { value = [was.value[0], now.value[0]] })
            .FirstOrDefault(static both => both.value[1] > both.value[0]);

    /// <summary>With what its masteries do for the whole battle, which the tower itself has no number for.</summary>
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
