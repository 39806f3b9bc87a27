namespace WindingKeep.Engine;

/// <summary>An animated picture on the board, like a tower, an enemy or a gate. It moves in game time.</summary>
public sealed class Figure : BoardVisual
{
    /// <summary>Art units per cell.</summary>
    public const float UnitsPerCell = 128;
    /// <summary>Distance from the middle of a cell down to where figures stand on it, in cells.</summary>
    public const float UsualGround = 0.28f;

    readonly FigurePlayer player = new();
    Picture? picture, under;
    FrameSet? frames;
    Clip? shownClip;
    Baked? underImage;
    string? underParts;
    ulong parts;
    (Look, bool, ulong) shownLook;
    float sizeBefore = 1, resizeSeconds;
    double resizeStart;

    /// <summary>Size relative to the usual one of the board, like 0.86 for most enemies. Towers grow with their level.</summary>
    public float Size { get; set; } = 1;

    /// <summary>Lets the picture grow or shrink to another size within some seconds. What can be touched stays as it is.</summary>
    public void Resize(float size, float seconds)
    {
        if (Size == size) return;
        (sizeBefore, resizeStart, resizeSeconds) = (ShownSize, World.Time.GameTime, seconds);
        Size = size;
    }

    float ShownSize
    {
        get
        {
            var passed = (float)(World.Time.GameTime - resizeStart);
            return passed >= resizeSeconds ? Size : sizeBefore + (Size - sizeBefore) * Ease.OutCubic.At(passed / resizeSeconds);
        }
    }

    /// <summary>Distance from the object's place down the screen to the ground point, in cells.</summary>
    public float Ground { get; set; } = UsualGround;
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
            parts = value?.UsualParts ?? 0;
            player.Clips = value?.Clips ?? Clips.None;
            Repaint();
        }
    }

    /// <summary>A resting picture below the figure, like the base that shows a tower's level.</summary>
    public Picture? Under { get => under; set => Set(ref under, value); }

    public string? UnderParts { get => underParts; set => Set(ref underParts, value); }

    public void SetPicture(string name, string? colour = null) => Picture = World.Resources.Pictures.Get(name, colour);

    /// <summary>Shows or hides a part that comes and goes, like the cloud under a tower on a rock.</summary>
    public void ShowPart(string name, bool shown)
    {
        if (picture is null) return;
        var part = picture.Choose(name);
        parts = shown ? parts | part : parts & ~part;
    }

    public bool ShowsPart(string name) => picture is not null && (parts & picture.Choose(name)) != 0;

    /// <summary>Speed of the clips: 1 as drawn, 0 to stand still.</summary>
    public float Speed
    {
        get => player.Speed;
        set => player.SetSpeed(value, World.Time.GameTime);
    }

    /// <summary>Reports the moments that the clips mark, like the "shoot" of an attack.</summary>
    public FigureListener Listener => FigureListener.Of(this, player, inRealTime: false);

    public void SetTrigger(string name) => FigureAnimator.Trigger(player, name, World.Time.GameTime);

    public void SetBool(string name, bool value)
    {
        if (value) SetTrigger(name);
        else FigureAnimator.Stop(player, name, World.Time.GameTime);
    }

    public void SetFloat(string name, float value)
    {
        if (FigureAnimator.PartOf(name) is { } part) ShowPart(part, value > 0);
    }

    /// <summary>True while the figure plays its resting clip.</summary>
    public bool IsResting => ReferenceEquals(player.At(World.Time.GameTime, out _), player.Clips.Rest);

    public bool Shows(string clip) => player.At(World.Time.GameTime, out _)?.Name == clip;

    public bool Play(string clip, string? then = null, bool hold = false) => player.Play(clip, World.Time.GameTime, then, hold);

    /// <summary>Returns to the resting clip and the usual look, because the pooled figure is used for something else.</summary>
    public void Reset()
    {
        Speed = 1;
        parts = picture?.UsualParts ?? 0;
        player.Rest(World.Time.GameTime - World.LooksRandom.Float());
        (Look, Opacity, Lift) = (Look.Normal, 1, 0);
    }

    public override void Draw(Painter painter)
    {
        if (picture is null) return;
        var scale = PixelsPerUnit(painter) * Size;
        var clip = player.At(World.Time.GameTime, out var time);
        if (NeedsImages(painter, scale))
        {
            underImage = under is null ? null : painter.Bakery.Picture(under, Made, underParts);
            frames = null;
        }
        if (frames is null || !ReferenceEquals(clip, shownClip) || shownLook != (Look, FacesLeft, parts))
        {
            frames = painter.Bakery.Frames(picture, clip, Made, Look, FacesLeft, parts);
            (shownClip, shownLook) = (clip, (Look, FacesLeft, parts));
        }

        // While the size changes, the figure is drawn stretched: images are made only for the final size.
        painter.Stretch *= ShownSize / Size;
        var place = PlaceOnCanvas(Ground);
        if (underImage is not null) Copy(painter, underImage, place);
        Copy(painter, frames.At(time, painter), place + new Vector2(0, Lift * CellSize));
    }
}
