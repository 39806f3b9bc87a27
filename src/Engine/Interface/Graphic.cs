namespace WindingKeep.Engine;

/// <summary>A visible part of the interface. Graphics are drawn in the order of the object tree.</summary>
public abstract class Graphic : Component, IPointerTarget
{
    const int FramesUntilSettled = 6;

    float lastScale = 1, madeFor = 1;
    int sameFrames, version;

    public Rect Rect => Object.Rect ?? Object.Add<Rect>();

    public float Opacity { get; set; } = 1;

    /// <summary>Makes the graphic wider by this share and lower by as much, for things that land or take off.</summary>
    public float Squash { get; set; }

    /// <summary>True when the pointer hits the graphic, false when it hits what lies below.</summary>
    public bool CatchesPointer { get; set; }

    /// <summary>The object's scale for which the present image was made.</summary>
    protected float Settled { get; private set; } = 1;

    /// <summary>Marks the image as outdated, so that it is made again before the graphic is next shown.</summary>
    protected void Repaint() => version = 0;

    protected override void OnChanged() => Repaint();

    /// <summary>The present image; null when there is none.</summary>
    protected Baked? Baked { get; set; }

    /// <summary>Drops the image at once, so that a reference to a closed popup doesn't keep its images in memory.</summary>
    internal override void MarkGone()
    {
        base.MarkGone();
        LetGo();
    }

    /// <summary>True when nothing of the graphic can be seen, so that it needs no image.</summary>
    protected virtual bool IsHidden(Painter painter) => false;

    /// <summary>Drops the image until the graphic is next shown.</summary>
    public virtual void LetGo()
    {
        Baked = null;
        Repaint();
    }

    /// <summary>Called when the graphic can't be seen, possibly in every frame.</summary>
    protected internal virtual void OnOutOfSight() { }

    /// <summary>Makes the image, with this many pixels per unit of the object.</summary>
    protected abstract void Renew(Painter painter, float scale);

    /// <summary>Copies the image with the object's pivot at a place of the canvas.</summary>
    protected virtual void Show(Painter painter, Vector2 pivot)
    {
        if (Baked is null) return;
        var corner = CornerOf(pivot);
        painter.Copy(Baked, corner.X, corner.Y);
    }

    /// <summary>Returns the upper left corner of the rectangle when its pivot stands at a place of the canvas.</summary>
    protected Vector2 CornerOf(Vector2 pivot) => pivot + new Vector2(-Rect.Pivot.X, 1 - Rect.Pivot.Y) * Rect.Size * Settled;

    /// <summary>
    /// Returns the pixels that the graphic hides completely at present. Empty while it is faded, turned,
    /// stretched or not yet drawn.
    /// </summary>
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

    /// <summary>Makes the image before the graphic is first seen, if the frame has time for it.</summary>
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

    /// <summary>
    /// Marks the image as outdated once a new scale has stayed the same for some frames. Until then the old
    /// image is shown stretched.
    /// </summary>
    void Settle(float scale)
    {
        sameFrames = scale == lastScale ? sameFrames + 1 : 0;
        lastScale = scale;
        if (sameFrames < FramesUntilSettled || scale <= 0.01f) return;
        Settled = scale;
        Repaint();
    }
}
