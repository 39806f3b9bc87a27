namespace WindingKeep.Units;

/// <summary>What its items have roused in a tower, as marks over its head: a rage, or a charge that waits for the next shot.</summary>
public sealed class TowerMarks : BoardVisual
{
    const float Size = 0.42f, Apart = 0.36f;

    Baked? rage, charge;
    TowerController tower = null!;

    public TowerMarks() => (Sorting, Order) = (SortingLayer.Effects, 2);

    protected override void OnWake() => tower = Get<TowerController>()!;

    public override void Draw(Painter painter)
    {
        var (rages, isCharged) = (tower.IsRaging, tower.IsCharged);
        if (!rages && !isCharged) return;
        if (NeedsImages(painter, PixelsPerUnit(painter) * Size))
            (rage, charge) = (Icon(painter, "icons/BerserkForm"), Icon(painter, "icons/ChargeAtk"));
        var place = PlaceOnCanvas(tower.AboveHead);
        var aside = rages && isCharged ? Apart / 2 * World.Camera.Scale : 0;
        if (rages) painter.Copy(rage!, place.X - aside, place.Y);
        if (isCharged) painter.Copy(charge!, place.X + aside, place.Y);
    }

    Baked Icon(Painter painter, string name) => painter.Bakery.Picture(World.Resources.Pictures.Get(name), Made);
}
