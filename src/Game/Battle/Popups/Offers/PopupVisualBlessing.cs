namespace WindingKeep.Battle;

/// <summary>The items that a battle begins with. They go into the hand when the player takes them, and in a duel by themselves.</summary>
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

    /// <summary>Opens the popup below all others, which may be more urgent.</summary>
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

    /// <summary>In a duel, moves the items into the hand when the first wave begins, because it doesn't wait for the player.</summary>
    protected override void OnUpdate()
    {
        if (loot is not null && BattleController.Instance is { IsInWaveBattle: true }) OnClickClaim();
    }

    /// <summary>Moves the items into the hand. Those that find no room there go on waiting.</summary>
    public void OnClickClaim()
    {
        Object.FlyItemsToHand();
        while (BattleController.Instance!._listItem.GetItemFromQueue()) { }
        OnCloseBtnClick(false);
    }
}
