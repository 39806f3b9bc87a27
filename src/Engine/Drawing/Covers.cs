namespace WindingKeep.Engine;

/// <summary>
/// The large solid images of a frame, like the panel of a popup. PERF: until a cover is drawn itself, nothing
/// is drawn in its area.
/// </summary>
sealed class Covers
{
    const int Most = 6, LeastPixels = 60_000;

    const int Nothing = -1;

    /// <param name="Around">The index of the group around this one, or <see cref="Nothing"/>.</param>
    readonly record struct Group(IDrawGroup Drawing, int Around);

    /// <param name="First">
    /// The place in the drawing order at which its area is released: its own, or that of its outermost group, because groups
    /// save and restore the canvas too.
    /// </param>
    readonly record struct Candidate(Graphic Graphic, int Around, int First);

    readonly List<Group> groups = [];
    readonly List<Candidate> candidates = [];
    readonly List<(SKRectI Pixels, int First)> found = new(Most);

    int around = Nothing, outermost;

    /// <summary>The place in the drawing order of what hides the whole window; 0 when nothing does. Whatever comes before it is invisible.</summary>
    public int Bottom { get; private set; }

    /// <summary>The place in the drawing order of what darkens the whole window; 0 when nothing does.</summary>
    public int Veil { get; private set; }

    public void Clear()
    {
        groups.Clear();
        candidates.Clear();
    }

    /// <summary>Begins a group. Everything that is added until <see cref="Leave"/> belongs to it.</summary>
    public void Enter(IDrawGroup group, int place)
    {
        if (around == Nothing) outermost = place;
        groups.Add(new Group(group, around));
        around = groups.Count - 1;
    }

    public void Leave() => around = groups[around].Around;

    public void Add(Graphic graphic, int place)
    {
        if (graphic is Image or PictureWindow or Shade) candidates.Add(new Candidate(graphic, around, around == Nothing ? place : outermost));
    }

    /// <summary>Finds the covers of this frame, the topmost first, and clips their areas out of the canvas.</summary>
    public void Begin(Painter painter)
    {
        found.Clear();
        Bottom = Veil = 0;
        for (var i = candidates.Count - 1; i >= 0; i--)
        {
            if (Veil == 0 && candidates[i].Graphic is Shade { Gone: false } shade && shade.IsVeil(painter)) Veil = candidates[i].First;
            var pixels = HiddenBy(candidates[i], painter);
            var fillsWindow = pixels.Contains(painter.Area);
            if (!fillsWindow && (found.Count >= Most || (long)pixels.Width * pixels.Height < LeastPixels || WillHide(pixels))) continue;
            found.Add((pixels, candidates[i].First));
            painter.Canvas.Save();
            painter.Canvas.ClipRect(pixels, SKClipOperation.Difference);
            if (!fillsWindow) continue;
            Bottom = candidates[i].First;
            break;
        }
    }

    SKRectI HiddenBy(in Candidate candidate, Painter painter)
    {
        if (candidate.Graphic.Gone) return SKRectI.Empty;
        var pixels = candidate.Graphic.Hides(painter);
        for (var group = candidate.Around; group != Nothing && !pixels.IsEmpty; group = groups[group].Around) pixels = groups[group].Drawing.Narrow(painter, pixels);
        return pixels;
    }

    /// <summary>True when a cover that is yet to be drawn will hide all of these pixels.</summary>
    public bool WillHide(SKRectI pixels)
    {
        foreach (var (other, _) in found)
            if (other.Contains(pixels)) return true;
        return false;
    }

    /// <summary>Releases the areas of the covers that begin at this place of the order, so that they can be drawn themselves.</summary>
    public void Reach(int place, Painter painter)
    {
        while (found.Count > 0 && found[^1].First <= place)
        {
            found.RemoveAt(found.Count - 1);
            painter.Canvas.Restore();
        }
    }
}
