/*
 * Counts the levels of the towers on the neighbouring cells as a charge, and turns that charge
 * into a speed bonus in percent. CalculateFinalStats refreshes currentCharge first, shows a change
 * with a number, a flash and sparks, and only then goes on to the stats. Percent, the label and
 * the special stats all read that one field, so it must be up to date before they are used.
 */
namespace WindingKeep.Units;

/// <summary>Shoots faster the more its neighbours have been merged. It may give them some of that speed.</summary>
public sealed class Flash : CommonTower
{
    internal static Template[] Templates => TowerTemplates.Tower<Flash, BulletController>(addLooks: AddCharge);

    static void AddCharge(SceneObject tower)
    {
        tower.CreateChild("Charge").Add<BoardLabel>(l => l.Sorting = SortingLayer.Effects);
        tower.CreateChild("Charged", active: false).Add<Effect>().SetPicture("effects/Flash");
    }

    const float ArcSeconds = 0.35f, ArcWidth = 0.09f, Bend = 0.15f;

    static readonly Template arc = new("Prefabs/Effect/Arc", static made =>
        made.Add<Line>(l => (l.Sorting, l.Colour, l.Core, l.Width) = (SortingLayer.Effects, new SKColor(0xFF3C82F0), new SKColor(0xFFFFF3B0), ArcWidth)));

    int currentCharge;
    BoardLabel? numChargeText;
    Effect? increaseChargeFX;

    protected override void OnWake()
    {
        // The flash is created inactive, so the search has to include inactive children to find
        // it.
        base.OnWake();
        (numChargeText, increaseChargeFX) = (Object.GetInChildren<BoardLabel>(includeInactive: true), Object.GetInChildren<Effect>(includeInactive: true));
    }

    /// <summary>
    /// Each neighbouring tower adds its level's number plus one, so even the lowest counts: levels
    /// numbered 0 and 2 give 1 + 3 = 4. Empty cells add nothing, and without a cell of its own the
    /// tower has no charge.
    /// </summary>
    int CalculateCharge()
    {
        var charge = 0;
        if (blockController is not { } own) return charge;
        foreach (var cell in own.neighbors)
            if (cell._towerController is { } tower) charge += (int)tower._level + 1;
        return charge;
    }

    public override void CalculateFinalStats()
    {
        var before = currentCharge;
        currentCharge = CalculateCharge();
        // Stats are worked out often, so the effects play only when the charge differs from the
        // last count.
        if (currentCharge != before) ShowIncreaseChargeFX();
        var isNews = Has(AttributeType.Mas_SpeedShare) && BuffFlash(TypeStats.SPEED, Design(AttributeType.Mas_SpeedShare) / 100 * Percent);
        base.CalculateFinalStats();
        if (isNews) TellNeighbours();
    }

    /// <summary>Makes the neighbours work out their stats again, because they may have done so before this tower.</summary>
    void TellNeighbours()
    {
        if (blockController is not { } own) return;
        foreach (var cell in own.neighbors) cell._towerController?.CalculateFinalStats();
    }

    /// <summary>
    /// The bonus in percent: 5 per charge and a charge of 4 give 20.
    /// </summary>
    float Percent => FirstDesign(AttributeType.SpeedBonusPerCharge) * currentCharge;

    void ShowIncreaseChargeFX()
    {
        if (numChargeText is not null) (numChargeText.Text, numChargeText.Ground) = (currentCharge > 0 ? currentCharge.ToString() : "", AboveHead);
        if (increaseChargeFX is null) return;
        // Switching it off first makes the activation below a fresh one even if the flash is still
        // showing. At a charge of 0 it stays off.
        increaseChargeFX.Object.SetActive(false);
        increaseChargeFX.Object.SetActive(currentCharge > 0);
        if (blockController is not { } own) return;
        foreach (var cell in own.neighbors)
            if (cell._towerController is not null) DrawFrom(cell);
    }

    /// <summary>Shows a crooked spark from a neighbour that charges this tower.</summary>
    void DrawFrom(BlockController cell)
    {
        var way = Position - cell.Position;
        var aside = new Vector3(-way.Z, 0, way.X) * Bend;
        // The points are relative to the neighbour's cell, where the arc is spawned. For a way of
        // (0, 0, 2), aside is (-0.3, 0, 0), so the line bends to x -0.3 at z 0.8, to 0.3 at z 1.2,
        // and ends at this tower.
        SimplePool.SpawnAutoDespawn(arc, cell.Position, default, ArcSeconds)!.Get<Line>()!.SetPoints([default, way * 0.4f + aside, way * 0.6f - aside, way]);
    }

    protected override void CalculateFinalStatsForEachType(TypeStats stat)
    {
        base.CalculateFinalStatsForEachType(stat);
        // The share is taken from initStats and not from the running value, so it adds to other
        // bonuses instead of multiplying them. A Percent of 20 adds a fifth of the initial speed.
        if (stat == TypeStats.SPEED) currentStats[stat] += Percent / 100 * initStats[stat];
    }

    public override void GetSpecialStats()
    {
        base.GetSpecialStats();
        specialStats[TypeStats.NUMLEVELFLASHBUFFED] = currentCharge;
    }
}
