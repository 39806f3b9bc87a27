/*
 * Checks pointer input and layout of the interface by driving a whole world from outside. Pointer
 * events go in through world.Input, world.Frame lets the world act on them, and the asserts then
 * read button states, sizes, or a list that the callbacks fill in order. xUnit makes a new
 * instance for each test, so no test sees the world of another. Boxes are placed from the top left
 * while pointer positions count upwards from the bottom, which is why a place 150 below the top of
 * the 1920 high root is written as 1920 - 150.
 */
namespace WindingKeep.Tests;

public sealed class InterfaceTests : IDisposable
{
    readonly World world = new World().Entered();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// The object stays inactive until it has its root, if it has no parent, and its rectangle, so
    /// nothing on it becomes active before it has a place.
    /// </summary>
    SceneObject Box(string name, SceneObject? parent, float left, float top, float width, float height)
    {
        var box = world.Create(name, parent, active: false);
        if (parent is null) box.Add<InterfaceRoot>();
        box.Add<Rect>().Place(left, top, width, height);
        box.SetActive(true);
        return box;
    }

    /// <summary>Notes the pointer events that it receives. It takes drags, as a list does, and leaves clicks to the buttons on it.</summary>
    sealed class Ear : Component, IPointerTarget, IBeginDrag, IDrag, IEndDrag, IDrop
    {
        /// <summary>
        /// Tests put their own list here, so that drag notes and button clicks end up in one common
        /// order.
        /// </summary>
        public List<string> Told { get; set; } = [];
        public bool CatchesPointer => true;
        public void OnBeginDrag(PointerEvent pointer) => Told.Add($"{Name} begin");
        public void OnDrag(PointerEvent pointer) => Told.Add($"{Name} drag");
        public void OnEndDrag(PointerEvent pointer) => Told.Add($"{Name} end");
        public void OnDrop(PointerEvent pointer) => Told.Add($"{Name} drop");
    }

    /// <summary>
    /// The upper button covers x from 100 to 200 and the lower one from 100 to 300, so x = 150 hits
    /// both and x = 250 hits only the lower.
    /// </summary>
    [Fact]
    public void A_tap_clicks_the_topmost_button_and_a_drag_moves_the_list_below_it()
    {
        var told = new List<string>();
        var root = Box("root", null, 0, 0, 1080, 1920);
        var list = Box("list", root, 0, 0, 500, 500);
        list.Add<Ear>(e => e.Told = told);
        var lower = Box("lower", list, 100, 100, 200, 200).Add<Button>();
        var upper = Box("upper", list, 100, 100, 100, 200).Add<Button>();
        lower.Clicked = () => told.Add("lower");
        upper.Clicked = () => told.Add("upper");
        var onUpper = new Vector2(150, 1920 - 150);

        Tap(onUpper);
        Tap(onUpper + new Vector2(100, 0));
        Assert.Equal(["upper", "lower"], told);

        told.Clear();
        world.Input.PointerDown(onUpper);
        // A move of 10 is still a wobble within a tap, so the button stays pressed. The move to 40
        // is far enough to become a drag, which takes the press away from the button and goes to
        // the list around it.
        world.Input.PointerMove(onUpper + new Vector2(10, 0));
        world.Frame(0.016);
        Assert.Equal(PressState.Pressed, upper.State);
        world.Input.PointerMove(onUpper + new Vector2(40, 0));
        world.Frame(0.016);
        Assert.NotEqual(PressState.Pressed, upper.State);
        world.Input.PointerUp(onUpper + new Vector2(40, 0));
        world.Frame(0.016);
        // The drop is told before the end, and the button under the released pointer adds no
        // click.
        Assert.Equal(["list begin", "list drag", "list drop", "list end"], told);

        // When the window loses the focus during a press or a drag, nothing is clicked or dropped.
        told.Clear();
        // The first press has become a drag when the focus goes, so the list hears its end but no
        // drop. The second is a plain press, which must vanish without a click.
        world.Input.PointerDown(onUpper);
        world.Input.PointerMove(onUpper + new Vector2(40, 0));
        world.Input.LoseFocus();
        world.Input.PointerDown(onUpper);
        world.Input.LoseFocus();
        world.Frame(0.016);
        Assert.Equal(["list begin", "list drag", "list end"], told);
        Assert.NotEqual(PressState.Pressed, upper.State);

        told.Clear();
        // A button that can't be used still catches the tap. If it let the tap through, the lower
        // button would add its name here.
        upper.Interactable = false;
        Tap(onUpper);
        Assert.Empty(told);
    }

    [Fact]
    public void A_button_rests_when_the_pointer_leaves_the_window_unless_it_is_held()
    {
        var button = Box("button", Box("root", null, 0, 0, 1080, 1920), 100, 100, 200, 200).Add<Button>();
        var place = new Vector2(150, 1920 - 150);
        world.Input.PointerMove(place);
        world.Frame(0.016);
        Assert.Equal(PressState.Hover, button.State);
        world.Input.PointerLeave();
        world.Frame(0.016);
        Assert.Equal(PressState.Normal, button.State);
        // Here the pointer leaves with the button held down, and the press outlives the leaving,
        // unlike the hover above.
        world.Input.PointerDown(place);
        world.Input.PointerLeave();
        world.Frame(0.016);
        Assert.Equal(PressState.Pressed, button.State);
    }

    /// <summary>
    /// The cover goes away on its second click, and the third tap, one frame later at the same
    /// place, must not hit the button that has just come to light.
    /// </summary>
    [Fact]
    public void A_double_press_does_not_reach_what_its_first_half_has_uncovered()
    {
        var told = new List<string>();
        var root = Box("root", null, 0, 0, 1080, 1920);
        var (place, elsewhere) = (new Vector2(150, 1920 - 150), new Vector2(150, 1920 - 650));
        Box("below", root, 100, 100, 200, 200).Add<Button>().Clicked = () => told.Add("below");
        Box("elsewhere", root, 100, 600, 200, 200).Add<Button>().Clicked = () => told.Add("elsewhere");
        var cover = Box("cover", root, 100, 100, 200, 200);
        cover.Add<Button>().Clicked = () =>
        {
            told.Add("cover");
            // The name has been added before the count is read, so 2 means the second click.
            if (told.Count == 2) cover.Destroy();
        };

        Tap(place);
        Tap(place);
        Tap(place);
        Assert.Equal(["cover", "cover"], told);
        // A tap at another place is accepted at once, and after it the uncovered button can be
        // clicked too. The last tap follows a pause of 30 frames of 0.016 s, that is 0.48 s.
        Tap(elsewhere);
        Tap(place);
        for (var i = 0; i < 30; i++) world.Frame(0.016);
        Tap(place);
        Assert.Equal(["cover", "cover", "elsewhere", "below", "below"], told);
    }

    /// <summary>
    /// Press and release arrive within one frame, so a tap must count even though no frame ran
    /// while the pointer was down.
    /// </summary>
    void Tap(Vector2 at)
    {
        world.Input.PointerDown(at);
        world.Input.PointerUp(at);
        world.Frame(0.016);
    }

    [Fact]
    public void A_column_follows_its_rows_and_its_frame_follows_the_column()
    {
        var root = Box("root", null, 0, 0, 1080, 1920);
        var column = Box("column", root, 0, 0, 300, 50);
        column.Add<VerticalLayout>(l => (l.Spacing, l.Padding) = (10, new Border(20)));
        column.Add<SizeFitter>();
        var rows = new[] { 40f, 60f, 80f }.Select((height, i) => Box($"row{i}", column, 0, 0, 10, height)).ToArray();
        world.Frame(0.016);
        // The height is the padding of 20 above and below, the rows 40 + 60 + 80 = 180, and two
        // gaps of 10, so 240 in place of the 50 given at first. The width stays at 300.
        Assert.Equal(new Vector2(300, 40 + 180 + 20), column.Rect!.Size);

        rows[0].SetActive(false);
        world.Frame(0.016);
        // A row that is switched off takes its gap with it: 40 + 60 + 80 + 10 = 190.
        Assert.Equal(40 + 140 + 10, column.Rect.Height);
        // The last row must have moved too: its lower edge lies one padding above that of the
        // column.
        Assert.Equal(column.Rect.OnCanvas.Min.Y + 20, rows[2].Rect!.OnCanvas.Min.Y, 0.01f);

        rows[1].Destroy();
        world.Frame(0.016);
        // A single row has no gap, so 40 + 80 = 120.
        Assert.Equal(40 + 80, column.Rect.Height);
    }
}
