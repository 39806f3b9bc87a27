namespace WindingKeep.Server;

/// <summary>News that a game wants to have told. Only what the player can have achieved becomes a message, and none of the texts that came with it.</summary>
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

    /// <summary>A card that the player has. He may not have heard of its last levels yet, but boasts of none to come.</summary>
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
