namespace WindingKeep.Battle;

/// <summary>
/// Items that a battle begins with. They wait in front of the hand and come into it when the player takes them; in a duel
/// they do so by themselves.
/// </summary>
public sealed class PopupVisualBlessing : Popup<PopupVisualBlessing>
{
    const float SecondsInDuel = 5;

    PrizePage page = null!;

    public static readonly Template Template = Define(popup =>
    {
        popup.isModal = true;
        popup.page = popup.AddPrizePage(Localization.Get("PopupVisualBlessing_Title"), Localization.Get("PopupDropItem_Take"), popup.OnClickClaim, Tint.Purple);
        popup.page.Button.Object.Name = "Claim";
        popup.AddPreviewButton();
    });

    /// <summary>Below all other popups, which may have more urgent things to say.</summary>
    public static PopupVisualBlessing Create(ItemType[] itemTypes)
    {
        var popup = Open();
        popup.Object.SiblingIndex = 0;
        popup.page.Show([.. itemTypes.Select(ItemPrizes.Of)]);
        if (BattleController.Instance?.CanPauseBattle() == false) Delay.Real(popup, SecondsInDuel, popup.OnClickClaim);
        return popup;
    }

    /// <summary>What finds no room in the hand waits on.</summary>
    public void OnClickClaim()
    {
        page.Object.FlyItemsToHand();
        while (BattleController.Instance!._listItem.GetItemFromQueue()) { }
        OnCloseBtnClick(false);
    }
}
