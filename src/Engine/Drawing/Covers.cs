namespace WindingKeep.Engine;

/// <summary>
/// Large solid images, like the panel of a popup. PERF: before one of them is drawn, nothing is drawn where it will stand.
/// </summary>
sealed class Covers
{
    const int Most = 6, LeastPixels = 60_000;

    const int Nothing = -1;

    /// <param name="Around">The number of the group around it.</param>
    readonly record struct Group(IDrawGroup Drawing, int Around);

    /// <param name="First">Where in the order of drawing it begins to count: at the outermost group around it, so that groups stay whole.</param>
    readonly record struct Candidate(Graphic Graphic, int Around, int First);

    readonly List<Group> groups = [];
    readonly List<Candidate> candidates = [];
    readonly List<(SKRectI Pixels, int First)> found = new(Most);

    int around = Nothing, outermost;

    /// <summary>Where in the order stands what hides the whole window, if anything does: nobody sees what comes before.</summary>
    public int Bottom { get; private set; }

    /// <summary>Where in the order stands what darkens the whole window, if anything does.</summary>
    public int Veil { get; private set; }

    public void Clear()
    {
        groups.Clear();
        candidates.Clear();
    }

    /// <summary>What is added from now on until <see cref="Leave"/> stands in this group as well.</summary>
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

    /// <summary>Spares the places of all covers.</summary>
    public void Begin(Painter painter)
    {
        found.Clear();
        Bottom = Veil = 0;
        for (var i = candidates.Count - 1; i >= 0; i--)
        {
            if (Veil == 0 && candidates[i].Graphic is Shade { Gone: false } shade && shade.IsVeil(painter)) Veil = candidates[i].First;
            var pixels = HiddenBy(candidates[i], painter);
            var fillsWindow = pixels.Contains(painter.Area);
            if (!fillsWindow && (found.Count >= Most || (long)pixels.Width * pixels.Height < LeastPixels || Hide(pixels))) continue;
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

    /// <summary>Whether nothing of what is drawn there now will be seen.</summary>
    public bool Hide(SKRectI pixels)
    {
        foreach (var (other, _) in found)
            if (other.Contains(pixels)) return true;
        return false;
    }

    /// <summary>From here on the covers that begin at this place of the order are drawn themselves.</summary>
    public void Reach(int place, Painter painter)
    {
        while (found.Count > 0 && found[^1].First <= place)
        {
            found.RemoveAt(found.Count - 1);
            painter.Canvas.Restore();
        }
    }
}
