namespace WindingKeep.Engine;

/// <summary>The game's typefaces, loaded from the files beside the program.</summary>
public static class Fonts
{
    static readonly Lazy<SKTypeface> bold = new(() => Load("OpenSans-Bold.ttf")), extraBold = new(() => Load("OpenSans-ExtraBold.ttf"));

    public static SKTypeface Bold => bold.Value;
    public static SKTypeface ExtraBold => extraBold.Value;

    /// <summary>
    /// True when the system has a typeface for this letter. Scripts that the game's own typefaces lack are written with
    /// those of the system.
    /// </summary>
    public static bool SystemHas(char letter) => SKFontManager.Default.MatchCharacter(letter) is not null;

    static SKTypeface Load(string file) =>
        SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "fonts", file)) ?? SKTypeface.Default;
}
