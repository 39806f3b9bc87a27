namespace WindingKeep.Units;

/// <summary>Marks over a tower's head that show what its items have caused: a rage, or a charge for the next shot.</summary>
public sealed class TowerMarks : BoardVisual
{
    const float Size = 0.42f, Apart = 0.36f;

    const float StampSeconds = 0.2f, StampSize = 1;

    Baked? rage, charge;
    double rageBegan, chargeBegan;
    TowerController tower = null!;

    public TowerMarks() => (Sorting, Order) = (SortingLayer.Effects, 2);

    protected override void OnWake() => tower = Get<TowerController>()!;

    public override void Draw(Painter painter)
    {
        var (rages, isCharged) = (tower.IsRaging, tower.IsCharged);
        if (!rages) rageBegan = World.Time.GameTime;
        if (!isCharged) chargeBegan = World.Time.GameTime;
        if (!rages && !isCharged) return;
        if (NeedsImages(painter, PixelsPerUnit(painter) * Size))
            (rage, charge) = (Icon(painter, "icons/BerserkForm"), Icon(painter, "icons/ChargeAtk"));
        var place = PlaceOnCanvas(tower.AboveHead);
        var aside = rages && isCharged ? Apart / 2 * CellSize : 0;
        if (rages) Stamp(painter, rage!, place.X - aside, place.Y, rageBegan);
        if (isCharged) Stamp(painter, charge!, place.X + aside, place.Y, chargeBegan);
    }

    /// <summary>Draws a mark. At first it is larger and shrinks to its size, so that the player notices it.</summary>
    void Stamp(Painter painter, Baked mark, float x, float y, double began)
    {
        var size = 1 + StampSize * MathF.Max(0, 1 - (float)(World.Time.GameTime - began) / StampSeconds);
        if (size > 1) painter.CopyStretched(mark, x, y, size, size);
        else painter.Copy(mark, x, y);
    }

    Baked Icon(Painter painter, string name) => painter.Bakery.Picture(World.Resources.Pictures.Get(name), Made);
}
