/*
 * Splits a text into coloured runs and icons in one pass from left to right. Parse looks for tags,
 * and TryTag judges each one and keeps the open colours on a stack that both share, so colours can
 * be nested.
 */
namespace WindingKeep.Engine;

/// <summary>A piece of a text in one colour, or an icon.</summary>
public readonly record struct TextRun(string Text, SKColor? Colour, string? Icon);

/// <summary>Reads the tags of a text: &lt;color=#f5b942&gt; or &lt;#f5b942&gt; ... &lt;/color&gt;, and &lt;sprite name="Gem"&gt;.</summary>
public static class RichText
{
    public static List<TextRun> Parse(string text, bool plain = false)
    {
        var runs = new List<TextRun>();
        var colours = new Stack<SKColor>();
        var from = 0;
        for (var at = plain ? -1 : text.IndexOf('<'); at >= 0; at = text.IndexOf('<', at + 1))
        {
            var end = text.IndexOf('>', at);
            if (end < 0) break;
            // What isn't a known tag stays in the text, because "from" doesn't move. The search
            // goes on just after this "<", so "a <b <#fff>" still finds the colour.
            if (!TryTag(text[(at + 1)..end], colours, out var icon, out var before)) continue;
            // The text ahead of a tag takes the colour from before the tag changed the stack.
            if (at > from) runs.Add(new TextRun(text[from..at], before, null));
            if (icon is not null) runs.Add(new TextRun("", null, icon));
            from = end + 1;
            at = end;
        }
        if (from < text.Length) runs.Add(new TextRun(text[from..], Top(colours), null));
        return runs;
    }

    static SKColor? Top(Stack<SKColor> colours) => colours.TryPeek(out var colour) ? colour : null;

    static bool TryTag(string tag, Stack<SKColor> colours, out string? icon, out SKColor? before)
    {
        icon = null;
        before = Top(colours);
        // A closing tag is swallowed even when no colour is open.
        if (tag == "/color") return colours.TryPop(out _) || true;
        if (tag.StartsWith("sprite name=")) return (icon = tag["sprite name=".Length..].Trim('"')).Length > 0;
        var hex = tag.StartsWith("color=") ? tag["color=".Length..].Trim('"') : tag;
        if (!hex.StartsWith('#') || !SKColor.TryParse(hex, out var colour)) return false;
        colours.Push(colour);
        return true;
    }
}
