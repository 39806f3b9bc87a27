namespace WindingKeep.Interface.Kit;

public static class Panels
{
    const float Dim = 0.8f, DimForPrizes = 0.9f;
    /// <summary>
    /// How far the ground reaches beyond the canvas. Even in the widest window, a press beside the canvas counts as one on
    /// the ground.
    /// </summary>
    const float Beyond = 4000;

    /// <summary>
    /// Adds the dark ground behind a popup. It keeps presses from what lies below. A press on it closes the popup if
    /// <paramref name="closes"/> is set.
    /// </summary>
    public static Shade AddGround(this PopupBase popup, bool closes = true, bool forPrizes = false)
    {
        var ground = popup.Object.AddFilled("Ground", -Beyond, -Beyond, -Beyond, -Beyond);
        ground.Layer = ObjectLayer.Hover;
        var shade = ground.Add<Shade>();
        (shade.Colour, shade.CatchesPointer) = (Ink.Ground, true);
        shade.Opacity = forPrizes ? DimForPrizes : Dim;
        // Wary, so that a double press that opens the popup doesn't close it again at once.
        if (closes) ground.Add<Button>(b => (b.Clicked, b.IsWary) = (() => popup.OnCloseBtnClick(true), true));
        popup.Object.Add<PopupMotion>(m => m.Ground = shade);
        return shade;
    }

    /// <summary>Makes a press anywhere on the ground press the button, once the button is shown.</summary>
    public static void GoesOnWith(this Shade ground, KitButton button) => ground.Object.Add<Button>().Clicked = () =>
    {
        if (button.Object.Active) button.Button.Click();
    };

    /// <summary>Adds the ground and the panel of a popup. The panel's height follows from that of its content.</summary>
    public static PopupPanel AddPanel(this PopupBase popup, string title, float contentHeight, bool isWide = false, string ribbon = Tint.Blue, bool hasClose = true,
        bool hasButtons = true, float highestTop = PopupPanel.HighestTop, bool hasGround = true)
    {
        if (hasGround) popup.AddGround(hasClose);
        var width = isWide ? 1016 : 840;
        var made = popup.Object.CreateChild("Panel", active: false);
        var rect = made.Add<Rect>();
        rect.SizeDelta = new Vector2(width, 300);
        made.Add<ReadingOrder>();
        made.AddFilledFrame("panel").Shield();
        var panel = made.Add<PopupPanel>();
        (panel.Popup, panel.HasButtons, panel.IsWide, panel.Top) = (popup, hasButtons, isWide, highestTop);
        panel.Content = made.AddFilled("Content");
        AddRibbon(panel, title, ribbon);
        if (hasClose) panel.AddCloseButton(() => popup.OnCloseBtnClick(true));
        panel.ContentHeight = contentHeight;
        made.Ready();
        popup.Object.GetOrAdd<PopupMotion>().Panel = made;
        return panel;
    }

    static void AddRibbon(PopupPanel panel, string title, string colour)
    {
        var ribbon = panel.Object.AddRibbon(title, panel.Object.Rect!.Width / 2, 10, 420, colour);
        (panel.Ribbon, panel.Title) = (ribbon.Ground, ribbon.Text);
        var rect = ribbon.Ground.Rect;
        rect.AnchorMin = rect.AnchorMax = new Vector2(0.5f, 1);
        rect.AnchoredPosition = new Vector2(0, -10 - 10 * PopupPanel.RibbonScale);
        panel.TitleText = title;
    }

    /// <summary>Keeps presses from what lies below a graphic, including the board of a battle.</summary>
    public static void Shield(this Graphic ground) => (ground.CatchesPointer, ground.Object.Layer) = (true, ObjectLayer.Hover);

    /// <summary>Adds a ribbon with a text, centred at a place.</summary>
    public static (Image Ground, Label Text) AddRibbon(this SceneObject parent, string text, float x, float y, float width,
        string colour = Tint.Blue, float scale = PopupPanel.RibbonScale, float size = 56)
    {
        var ground = parent.AddFrame("ribbon", x - width / 2, y - 46 * scale, width, 112 * scale, colour, scale);
        // The middle between the light on the upper edge and the golden line on the lower one.
        var middle = 42 * scale;
        var label = ground.Object.AddText(text, 75 * scale, middle - size, width - 150 * scale, size * 2, Letters.Bright(size));
        var rect = label.Rect;
        rect.AnchorMin = rect.AnchorMax = new Vector2(0.5f, 1);
        rect.AnchoredPosition = new Vector2(0, -middle);
        return (ground, label);
    }
}
