namespace WindingKeep.Battle;

/// <summary>Says what a boosted or cursed cell will do to a tower.</summary>
public sealed class PopupInforSlate : Popup<PopupInforSlate>
{
    const float Width = 560, MostAside = 120, Margin = 28, Step = 112, BelowText = 42;

    TipBubble bubble = null!;

    public static readonly Template Template = Define(popup => popup.bubble = TipBubble.Create(popup));

    /// <summary>An ordinary cell has nothing to say.</summary>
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
