namespace WindingKeep.Server;

/// <summary>
/// Checks news that a game wants to share with the clan. Only what the player can have achieved becomes a message, and none of the game's
/// own text is used.
/// </summary>
static class ClanNews
{
    public static ServerMessageChat? Check(Visit visit, ServerMessageChat? told) => told?.type switch
    {
        SrvMssType.Top1LeoThapSrvMss or SrvMssType.Top2LeoThapSrvMss or SrvMssType.Top3LeoThapSrvMss =>
            ClimbRules.LastPlace(visit) == told.type - SrvMssType.Top1LeoThapSrvMss ? new() { type = told.type } : null,
        _ => Check(visit.Account, told),
    };

    static ServerMessageChat? Check(UserInfo account, ServerMessageChat? told) => told?.type switch
    {
        SrvMssType.BuyBattlePassSrvMss when account.BattlePass is { Premium: true } => new() { type = told.type },
        SrvMssType.GetLegendSrvMss => About(account, told, nameof(ERarity.Legendary)),
        SrvMssType.LevelUpLegendSrvMss => About(account, told, nameof(ERarity.Legendary)),
        SrvMssType.LevelUpEpicSrvMss => About(account, told, nameof(ERarity.Epic)),
        SrvMssType.LevelUpRareSrvMss => About(account, told, nameof(ERarity.Rare)),
        SrvMssType.LevelUpCommonSrvMss => About(account, told, nameof(ERarity.Common)),
        SrvMssType.UpgradeMasterySrvMss => About(account, told),
        SrvMssType.GetSkinLegendSrvMss => AboutSkin(account, told),
        _ => null,
    };

    /// <summary>
    /// News about a card that the player owns. The game may not know the card's latest levels yet, so a lower level is accepted, but never
    /// a higher one.
    /// </summary>
    static ServerMessageChat? About(UserInfo account, ServerMessageChat told, string? quality = null)
    {
        var tower = ConfigManager.towerConfig.towerConfigInfos.Find(tower => tower.towerName == told.str3 && (quality is null || tower.cardQuality == quality));
        if (tower is null || account.FindTower(tower.codeName) is not { towerCardLevel: > 0 and var level }) return null;
        var said = int.TryParse(told.str1, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? Math.Clamp(number, 1, level) : level;
        return new() { type = told.type, str1 = said.ToString(), str3 = tower.towerName };
    }

    static ServerMessageChat? AboutSkin(UserInfo account, ServerMessageChat told) =>
        ConfigManager.towerConfig.towerConfigInfos.Find(tower => tower.towerName == told.str3) is { } tower
        && account.ListSkins?.Exists(skin => skin.GetOwnned > 0 && ConfigManager.heroSkinConfigs.TryGetValue(skin.Name, out var design) && design.Hero == tower.codeName) == true
            ? new() { type = told.type, str3 = tower.towerName } : null;
}
