namespace WindingKeep.Battle;

/// <summary>A tooltip that says what a boosted or cursed cell does to its tower.</summary>
public sealed class PopupInforSlate : Popup<PopupInforSlate>
{
    const float Width = 560, MostAside = 120, Margin = 28, Step = 112, BelowText = 42;

    TipBubble bubble = null!;

    public static readonly Template Template = Define(popup => popup.bubble = TipBubble.Create(popup));

    /// <summary>Opens the tooltip. Returns null for an ordinary cell, which has none.</summary>
    public static PopupInforSlate? Create(BlockController cell)
    {
        if (Slate.Of(cell) is not { Count: > 0 } slates) return null;
        var popup = Open();
        for (var i = 0; i < slates.Count; i++) slates[i].Show(popup.bubble.Object, Margin, Margin + i * Step, Width - 2 * Margin, night: true);
        popup.bubble.Point(popup.World.Camera.WorldToCanvasPosition(cell.Position), Width, slates.Count * Step + 2 * Margin + BelowText, MostAside);
        return popup;
    }

    public static void DestroyPopup() => CloseInstance();
}
