using SkiaSharp;

namespace WindingKeep.Desktop;

/// <summary>Prepares what the title screen needs on other threads, while the window opens. Whatever isn't ready in time, the screen reads itself.</summary>
static class TitleWork
{
    public static void Begin()
    {
        _ = Task.Run(ReadPictures);
        _ = Task.Run(DrawLetter);
    }

    static void ReadPictures()
    {
        var pictures = GameContent.Shared.Pictures;
        Parallel.ForEach(pictures.Get("screens/title").Live, live => pictures.Get(live.Figure));
    }

    /// <summary>The first letter takes long, because it loads the typefaces and all that arranges texts.</summary>
    static void DrawLetter()
    {
        using var surface = SKSurface.Create(new SKImageInfo(1, 1));
        new TextLayout("W", new TextStyle(), 0, GameContent.Shared.Pictures).Draw(surface.Canvas);
    }
}
