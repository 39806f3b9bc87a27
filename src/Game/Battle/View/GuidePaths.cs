namespace WindingKeep.Battle;

/// <summary>
/// Shows the enemies' paths before a wave, each as a row of dots that moves slowly from a gate to the base. A path that has
/// changed throbs, so that the player notices, and one that hardly any tower reaches is red.
/// </summary>
sealed class GuidePaths
{
    const float Distance = 0.272f, Width = 0.136f, CellsPerSecond = 0.5f, BesideEachOther = 0.13f;
    const float NewSeconds = 1.5f, BeatSeconds = 0.3f, ThrobbingWidth = 0.2f;
    const byte Opacity = 240;

    static readonly SKColor NewColour = new(0xFFFFC02E);

    /// <summary>The side to which the path from each gate is moved, so that the paths lie next to each other.</summary>
    static readonly float[] asides = [0, 1, -1];

    readonly BattlefieldController board;
    readonly Line[] lines;
    readonly List<Vector3> points = [];
    /// <summary>The paths as they were before the player began to drag something.</summary>
    readonly Vector3[][] ways = [[], [], []];
    readonly bool[] isOther = new bool[3];
    readonly double[] newUntil = new double[3];
    int shown = -1;

    public GuidePaths(BattlefieldController board, SceneObject place)
    {
        this.board = board;
        lines = [.. BoardColours.Gates.Select(colour => place.CreateChild("Way").Add<Line>(l =>
            (l.Sorting, l.Order, l.Colour, l.Width, l.Dots) = (SortingLayer.Marks, 1, colour.WithAlpha(Opacity), Width, Distance)))];
    }

    public void Follow()
    {
        if (shown != board.GuidePathsVersion)
        {
            shown = board.GuidePathsVersion;
            for (var gate = 0; gate < lines.Length; gate++) Show(lines[gate], (BLOCKTYPE)gate);
        }
        if (!board.AreGuidePathsShown) return;
        var shift = (float)(board.World.Time.RealTime * CellsPerSecond % Distance);
        for (var gate = 0; gate < lines.Length; gate++)
        {
            var stillNew = newUntil[gate] - board.World.Time.RealTime;
            lines[gate].Shift = shift;
            lines[gate].Width = stillNew > 0 && stillNew % BeatSeconds > BeatSeconds / 2 ? ThrobbingWidth : Width;
            lines[gate].Colour = IsWeak((BLOCKTYPE)gate) ? BoardColours.Refused : isOther[gate] || stillNew > 0 ? NewColour : BoardColours.Gates[gate].WithAlpha(Opacity);
        }
    }

    /// <summary>
    /// Returns true when hardly any tower reaches the path. During a drag that isn't known,
    /// because the tower may still land nearby.
    /// </summary>
    bool IsWeak(BLOCKTYPE gate) => board is { IsMain: true, AreGuidePathsTried: false } && board.WayWatch.IsWeakAt(gate);

    void NoteChange(int gate)
    {
        isOther[gate] = !points.SequenceEqual(ways[gate]);
        if (!isOther[gate] || board.AreGuidePathsTried) return;
        if (ways[gate].Length > 0) newUntil[gate] = board.World.Time.RealTime + NewSeconds;
        (ways[gate], isOther[gate]) = ([.. points], false);
    }

    /// <summary>Shows a path from the edge of the gate to the edge of the base.</summary>
    void Show(Line line, BLOCKTYPE gate)
    {
        var arrows = board.GuideArrows(gate);
        line.Enabled = board.GetGatePos(gate, out var start) && board.AreGuidePathsShown && arrows.Count > 0;
        if (!line.Enabled) return;
        points.Clear();
        points.Add((Place(start) + Place(arrows[0].at)) / 2);
        foreach (var arrow in arrows) points.Add(Place(arrow.at));
        points.Add((Place(arrows[^1].at) + Place(arrows[^1].next)) / 2);
        NoteChange((int)gate);
        line.SetPoints(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(points));
        var aside = asides[(int)gate] * BesideEachOther;
        line.Object.Position = new Vector3(aside, 0, aside);
    }

    Vector3 Place(GridPos at) => board.GetWorldPosFromGridPos(at);
}
