namespace WindingKeep.Battle;

/// <summary>A duel does not wait: what the player gets lies above the opponent's board for a moment and then comes by itself, while the own board can be built on.</summary>
static class DuelLoot
{
    public const float Seconds = 5;

    const float TileSize = 248, Across = 272, Rise = 540;

    public static PopupPanel AddLoot(this PopupBase popup, string title, string ribbon, Action claim)
    {
        // It covers nothing that the back key could mean.
        popup.addToBackStack = false;
        var panel = popup.AddPanel(title, TileSize, ribbon: ribbon, hasClose: false, hasGround: false);
        panel.Object.Rect!.AnchoredPosition = new Vector2(0, Rise);
        panel.AddMainButton(Localization.Get("BtnClaim"), claim).Object.Name = "Claim";
        return panel;
    }

    public static void ShowLoot(this PopupPanel panel, IReadOnlyList<ItemType> items)
    {
        // Other popups may have more urgent things to say.
        panel.Popup.Object.SiblingIndex = 0;
        var cover = panel.Object.Add<OpacityGroup>();
        panel.Popup.Listen(EventID.OnPreviewBtnDown, _ => cover.Opacity = 0);
        panel.Popup.Listen(EventID.OnPreviewBtnUp, _ => cover.Opacity = 1);
        var left = (panel.Content.Rect!.Width - TileSize - (items.Count - 1) * Across) / 2;
        for (var i = 0; i < items.Count; i++)
        {
            var prize = ItemPrizes.Of(items[i]);
            panel.Content.AddTile(prize.Picture, prize.Count, left + i * Across, 0, TileSize, prize.Colour);
        }
    }
}
