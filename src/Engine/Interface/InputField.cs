using System.Globalization;
using System.Numerics;
using System.Text;

namespace WindingKeep.Engine;

/// <summary>
/// What the player types. A line stands in a label behind a mask and moves so that the caret is seen; a label that wraps keeps its
/// place and fills its parent.
/// </summary>
public sealed class InputField : Selectable, IPointerClick, IKeyInput, ISelected
{
    const double BlinkSeconds = 0.5;

    string text = "";
    int caret;
    bool isSelected;
    double caretMoved;

    public event Action<string>? Changed;
    public event Action<string>? Submitted;
    public event Action<bool>? SelectedChanged;

    public Label Label { get; set; } = null!;
    public Label? Hint { get; set; }
    public SceneObject Caret { get; set; } = null!;

    /// <summary>Most letters; 0 for as many as one likes.</summary>
    public int Limit { get; set; }

    /// <summary>Which letters may be typed; all of them when not set.</summary>
    public Func<Rune, bool>? Allows { get; set; }

    public bool IsSelected => isSelected;

    public string Text
    {
        get => text;
        set
        {
            if (text == value) return;
            text = value;
            caret = value.Length;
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

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!Interactable) return;
        PointerRouter.Instance.Selected = Object;
        caret = text.Length;
        Show();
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
        else if (key.Kind == InputKind.KeyDown) Press(key.Key);
    }

    void Press(Key key)
    {
        switch (key)
        {
            case Key.Backspace: Remove(Before(caret), caret); break;
            case Key.Delete: Remove(caret, After(caret)); break;
            case Key.Left: MoveTo(RunsFromRight ? After(caret) : Before(caret)); break;
            case Key.Right: MoveTo(RunsFromRight ? Before(caret) : After(caret)); break;
            case Key.Home or Key.Up: MoveTo(0); break;
            case Key.End or Key.Down: MoveTo(text.Length); break;
            case Key.Copy: World.Input.Clipboard.Text = text; break;
            case Key.Cut:
                World.Input.Clipboard.Text = text;
                Remove(0, text.Length);
                break;
            case Key.Paste: Insert(World.Input.Clipboard.Text); break;
            case Key.Enter: Submitted?.Invoke(text); break;
        }
    }

    /// <summary>Arrows lead where they point, also through Arabic words.</summary>
    bool RunsFromRight => text.Length > 0 && TextLayout.IsFromRight(text[Math.Max(0, caret - 1)]);

    int Before(int place) => place > 0 && StringInfo.ParseCombiningCharacters(text[..place]) is [.., var last] ? last : 0;

    int After(int place) => place < text.Length ? place + StringInfo.GetNextTextElementLength(text, place) : place;

    void MoveTo(int place)
    {
        caret = place;
        Show();
    }

    void Remove(int from, int to)
    {
        if (from == to) return;
        Change(text.Remove(from, to - from), from);
    }

    void Insert(string typed)
    {
        var added = new StringBuilder();
        var room = Limit > 0 ? Limit - new StringInfo(text).LengthInTextElements : int.MaxValue;
        foreach (var rune in typed.EnumerateRunes())
        {
            if (room <= 0) break;
            if (Rune.IsControl(rune) || Allows is not null && !Allows(rune)) continue;
            added.Append(rune.ToString());
            room--;
        }
        if (added.Length > 0) Change(text.Insert(caret, added.ToString()), caret + added.Length);
    }

    void Change(string now, int place)
    {
        text = now;
        caret = place;
        Show();
        Changed?.Invoke(text);
    }

    void Show()
    {
        if (Label is null || Object.Rect is null) return;
        caretMoved = World.Time.RealTime;
        Label.Text = text;
        Hint?.Object.SetActive(text.Length == 0);
        Caret.Rect!.AnchorMin = Caret.Rect.AnchorMax = new Vector2(0, 0.5f);
        if (Label.Wraps) ShowInLines();
        else ShowLine();
        Blink();
    }

    int LettersBefore => text[..caret].EnumerateRunes().Count();

    void ShowInLines()
    {
        var (layout, isFromRight) = (Label.Layout, Label.Reading.In(World).RightToLeft);
        var at = text.Length > 0 ? layout.CaretAt(LettersBefore) : new(isFromRight ? Label.Rect.Width : 0, layout.Height / 2);
        Caret.Rect!.AnchoredPosition = new Vector2(at.X + 1, layout.Height / 2 - at.Y);
    }

    void ShowLine()
    {
        var room = Label.Object.Parent!.Rect!.Width;
        var width = MathF.Max(room, Label.PreferredWidth + 8);
        Label.Rect.SetSize(width, Label.Rect.Height);
        var at = text.Length == 0 ? Label.Reading.In(World).RightToLeft ? width : 0 : Label.Layout.CaretAt(LettersBefore).X;
        var shift = Math.Clamp(at - room + 4, 0, width - room);
        Label.Rect.Pivot = Label.Rect.AnchorMin = Label.Rect.AnchorMax = new Vector2(0, 0.5f);
        Label.Rect.AnchoredPosition = new Vector2(-shift, 0);
        Caret.Rect!.AnchoredPosition = new Vector2(MathF.Min(at - shift + 1, room - 2), 0);
    }

    protected override void OnUpdate()
    {
        if (isSelected) Blink();
    }

    void Blink() => Caret.SetActive(isSelected && (World.Time.RealTime - caretMoved) % (2 * BlinkSeconds) < BlinkSeconds);
}
