namespace WindingKeep.Battle;

/// <summary>All popups that open above a battle.</summary>
static class BattlePopups
{
    public static IEnumerable<Template> Templates =>
    [
        PopupLoadingBattle.Template, PopupPause.Template, PopupRequestHoiSinh.Template, PopupSmartHint.Template,
        PopupShowMetNewBot.Template, PopupShowBossInWave.Template, PopupItemTooltip.Template,
        PopupDropItem.Template, PopupDropItemPVP.Template, PopupMerchantItem.Template, PopupForgeItem.Template,
        PopupTowerBattleInfo.Template, PopupInforSlate.Template,
        PopupRandomEvent.Template, PopupMagicalHats.Template, PopupChallenge.Template, PopupBuffPassive.Template, PopupVisualBlessing.Template,
    ];
}
