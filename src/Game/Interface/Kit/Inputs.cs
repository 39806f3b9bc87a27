/*
 * Builds text fields for one line or for several. Each method begins a piece, adds an InputField,
 * hands it the label and caret it works with, and calls Ready last, when these are in place. Only
 * the single-line field has a frame, a hint and a masked window.
 */
namespace WindingKeep.Interface.Kit;

public static class Inputs
{
    /// <summary>Adds a field for one line of text.</summary>
    public static InputField AddInput(this SceneObject parent, string hint, float left, float top, float width, int limit = 0, float height = 112)
    {
        const float Margin = 40;
        var made = Pieces.Begin(parent, "Input", left, top, width, height);
        made.Add<ReadingOrder>();
        var ground = made.AddFilledFrame("input");
        var window = made.AddFilled("Window", Margin, 8, Margin, 12);
        // Cuts off a line that grows wider than the window, which would otherwise run over the
        // frame.
        window.Add<Mask>();
        var field = made.Add<InputField>();
        field.Limit = limit;
        // The 20 is the window's margins of 8 and 12 together, so a field 112 high leaves 92 for
        // the text.
        field.Hint = window.AddText(hint, 0, 0, width - 2 * Margin, height - 20, Letters.Soft());
        field.Label = window.AddText("", 0, 0, width - 2 * Margin, height - 20, Letters.Dark() with { IsPlain = true, IsTyped = true });
        field.Caret = window.AddShade(0, 0, 4, 48, Ink.Paper).Object;
        field.SelectedChanged += selected => ground.Colour = selected ? "focus" : null;
        made.Ready();
        return field;
    }

    /// <summary>Adds a field for several lines of text. It has no ground of its own.</summary>
    public static InputField AddTextInput(this SceneObject parent, float left, float top, float width, float height, TextStyle style, int limit = 0)
    {
        var made = Pieces.Begin(parent, "Input", left, top, width, height);
        var field = made.Add<InputField>();
        field.Limit = limit;
        field.Label = made.AddText("", 0, 0, width, height, style with { IsPlain = true, IsSpoken = true, IsTyped = true }, wraps: true);
        field.Label.Rect.Fill();
        // The caret follows the text size: style size 40 gives a caret 52 high.
        field.Caret = made.AddShade(0, 0, 4, style.Size * 1.3f, Ink.Paper).Object;
        made.Ready();
        return field;
    }
}
