using System.Globalization;

namespace WindingKeep.Menu;

/// <summary>Successes that a player may tell the clan. Without a clan there is nobody to tell.</summary>
public static class ClanNews
{
    const string SkinOwner = "_TowerName";

    /// <summary>Offers the button when there is anything to tell.</summary>
    public static void Offer(float height, params IReadOnlyCollection<ServerMessageChat?> news)
    {
        List<ServerMessageChat> told = [.. news.OfType<ServerMessageChat>()];
        if (told.Count > 0 && UserInfo.Current.userClanData is { clanID: not 0 }) PopupShareClanButton.Create(told, height);
    }

    public static ServerMessageChat Of(SrvMssType type, string? tower = null, string? number = null) =>
        new() { type = type, str0 = UserInfo.Current.gamer?.displayName, str1 = number, str3 = tower };

    /// <summary>Every level of a legendary card is news, of the others only some.</summary>
    public static ServerMessageChat? OfLevel(TowerConfigInfo tower, int level)
    {
        var type = tower.cardQuality switch
        {
            nameof(ERarity.Legendary) => SrvMssType.LevelUpLegendSrvMss,
            nameof(ERarity.Epic) => SrvMssType.LevelUpEpicSrvMss,
            nameof(ERarity.Rare) => SrvMssType.LevelUpRareSrvMss,
            _ => SrvMssType.LevelUpCommonSrvMss,
        };
        return type != SrvMssType.LevelUpLegendSrvMss && level % ConfigManager.NormalCardLevelShare() != 0 ? null : Of(type, tower.towerName, level.ToString(CultureInfo.InvariantCulture));
    }

    public static ServerMessageChat? OfCard(string codeName) =>
        ConfigManager.towerConfig.GetTowerConfigInfor(codeName) is { cardQuality: nameof(ERarity.Legendary) } tower ? Of(SrvMssType.GetLegendSrvMss, tower.towerName) : null;

    public static ServerMessageChat OfSkin(string codeName) => Of(SrvMssType.GetSkinLegendSrvMss, codeName + SkinOwner);
}
