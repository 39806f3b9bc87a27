namespace WindingKeep.Battle;

/// <summary>The marks on a cell: free, selected, good for a merge, or the trace of a tower that is gone.</summary>
sealed class MarksView(SceneObject place)
{
    const float ArrowSize = 1.7f, ArrowUp = 0.3f, ArrowHop = 0.06f, HopsPerSecond = 1.6f;

    static readonly string[] parts = [.. Enumerable.Range(0, 16).Select(static m => Parts((BlockMarks)m))];

    readonly Sprite ground = place.Add<Sprite>(static s => s.Sorting = SortingLayer.Marks);
    Sprite? arrow;

    static string Parts(BlockMarks marks) => string.Join(' ', new[]
    {
        marks.HasFlag(BlockMarks.Empty) ? "free" : "",
        marks.HasFlag(BlockMarks.Upgrade) ? "merge" : "",
        marks.HasFlag(BlockMarks.Select) ? "select" : "",
        marks.HasFlag(BlockMarks.Trace) ? "trace" : "",
    }.Where(static p => p.Length > 0));

    public void Show(BlockMarks marks)
    {
        ground.Enabled = marks != BlockMarks.None;
        if (ground.Enabled) ground.SetPicture("tiles/marks", null, parts[(int)marks]);
        var merges = marks.HasFlag(BlockMarks.Upgrade);
        if (merges) arrow ??= MakeArrow();
        if (arrow is not null) arrow.Enabled = merges;
    }

    Sprite MakeArrow()
    {
        var made = place.Add<Sprite>(static s => (s.Sorting, s.Size) = (SortingLayer.Effects, ArrowSize));
        made.SetPicture("icons/BonusUp");
        return made;
    }

    /// <summary>Lets the arrow hop, even while the game is paused.</summary>
    public void Follow()
    {
        if (arrow is { Enabled: true }) arrow.Ground = -ArrowUp - ArrowHop * MathF.Abs(MathF.Sin((float)(place.World.Time.RealTime * HopsPerSecond * Math.PI)));
    }
}
