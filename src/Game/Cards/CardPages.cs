namespace WindingKeep.Cards;

/// <summary>Opens the page of a card or a skin from anywhere in the game.</summary>
public static class CardPages
{
    /// <summary>Opens a tower's page. If the card has just been won and its reward is still being shown, the account takes it over first.</summary>
    public static void ShowCard(string tower)
    {
        GameClient.Instance?.TakeWhatIsHeldBack();
        Open(tower, PopupCardInfo.Stats, "NotValidHero");
    }

    public static void ShowSkin(string skin) => Open(ConfigManager.heroSkinConfigs.GetValueOrDefault(skin)?.Hero, PopupCardInfo.Skins, "NotValidSkin");

    /// <summary>Opens the page, or a message when this game doesn't know the tower. A newer server may grant such towers.</summary>
    static void Open(string? tower, int page, string unknown)
    {
        if (tower is null || ConfigManager.towerConfig.GetTowerConfigInfor(tower) is null) PopupMessage.Create(MessagePopupType.ERROR, Localization.Get(unknown));
        else PopupCardInfo.Creat(UserInfo.Current.FindTower(tower) ?? new TowerData { codeName = tower }, page, canShowUseBtn: false);
    }
}
