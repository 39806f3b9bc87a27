using System.Numerics;

namespace WindingKeep.Engine;

/// <summary>A short event for the eyes: a hit, a puff, a merge. It plays its clip once, from each time it is switched on.</summary>
public sealed class Effect : BoardVisual
{
    Picture? picture;
    Clip? clip;
    FrameSet? frames;
    double start;
    float shownScale;
    int version;

    public float Size { get; set; } = 1;
    public float Ground { get; set; }
    public float Seconds => clip?.Length ?? 0.3f;

    public void SetPicture(string name)
    {
        picture = World.Resources.Pictures.Get(name);
        var own = picture.Name[(picture.Name.LastIndexOf('/') + 1)..];
        clip = picture.Clips.Find(own) ?? picture.Clips.Find(picture.Name) ?? picture.Clips.Rest;
        version = 0;
        Restart();
    }

    public void Restart() => start = World.Time.GameTime;

    protected override void OnEnable()
    {
        base.OnEnable();
        Sorting = SortingLayer.Effects;
        Restart();
    }

    public override void Draw(Painter painter)
    {
        var time = (float)(World.Time.GameTime - start);
        if (picture is null || clip is { Loops: false } && time > clip.Length) return;
        var camera = World.Camera;
        var scale = painter.Scale * camera.Scale / Figure.UnitsPerCell * Size;
        if (version != painter.Version || scale != shownScale)
        {
            frames = painter.Bakery.Frames(picture, clip, scale);
            (version, shownScale) = (painter.Version, scale);
        }
        var place = camera.BoardToCanvas(Object.Position) + camera.Shake - new Vector2(0, Ground * camera.Scale);
        painter.Copy(frames!.At(time), place.X, place.Y);
    }
}
