namespace WindingKeep.Engine;

/// <summary>Something visible of the interface. It is drawn in the order of the tree.</summary>
public abstract class Graphic : Component, IPointerTarget
{
    const int FramesUntilSettled = 6;

    float lastScale = 1, madeFor = 1;
    int sameFrames, version;

    public Rect Rect => Object.Rect ?? Object.Add<Rect>();

    public float Opacity { get; set; } = 1;

    /// <summary>Wider by this share, and as much lower: for what lands, or takes off.</summary>
    public float Squash { get; set; }

    /// <summary>Stands in the way of the pointer.</summary>
    public bool CatchesPointer { get; set; }

    /// <summary>Canvas units per unit of the object, as the present image was made.</summary>
    protected float Settled { get; private set; } = 1;

    /// <summary>The look has changed: its image is made anew before it is next shown.</summary>
    protected void Repaint() => version = 0;

    protected override void OnChanged() => Repaint();

    /// <summary>The image as it was last made.</summary>
    protected Baked? Baked { get; set; }

    /// <summary>Whoever still knows a closed popup holds none of its images.</summary>
    internal override void MarkGone()
    {
        base.MarkGone();
        LetGo();
    }

    /// <summary>There is nothing to be seen of it, so it needs no image.</summary>
    protected virtual bool IsHidden(Painter painter) => false;

    /// <summary>Does without its image until it is next shown.</summary>
    public virtual void LetGo()
    {
        Baked = null;
        Repaint();
    }

    /// <summary>It is not seen now; also told again and again.</summary>
    protected internal virtual void OnOutOfSight() { }

    /// <summary>Makes the image again, for this many pixels per unit of the object.</summary>
    protected abstract void Renew(Painter painter, float scale);

    /// <summary>Copies the image with the object's pivot at a place of the canvas.</summary>
    protected virtual void Show(Painter painter, Vector2 pivot)
    {
        if (Baked is null) return;
        var corner = CornerOf(pivot);
        painter.Copy(Baked, corner.X, corner.Y);
    }

    /// <summary>Where the upper left corner of the rectangle is when its pivot stands at a place of the canvas.</summary>
    protected Vector2 CornerOf(Vector2 pivot) => pivot + new Vector2(-Rect.Pivot.X, 1 - Rect.Pivot.Y) * Rect.Size * Settled;

    /// <summary>The pixels of which the image, as it stands there now, lets nothing through.</summary>
    internal SKRectI Hides(Painter painter)
    {
        if (Opacity < 1 || version != painter.Version || Object.Scale.X != Settled || Object.Rotation.Z != 0) return SKRectI.Empty;
        var place = Object.Position;
        return Hides(painter, new Vector2(place.X, place.Y));
    }

    protected virtual SKRectI Hides(Painter painter, Vector2 pivot) => SKRectI.Empty;

    public void Draw(Painter painter)
    {
        if (Opacity <= 0 || IsHidden(painter)) return;
        var scale = Object.Scale.X;
        if (scale != Settled) Settle(scale);
        if (version == 0 || version != painter.Version && painter.HasTimeToRenew())
        {
            (version, madeFor) = (painter.Version, painter.Scale);
            Renew(painter, painter.Scale * Settled);
        }
        var before = painter.Opacity;
        painter.Opacity = before * Opacity;
        painter.Stretch = painter.Scale / madeFor;
        ShowInPlace(painter, scale / Settled, -Object.Rotation.Z);
        (painter.Opacity, painter.Stretch) = (before, 1);
    }

    /// <summary>Makes the image before it is first seen, as long as the frame has time for it.</summary>
    public void MakeReady(Painter painter)
    {
        OnOutOfSight();
        if (version == painter.Version || IsHidden(painter) || !painter.HasTimeToPrepare()) return;
        (version, madeFor) = (painter.Version, painter.Scale);
        Renew(painter, painter.Scale * Settled);
    }

    void ShowInPlace(Painter painter, float stretch, float degrees)
    {
        var place = Object.Position;
        var pivot = new Vector2(place.X, place.Y);
        if (stretch is > 0.999f and < 1.001f && degrees == 0 && Squash == 0)
        {
            Show(painter, pivot);
            return;
        }
        painter.Turn(pivot, new Vector2(1 + Squash, 1 - Squash) * stretch, degrees);
        Show(painter, pivot);
        painter.TurnBack();
    }

    /// <summary>What grows for a moment is stretched; what has stopped growing is drawn anew in its new size.</summary>
    void Settle(float scale)
    {
        sameFrames = scale == lastScale ? sameFrames + 1 : 0;
        lastScale = scale;
        if (sameFrames < FramesUntilSettled || scale <= 0.01f) return;
        Settled = scale;
        Repaint();
    }
}
