using Tarvik.GUI;
using WindingKeep.Interface;

namespace WindingKeep.Workbench;

/// <summary>How screens and popups are shown with something to show, by the name of their template. The others come as they are.</summary>
static class Samples
{
    public static readonly IReadOnlyDictionary<string, Action> All = new Dictionary<string, Action>
    {
        ["PopupMessage"] = () => PopupMessage.Create(MessagePopupType.ERROR, Localization.Get("BattleServerError")),
        ["PopupConfirm"] = () => PopupConfirm.Create(Localization.Get("PopupConfirmBuyPremiumBattlePass_Text"), null, hasNoBtn: true, title: Localization.Get("quit_confirm_title")),
        ["PopupConfirmUseVP"] = () => PopupConfirmUseVP.Create(Localization.Get("quit_confirm_msg"), "VP_PVPTicket", 20, null, null),
        ["PopupNetworkLoading"] = () => PopupNetworkLoading.Create(Localization.Get("NetworkLoading")),
        ["PopupReviewApp"] = () => PopupReviewApp.Create().ChooseStar(4),
    };
}
