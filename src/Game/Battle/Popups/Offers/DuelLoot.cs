namespace WindingKeep.Battle;

/// <summary>
/// Shows what the player gets during a duel. A duel doesn't wait, so the panel lies above the opponent's board and closes by
/// itself, while the player can go on building.
/// </summary>
static class DuelLoot
{
    public const float Seconds = 5;

    const float TileSize = 248, Across = 272, Rise = 540;

    public static PopupPanel AddLoot(this PopupBase popup, string title, string ribbon, Action claim)
    {
        // The back key is meant for something else, because this panel covers nothing.
        popup.addToBackStack = false;
        var panel = popup.AddPanel(title, TileSize, ribbon: ribbon, hasClose: false, hasGround: false);
        panel.Object.Rect!.AnchoredPosition = new Vector2(0, Rise);
        panel.AddMainButton(Localization.Get("BtnClaim"), claim).Object.Name = "Claim";
        return panel;
    }

    public static void ShowLoot(this PopupPanel panel, IReadOnlyList<ItemType> items)
    {
        // Below all other popups, which may be more urgent.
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
