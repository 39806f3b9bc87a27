namespace WindingKeep.Menu;

/// <summary>
/// A lesson that leads the player from button to button: to the first battle, a free chest or a card. It waits until no other popup is
/// open, and ends when a button isn't there.
/// </summary>
public sealed class PopupMenuTutorial : Popup<PopupMenuTutorial>, IPointerClick
{
    public const int Battle = -1, Shop = 0, Cards = 1;

    const float Radius = 44, BubbleWidth = 680, BubbleMargin = 40, HighestBubble = 520, AboveWindow = 60;

    static readonly Dictionary<int, (IReadOnlyList<MenuStep> Steps, TutorialStage? Stage)> lessons = new()
    {
        [Battle] = (MenuStep.Battle, null),
        [Shop] = (MenuStep.Shop, TutorialStage.ShopTutorial),
        [Cards] = (MenuStep.Cards, TutorialStage.CardTutorial),
    };

    Teacher teacher = null!;
    StandIn nextButton = null!;
    IReadOnlyList<MenuStep> steps = [];
    int current;

    /// <summary>The tutorial stage that this lesson completes. Null for the first battle, which has its own tutorial.</summary>
    public TutorialStage? Stage { get; private set; }

    public static readonly Template Template = Define(popup =>
    {
        popup.isModal = true;
        popup.addToBackStack = false;
        popup.teacher = Teacher.Create(popup.Object, 0, Radius);
        popup.nextButton = popup.Object.AddBox("NextButton", 0, 0, 0, 0).Add<StandIn>();
        popup.nextButton.Pressed = popup.MoveOn;
        popup.nextButton.Object.Add<PressedByEnter>();
        // Until the lesson begins, the Enter key belongs to the popup that it waits for.
        popup.nextButton.Object.SetActive(false);
        popup.teacher.Object.SetActive(false);
        popup.Object.Add<PopupMenuTutorialHelperSync>();
    });

    public static PopupMenuTutorial Creat(int tutIndex)
    {
        var popup = Open();
        if (lessons.TryGetValue(tutIndex, out var lesson))
        {
            (popup.steps, popup.Stage) = lesson;
            popup.StartRoutine(popup.Begin());
        }
        else popup.OnCloseBtnClick(false);
        return popup;
    }

    /// <summary>True when no other popup is open, apart from messages and from hints, which wait for this lesson.</summary>
    bool IsAlone => PopupManager.instance!.activePopups.All(other => other == this || other is PopupSmartHint or PopupMessage);

    IEnumerator<Wait> Begin()
    {
        while (!IsAlone) yield return Wait.Frame;
        if (_guiManager.CurrentScreen == GUIManager.Main)
        {
            if (Stage == TutorialStage.ShopTutorial) AppFlyerManager.LogFTUEStep(8, "tut_open_chest_start");
            if (Stage == TutorialStage.CardTutorial) AppFlyerManager.LogFTUEStep(10, "tut_upgrade_start");
            ShowStep(0);
        }
        else OnCloseBtnClick(false);
    }

    void ShowStep(int step)
    {
        current = step;
        nextButton.Real = null;
        addToBackStack = true;
        Clear();
        if (steps[step].After > 0) Delay.Real(this, steps[step].After, Point);
        else Point();
    }

    /// <summary>Darkens the whole menu and blocks all presses while the menu moves.</summary>
    void Clear()
    {
        nextButton.Object.SetActive(true);
        teacher.Object.SetActive(true);
        teacher.Hush();
        teacher.PointNowhere();
        teacher.Show(true);
    }

    void Point()
    {
        if (steps[current].Find() is not { IsRunning: true } button)
        {
            Finish();
            return;
        }
        // Puts the lesson above popups that have opened meanwhile, also for the back key.
        MakePopupToTop();
        PopupManager.instance!.OnBackStackChanged(this);
        // In the shop the whole offer is highlighted, not just its price button.
        var place = Spotlight.Around(button.Object.GetInParent<KitOffer>()?.Object ?? button.Object, steps[current].Room);
        teacher.Cover.Opacity = steps[current].Darkness;
        teacher.Show(true, place);
        nextButton.Real = button;
        var pressed = steps[current].TakesAnyPress ? SKRect.Create(Canvas.Width, Canvas.Height) : place;
        nextButton.Object.PutAt(pressed.Left, pressed.Top, pressed.Width, pressed.Height);
        if (steps[current].Text is { } text) Say(Localization.Get(text), place);
        teacher.PointAt(place);
    }

    /// <summary>Shows the text above the highlighted place, or below it when there is no room above.</summary>
    void Say(string text, SKRect place)
    {
        var left = Math.Clamp(place.MidX - BubbleWidth / 2, BubbleMargin, Canvas.Width - BubbleWidth - BubbleMargin);
        var bottom = place.Top > HighestBubble ? place.Top - AboveWindow : place.Bottom + HighestBubble;
        teacher.Say(text, left, bottom, BubbleWidth, Math.Clamp(place.MidX, left + 90, left + BubbleWidth - 90), 130);
    }

    void MoveOn()
    {
        if (current + 1 < steps.Count) ShowStep(current + 1);
        else Finish();
    }

    void Finish()
    {
        OnCloseBtnClick(false);
        if (Stage is { } learned) GameClient.Instance!.RequestDoneStepTutorialStage(learned, 1);
    }

    public override void OnBackBtnClick() { }

    void IPointerClick.OnPointerClick(PointerEvent pointer) => teacher.Insist();
}

/// <summary>Closes the lesson when the server's data shows that the player has already completed it.</summary>
public sealed class PopupMenuTutorialHelperSync : NetworkDataSync
{
    public override void SyncNetworkData()
    {
        if (Object.Get<PopupMenuTutorial>() is { Stage: { } stage } lesson && TutorialHelper.IsCompletedStage(UserInfo.Current, stage)) lesson.OnCloseBtnClick(false);
    }
}
