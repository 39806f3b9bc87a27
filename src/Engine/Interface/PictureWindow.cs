namespace WindingKeep.Engine;

/// <summary>
/// A picture that fills a rectangle with round corners; what doesn't fit is cut off. Under a <see cref="ReadingOrder"/> it is
/// mirrored for languages read from the right.
/// </summary>
public sealed class PictureWindow : Graphic, IResized
{
    string name = "";
    string? colour, parts;
    float radius, fadeAbove, fadeBelow, zoom = 1;
    Vector2 focus = new(0.5f);

    public string PictureName { get => name; set => Set(ref name, value); }
    public string? Colour { get => colour; set => Set(ref colour, value); }
    /// <summary>The names of the parts that are shown ("land trail"); null for the usual ones.</summary>
    public string? Parts { get => parts; set => Set(ref parts, value); }
    public float Radius { get => radius; set => Set(ref radius, value); }
    /// <summary>The share of the height on which the picture fades in from its upper edge.</summary>
    public float FadeAbove { get => fadeAbove; set => Set(ref fadeAbove, value); }
    public float FadeBelow { get => fadeBelow; set => Set(ref fadeBelow, value); }
    /// <summary>Which part of a picture that is too large is kept: 0 for its left or upper end, 1 for its right or lower end.</summary>
    public Vector2 Focus { get => focus; set => Set(ref focus, value); }
    public float Zoom { get => zoom; set => Set(ref zoom, value); }

    void IResized.OnResized() => Repaint();

    protected override void Renew(Painter painter, float scale)
    {
        Baked = null;
        if (name.Length == 0) return;
        var (picture, size, isMirrored) = (World.Resources.Pictures.Get(name, colour), Rect.Size * scale, ReadingOrder.IsMirrored(Object));
        var key = (picture, parts, (fadeAbove, fadeBelow), focus, zoom, isMirrored);
        Baked = painter.Bakery.InWindow(key, size, radius * scale, canvas =>
        {
            var isWhole = radius > 0 || fadeAbove > 0 || fadeBelow > 0;
            if (isWhole) canvas.SaveLayer();
            if (isMirrored) canvas.Scale(-1, 1, size.X / 2, 0);
            DrawPicture(canvas, picture, size);
            if (isMirrored) canvas.Scale(-1, 1, size.X / 2, 0);
            Fade(canvas, size, 0, fadeAbove);
            Fade(canvas, size, size.Y, -fadeBelow);
            if (isWhole) canvas.Restore();
        });
    }

    void DrawPicture(SKCanvas canvas, Picture picture, Vector2 size)
    {
        var unit = MathF.Max(size.X / picture.Box.Width, size.Y / picture.Box.Height) * zoom;
        var start = canvas.Save();
        canvas.Translate((size.X - picture.Box.Width * unit) * focus.X, (size.Y - picture.Box.Height * unit) * focus.Y);
        canvas.Scale(unit);
        canvas.Translate(-picture.Box.Left, -picture.Box.Top);
        picture.Draw(canvas, shown: picture.Choose(parts));
        canvas.RestoreToCount(start);
    }

    /// <summary>Fades the drawing from transparent at an edge to opaque after a share of the height.</summary>
    static void Fade(SKCanvas canvas, Vector2 size, float edge, float share)
    {
        if (share == 0) return;
        using var shader = SKShader.CreateLinearGradient(new SKPoint(0, edge), new SKPoint(0, edge + size.Y * share),
            [SKColors.Transparent, SKColors.Black], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstIn };
        canvas.DrawRect(0, 0, size.X, size.Y, paint);
    }

    protected override SKRectI Hides(Painter painter, Vector2 pivot) => Baked is null ? SKRectI.Empty : painter.HiddenBelow(Baked, CornerOf(pivot), isOpaque: false);
}
