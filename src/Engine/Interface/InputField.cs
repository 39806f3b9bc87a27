/*
 * Keeps the text of an editable field with its caret, and turns input into changes of them. OnKey
 * inserts typed text or hands key presses to Press, which moves the caret, edits, or steps through
 * the undo lists. These paths set text, caret and marked first and then call Show, which copies
 * that state to the label and places the caret. OnUpdate only makes the caret blink while the
 * field is selected.
 */
namespace WindingKeep.Engine;

/// <summary>
/// A text field. A single line stands in a label behind a mask and moves so that the caret can be seen; a label that wraps
/// keeps its place and fills its parent.
/// </summary>
public sealed partial class InputField : Selectable, IDrag, IKeyInput, ISelected
{
    const double BlinkSeconds = 0.5;

    string text = "";
    /// <summary>
    /// Both are UTF-16 indexes into text, in either order; when equal, nothing is marked. The label
    /// counts runes, so LettersBefore converts: after one two-unit emoji, caret 2 is letter 1.
    /// </summary>
    int caret, marked;
    float shift;
    bool isSelected;
    double caretMoved;
    Presses presses;

    public event Action<string>? Changed;
    public event Action<string>? Submitted;
    public event Action<bool>? SelectedChanged;

    public Label Label { get; set; } = null!;
    public Label? Hint { get; set; }
    public SceneObject Caret { get; set; } = null!;

    /// <summary>The greatest length of the text, in UTF-16 characters as a server counts them; 0 for no limit.</summary>
    public int Limit { get; set; }

    /// <summary>Decides which letters may be typed; null allows all.</summary>
    public Func<Rune, bool>? Allows { get; set; }

    public bool IsSelected => isSelected;

    public string Text
    {
        get => text;
        set
        {
            if (text == value) return;
            text = value;
            caret = marked = value.Length;
            // Undo steps hold whole texts, so those of the replaced text are dropped. Typing goes
            // through Change instead and keeps them.
            before.Clear();
            after.Clear();
            Show();
            Changed?.Invoke(value);
        }
    }

    protected override void OnEnable() => Show();

    protected override void OnDisable()
    {
        base.OnDisable();
        if (isSelected) PointerRouter.Instance.Selected = null;
    }

    public void OnSelected(bool selected)
    {
        isSelected = selected;
        Show();
        SelectedChanged?.Invoke(selected);
    }

    public void OnKey(in InputEvent key)
    {
        if (key.Kind == InputKind.Text) Insert(key.Text ?? "");
        else if (key.Kind == InputKind.KeyDown) Press(key);
    }

    void Press(in InputEvent key)
    {
        switch (key.Key)
        {
            case Key.Backspace: Erase(Next(false, key.ByWord)); break;
            case Key.Delete: Erase(Next(true, key.ByWord)); break;
            case Key.Left: Walk(RunsFromRight, key); break;
            case Key.Right: Walk(!RunsFromRight, key); break;
            case Key.Up: MoveTo(InNextLine(-1), key.Marks); break;
            case Key.Down: MoveTo(InNextLine(1), key.Marks); break;
            case Key.Home: MoveTo(key.ByWord ? 0 : EndOfLine(false), key.Marks); break;
            case Key.End: MoveTo(key.ByWord ? text.Length : EndOfLine(true), key.Marks); break;
            case Key.MarkAll: Mark(0, text.Length); break;
            case Key.Copy: Copy(); break;
            case Key.Cut:
                Copy();
                // With nothing marked, erasing up to the caret itself is an empty range, so the
                // text stays.
                Erase(caret);
                break;
            case Key.Paste: Paste(); break;
            case Key.Undo: Step(before, after); break;
            case Key.Redo: Step(after, before); break;
            case Key.Enter: Submitted?.Invoke(text); break;
        }
    }

    void Show()
    {
        // Text may be set before the label is assigned; it is kept and appears with the next Show.
        if (Label is null || Object.Rect is null) return;
        caretMoved = World.Time.RealTime;
        Label.Text = text;
        Label.Marked = isSelected ? (LettersBefore(From), LettersBefore(To)) : default;
        Hint?.Object.SetActive(text.Length == 0);
        Caret.Rect!.AnchorMin = Caret.Rect.AnchorMax = new Vector2(0, 0.5f);
        if (Label.Wraps) ShowInLines();
        else ShowLine();
        Blink();
    }

    void ShowInLines()
    {
        var (layout, isFromRight) = (Label.Layout, Label.Reading.In(World).RightToLeft);
        var at = text.Length > 0 ? layout.CaretAt(LettersBefore(caret)) : new(isFromRight ? Label.Rect.Width : 0, layout.Height / 2);
        // Layout heights run down from the top, but the anchor is the middle and runs up: at 10 in
        // a layout 60 high, the caret stands 20 above the middle.
        Caret.Rect!.AnchoredPosition = new Vector2(at.X + 1, layout.Height / 2 - at.Y);
    }

    void ShowLine()
    {
        var room = Label.Object.Parent!.Rect!.Width;
        // Never narrower than the room, so the upper limit width - room of the clamp below can't
        // fall under 0, which would throw.
        var width = MathF.Max(room, Label.PreferredWidth + 8);
        Label.Rect.SetSize(width, Label.Rect.Height);
        // With room 100, width 208 and the caret at 150, a shift of 0 becomes 54 and the caret is
        // drawn at 97; a shift of 120 stays.
        var at = text.Length == 0 ? Label.Reading.In(World).RightToLeft ? width : 0 : Label.Layout.CaretAt(LettersBefore(caret)).X;
        // The line moves only when the caret would be out of sight.
        shift = Math.Clamp(Math.Clamp(shift, at - room + 4, MathF.Max(at - room + 4, at)), 0, width - room);
        Label.Rect.Pivot = Label.Rect.AnchorMin = Label.Rect.AnchorMax = new Vector2(0, 0.5f);
        Label.Rect.AnchoredPosition = new Vector2(-shift, 0);
        Caret.Rect!.AnchoredPosition = new Vector2(MathF.Min(at - shift + 1, room - 2), 0);
    }

    protected override void OnUpdate()
    {
        if (isSelected) Blink();
    }

    /// <summary>
    /// Counted from the last Show, so the caret is visible right after each keystroke: on at 0.3
    /// seconds, off at 0.7.
    /// </summary>
    void Blink() => Caret.SetActive(isSelected && (World.Time.RealTime - caretMoved) % (2 * BlinkSeconds) < BlinkSeconds);
}
