namespace WindingKeep.Workbench;

/// <summary>Draws a world without a window and saves pictures of it.</summary>
sealed class Film(World world, int width, int height) : IDisposable
{
    SKSurface surface = Surface(width, height);

    public Renderer Renderer { get; } = new(world) { Painter = { RenewingMilliseconds = double.MaxValue } };

    static SKSurface Surface(int width, int height) => SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul))
        ?? throw new InvalidOperationException($"No memory for {width} x {height} pixels");

    /// <summary>Changes the size of the picture, as when an edge of the window is dragged.</summary>
    public void Resize(int newWidth, int newHeight)
    {
        surface.Dispose();
        (width, height, surface) = (newWidth, newHeight, Surface(newWidth, newHeight));
    }

    public void Run(double seconds)
    {
        for (var frames = (int)Math.Round(seconds / Clock.UsualFrame); frames > 0; frames--) world.Frame(Clock.UsualFrame);
    }

    /// <summary>Runs one frame of the game and draws it.</summary>
    public void Step()
    {
        world.Frame(Clock.UsualFrame);
        Draw();
    }

    public void Draw()
    {
        Renderer.Draw(surface.Canvas, width, height);
        GC.KeepAlive(surface);
    }

    /// <summary>Returns a picture of this moment.</summary>
    public SKImage Take()
    {
        Draw();
        return surface.Snapshot();
    }

    public void Save(string path)
    {
        Draw();
        Save(surface, path);
    }

    /// <summary>Saves a part of the picture at several moments, side by side in rows.</summary>
    public void SaveMoments(string path, int count, SKRect part, int across, int partWidth, Action goOn) => SaveSheet(path, count, part, across, partWidth, i =>
    {
        if (i > 0) goOn();
        return Take();
    });

    /// <summary>Saves the same part of many pictures in one, to look through them at once.</summary>
    public static void SaveSheet(string path, int count, SKRect part, int across, int partWidth, Func<int, SKImage> take)
    {
        const int Gap = 6;
        var partHeight = (int)(partWidth * part.Height / part.Width);
        using var sheet = SKSurface.Create(new SKImageInfo(across * (partWidth + Gap), (count + across - 1) / across * (partHeight + Gap)));
        for (var i = 0; i < count; i++)
        {
            using var image = take(i);
            var place = SKRect.Create(i % across * (partWidth + Gap), i / across * (partHeight + Gap), partWidth, partHeight);
            sheet.Canvas.DrawImage(image, part, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        Save(sheet, path);
    }

    public static void Save(SKSurface surface, string path)
    {
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 90);
        if (Path.GetDirectoryName(Path.GetFullPath(path)) is { } folder) Directory.CreateDirectory(folder);
        using var file = File.Create(path);
        data.SaveTo(file);
    }

    public void Dispose()
    {
        Renderer.Dispose();
        surface.Dispose();
    }
}
