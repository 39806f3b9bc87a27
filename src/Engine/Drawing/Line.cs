namespace WindingKeep.Engine;

/// <summary>A line between places on the board, like a beam or the dotted path of the enemies.</summary>
public sealed class Line : BoardVisual
{
    static readonly SKColor rim = new(0x772D1B45);

    readonly SKPaint paint = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
    Vector3[] points = new Vector3[8];
    int count;
    Baked? dot;
    float dotWidth;
    SKColor dotColour;

    public SKColor Colour { get; set; } = SKColors.White;
    /// <summary>The colour of a thinner line inside; transparent for none.</summary>
    public SKColor Core { get; set; } = SKColors.Transparent;
    /// <summary>In cells.</summary>
    public float Width { get; set; } = 0.1f;
    /// <summary>Distance between dots in cells; 0 draws a whole line.</summary>
    public float Dots { get; set; }
    /// <summary>Moves the dots along the line, in cells. A shift by <see cref="Dots"/> looks like none.</summary>
    public float Shift { get; set; }

    public void SetPoints(ReadOnlySpan<Vector3> places)
    {
        if (places.Length > points.Length) points = new Vector3[places.Length * 2];
        places.CopyTo(points);
        count = places.Length;
    }

    public override void Draw(Painter painter)
    {
        if (count < 2) return;
        var width = Width * World.Camera.At(Object.ToWorld(points[0])).Scale * painter.Scale;
        if (Dots > 0)
        {
            DrawDots(painter, width);
            return;
        }
        DrawWhole(painter, Colour, width);
        if (Core.Alpha > 0) DrawWhole(painter, Core, width * 0.45f);
    }

    void DrawWhole(Painter painter, SKColor colour, float width)
    {
        paint.Color = colour.WithAlpha((byte)(colour.Alpha * painter.Opacity));
        paint.StrokeWidth = width;
        for (var i = 1; i < count; i++)
        {
            var (from, to) = (At(painter, i - 1), At(painter, i));
            painter.Canvas.DrawLine(from.X, from.Y, to.X, to.Y, paint);
        }
    }

    void DrawDots(Painter painter, float width)
    {
        if (dot is null || dotWidth != width || dotColour != Colour) (dot, dotWidth, dotColour) = (MakeDot(painter, width / 2, Colour), width, Colour);
        var left = Shift;
        for (var i = 1; i < count; i++)
        {
            var (from, to) = (points[i - 1], points[i]);
            var length = Vector3.Distance(from, to);
            for (; left < length; left += Dots)
            {
                var place = World.Camera.WorldToCanvasPosition(Object.ToWorld(Vector3.Lerp(from, to, left / length))) + World.Camera.Shake;
                painter.Copy(dot, place.X, place.Y);
            }
            left -= length;
        }
    }

    /// <summary>Draws a dot with a dark rim, so that light dots can be seen on light ground.</summary>
    static Baked MakeDot(Painter painter, float radius, SKColor colour)
    {
        var around = radius * 1.3f;
        return painter.Bakery.Drawn((nameof(Line), colour), radius, 0, new SKRect(-around - 1, -around - 1, around + 1, around + 1), canvas =>
        {
            using var fill = new SKPaint { IsAntialias = true, Color = rim };
            canvas.DrawCircle(0, 0, around, fill);
            fill.Color = colour;
            canvas.DrawCircle(0, 0, radius, fill);
        });
    }

    Vector2 At(Painter painter, int number) => painter.ToPixels(World.Camera.WorldToCanvasPosition(Object.ToWorld(points[number])) + World.Camera.Shake);
}
