/*
 * Loads picture files and draws them in rows of up to six, each 360 pixels wide. The first picture
 * sets the height for all, so others of a different shape are stretched. An empty list writes no
 * file.
 */
namespace WindingKeep.Workbench;

/// <summary>Many pictures side by side, to look through them at once.</summary>
static class ContactSheet
{
    const int Columns = 6, Width = 360, Gap = 8;

    public static void Save(IReadOnlyList<string> pictures, string path)
    {
        if (pictures.Count == 0) return;
        var images = pictures.Select(SKImage.FromEncodedData).ToArray();
        // A first picture of 1080 x 1920 gives a height of 640.
        var height = Width * images[0].Height / images[0].Width;
        var columns = Math.Min(Columns, images.Length);
        using var surface = SKSurface.Create(new SKImageInfo(columns * (Width + Gap), (images.Length + columns - 1) / columns * (height + Gap)));
        for (var i = 0; i < images.Length; i++)
        {
            var (x, y) = (i % columns * (Width + Gap), i / columns * (height + Gap));
            surface.Canvas.DrawImage(images[i], SKRect.Create(x, y, Width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            images[i].Dispose();
        }
        Film.Save(surface, path);
    }
}
