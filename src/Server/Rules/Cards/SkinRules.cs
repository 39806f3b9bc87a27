namespace WindingKeep.Server;

/// <summary>Buys skins and puts them on. A tower wears one skin or none.</summary>
static class SkinRules
{
    public static UserInfoResponse Wear(Visit visit, EquipTowerSkinRequest request)
    {
        var (card, chosen) = (visit.Account.FindTower(request.towerCodeName), request.skin ?? "");
        if (card is null || chosen.Length > 0 && !(IsMadeFor(card, chosen) && Find(visit, chosen) is { GetOwnned: > 0 })) return Refusal.Of<UserInfoResponse>("InvalidRequest");
        foreach (var skin in visit.Account.ListSkins!)
            if (IsMadeFor(card, skin.Name)) skin.Equipped = skin.Name == chosen;
        card.skinName = chosen;
        return new UserInfoResponse();
    }

    public static UserInfoResponse Buy(Visit visit, BuyTowerSkinRequest request)
    {
        if (Find(visit, request.skin) is not { GetOwnned: 0 } skin || ConfigManager.heroSkinConfigs.GetValueOrDefault(skin.Name) is not { GemPurchase: > 0 } design)
            return Refusal.Of<UserInfoResponse>("InvalidRequest");
        if (Payment.Take(visit.Wallet, new(RewardChung.GEM, design.GemPurchase)) is { } missing) return Refusal.Of<UserInfoResponse>(missing);
        skin.GetOwnned = 1;
        return new UserInfoResponse();
    }

    static HeroSkin? Find(Visit visit, string name) => visit.Account.ListSkins!.Find(skin => skin.Name == name);

    static bool IsMadeFor(TowerData card, string skin) => ConfigManager.heroSkinConfigs.GetValueOrDefault(skin)?.Hero == card.codeName;
}
