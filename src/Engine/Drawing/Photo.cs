namespace WindingKeep.Engine;

/// <summary>Reads images made of pixels, like those downloaded from the web.</summary>
static class Photo
{
    const int MostPixels = 4096;

    /// <summary>
    /// Returns null for what can't be read or is too large. The size is checked before decoding, because a small file may
    /// hold a huge picture.
    /// </summary>
    public static Picture? Read(string name, byte[] file)
    {
        using var codec = SKCodec.Create(new MemoryStream(file));
        if (codec is null || codec.Info.Width is < 1 or > MostPixels || codec.Info.Height is < 1 or > MostPixels) return null;
        using var pixels = SKBitmap.Decode(codec);
        if (pixels is null) return null;
        using var image = SKImage.FromBitmap(pixels);
        using var recorder = new SKPictureRecorder();
        var box = SKRect.Create(image.Width, image.Height);
        recorder.BeginRecording(box).DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return new Picture { Name = name, Box = box, IsPhoto = true, Parts = [new PicturePart { Name = "all", Drawing = recorder.EndRecording() }] };
    }
}
