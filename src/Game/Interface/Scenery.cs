/*
 * Builds everything once on waking, so PictureName must be set by then. Child objects are created
 * in the order back, living figures, front. A figure with a clip that plays but doesn't loop also
 * gets its own endless routine to repeat it.
 */
namespace WindingKeep.Interface;

/// <summary>A background picture with living figures. A figure whose clip doesn't loop plays it again after a random pause.</summary>
public sealed class Scenery : Component
{
    const float ShortestPause = 0.9f, LongestPause = 2.6f;

    public string PictureName { get; set; } = "";

    protected override void OnWake()
    {
        var picture = World.Resources.Pictures.Get(PictureName);
        Add("back", picture);
        foreach (var figure in picture.Live) Add(figure, picture);
        if (Array.Exists(picture.Parts, p => p.Name == "front")) Add("front", picture);
    }

    void Add(string part, Picture picture)
    {
        var layer = Object.CreateChild(part);
        layer.Add<Rect>().Fill();
        var image = layer.Add<Image>();
        image.Fit = part == "back" ? ImageFit.Background : ImageFit.Contain;
        // Without a part named "back", null is passed instead of a part name.
        image.SetPicture(PictureName, only: Array.Exists(picture.Parts, p => p.Name == part) ? part : null);
    }

    void Add(LiveFigure live, Picture picture)
    {
        var thing = Object.CreateChild(live.Figure);
        // Factor from picture units to this object's width: 1500 over a box of 1000 gives 1.5, so
        // X 200 lands at 300.
        var size = Object.Rect!.Size.X / picture.Box.Width;
        thing.Add<Rect>().Place(live.Place.X * size, live.Place.Y * size, 0, 0);
        var figure = thing.Add<FigureImage>();
        (figure.Scale, figure.Flipped) = (live.Scale * size, live.Flipped);
        figure.SetPicture(live.Figure);
        // Level 0 means no plate, and level 1 becomes enum value 0.
        if (live.Level > 0) figure.StandOnPlate((TOWERLEVEL)(live.Level - 1));
        if (live.Clip is { } clip && figure.Play(clip, begun: live.Time) && figure.Picture!.Clips.Find(clip) is { Loops: false })
            StartRoutine(Repeat(figure, clip));
    }

    IEnumerator<Wait> Repeat(FigureImage figure, string clip)
    {
        while (true)
        {
            // The pause counts from the start of the clip, not from its end.
            yield return Wait.Real(World.LooksRandom.Range(ShortestPause, LongestPause));
            figure.Play(clip);
        }
    }
}
