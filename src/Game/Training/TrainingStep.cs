namespace WindingKeep.Training;

/// <summary>A step of the training. It shows the text with its number.</summary>
sealed record TrainingStep(Action<PopupTutorial> Show, Func<bool> IsDone, TrainingMove Allowed = TrainingMove.Nothing, string? Tower = null)
{
    /// <summary>True when any press leads to the next step.</summary>
    public bool IsRead { get; init; }

    const string Wizard = "Magic", Archer = "Crossbow";
    // Leaves room for the way of the hand.
    const float Beside = 860, BesideLeft = 420, Above = 560, AboveLeft = 350;

    static readonly GridPos first = new(4, 1), second = new(5, 2), third = new(7, 2), detour = new(10, 5);

    public static readonly IReadOnlyList<TrainingStep> All =
    [
        Talk(static popup => popup.TellOfTheWay()), Summon(Wizard, 1), Summon(Archer, 2), Summon(Archer, 3), Talk(static popup => popup.TellOfTheHand()),
        Place(Wizard, first), Place(Archer, second), Place(Archer, third), Start, Watch,
        Talk(static popup => popup.TellOfTheBoard()), Move(Wizard, first, detour), Talk(static popup => popup.TellOfTheBoard()), Start, Watch,
        // Done at once, because the next step announces the wave. It stays because the texts go by the numbers of the steps.
        new(static _ => { }, static () => true), Merge(Archer, second, third), Start, Watch,
        Summon(null, 1) with { IsRead = true },
    ];

    static BattleController Battle => BattleController.Instance!;

    static TrainingStep Talk(Action<PopupTutorial> show) => new(show, static () => false) { IsRead = true };

    static TrainingStep Summon(string? tower, int towers) =>
        new(static popup => popup.PointAtSummon(), () => Battle._listInventory.listInventory.Count >= towers, TrainingMove.Summon, tower);

    static TrainingStep Start => new(static popup => popup.PointAtStart(), static () => Battle.IsInWaveBattle, TrainingMove.Start);

    static TrainingStep Watch => new(static popup => popup.Watch(), static () => !Battle.IsInWaveBattle && Battle._tutorialController.gameState == GAMESTATE.CHOOSETOWER);

    static TrainingStep Place(string tower, GridPos cell) =>
        new(popup => popup.ShowCarry(tower, popup.PlaceOf(tower), cell, Beside, BesideLeft), () => PopupTutorial.CellAt(cell).isStore, TrainingMove.Build);

    static TrainingStep Move(string tower, GridPos from, GridPos to) =>
        new(popup => popup.ShowCarry(tower, popup.PlaceOf(from), to, Above, AboveLeft), () => PopupTutorial.CellAt(to).isStore, TrainingMove.Build);

    /// <summary>Done as soon as there is any merged tower, because the player may drag either of the two onto the other.</summary>
    static TrainingStep Merge(string tower, GridPos from, GridPos to) =>
        new(popup => popup.ShowCarry(tower, popup.PlaceOf(from), to, Beside, BesideLeft),
            static () => Battle.GetMainListTowerController()!._lisTowerController.Exists(static standing => standing._level > TOWERLEVEL.LEVEL1), TrainingMove.Build);
}
