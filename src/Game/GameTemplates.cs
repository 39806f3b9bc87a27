/*
 * Supplies GameContent.Load with the templates that it adds to the resources after the content
 * folder. Screens and popups are named here one by one, while towers, enemies, the interface's
 * layers and the battle popups come from lists kept beside their own code. A new template has to
 * be in this list or in one of those four, or Load does not add it.
 */
using Tarvik.GUI.Pellix;
using WindingKeep.Engine;
using WindingKeep.Menu;

namespace WindingKeep.Core;

/// <summary>The list of everything that is made from a template.</summary>
static class GameTemplates
{
    /// <summary>
    /// Builds a new collection on each read, spreading the four other lists into it at once;
    /// GameContent.Shared reads it a single time for the whole process. PopupConfirm and
    /// PopupMessage, for example, arrive through GameInterface.Templates, so naming them here as
    /// well would hand them to Load twice.
    /// </summary>
    public static IEnumerable<Template> All =>
    [
        BlockController.Template,
        ScreenIntro.Template,
        ScreenMain.Template,
        PopupSelectChapter.Template,
        PopupSelectHardMode.Template,
        PopupHardModeInfo.Template,
        PopupPurchaseTheLuc.Template,
        PopupConfirmPurchase.Template,
        PopupPocketMoney.Template,
        PopupLittleTheatre.Template,
        PopupAllOffer.Template,
        PopupManualOffers.Template,
        PopupPlusCard.Template,
        PopupPurchaseVePVP.Template,
        PopupNhanThuongChung.Template,
        PopupOpenChest.Template,
        PopupNhiemVuHangNgay.Template,
        PopupProfile.Template,
        PopupChooseYourName.Template,
        PopupChooseAvatar.Template,
        PopupLeaderboard.Template,
        PopupRewardLeaderboard.Template,
        PopupMail.Template,
        PopupEventsLimit.Template,
        PopupConfirmExchangeVP.Template,
        PopupDapTrungEvents.Template,
        PopupConfirmDapTrung.Template,
        PopupShowRewardDapTrung.Template,
        PopupPurchaseEvents.Template,
        PopupLoginAchievement.Template,
        PopupTongHopQuangCao.Template,
        PopupNewChapter.Template,
        PopupUnlockNewFeature.Template,
        PopupSetting.Template,
        PopupSelectLanguage.Template,
        PopupCardInfo.Template,
        PopupCardLevelUp.Template,
        PopupAfkReward.Template,
        PopupAfkExtra.Template,
        PopupChonDoiHinh.Template,
        PopupLegendaryShardLab.Template,
        PopupPlusMasteryExp.Template,
        PopupTutorial.Template,
        PopupMenuTutorial.Template,
        PopupWelcome.Template,
        PopupRockBuilderInfo.Template,
        PopupGreedyGoblinInfo.Template,
        PopupSelectHeroPack.Template,
        PopupForgeMerchant.Template,
        PopupNhanThuongModPhu.Template,
        ScreenBattle.Template,
        TowerGhost.Template,
        .. TowerTemplates.All,
        .. EnemyTemplates.All,
        .. GameInterface.Templates,
        .. BattlePopups.Templates,
    ];
}
