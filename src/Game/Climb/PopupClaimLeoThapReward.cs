namespace WindingKeep.Climb;

/// <summary>Shows the reward of a climb, which the account already includes.</summary>
public sealed class PopupClaimLeoThapReward : Popup<PopupClaimLeoThapReward>
{
    PrizePage page = null!;

    public static readonly Template Template = Define(static popup =>
    {
        popup.page = popup.AddPrizePage(Localization.Get("Rewards"), Localization.Get("Btn_Continue"), () => popup.OnCloseBtnClick(false));
        popup.page.Button.Object.Name = "Continue";
    });

    public static PopupClaimLeoThapReward Creat(UserInfo userInfo, GeneralReward reward) => Open(popup => popup.page.ShowItems(GrantedItem.Of(reward, new Grant(userInfo))));

    /// <summary>The back key does nothing, so that the player sees the whole reward.</summary>
    public override void OnBackBtnClick() { }
}
