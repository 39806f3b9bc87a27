namespace WindingKeep.Engine;

/// <summary>An animated figure in the interface, like one on a card or in a scenery. It moves in real time.</summary>
public sealed class FigureImage : Graphic
{
    readonly FigurePlayer player = new();
    Picture? picture, under;
    string? underParts, parts;
    FrameSet? frames;
    Clip? shownClip;
    Look look, shownLook;
    float scale = 1, made, moment;
    bool flipped, moves;

    /// <summary>Canvas units per unit of the drawing. The rectangle's pivot is the figure's ground point.</summary>
    public float Scale { get => scale; set => Set(ref scale, value); }

    /// <summary>
    /// The names of the parts that are shown ("body head"), for a figure that is partly behind something else;
    /// null for the usual ones.
    /// </summary>
    public string? Parts { get => parts; set => Set(ref parts, value); }

    public bool Flipped { get => flipped; set => Set(ref flipped, value); }

    public Look Look { get => look; set => Set(ref look, value); }

    /// <summary>Stops the figure at the first moment of its clip.</summary>
    public bool Frozen { get; set; }

    public Picture? Picture
    {
        get => picture;
        set
        {
            if (ReferenceEquals(picture, value)) return;
            picture = value;
            player.Clips = value?.Clips ?? Clips.None;
            player.Rest(World.Time.RealTime - World.LooksRandom.Float());
            Repaint();
        }
    }

    public void SetPicture(string name, string? colour = null) => Picture = name.Length == 0 ? null : World.Resources.Pictures.Get(name, colour);

    /// <summary>Sets the picture, or parts of one, that lies under the figure. An empty name removes it.</summary>
    public void SetUnder(string name, string? parts = null)
    {
        (under, underParts) = (name.Length == 0 ? null : World.Resources.Pictures.Get(name), parts);
        Repaint();
    }

    public bool Play(string clip, string? then = null, bool hold = false, float begun = 0) => player.Play(clip, World.Time.RealTime - begun, then, hold);

    /// <summary>Reports the moments that the clips mark, like the "opened" of a chest.</summary>
    public FigureListener Listener => FigureListener.Of(this, player, inRealTime: true);

    public void SetTrigger(string name) => FigureAnimator.Trigger(player, name, World.Time.RealTime);

    public override void LetGo()
    {
        frames = null;
        base.LetGo();
    }

    /// <summary>Drops all frames but one while the figure can't be seen: the frames of six figures take as much memory as three windows.</summary>
    protected internal override void OnOutOfSight()
    {
        if (moves) frames?.KeepOne(moment);
        moves = false;
    }

    protected override void Renew(Painter painter, float pixels)
    {
        made = pixels * scale;
        Baked = under is null ? null : painter.Bakery.Picture(under, made, underParts, 0, look);
        shownClip = null;
        frames = null;
    }

    protected override void Show(Painter painter, Vector2 pivot)
    {
        if (picture is null) return;
        if (painter.IsCovered(picture.Box, made, pivot))
        {
            OnOutOfSight();
            return;
        }
        if (painter.IsVeiled && frames is not null && look == shownLook) OnOutOfSight();
        else Move(picture, painter);
        if (Baked is not null) painter.Copy(Baked, pivot.X, pivot.Y);
        painter.Copy(frames!.At(moment, painter), pivot.X, pivot.Y);
    }

    void Move(Picture picture, Painter painter)
    {
        moves = true;
        var clip = player.At(World.Time.RealTime, out moment);
        if (Frozen) moment = 0;
        if (frames is not null && ReferenceEquals(clip, shownClip) && look == shownLook) return;
        frames = painter.Bakery.Frames(picture, clip, made, look, flipped, parts is null ? null : picture.Choose(parts), isAlone: true);
        (shownClip, shownLook) = (clip, look);
    }
}
