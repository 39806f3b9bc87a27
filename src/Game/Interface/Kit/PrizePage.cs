namespace WindingKeep.Interface.Kit;

/// <summary>A page that shows prizes: rays and a ribbon, then the prizes one after another, and the button last.</summary>
public sealed class PrizePage : Component
{
    const float FirstTop = 620, LoneRowTop = 750, RaysSeconds = 0.4f, PrizeStep = 0.3f, LongestShow = 1.8f, SoundStep = 0.2f, NewAfter = 0.5f, SecondsToLook = 0.6f;
    /// <summary>The smallest tile with room for a name below it.</summary>
    const float SmallestNamed = 240, NameHeight = 58, NameOver = 38, NameLift = 24, NameRise = 10, NameAcross = 320;

    /// <summary>
    /// The home screen's button that begins a battle lies between these two heights. Away from it, one press too many can't
    /// start and pay for a battle.
    /// </summary>
    const float ButtonTop = 1225, LowButtonTop = 1630;

    // Semitones: each prize sounds higher than the one before.
    static readonly float[] steps = [0, 2, 4, 7, 9, 12];

    readonly List<SceneObject> tiles = [];
    IReadOnlyList<Prize> shown = [];
    double sounded, offered;

    public IReadOnlyList<SceneObject> Tiles => tiles;
    /// <summary>How many prizes are visible so far.</summary>
    public int Revealed { get; private set; }

    public KitButton Button { get; internal set; } = null!;
    public Label Title { get; internal set; } = null!;
    internal PictureWindow Rays = null!;

    /// <summary>Raised when all prizes are visible.</summary>
    public event Action? Shown;
    public bool IsShown => Button.Object.Active;

    public void Show(IReadOnlyList<Prize> prizes)
    {
        foreach (var tile in tiles) tile.Destroy();
        tiles.Clear();
        (shown, Revealed) = (prizes, 0);
        var (columns, size, across, down) = GridFor(prizes.Count);
        var rows = (prizes.Count + columns - 1) / columns;
        var top = rows == 1 ? LoneRowTop : FirstTop;
        var isNamed = size >= SmallestNamed && prizes.Any(static prize => prize.Name is not null);
        if (isNamed) across = NameAcross;
        if (isNamed && rows > 1) (top, down) = (top - NameLift, down + NameLift);
        for (var i = 0; i < prizes.Count; i++)
        {
            var inRow = Math.Min(columns, prizes.Count - i / columns * columns);
            var left = (Canvas.Width - (inRow - 1) * across - size) / 2 + i % columns * across;
            tiles.Add(Object.AddTile(prizes[i].Picture, prizes[i].Count, left, top + i / columns * down, size, prizes[i].Colour).Object);
            if (prizes[i].Name is { } name && isNamed) tiles[i].AddText(name, -NameOver, tiles[i].Rect!.Height - NameRise, size + 2 * NameOver, NameHeight, Letters.Bright(44));
        }
        var end = top + rows * down;
        Button.Object.Rect!.Place(330, end < ButtonTop ? ButtonTop : MathF.Max(LowButtonTop, end), 420, 160);
        StopAllRoutines();
        StartRoutine(Reveal());
    }

    IEnumerator<Wait> Reveal()
    {
        Rays.ShineUp(RaysSeconds);
        foreach (var tile in tiles) tile.SetActive(false);
        Button.Object.SetActive(false);
        var pause = MathF.Min(PrizeStep, LongestShow / Math.Max(1, tiles.Count));
        while (Revealed < tiles.Count)
        {
            yield return Wait.Real(pause);
            RevealNext();
        }
        yield return Wait.Real(pause);
        OfferButton();
    }

    /// <summary>
    /// Shows all missing prizes at once. If all are visible, it presses the button, unless the player has had no time to look
    /// at them yet.
    /// </summary>
    public void HurryUp()
    {
        if (tiles.Count == 0) return;
        if (IsShown)
        {
            if (World.Time.RealTime - offered > SecondsToLook) Button.Button.Click();
            return;
        }
        StopAllRoutines();
        while (Revealed < tiles.Count) RevealNext();
        OfferButton();
    }

    void RevealNext()
    {
        var number = Revealed++;
        var tile = tiles[number];
        tile.SetActive(true);
        tile.DropIn();
        if (shown[number].IsNew) Delay.Real(tile, NewAfter, () => tile.Get<KitTile>()!.MarkAsNew());
        if (World.Time.RealTime - sounded < SoundStep) return;
        sounded = World.Time.RealTime;
        QuarnTools.PlaySound("reward_screen", tune: steps[Math.Min(number, steps.Length - 1)]);
    }

    void OfferButton()
    {
        offered = World.Time.RealTime;
        Button.Object.SetActive(true);
        Button.Object.DropIn();
        Shown?.Invoke();
    }

    /// <summary>Returns the largest tiles with which this many prizes fit.</summary>
    static (int Columns, float Size, float Across, float Down) GridFor(int count) => count switch
    {
        < 7 => (3, 240, 282, 290),
        < 17 => (4, 200, 244, 244),
        < 26 => (5, 168, 196, 200),
        _ => (6, 144, 166, 172),
    };
}

public static class PrizePages
{
    /// <summary>Fills a popup with a page for prizes. <see cref="PrizePage.Show"/> sets them.</summary>
    public static PrizePage AddPrizePage(this PopupBase popup, string title, string button, Action clicked, string ribbon = Tint.Gold)
    {
        var ground = popup.AddGround(closes: false, forPrizes: true);
        var page = popup.Object.AddPrizePage(title, button, clicked, ribbon);
        ground.Object.Add<Button>().Clicked = page.HurryUp;
        return page;
    }

    /// <summary>Adds only the page, for popups with a ground of their own.</summary>
    public static PrizePage AddPrizePage(this SceneObject parent, string title, string button, Action clicked, string ribbon)
    {
        var made = parent.AddFilled("Prizes");
        made.Add<ReadingOrder>();
        var page = made.Add<PrizePage>();
        page.Rays = made.AddLight(880);
        page.Title = made.AddRibbon(title, 540, 470, 820, ribbon, 1.4f, 72).Text;
        page.Button = made.AddButton(button, 330, 1225, 420, 160, clicked: clicked);
        page.Button.Object.Add<PressedByEnter>();
        return page;
    }
}
