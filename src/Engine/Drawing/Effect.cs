namespace WindingKeep.Engine;

/// <summary>A short effect on the board, like a hit, a puff or a merge. Its clip starts again each time the effect is switched on.</summary>
public sealed class Effect : PassingVisual
{
    FrameSet? frames;

    public Effect() => Sorting = SortingLayer.Effects;

    public float Ground { get; set; }

    Clip? Clip => Picture?.Clips.Rest;

    public override void Draw(Painter painter)
    {
        if (Picture is null || Clip is { Loops: false } clip && Age > clip.Length) return;
        if (NeedsImages(painter, PixelsPerUnit(painter) * Size)) frames = painter.Bakery.Frames(Picture, Clip, Made);
        var place = PlaceOnCanvas(Ground);
        painter.Copy(frames!.At(Age, painter), place.X, place.Y);
    }
}
