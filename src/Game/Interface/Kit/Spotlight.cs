namespace WindingKeep.Interface.Kit;

/// <summary>Darkens everything except some windows with round corners and a white ring. Only what lies in a window can be pressed.</summary>
public sealed class Spotlight : Graphic, IPointerTarget
{
    const float Ring = 7, Room = 12;
    // Added to edges, so that those exactly between two pixels are rounded the same way everywhere.
    const float Nudge = 0.01f;

    readonly List<SKRect> windows = [];
    readonly List<Baked?> frames = [];
    readonly List<float> edges = [];
    float radius = 44;

    public float Radius { get => radius; set => Set(ref radius, value); }

    /// <summary>Sets the windows, counted from the canvas's upper left corner.</summary>
    public void Show(params ReadOnlySpan<SKRect> places)
    {
        windows.Clear();
        windows.AddRange(places);
        Repaint();
    }

    /// <summary>Returns a window around something, with a little room.</summary>
    public static SKRect Around(SceneObject thing, float room = Room)
    {
        var (min, size) = thing.Rect!.OnCanvas;
        return new SKRect(min.X - room, Canvas.FromTop(min.Y + size.Y) - room, min.X + size.X + room, Canvas.FromTop(min.Y) + room);
    }

    bool IPointerTarget.Catches(Vector2 place)
    {
        foreach (var window in windows)
            if (window.Contains(place.X, Canvas.FromTop(place.Y))) return false;
        return true;
    }

    protected override void Renew(Painter painter, float scale)
    {
        frames.Clear();
        foreach (var window in windows) frames.Add(Frame(painter, window.Size, scale));
    }

    /// <summary>Draws the dark corners around a window, and its ring.</summary>
    Baked Frame(Painter painter, SKSize size, float scale)
    {
        var outer = new SKRect(0, 0, MathF.Round((size.Width + Ring) * scale), MathF.Round((size.Height + Ring) * scale));
        return painter.Bakery.Drawn((nameof(Spotlight), size, radius), scale, 0, outer, canvas =>
        {
            var (half, corner) = (Ring / 2 * scale, radius * scale);
            var inner = SKRect.Inflate(outer, -half, -half);
            using var hole = new SKPaint { BlendMode = SKBlendMode.DstOut, IsAntialias = true };
            canvas.Clear(Ink.Ground);
            canvas.DrawRoundRect(inner, corner, corner, hole);
            using var ring = new SKPaint { Color = Ink.White, IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = Ring * scale };
            canvas.DrawRoundRect(inner, corner, corner, ring);
        });
    }

    /// <summary>
    /// Draws the ground in horizontal bands from one window edge to the next. Each band is filled between the windows that
    /// cross it.
    /// </summary>
    protected override void Show(Painter painter, Vector2 pivot)
    {
        if (windows.Count > 0) painter.DarkenAround(Ink.Ground);
        edges.Clear();
        edges.Add(0);
        edges.Add(Canvas.Height);
        for (var i = 0; i < windows.Count; i++)
        {
            var place = PlaceOf(i, painter.Scale);
            edges.Add(Math.Clamp(place.Top, 0, Canvas.Height));
            edges.Add(Math.Clamp(place.Bottom, 0, Canvas.Height));
            painter.Copy(frames[i]!, place.Left + Nudge, Canvas.FromTop(place.Top + Nudge));
        }
        edges.Sort();
        for (var i = 1; i < edges.Count; i++)
            if (edges[i] > edges[i - 1]) FillBand(painter, edges[i - 1], edges[i]);
    }

    void FillBand(Painter painter, float top, float bottom)
    {
        var left = 0f;
        while (left < Canvas.Width)
        {
            var (next, beyond) = (Canvas.Width, Canvas.Width);
            for (var i = 0; i < windows.Count; i++)
            {
                var place = PlaceOf(i, painter.Scale);
                if (place.Top < bottom && place.Bottom > top && place.Right > left && place.Left < next) (next, beyond) = (place.Left, place.Right);
            }
            if (next > left) painter.Fill(left + Nudge, Canvas.FromTop(bottom + Nudge), next - left, bottom - top, Ink.Ground);
            left = beyond;
        }
    }

    /// <summary>A window including its ring, on whole pixels.</summary>
    SKRect PlaceOf(int window, float scale)
    {
        var place = windows[window];
        var (left, top) = (MathF.Round((place.Left - Ring / 2) * scale) / scale, MathF.Round((place.Top - Ring / 2) * scale) / scale);
        return SKRect.Create(left, top, MathF.Round((place.Width + Ring) * scale) / scale, MathF.Round((place.Height + Ring) * scale) / scale);
    }
}

public static class Spotlights
{
    /// <summary>Adds a spotlight. The opacity is 0.8 over a menu, and 0.5 over a board that must stay readable.</summary>
    public static Spotlight AddSpotlight(this SceneObject parent, float opacity = 0.8f, float radius = 44)
    {
        var made = parent.AddFilled("Spotlight");
        made.Layer = ObjectLayer.Hover;
        var light = made.Add<Spotlight>();
        (light.Opacity, light.Radius) = (opacity, radius);
        return light;
    }
}
