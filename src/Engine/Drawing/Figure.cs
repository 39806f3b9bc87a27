using System.Numerics;

namespace WindingKeep.Engine;

/// <summary>A living picture on the board: a tower, an enemy, a gate. It moves in game time.</summary>
public sealed class Figure : BoardVisual
{
    /// <summary>Art units per cell.</summary>
    public const float UnitsPerCell = 128;

    readonly FigurePlayer player = new();
    Picture? picture, under;
    FrameSet? frames;
    Clip? shownClip;
    Baked? underImage;
    float shownScale;
    int version;
    (Look, bool) shownLook;

    /// <summary>Size against the usual one of the board: 0.92 for towers, 0.86 for enemies.</summary>
    public float Size { get; set; } = 1;
    /// <summary>From the object's place to the ground point, in cells down the screen.</summary>
    public float Ground { get; set; } = 0.28f;
    public Look Look { get; set; }
    public bool FacesLeft { get; set; }
    /// <summary>Lifts the picture off the ground, in cells.</summary>
    public float Lift { get; set; }

    public Picture? Picture
    {
        get => picture;
        set
        {
            if (ReferenceEquals(picture, value)) return;
            picture = value;
            player.Clips = value?.Clips ?? Clips.None;
            version = 0;
        }
    }

    /// <summary>A resting picture below the figure, like the base that shows a tower's level.</summary>
    public Picture? Under
    {
        get => under;
        set => (under, version) = (value, 0);
    }

    string? underParts;

    public string? UnderParts
    {
        get => underParts;
        set
        {
            if (underParts == value) return;
            (underParts, version) = (value, 0);
        }
    }

    public void SetPicture(string name, string? colour = null) => Picture = World.Resources.Pictures.Get(name, colour);

    public float Speed
    {
        get => player.Speed;
        set => player.Speed = value;
    }

    public void SetTrigger(string name) => FigureAnimator.Trigger(player, name, World.Time.GameTime);

    public void SetBool(string name, bool value)
    {
        if (value) SetTrigger(name);
        else player.Rest(World.Time.GameTime);
    }

    public bool Play(string clip, string? then = null, bool hold = false) => player.Play(clip, World.Time.GameTime, then, hold);

    /// <summary>Forgets what was played: the figure is used for somebody else.</summary>
    public void Reset()
    {
        player.Speed = 1;
        player.Rest(World.Time.GameTime - World.LooksRandom.Float());
        (Look, Opacity, Lift) = (Look.Normal, 1, 0);
    }

    public override void Draw(Painter painter)
    {
        if (picture is null) return;
        var camera = World.Camera;
        var scale = painter.Scale * camera.Scale / UnitsPerCell * Size;
        var clip = player.At(World.Time.GameTime, out var time);
        if (version != painter.Version || scale != shownScale || !ReferenceEquals(clip, shownClip) || shownLook != (Look, FacesLeft)) Renew(painter, clip, scale);

        var place = camera.BoardToCanvas(Object.Position) + camera.Shake - new Vector2(0, Ground * camera.Scale);
        var size = Object.Scale;
        if (size.X == 1 && size.Y == 1)
        {
            if (underImage is not null) painter.Copy(underImage, place.X, place.Y);
            painter.Copy(frames!.At(time), place.X, place.Y + Lift * camera.Scale);
            return;
        }
        if (underImage is not null) painter.CopyStretched(underImage, place.X, place.Y, size.X, size.Y);
        painter.CopyStretched(frames!.At(time), place.X, place.Y + Lift * camera.Scale, size.X, size.Y);
    }

    void Renew(Painter painter, Clip? clip, float scale)
    {
        frames = painter.Bakery.Frames(picture!, clip, scale, Look, FacesLeft);
        if (version != painter.Version || scale != shownScale)
            underImage = under is null ? null : painter.Bakery.Picture(under, scale, underParts);
        (version, shownScale, shownClip, shownLook) = (painter.Version, scale, clip, (Look, FacesLeft));
    }
}
