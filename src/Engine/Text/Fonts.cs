using SkiaSharp;

namespace WindingKeep.Engine;

/// <summary>The game's typefaces, loaded from the files beside the program.</summary>
public static class Fonts
{
    static readonly Lazy<SKTypeface> bold = new(() => Load("OpenSans-Bold.ttf")), extraBold = new(() => Load("OpenSans-ExtraBold.ttf"));

    public static SKTypeface Bold => bold.Value;
    public static SKTypeface ExtraBold => extraBold.Value;

    static SKTypeface Load(string file) =>
        SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "fonts", file)) ?? SKTypeface.Default;
}
