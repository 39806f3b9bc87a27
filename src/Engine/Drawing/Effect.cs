namespace WindingKeep.Engine;

/// <summary>A short event for the eyes: a hit, a puff, a merge. It plays its clip once, from each time it is switched on.</summary>
public sealed class Effect : BoardVisual
{
    Picture? picture;
    Clip? clip;
    FrameSet? frames;
    double start;

    public Effect() => Sorting = SortingLayer.Effects;

    public float Size { get; set; } = 1;
    public float Ground { get; set; }
    public float Seconds => clip?.Length ?? 0.3f;

    public void SetPicture(string name)
    {
        picture = World.Resources.Pictures.Get(name);
        clip = picture.Clips.Rest;
        Repaint();
        Restart();
    }

    public void Restart() => start = World.Time.GameTime;

    protected override void OnEnable()
    {
        base.OnEnable();
        Restart();
    }

    public override void Draw(Painter painter)
    {
        var time = (float)(World.Time.GameTime - start);
        if (picture is null || clip is { Loops: false } && time > clip.Length) return;
        if (NeedsImages(painter, PixelsPerUnit(painter) * Size)) frames = painter.Bakery.Frames(picture, clip, Made);
        var place = PlaceOnCanvas(Ground);
        painter.Copy(frames!.At(time, painter), place.X, place.Y);
    }
}
