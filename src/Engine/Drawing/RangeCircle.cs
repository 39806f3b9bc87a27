namespace WindingKeep.Engine;

/// <summary>A light disc with a clear edge that shows how far a tower reaches.</summary>
public sealed class RangeCircle : BoardVisual
{
    const float EdgeWidth = 7;
    const byte Inside = 50, Edge = 230;

    const float Corner = 0.3f;

    /// <summary>In cells: farther than from one corner of a board to the other.</summary>
    const float Widest = 16;

    float radius = 1;
    bool isSquare;
    SKColor colour = SKColors.White;
    Baked? image;

    public RangeCircle() => Sorting = SortingLayer.Marks;

    /// <summary>In cells.</summary>
    public float Radius { get => radius; set => Set(ref radius, value < Widest ? value : Widest); }

    /// <summary>True for towers that reach whole cells, corners included.</summary>
    public bool IsSquare { get => isSquare; set => Set(ref isSquare, value); }

    public SKColor Colour { get => colour; set => Set(ref colour, value); }

    public override void Draw(Painter painter)
    {
        if (radius <= 0) return;
        if (NeedsImages(painter, PixelsPerUnit(painter))) image = Make(painter.Bakery);
        var place = PlaceOnCanvas();
        painter.Copy(image!, place.X, place.Y);
    }

    Baked Make(Bakery bakery)
    {
        var (pixels, edge) = (radius * Figure.UnitsPerCell * Made, EdgeWidth * Made);
        var reach = pixels + edge;
        return bakery.Drawn((typeof(RangeCircle), colour, isSquare), pixels, edge, new SKRect(-reach, -reach, reach, reach), canvas =>
        {
            using var paint = new SKPaint { IsAntialias = true, Color = colour.WithAlpha(Inside) };
            DrawShape(canvas, pixels, paint);
            (paint.Style, paint.StrokeWidth, paint.Color) = (SKPaintStyle.Stroke, edge, colour.WithAlpha(Edge));
            DrawShape(canvas, pixels, paint);
        });
    }

    void DrawShape(SKCanvas canvas, float pixels, SKPaint paint)
    {
        var corner = Corner * Figure.UnitsPerCell * Made;
        if (isSquare) canvas.DrawRoundRect(-pixels, -pixels, 2 * pixels, 2 * pixels, corner, corner, paint);
        else canvas.DrawCircle(0, 0, pixels, paint);
    }
}
