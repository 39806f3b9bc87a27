using Topten.RichTextKit;

namespace WindingKeep.Engine;

/// <summary>Gives the text layout the game's own typefaces; scripts that they lack fall back to the system's.</summary>
sealed class GameFonts : FontMapper
{
    const int ExtraBold = 800;

    public static readonly GameFonts Instance = new();

    public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) =>
        style.FontWeight >= ExtraBold ? Fonts.ExtraBold : Fonts.Bold;
}
