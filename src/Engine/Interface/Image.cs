namespace WindingKeep.Engine;

public enum ImageFit
{
    /// <summary>As large as fits, with its own proportions.</summary>
    Contain,
    /// <summary>Stretched in nine pieces, so that the border keeps its shape.</summary>
    Sliced,
    /// <summary>
    /// As <see cref="Contain"/>, for a picture without transparent pixels. If it covers the middle of the canvas, a wide
    /// window continues it.
    /// </summary>
    Background,
}

public enum FillFrom { Left, Right, Bottom, Top }

/// <summary>A picture of the interface.</summary>
public sealed class Image : Graphic, IResized
{
    const float Beyond = 150;

    Picture? picture;
    string? parts;
    string name = "";
    string? colour;
    ImageFit fit;
    float corners = 1;
    Look look;

    public ImageFit Fit { get => fit; set => Set(ref fit, value); }

    /// <summary>The size of a sliced picture's corners relative to the drawing.</summary>
    public float Corners { get => corners; set => Set(ref corners, value); }

    public Look Look { get => look; set => Set(ref look, value); }

    /// <summary>How much of the picture is shown, from 0 to 1, for bars and cooldowns.</summary>
    public float FillAmount { get; set; } = 1;
    public FillFrom FillFrom { get; set; }

    /// <summary>True for one of many large pieces of which few are seen at once. It has an image only while it is in or near the window.</summary>
    public bool IsPieceOfMany { get; set; }

    public string PictureName => name;
    public string? Colour
    {
        get => colour;
        set => SetPicture(name, value, parts);
    }

    /// <summary>An empty name shows nothing.</summary>
    public void SetPicture(string newName, string? newColour = null, string? only = null)
    {
        if (newName == name && newColour == colour && only == parts) return;
        (name, colour, parts) = (newName, newColour, only);
        picture = name.Length == 0 ? null : World.Resources.Pictures.Get(name, colour);
        Repaint();
    }

    void IResized.OnResized() => Repaint();

    protected override bool IsHidden(Painter painter) => FillAmount <= 0 || IsPieceOfMany && IsFarOutside(painter);

    bool IsFarOutside(Painter painter)
    {
        var (min, size) = Rect.OnCanvas;
        if (!painter.IsCutOff(min.X - Beyond, min.Y - Beyond, size.X + 2 * Beyond, size.Y + 2 * Beyond)) return false;
        if (Baked is not null) LetGo();
        return true;
    }

    protected override void Renew(Painter painter, float scale)
    {
        Baked = null;
        if (picture is null) return;
        var (width, height) = (Rect.Width * scale, Rect.Height * scale);
        if (IsSliced) Baked = painter.Bakery.Sliced(picture, Math.Max(1, (int)MathF.Round(width)), Math.Max(1, (int)MathF.Round(height)), corners * scale, parts);
        else if (PictureScale is > 0 and var own) Baked = painter.Bakery.Picture(picture, own * scale, parts, 0, look);
    }

    bool IsSliced => fit == ImageFit.Sliced && picture!.IsSliced;

    /// <summary>Interface units per unit of the drawing.</summary>
    float PictureScale => MathF.Min(Rect.Width / picture!.Box.Width, Rect.Height / picture.Box.Height);

    protected override void Show(Painter painter, Vector2 pivot)
    {
        if (Baked is null) return;
        var cut = FillAmount < 1;
        if (cut) Cut(painter);
        var at = PlaceOf(pivot);
        if (fit == ImageFit.Background)
        {
            painter.CopyOpaque(Baked, at.X, at.Y);
            if (Rect.Contains(Canvas.Centre)) painter.ContinueAround(picture!);
        }
        else painter.Copy(Baked, at.X, at.Y);
        if (cut) painter.Unclip();
    }

    protected override SKRectI Hides(Painter painter, Vector2 pivot) =>
        Baked is null || FillAmount < 1 ? SKRectI.Empty : painter.HiddenBelow(Baked, PlaceOf(pivot), isOpaque: fit == ImageFit.Background);

    /// <summary>Returns the place of the picture's origin on the canvas.</summary>
    Vector2 PlaceOf(Vector2 pivot)
    {
        if (IsSliced) return CornerOf(pivot);
        var box = picture!.Box;
        return pivot + ((new Vector2(0.5f) - Rect.Pivot) * Rect.Size + new Vector2(-box.MidX, box.MidY) * PictureScale) * Settled;
    }

    void Cut(Painter painter)
    {
        var (min, size) = Rect.OnCanvas;
        var share = Math.Clamp(FillAmount, 0, 1);
        switch (FillFrom)
        {
            case FillFrom.Right: painter.Clip(min.X + size.X * (1 - share), min.Y, size.X * share, size.Y); break;
            case FillFrom.Bottom: painter.Clip(min.X, min.Y, size.X, size.Y * share); break;
            case FillFrom.Top: painter.Clip(min.X, min.Y + size.Y * (1 - share), size.X, size.Y * share); break;
            default: painter.Clip(min.X, min.Y, size.X * share, size.Y); break;
        }
    }
}
