namespace WindingKeep.Rewards;

/// <summary>Successes that the player can share with the clan. Nothing is offered to players without a clan.</summary>
public static class ClanShare
{
    const string SkinOwner = "_TowerName";
    const float BelowButton = 140;

    /// <summary>Towers whose skins are worth sharing.</summary>
    static readonly string[] legendaryCodeName = ["Sniper", "Stormeye", "Solar", "Flash", "Scout", "Wukong", "BlackSmith", "Ninja"];

    /// <summary>Shows the share button if there is anything to share. The height counts up from the middle of the canvas.</summary>
    public static void Offer(float height, params IReadOnlyCollection<ServerMessageChat?> news)
    {
        List<ServerMessageChat> told = [.. news.OfType<ServerMessageChat>()];
        if (told.Count > 0 && UserInfo.Current.userClanData is { clanID: not 0 }) PopupShareClanButton.Create(told, height);
    }

    /// <summary>Offers to share the legendary cards and skins among the items. The button is placed below the page's own one.</summary>
    internal static void Offer(PrizePage page, IEnumerable<GrantedItem> items)
    {
        var (min, size) = page.Button.Object.Rect!.OnCanvas;
        Offer(min.Y + (size.Y - Canvas.Height) / 2 - BelowButton, [.. items.SelectMany(static item => OfThing(item.Code))]);
    }

    static IEnumerable<ServerMessageChat> OfThing(string code)
    {
        if (code.StartsWith(RewardChung.SkinPrefix, StringComparison.Ordinal))
            return legendaryCodeName.Where(code.Contains).Select(static tower => Of(SrvMssType.GetSkinLegendSrvMss, tower + SkinOwner));
        return code.StartsWith(RewardChung.CardPrefix, StringComparison.Ordinal)
            && ConfigManager.towerConfig.GetTowerConfigInfor(code[RewardChung.CardPrefix.Length..]) is { cardQuality: nameof(ERarity.Legendary) } card
            ? [Of(SrvMssType.GetLegendSrvMss, card.towerName)] : [];
    }

    public static ServerMessageChat Of(SrvMssType type, string? tower = null, string? number = null) =>
        new() { type = type, str0 = UserInfo.Current.gamer?.displayName, str1 = number, str3 = tower };

    public static ServerMessageChat? OfLevel(TowerConfigInfo tower, int level)
    {
        var type = tower.cardQuality switch
        {
            nameof(ERarity.Legendary) => SrvMssType.LevelUpLegendSrvMss,
            nameof(ERarity.Epic) => SrvMssType.LevelUpEpicSrvMss,
            nameof(ERarity.Rare) => SrvMssType.LevelUpRareSrvMss,
            _ => SrvMssType.LevelUpCommonSrvMss,
        };
        return ConfigManager.IsLevelNews(tower, level) ? Of(type, tower.towerName, level.ToString()) : null;
    }
}
