namespace WindingKeep.Engine;

/// <summary>
/// The digits and unit letters of short numbers, each drawn once. Numbers that change all the time are put together from them. Other signs are
/// left out.
/// </summary>
public sealed class Digits
{
    const string Signs = "0123456789KMB";

    readonly Baked[] images = new Baked[Signs.Length];
    readonly float[] widths = new float[Signs.Length];

    internal Digits(TextStyle style, float wantedScale, PictureLibrary pictures)
    {
        var scale = Bakery.Readable(style, wantedScale);
        Growth = scale / wantedScale;
        for (var i = 0; i < Signs.Length; i++)
        {
            var layout = new TextLayout(Signs[i..(i + 1)], style, 0, pictures);
            var (width, height, margin) = (layout.Width * scale, layout.Height * scale / 2, layout.Margin * scale);
            widths[i] = width;
            images[i] = Sheet.Bake(new SKRect(-margin, -height - margin, width + margin, height + margin), canvas =>
            {
                canvas.Translate(0, -height);
                canvas.Scale(scale);
                layout.Draw(canvas);
            });
        }
    }

    /// <summary>How many times larger than asked for the signs are, to stay readable in a small window.</summary>
    public float Growth { get; }

    /// <summary>The width of a number in canvas units.</summary>
    public float Width(Painter painter, ReadOnlySpan<char> number)
    {
        var width = 0f;
        foreach (var sign in number)
            if (Signs.IndexOf(sign) is >= 0 and var at) width += widths[at];
        return width / painter.Scale;
    }

    /// <summary>Draws a number centred at a place of the canvas.</summary>
    public void Draw(Painter painter, ReadOnlySpan<char> number, Vector2 middle)
    {
        var x = middle.X - Width(painter, number) / 2;
        foreach (var sign in number)
        {
            if (Signs.IndexOf(sign) is not (>= 0 and var at)) continue;
            painter.Copy(images[at], x, middle.Y);
            x += widths[at] / painter.Scale;
        }
    }
}
