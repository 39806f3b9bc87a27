namespace WindingKeep.Cards;

/// <summary>From a card or a skin that is seen somewhere to its own page.</summary>
public static class CardPages
{
    /// <summary>One that has just been found counts from now on, also while its prize is still being shown.</summary>
    public static void ShowCard(string tower)
    {
        GameClient.Instance?.TakeWhatIsHeldBack();
        Open(tower, PopupCardInfo.Stats, "NotValidHero");
    }

    public static void ShowSkin(string skin) => Open(ConfigManager.heroSkinConfigs.GetValueOrDefault(skin)?.Hero, PopupCardInfo.Skins, "NotValidSkin");

    /// <summary>A newer server may grant what this game doesn't know yet.</summary>
    static void Open(string? tower, int page, string unknown)
    {
        if (tower is null || ConfigManager.towerConfig.GetTowerConfigInfor(tower) is null) PopupMessage.Create(MessagePopupType.ERROR, Localization.Get(unknown));
        else PopupCardInfo.Creat(UserInfo.Current.FindTower(tower) ?? new TowerData { codeName = tower }, page, canShowUseBtn: false);
    }
}
