namespace WindingKeep.Battle;

/// <summary>
/// Items that a battle begins with. They wait in front of the hand and come into it when the player takes them; in a duel
/// they do so by themselves.
/// </summary>
public sealed class PopupVisualBlessing : Popup<PopupVisualBlessing>
{
    PrizePage? page;
    PopupPanel? loot;

    static bool IsInDuel => BattleController.Instance?.CanPauseBattle() == false;

    public static readonly Template Template = Define(static popup =>
    {
        var title = Localization.Get("PopupVisualBlessing_Title");
        if (IsInDuel)
        {
            popup.loot = popup.AddLoot(title, Tint.Purple, popup.OnClickClaim);
            return;
        }
        popup.isModal = true;
        popup.page = popup.AddPrizePage(title, Localization.Get("PopupDropItem_Take"), popup.OnClickClaim, Tint.Purple);
        popup.page.Button.Object.Name = "Claim";
        popup.AddPreviewButton();
    });

    /// <summary>Below all other popups, which may have more urgent things to say.</summary>
    public static PopupVisualBlessing Create(ItemType[] itemTypes)
    {
        var popup = Open();
        popup.Object.SiblingIndex = 0;
        popup.page?.Show([.. itemTypes.Select(ItemPrizes.Of)]);
        if (popup.loot is not { } loot) return popup;
        loot.ShowLoot(itemTypes);
        Delay.Real(popup, DuelLoot.Seconds, popup.OnClickClaim);
        return popup;
    }

    /// <summary>The first wave of a duel doesn't wait for the player to look.</summary>
    protected override void OnUpdate()
    {
        if (loot is not null && BattleController.Instance is { IsInWaveBattle: true }) OnClickClaim();
    }

    /// <summary>What finds no room in the hand waits on.</summary>
    public void OnClickClaim()
    {
        Object.FlyItemsToHand();
        while (BattleController.Instance!._listItem.GetItemFromQueue()) { }
        OnCloseBtnClick(false);
    }
}
