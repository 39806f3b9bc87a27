namespace WindingKeep.Services;

/// <summary>
/// Shows a sketch on a stage that fills the window, between the opening and the closing of the curtain. Lamps around the
/// remaining seconds go out one by one. A player who leaves early gets no prize; while the game is in the background the sketch
/// waits.
/// </summary>
public sealed class PopupLittleTheatre : Popup<PopupLittleTheatre>
{
    public const float Seconds = 10, SecondsUntilCross = 3, CurtainSeconds = 0.6f;
    const float DrapeWidth = 620, Overlap = 10, Drawn = 490, LampsX = 160, LampsY = 330, LampsRadius = 78, Subtitle = 1800, Quiet = 0.3f;
    const int Lamps = 20;

    readonly List<Shade> lamps = [];
    SceneObject boards = null!, left = null!, right = null!, audience = null!, cross = null!;
    Image set = null!;
    Label seconds = null!;
    AdResult result = AdResult.Skipped;
    double begun;
    int lit = Lamps, shownSeconds = -1;
    float musicBefore;

    public static readonly Template Template = Define(popup =>
    {
        var house = popup.Object;
        house.AddFilled("Ground").Add<Shade>(s => s.Colour = Ink.Ground).Shield();
        popup.set = house.AddImage("scenes/Theatre", 0, 0, Canvas.Width, Canvas.Height, parts: "hills floor");
        popup.boards = house.AddFilled("Boards");
        popup.left = AddDrape(house);
        popup.right = AddDrape(house);
        popup.audience = house.AddImage("scenes/Theatre", 0, 0, Canvas.Width, Canvas.Height, parts: "audience").Object;
        house.AddPicture("ui/curtain", Canvas.Width / 2, 90, 1560);
        var signs = house.AddFilled("Signs");
        signs.Add<ReadingOrder>();
        popup.AddLamps(signs);
        house.AddText(Localization.Get("PopupLittleTheatre_Stay"), 0, Subtitle, Canvas.Width, 80, Letters.Bright(48, TextAlign.Centre));
        popup.cross = signs.AddIconButton("Close", Canvas.Width - 170, LampsY - 56, 104, 112, Tint.Red, popup.Leave, 58).Object;
        popup.cross.Name = "LeaveTheatre";
        popup.cross.SetActive(false);
        (popup.PausesBattle, popup.isModal) = (true, true);
    });

    static SceneObject AddDrape(SceneObject house) => house.AddFrame("drape", 0, 0, DrapeWidth, Canvas.Height).Object;

    void AddLamps(SceneObject house)
    {
        house.AddShade(LampsX - 100, LampsY - 100, 200, 200, Ink.Outline, 100);
        house.AddShade(LampsX - 60, LampsY - 60, 120, 120, new SKColor(0xFFAF2650), 60);
        for (var i = 0; i < Lamps; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Lamps);
            lamps.Add(house.AddShade(LampsX + sin * LampsRadius - 9, LampsY - cos * LampsRadius - 9, 18, 18, Ink.Gold, 9));
        }
        seconds = house.AddText("", LampsX - 60, LampsY - 50, 120, 100, Letters.Bright(64, TextAlign.Centre));
    }

    public Sketch Sketch { get; private set; } = null!;

    public static PopupLittleTheatre Create(Sketch sketch, Action<AdResult> ended) => Open(popup => popup.Begin(sketch, ended));

    void Begin(Sketch sketch, Action<AdResult> ended)
    {
        Sketch = sketch;
        set.SetPicture("scenes/Theatre", only: sketch.Set + " floor");
        begun = World.Time.RealTime;
        musicBefore = World.Sounds.MusicVolume;
        World.Sounds.MusicVolume = musicBefore * Quiet;
        World.WaitsForEyes = true;
        // Also runs when the popup is closed from outside. ended may open and close popups, which isn't possible in here, so it
        // is called later.
        onPopupClosed += () =>
        {
            World.Sounds.MusicVolume = musicBefore;
            World.WaitsForEyes = false;
            World.Enqueue(() => ended(result));
        };
        StartRoutine(Play(sketch));
    }

    IEnumerator<Wait> Play(Sketch sketch)
    {
        TheatreStage.Play("start_wave");
        StartRoutine(sketch.Play(new TheatreStage(boards, audience)));
        Part(0, 1);
        yield return Wait.Until(() => Passed >= Seconds - CurtainSeconds);
        Part(1, 0);
        yield return Wait.Until(() => Passed >= Seconds);
        result = AdResult.Finished;
        OnCloseBtnClick(false);
    }

    float Passed => (float)(World.Time.RealTime - begun);

    /// <summary>Moves the curtain. 0 is closed, 1 is open.</summary>
    void Part(float from, float to) => Tween.To(this, from, to, CurtainSeconds, open =>
    {
        var aside = (DrapeWidth / 2 - Overlap) + open * Drawn;
        left.Rect!.AnchoredPosition = left.Rect.AnchoredPosition with { X = Canvas.Width / 2 - aside };
        right.Rect!.AnchoredPosition = right.Rect.AnchoredPosition with { X = Canvas.Width / 2 + aside };
    }).Ease(Ease.InOutQuad).InRealTime();

    protected override void OnUpdate()
    {
        var leftOver = MathF.Max(0, Seconds - Passed);
        for (; lit > leftOver / Seconds * Lamps; lit--) lamps[Lamps - lit].Opacity = 0.2f;
        if ((int)MathF.Ceiling(leftOver) is var full && full != shownSeconds) seconds.Text = (shownSeconds = full).ToString();
        if (cross.Active || Passed < SecondsUntilCross) return;
        cross.SetActive(true);
        cross.DropIn();
    }

    public void Leave() => OnCloseBtnClick(true);

    public override void OnBackBtnClick()
    {
        if (cross.Active) Leave();
    }
}
