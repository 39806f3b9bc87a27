namespace WindingKeep.Engine;

/// <summary>A text on the board, like the number of a gate or the damage of a hit. Equal texts share one image.</summary>
public sealed class BoardLabel : BoardVisual
{
    string text = "";
    TextStyle style = new();
    Baked? image;

    public string Text { get => text; set => Set(ref text, value); }

    /// <summary>Sizes are in units of the drawings, 128 to a cell.</summary>
    public TextStyle Style { get => style; set => Set(ref style, value); }

    /// <summary>Distance from the object's place down the screen to the middle of the text, in cells.</summary>
    public float Ground { get; set; }

    public override void Draw(Painter painter)
    {
        if (text.Length == 0) return;
        if (NeedsImages(painter, PixelsPerUnit(painter))) image = Make(painter.Bakery);
        Copy(painter, image!, PlaceOnCanvas(Ground));
    }

    Baked Make(Bakery bakery)
    {
        var layout = new TextLayout(text, style, 0, World.Resources.Pictures, Label.Reading.In(World).RightToLeft);
        var (width, height, margin, scale) = (layout.Width / 2, layout.Height / 2, layout.Margin, Bakery.Readable(style, Made));
        var box = new SKRect((-width - margin) * scale, (-height - margin) * scale, (width + margin) * scale, (height + margin) * scale);
        return bakery.Drawn((text, style), Made, 0, box, canvas =>
        {
            canvas.Scale(scale);
            canvas.Translate(-width, -height);
            layout.Draw(canvas);
        });
    }
}
