namespace WindingKeep.Training;

/// <summary>
/// Leads through the first waves of the training battle. Every step asks for one thing, allows only that, and checks on the board
/// whether it is done, so it doesn't matter how the player does it. The steps are in <see cref="TrainingStep"/>.
/// </summary>
public sealed class PopupTutorial : Popup<PopupTutorial>, IPointerClick
{
    const float BetweenHandAndBoard = 1350, Darkness = 0.5f, DarknessWhileDragging = 0.15f, Radius = 26, PatienceSeconds = 0.4f, CellHalf = 62, WatchSeconds = 3.5f;
    const float SecondsOfJoy = 0.9f, LightensIn = 0.12f, DarkensIn = 0.4f, BesideTheWay = 790, BesideTheWayLeft = 470, AboveButton = 8;

    Teacher teacher = null!;
    CarryLesson? carry;
    double shownAt;

    public static readonly Template Template = Define(popup =>
    {
        popup.isModal = true;
        popup.teacher = Teacher.Create(popup.Object, Darkness, Radius);
    });

    public int currentStep { get; private set; }

    static BattleController Battle => BattleController.Instance!;
    static TutorialController Training => TutorialController.Instance!;

    TrainingStep Step => TrainingStep.All[currentStep];

    /// <summary>Opens below all other popups, so that the player can look at a tower meanwhile and read about it.</summary>
    public static PopupTutorial Create()
    {
        var popup = Open();
        popup.Object.SiblingIndex = 0;
        // The way into the training reports this event too, which shows how many players leave before the lessons begin.
        AppFlyerManager.LogFTUEStep(1, "training_battle_start");
        popup.ShowStep(0);
        return popup;
    }

    public override void OnBackBtnClick() { }

    void ShowStep(int step)
    {
        (currentStep, shownAt) = (step, World.Time.RealTime);
        (Training.Allowed, Training.NextTower) = (Step.Allowed, Step.Tower);
        if (carry is not null) carry.Object.Destroy();
        carry = null;
        teacher.PointNowhere();
        teacher.Cover.Object.SetActive(true);
        Step.Show(this);
    }

    /// <summary>Shows the sentence of the step between hand and board, or higher where it would cover what it is about.</summary>
    internal void Say(float bottom = BetweenHandAndBoard, float left = 200, float? tip = 540, float squireX = 620, string request = "") =>
        teacher.Say(Localization.Get($"Tutorial_{currentStep}"), left, bottom, Canvas.Width - left - 20, tip, squireX, request);

    /// <summary>Explains something that can be seen. Any press leads to the next step.</summary>
    void Tell(float bottom, float? tip, params ReadOnlySpan<SKRect> places) => Tell(bottom, 200, 620, tip, places);

    void Tell(float bottom, float left, float squireX, float? tip, params ReadOnlySpan<SKRect> places)
    {
        teacher.Show(false, places);
        Say(bottom, left, tip, squireX, Localization.Get("Tutorial_GoOn"));
    }

    internal void TellOfTheWay()
    {
        var castle = PlaceOf(BLOCKTYPE.END);
        Tell(BetweenHandAndBoard, castle.MidX, PlaceOf(BLOCKTYPE.GATE1), castle);
    }

    internal void TellOfTheHand()
    {
        var towers = TowersInHand.Aggregate(SKRect.Union);
        Tell(BetweenHandAndBoard, towers.Right - CellHalf, towers);
    }

    IEnumerable<SKRect> TowersInHand => World.Find<BattleDrag>()!.Hand.Where(static view => view.Slot.isStore).Select(static view => Spotlight.Around(view.Object, 6));

    IEnumerable<SKRect> MergedTowers =>
        Battle.GetBattlefieldCtl()!.blocks.Where(static cell => cell._towerController?._level > TOWERLEVEL.LEVEL1).Select(cell => PlaceOf(cell.postion));

    /// <summary>Explains the board from the corner without gate and way, because the sentence is about those.</summary>
    internal void TellOfTheBoard()
    {
        var blocks = Battle.GetBattlefieldCtl()!.blocks;
        Tell(BesideTheWay, BesideTheWayLeft, 330, null, SKRect.Union(PlaceOf(blocks[0].postion), PlaceOf(blocks[^1].postion)));
    }

    SKRect PlaceOf(BLOCKTYPE kind) => PlaceOf(Battle.GetBattlefieldCtl()!.blocks.Find(cell => cell.type == kind)!.postion);

    /// <summary>Lights up the newest tower as well, because the sentence mentions it.</summary>
    internal void PointAtSummon() => PointAt("Summon", TowersInHand.TakeLast(1));

    internal void PointAtStart() => PointAt("Start", MergedTowers);

    void PointAt(string button, IEnumerable<SKRect> news)
    {
        var place = Spotlight.Around(Find(World.Find<ScreenBattle>()!.Object, button)!);
        teacher.Show(true, [place, .. news]);
        Say(place.Top - AboveButton, left: 330, tip: 878, squireX: 490);
        teacher.PointAt(place);
    }

    internal void ShowCarry(string tower, SKRect from, GridPos to, float bottom, float left)
    {
        var target = PlaceOf(to);
        teacher.Show(true, from, target);
        Say(bottom, left, tip: null, squireX: 440);
        carry = CarryLesson.Create(teacher.Object, tower, new Vector2(from.MidX, from.MidY), new Vector2(target.MidX, target.MidY), !CellAt(to).isStore);
    }

    /// <summary>Lets the player watch the wave, and press what he likes.</summary>
    internal void Watch()
    {
        teacher.Show(true);
        teacher.Cover.Object.SetActive(false);
        Say(tip: PlaceOf(BLOCKTYPE.END).MidX);
        var step = currentStep;
        Delay.Real(this, WatchSeconds, () =>
        {
            if (currentStep == step) teacher.Hush();
        });
    }

    internal static BlockController CellAt(GridPos cell) => Battle.GetBattlefieldCtl()!.GetBlockControllerFromPos(cell.x, cell.y)!;

    internal SKRect PlaceOf(GridPos cell)
    {
        var place = World.Camera.WorldToCanvasPosition(CellAt(cell).Position);
        var (x, y) = (place.X, Canvas.FromTop(place.Y));
        return new SKRect(x - CellHalf, y - CellHalf, x + CellHalf, y + CellHalf);
    }

    internal SKRect PlaceOf(string tower)
    {
        var hand = World.Find<BattleDrag>()!.Hand;
        return Spotlight.Around(hand.First(view => view.Slot.Tower?._towereInfor.codeName == tower).Object, 6);
    }

    static SceneObject? Find(SceneObject top, string name) =>
        top.Name == name ? top : top.Children.Select(child => Find(child, name)).FirstOrDefault(static found => found is not null);

    protected override void OnUpdate()
    {
        var wanted = IsJoy ? 0 : carry is { IsDragging: true } ? DarknessWhileDragging : Darkness;
        teacher.Cover.Opacity += Math.Clamp(wanted - teacher.Cover.Opacity, -Darkness / LightensIn * World.Time.RealDelta, Darkness / DarkensIn * World.Time.RealDelta);
        if (Step.IsDone()) MoveOn();
    }

    /// <summary>True for a moment after the player has done something, so that he sees it in full light before the rest grows dark again.</summary>
    bool IsJoy => currentStep > 0 && !TrainingStep.All[currentStep - 1].IsRead && World.Time.RealTime - shownAt < SecondsOfJoy;

    /// <summary>Called for a press on the dark part. It either ends a sentence that was to be read, or has missed its target.</summary>
    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (!Step.IsRead) teacher.Insist();
        else if (World.Time.RealTime - shownAt >= PatienceSeconds)
        {
            QuarnTools.PlaySound("button_click");
            MoveOn();
        }
    }

    void MoveOn()
    {
        if (currentStep + 1 < TrainingStep.All.Count) ShowStep(currentStep + 1);
        else Finish();
    }

    /// <summary>Ends the lessons with one more tower in the hand. The rest of the battle is up to the player.</summary>
    void Finish()
    {
        TutorialHelper.ChangeControllAccess(true);
        if (Battle._listInventory.listInventory.Count == 0) Battle._listInventory.Summon();
        OnCloseBtnClick(false);
    }
}
