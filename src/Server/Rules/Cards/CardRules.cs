namespace WindingKeep.Server;

/// <summary>Raises the level of tower cards, puts them into decks, and turns them into shards.</summary>
static class CardRules
{
    public static UserInfoResponse LevelUp(Visit visit, UpgradeTowerRequest request)
    {
        if (Owned(visit, request.towerCodeName) is not { } card || ConfigManager.towerConfig.GetTowerConfigInfor(card.codeName) is not { } design)
            return Refusal.Of<UserInfoResponse>("InvalidRequest");
        var level = card.towerCardLevel;
        if (level >= design.requireTowerCardPerLevel.Length) return Refusal.Of<UserInfoResponse>("Max");
        if (card.currentTowerCards < design.requireTowerCardPerLevel[level]) return Refusal.Of<UserInfoResponse>("Need more cards!");
        if (Payment.Take(visit.Wallet, new(design.requireGoldPerLevel[level], design.requireShardPerLevel[level])) is { } missing) return Refusal.Of<UserInfoResponse>(missing);
        card.currentTowerCards -= design.requireTowerCardPerLevel[level];
        card.towerCardLevel++;
        visit.Account.userLevel = visit.Account.CaculateUserLevel();
        QuestProgress.Count(visit, NhiemVuFunction.UPGRADE_HERO);
        return new UserInfoResponse();
    }

    /// <summary>Changes the towers of a deck. Their number stays the same, and no tower can be in it twice.</summary>
    public static UserInfoResponse ChangeDeck(Visit visit, ChangeTowerInDeckRequest request)
    {
        var towers = request.towerCodeName;
        if (visit.Account.listDoiHinh!.ElementAtOrDefault(request.deckId) is not { } deck || towers is null || towers.Length != deck.towerCodeNames.Count
            || towers.Distinct().Count() != towers.Length || towers.Any(tower => Owned(visit, tower) is null))
            return Refusal.Of<UserInfoResponse>("InvalidRequest");
        deck.towerCodeNames = [.. towers];
        return new UserInfoResponse();
    }

    public static ConvertLegendaryShardResponse ConvertToShards(Visit visit, ConvertLegendaryShardRequest request)
    {
        if (Owned(visit, request.towerCodeName) is not { } card || request.count < 1 || request.count > card.currentTowerCards
            || ConfigManager.towerConfig.GetTowerConfigInfor(card.codeName)?.cardQuality != nameof(ERarity.Legendary))
            return Refusal.Of<ConvertLegendaryShardResponse>("InvalidRequest");
        card.currentTowerCards -= request.count;
        var shards = new GeneralReward { [RewardChung.SHARD] = (long)request.count * ConfigManager.GetConvertCardLegendaryToShard() };
        return new ConvertLegendaryShardResponse { reward = Rewards.Give(visit, shards) };
    }

    public static TowerData? Owned(Visit visit, string tower) => visit.Account.FindTower(tower) is { towerCardLevel: > 0 } card ? card : null;
}
