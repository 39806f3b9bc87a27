namespace WindingKeep.Battle;

/// <summary>Shows a cell and what happens on it. Most cells have nothing to show, so each part is only created when it is needed.</summary>
sealed class CellView(BlockController cell, SceneObject parent, string look)
{
    readonly CellEvents events = new(cell);
    StandingView? standing;
    MarksView? marks;
    BlockEffect? slates;
    RangeCircle? range;
    int shown = -1;

    public void Follow()
    {
        if (shown != cell.LooksVersion)
        {
            shown = cell.LooksVersion;
            ShowStanding();
            if (marks is not null || cell.Marks != BlockMarks.None) (marks ??= new MarksView(Place("Marks"))).Show(cell.Marks);
            if (slates is not null || BlockEffect.IsNeeded(cell)) (slates ??= new BlockEffect(Place("Slates"))).Show(cell);
            if (range is not null || cell.ShownRange > 0) ShowRange(range ??= Place("Range").Add<RangeCircle>());
        }
        marks?.Follow();
        events.Follow(standing);
    }

    public void Cheer() => events.Cheer(cell.type == BLOCKTYPE.END ? standing?.Place : null);

    public bool Greet(InventoryElement tower) => events.Greet(tower);

    SceneObject Place(string name)
    {
        var made = parent.CreateChild(name);
        made.Position = cell.Position;
        return made;
    }

    void ShowStanding()
    {
        var stands = StandingView.Stands(cell.ShownType);
        if (standing is null && !stands) return;
        standing ??= new StandingView(Place("Standing"), cell.postion);
        standing.Show(cell, look);
    }

    void ShowRange(RangeCircle circle)
    {
        circle.Colour = cell.IsRangeSuitable ? BoardColours.Reach : BoardColours.Refused;
        circle.Radius = cell.ShownRange;
    }
}
