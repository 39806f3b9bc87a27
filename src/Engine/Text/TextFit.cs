namespace WindingKeep.Engine;

/// <summary>
/// Makes a text fit its box. It shrinks to 70 % of its size at most, and not below what can be read; then it takes more lines
/// if the box is high enough; then it ends in dots. A single word shrinks to 50 % rather than break.
/// </summary>
public static class TextFit
{
    /// <summary>
    /// The size below which sentences aren't shrunk, in canvas units. In the window of a small laptop it is a little
    /// more than twelve pixels.
    /// </summary>
    public const float Readable = 32;

    const float Smallest = 0.7f, SmallestWord = 0.5f, LeastSentence = 0.2f;

    public static TextLayout Fit(string text, TextStyle style, float width, float height, bool wraps, PictureLibrary pictures, bool rightToLeft)
    {
        var least = SmallestOf(text, style.Size);
        for (var size = style.Size; ; size = MathF.Max(least, size * 0.94f))
        {
            var layout = new TextLayout(text, style, wraps ? width : 0, pictures, rightToLeft, size);
            if (layout.Width <= width + 0.5f && (layout.Height <= height * 1.02f || !wraps)) return Settle(text, style, width, pictures, rightToLeft, size, layout, wraps);
            if (size > least) continue;
            var lines = Math.Max(1, (int)((height + size * 0.4f) / (size * style.LineHeight)));
            return new TextLayout(text, style, width, pictures, rightToLeft, size, wraps ? lines : Math.Min(2, lines)).Balance();
        }
    }

    /// <summary>Returns the size that a text never shrinks below, however narrow its box is.</summary>
    public static float SmallestOf(string text, float size) =>
        text.Contains(' ') ? MathF.Min(size, MathF.Max(size * Smallest, Readable)) : size * SmallestWord;

    /// <summary>
    /// Breaks two centred lines between two sentences. Returns null when there is no such place, or when the sentences are
    /// too different in length.
    /// </summary>
    static TextLayout? Sentences(string text, TextStyle style, float width, PictureLibrary pictures, bool rightToLeft, float size, TextLayout layout)
    {
        if (style.Align != TextAlign.Centre || layout.Lines != 2) return null;
        for (var i = text.IndexOf(' '); i > 0; i = text.IndexOf(' ', i + 1))
        {
            if (text[i - 1] is not ('.' or '!' or '?' or '؟') || MathF.Min(i, text.Length - i) < LeastSentence * text.Length) continue;
            var parted = new TextLayout(text[..i] + '\n' + text[(i + 1)..], style, width, pictures, rightToLeft, size);
            if (parted.Lines == 2) return parted;
        }
        return null;
    }

    /// <summary>Finishes a layout that fits. A single line is laid out again with its box's width, so that it can be aligned in it.</summary>
    static TextLayout Settle(string text, TextStyle style, float width, PictureLibrary pictures, bool rightToLeft, float size, TextLayout layout, bool wraps) =>
        wraps ? Sentences(text, style, width, pictures, rightToLeft, size, layout) ?? layout.Balance()
            : new TextLayout(text, style, MathF.Max(width, layout.Width + 1), pictures, rightToLeft, size);
}
