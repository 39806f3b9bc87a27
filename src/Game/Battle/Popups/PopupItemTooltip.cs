namespace WindingKeep.Battle;

/// <summary>A tooltip that explains an item in the hand.</summary>
public sealed class PopupItemTooltip : Popup<PopupItemTooltip>
{
    const float Width = 760, MostAside = 150, BelowText = 42;

    TipBubble bubble = null!;
    ItemInfo itemInfo = null!;

    public static readonly Template Template = Define(popup =>
    {
        popup.bubble = TipBubble.Create(popup);
        popup.itemInfo = popup.bubble.Object.AddItemInfo(0, 0, Width, night: true);
    });

    /// <summary>Opens the tooltip above a point of the canvas.</summary>
    public static PopupItemTooltip Create(CompleteItemInfor item, Vector2 place)
    {
        var popup = Open();
        popup.itemInfo.ShowInfor(item.ToItemType());
        popup.bubble.Point(place, Width, popup.itemInfo.Height + BelowText, MostAside);
        return popup;
    }

    public static void DestroyPopup() => CloseInstance();
}
