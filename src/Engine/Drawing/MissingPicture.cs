namespace WindingKeep.Engine;

/// <summary>Makes the plain tile that stands in for a missing picture and shows its name.</summary>
static class MissingPicture
{
    public static Picture Make(string name)
    {
        var box = SKRect.Create(-48, -48, 96, 96);
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(96, 96));
        using var fill = new SKPaint { Color = new SKColor(0xFF8C9AC0), IsAntialias = true };
        canvas.DrawRoundRect(4, 4, 88, 88, 12, 12, fill);
        using var ink = new SKPaint { Color = new SKColor(0xFF2D1B45), IsAntialias = true };
        using var font = new SKFont(Fonts.Bold, 14);
        var label = name[(name.LastIndexOf('/') + 1)..];
        canvas.DrawText(label, 48, 53, SKTextAlign.Center, font, ink);
        return new Picture { Name = name, Box = box, IsMissing = true, Parts = [new PicturePart { Name = "all", Drawing = recorder.EndRecording() }] };
    }
}
