namespace WindingKeep.Interface.Kit;

/// <summary>
/// The body of a popup: paper with a ribbon on its upper edge, a close button on its corner, and buttons on its lower edge. It
/// grows with its content and stays in the middle of the canvas.
/// </summary>
public sealed class PopupPanel : Component
{
    const float Above = 112, AboveUntitled = 56, BelowWithButtons = 112, Below = 64;
    const float Margin = 48, ButtonHeight = 152, ButtonRise = 88, ButtonGap = 24, SingleWidth = 420;
    const float RibbonRoom = 230, LeastRibbon = 420, RibbonMargin = 216;
    internal const float HighestTop = 170, RibbonScale = 1.15f;

    float contentHeight;

    public PopupBase Popup { get; internal set; } = null!;
    /// <summary>Holds the content. It is 744 wide in a narrow panel, 920 in a wide one.</summary>
    public SceneObject Content { get; internal set; } = null!;
    public Label? Title { get; internal set; }
    public Image? Ribbon { get; internal set; }
    public bool HasButtons { get; internal set; }
    public bool IsWide { get; internal set; }
    public float Top { get; internal set; } = HighestTop;

    float AboveContent => TitleText.Length > 0 ? Above : AboveUntitled;

    public float ContentHeight
    {
        get => contentHeight;
        set
        {
            contentHeight = value;
            var (above, below) = (AboveContent, HasButtons ? BelowWithButtons : Below);
            Content.Rect!.Fill(Margin, above, Margin, below);
            var height = above + value + below;
            var rect = Object.Rect!;
            rect.SetSize(rect.Width, height);
            var top = MathF.Max(Top, MathF.Round((Canvas.Height - height) / 2));
            rect.AnchoredPosition = new Vector2(0, Canvas.Height / 2 - top - height / 2);
        }
    }

    /// <summary>Makes the panel as high as its content, up to a limit. Higher content scrolls.</summary>
    /// <returns>The object to put the content into.</returns>
    public SceneObject Fit(float height, float highest)
    {
        ContentHeight = MathF.Min(highest, height);
        return height <= highest ? Content : Content.AddScroll(0, 0, Content.Rect!.Width, highest, height).content!.Object;
    }

    /// <summary>Makes the panel reach from one height of the canvas to another, whatever its content needs.</summary>
    internal void Stretch(float top, float bottom)
    {
        ContentHeight = bottom - top - AboveContent - (HasButtons ? BelowWithButtons : Below);
        Object.Rect!.AnchoredPosition = new Vector2(0, (Canvas.Height - top - bottom) / 2);
    }

    public string TitleText
    {
        get => Title?.Text ?? "";
        set
        {
            if (Title is null) return;
            Title.Text = value;
            Title.Object.Parent!.SetActive(value.Length > 0);
            FitRibbon();
            ContentHeight = contentHeight;
        }
    }

    internal void FitRibbon()
    {
        var width = MathF.Round(MathF.Min(Object.Rect!.Width - RibbonMargin, MathF.Max(LeastRibbon, Title!.PreferredWidth + RibbonRoom)));
        var ribbon = Ribbon!.Rect;
        ribbon.SetSize(width, ribbon.Height);
        Title.Rect.SetSize(width - 150 * RibbonScale, Title.Rect.Height);
    }

    public void AddCloseButton(Action clicked) =>
        Object.AddIconButton("Close", Object.Rect!.Width - 30 - 52, 26 - 56, 104, 112, Tint.Red, clicked, 58);

    /// <summary>Adds the only button of the popup, which the Enter key presses too.</summary>
    public KitButton AddMainButton(string text, Action clicked, string colour = Tint.Green, string? sub = null)
    {
        var button = Object.AddButton(text, (Object.Rect!.Width - SingleWidth) / 2, 0, SingleWidth, ButtonHeight, colour, clicked, sub);
        StandOnEdge(button, 0);
        button.Object.Add<PressedByEnter>();
        return button;
    }

    /// <summary>Adds two buttons. The second one is the expected choice, which the Enter key presses too.</summary>
    public (KitButton First, KitButton Second) AddPair(string first, Action firstClicked, string second, Action secondClicked,
        string firstColour = Tint.Blue, string secondColour = Tint.Green)
    {
        var width = IsWide ? 420 : 372;
        var made = (Object.AddButton(first, 0, 0, width, ButtonHeight, firstColour, firstClicked, size: 52),
            Object.AddButton(second, 0, 0, width, ButtonHeight, secondColour, secondClicked, size: 52));
        var side = ReadingOrder.IsMirrored(Object) ? -1 : 1;
        StandOnEdge(made.Item1, -side * (width + ButtonGap) / 2f);
        StandOnEdge(made.Item2, side * (width + ButtonGap) / 2f);
        made.Item2.Object.Add<PressedByEnter>();
        return made;
    }

    /// <summary>Puts a button on the panel's lower edge, at a distance from its middle. 0 suits a single button.</summary>
    public static void StandOnEdge(KitButton button, float x)
    {
        var rect = button.Object.Rect!;
        rect.AnchorMin = rect.AnchorMax = new Vector2(0.5f, 0);
        rect.AnchoredPosition = new Vector2(x, ButtonRise - ButtonHeight / 2);
    }
}
