namespace WindingKeep.Engine;

/// <summary>A plain picture on the board, like the ground, a mark or a shot. It turns in 32 steps, each with an image of its own.</summary>
public sealed class Sprite : BoardVisual
{
    const int Directions = 32;

    Picture? picture;
    string? parts;
    Baked? image;
    FrameSet? frames;
    int shownDirection;
    Look look;

    public float Size { get; set; } = 1;
    public Look Look { get => look; set => Set(ref look, value); }
    /// <summary>Plays the picture's own clip, if it has one, in game time.</summary>
    public bool Moves { get; set; }
    /// <summary>Degrees clockwise on the screen.</summary>
    public float Degrees { get; set; }
    /// <summary>Distance from the object's place down the screen to the picture's origin, in cells.</summary>
    public float Ground { get; set; }

    public Picture? Picture { get => picture; set => Set(ref picture, value); }

    /// <summary>The names of the parts that are shown ("light"); null for the usual ones.</summary>
    public string? Parts { get => parts; set => Set(ref parts, value); }

    public void SetPicture(string name, string? colour = null, string? only = null) =>
        (Picture, Parts) = (World.Resources.Pictures.Get(name, colour), only);

    public override void Draw(Painter painter)
    {
        if (picture is null) return;
        var scale = PixelsPerUnit(painter) * Size;
        if (Moves && picture.Clips.Rest is { } clip)
        {
            DrawMoving(painter, clip, scale);
            return;
        }
        var direction = ((int)MathF.Round(Degrees * Directions / 360) % Directions + Directions) % Directions;
        if (NeedsImages(painter, scale) || direction != shownDirection)
        {
            image = painter.Bakery.Picture(picture, Made, parts, direction * 360f / Directions, look);
            shownDirection = direction;
        }
        Copy(painter, image!, PlaceOnCanvas(Ground));
    }

    /// <summary>PERF: shots in the air are few and small, so turning a frame as it is copied costs less than keeping it in every direction.</summary>
    void DrawMoving(Painter painter, Clip clip, float scale)
    {
        if (NeedsImages(painter, scale)) frames = painter.Bakery.Frames(picture!, clip, Made, look);
        var place = PlaceOnCanvas(Ground);
        painter.CopyStretched(frames!.At((float)World.Time.GameTime, painter), place.X, place.Y, 1, 1, Degrees);
    }
}
