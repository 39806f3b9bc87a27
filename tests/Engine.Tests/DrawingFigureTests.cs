/*
 * Checks how a figure chooses the moment of its clips, tells their marks and reaches the pixels.
 * Art builds the resources in memory from short texts. The first tests ask a FigurePlayer about
 * times given by hand; the later ones put figures into a World, run frames and mostly let a
 * Renderer draw into a bitmap. The sampled pixels depend on the coordinates in Drawing: the red
 * body spans y -40 to 0 and the blue cloud -80 to -40, so a change there moves the expected
 * colours.
 */
using SkiaSharp;

namespace WindingKeep.Tests;

public class DrawingFigureTests
{
    const string Drawing = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="-50 -100 100 110">
          <g id="body" data-label="0 -1 24"><rect x="-40" y="-40" width="80" height="40" fill="#EE4B4B"/></g>
          <g id="cloud" data-on-demand="yes"><rect x="-40" y="-80" width="80" height="40" fill="#4B4BEE"/></g>
        </svg>
        """;
    /// <summary>
    /// The tests calculate with these lengths and marks. An attack begun at 0 tells "draw" at once
    /// and "shoot" at 0.25, ends at 0.5, and the looping idle then tells "blink" half a second into
    /// each round.
    /// </summary>
    const string ClipsText = """
        { "clips": { "idle": { "length": 1, "loop": true, "events": [[0.5, "blink"]], "parts": {} },
                     "attack": { "length": 0.5, "events": [[0, "draw"], [0.25, "shoot"]], "parts": {} },
                     "die": { "length": 0.2, "parts": {} },
                     "puff": { "length": 0.4, "parts": {} } } }
        """;

    static Resources Art()
    {
        var resources = new Resources();
        // Keys carry the prefix "Art/", which lookups such as Pictures.Get("towers/Archer") leave
        // out.
        void Add(string name, string text) => resources.Add("Art/" + name, new TextAsset(name, System.Text.Encoding.UTF8.GetBytes(text)));
        Add("towers/Archer", Drawing);
        Add("towers/clips", ClipsText);
        Add("effects/puff", Drawing);
        // Since "burst" comes before "puff", a lookup that merely took the folder's first clip
        // would fail the test of the recoloured effect.
        Add("effects/clips", """{ "clips": { "burst": { "length": 1, "parts": {} }, "puff": { "length": 0.4, "parts": {} } } }""");
        Add("effects/variants", """{ "Archer": { "from": "puff", "replace": { "EE4B4B": "00FF00" } } }""");
        return resources;
    }

    /// <summary>
    /// Needs no world: the tests hand each time to Play, SetSpeed and At themselves.
    /// </summary>
    static FigurePlayer Player() => new() { Clips = Art().Pictures.Get("towers/Archer").Clips };

    /// <summary>
    /// Joins the clip's name and the time within it, rounded to two decimals, so that one string
    /// such as "attack 0.4" checks both.
    /// </summary>
    static string Shown(FigurePlayer player, double time) => $"{player.At(time, out var at)?.Name} {at:0.##}";

    /// <summary>
    /// Attack starts at 10 and lasts 0.5, so 10.8 is already 0.3 into idle. With hold, "die" still
    /// shows at 25 though it lasts only 0.2. An unknown name makes Play return false and leaves the
    /// held clip in place.
    /// </summary>
    [Fact]
    public void A_clip_leads_back_to_rest_unless_it_is_held()
    {
        var player = Player();
        player.Play("attack", 10);
        Assert.Equal(("attack 0.4", "idle 0.3"), (Shown(player, 10.4), Shown(player, 10.8)));
        player.Play("die", 20, hold: true);
        Assert.Equal("die", player.At(25, out _)!.Name);
        Assert.False(player.Play("dance", 30));
        Assert.Equal("die", player.At(30, out _)!.Name);
    }

    /// <summary>
    /// Speed 0 freezes the clip at 0.2, however late it is asked. From 9 on it runs doubled: 9.1
    /// gives 0.2 + 0.1 * 2 = 0.4, and 9.2 gives 0.6, which is 0.1 past the end of attack and so 0.1
    /// into idle.
    /// </summary>
    [Fact]
    public void Speed_counts_from_the_moment_shown()
    {
        var player = Player();
        player.Play("attack", 0);
        player.SetSpeed(0, 0.2);
        Assert.Equal("attack 0.2", Shown(player, 9));
        player.SetSpeed(2, 9);
        Assert.Equal(("attack 0.4", "idle 0.1"), (Shown(player, 9.1), Shown(player, 9.2)));
    }

    /// <summary>Returns an archer who begins to attack, and the marks that his clips have told so far.</summary>
    static (Figure Figure, List<string> Told) Attacker(World world)
    {
        var figure = world.Create("Tower").Add<Figure>();
        figure.SetPicture("towers/Archer");
        var told = new List<string>();
        // Listens before the trigger is set, so that the mark at time 0 cannot be missed.
        figure.Listener.Passed += told.Add;
        figure.SetTrigger("isAttack");
        return (figure, told);
    }

    /// <summary>
    /// No renderer exists here, so the marks must come from the frames alone. In game time the runs
    /// end at 0.2, 0.8 and 2.3: "shoot" falls at 0.25, idle begins at 0.5, and its blinks fall at
    /// 1.0 and 2.0.
    /// </summary>
    [Fact]
    public void Marks_of_clips_are_told_once_in_game_time_also_without_a_window()
    {
        using var world = new World(resources: Art()).Entered();
        var (_, told) = Attacker(world);
        void Run(double seconds)
        {
            for (var i = 0; i < seconds * 60; i++) world.Frame(Clock.UsualFrame);
        }
        Run(0.2);
        Assert.Equal(["draw"], told);
        // Frames go on while game time stands still; a clip that followed real time would tell
        // "shoot" and "blink" during this second.
        world.Time.Scale = 0;
        Run(1);
        world.Time.Scale = 1;
        Run(0.6);
        Assert.Equal(["draw", "shoot"], told);
        Run(1.5);
        Assert.Equal(["draw", "shoot", "blink", "blink"], told);
    }

    [Fact]
    public void Unknown_names_and_other_motions_do_not_interrupt_a_figure()
    {
        using var world = new World(resources: Art()).Entered();
        var (figure, told) = Attacker(world);
        figure.SetBool("isSkill", false);
        figure.SetBool("whatever", false);
        figure.SetFloat("whatever", 1);
        // Twenty frames reach past the mark at 0.25. Had one of the calls above stopped the
        // attack, "shoot" would be missing; had one restarted it, "draw" would come twice.
        for (var i = 0; i < 20; i++) world.Frame(Clock.UsualFrame);
        Assert.Equal(["draw", "shoot"], told);
    }

    /// <summary>
    /// The variant has no clip named Archer, so its resting clip must be found through "from",
    /// which names puff. The label's Z is the third number of data-label.
    /// </summary>
    [Fact]
    public void An_effect_in_other_colours_plays_the_clip_of_its_drawing()
    {
        var pictures = Art().Pictures;
        Assert.Equal("puff", pictures.Get("effects/Archer").Clips.Rest?.Name);
        Assert.Equal(24, pictures.Get("towers/Archer").Label?.Z);
    }

    /// <summary>Returns the colours of the figure's body and of the cloud above it.</summary>
    static (SKColor Body, SKColor Cloud) Look(World world, Renderer renderer, int width = 540)
    {
        using var bitmap = new SKBitmap(width, width * 16 / 9);
        using var canvas = new SKCanvas(bitmap);
        renderer.Draw(canvas, bitmap.Width, bitmap.Height);
        // Takes the camera's focus as the figure's origin, so the figure must stand where the
        // camera looks. The focus counts upwards from the lower edge, hence the subtraction from
        // the bitmap's height below, while y in a drawing runs downwards.
        var centre = world.Camera.Focus * width / Canvas.Width;
        var unit = world.Camera.Scale / Figure.UnitsPerCell * width / Canvas.Width;
        SKColor At(float y) => bitmap.GetPixel((int)centre.X, (int)(bitmap.Height - centre.Y + y * unit));
        // These are the middles of the two rectangles, as far as possible from blurred edges.
        return (At(-20), At(-60));
    }

    [Fact]
    public void Every_look_is_visible_and_parts_come_and_go()
    {
        using var world = new World(resources: Art()).Entered();
        using var renderer = new Renderer(world);
        var figure = world.Create("Tower").Add<Figure>(f => f.Ground = 0);
        figure.SetPicture("towers/Archer");
        Assert.Equal((new SKColor(0xFFEE4B4B), default), Look(world, renderer));
        var seen = new HashSet<SKColor>();
        foreach (var look in Enum.GetValues<Look>())
        {
            figure.Look = look;
            var (body, cloud) = Look(world, renderer);
            // HashSet.Add returns false for a colour already seen, so two looks that draw the body
            // alike fail as well. The cloud stays away until it is asked for.
            Assert.True(body.Alpha > 0 && cloud.Alpha == 0 && seen.Add(body), $"{look} shows {body}");
        }
        // Needs the qualifier because the plain name Look means the method above in an expression.
        figure.Look = Engine.Look.Normal;
        figure.SetFloat("onCloud", 1);
        Assert.Equal(new SKColor(0xFF4B4BEE), Look(world, renderer).Cloud);
        figure.SetFloat("onCloud", 0);
        Assert.Equal(0, Look(world, renderer).Cloud.Alpha);
    }

    /// <summary>In a duel the opponent's game has a say in some sizes. It could end the player's game with them.</summary>
    [Theory]
    [InlineData(-1e12f)]
    [InlineData(0)]
    [InlineData(1e-12f)]
    [InlineData(1e12f)]
    [InlineData(float.PositiveInfinity)]
    [InlineData(float.NaN)]
    public void Things_of_any_size_can_be_drawn(float size)
    {
        using var world = new World(resources: Art()).Entered();
        using var renderer = new Renderer(world);
        world.Create("Tower").Add<Figure>(f => f.Size = size).SetPicture("towers/Archer");
        world.Create("Wave").Add<Effect>(e => e.Size = size).SetPicture("effects/puff");
        world.Create("Reach").Add<RangeCircle>(c => c.Radius = size);
        // Nothing is asserted: the test passes when drawing all three kinds of thing throws no
        // exception.
        Look(world, renderer);
    }

    /// <summary>Each image shows only the present moment of a figure, large or small, and nothing of the one before.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(6)]
    public void A_figure_that_walks_on_leaves_nothing_behind(float scale)
    {
        using var world = new World(resources: WithSnail()).Entered();
        using var renderer = new Renderer(world);
        AddSnail(world, scale);
        using var bitmap = new SKBitmap(1080, 1920);
        using var canvas = new SKCanvas(bitmap);
        var widths = new HashSet<int>();
        var lefts = new List<int>();
        for (var moment = 0; moment < 4; moment++)
        {
            canvas.Clear();
            renderer.Draw(canvas, bitmap.Width, bitmap.Height);
            // Collects the columns that are mostly opaque in at least one of 48 rows, 40 pixels
            // apart. The figure must cross one of those rows, or inked[0] below fails.
            var inked = Enumerable.Range(0, bitmap.Width).Where(x => Enumerable.Range(0, 48).Any(y => bitmap.GetPixel(x, y * 40).Alpha > 128)).ToList();
            widths.Add(inked.Count);
            lefts.Add(inked[0]);
            for (var i = 0; i < 10; i++) world.Frame(Clock.UsualFrame);
        }
        // A part that ends between two pixels may fill one more.
        Assert.InRange(widths.Max() - widths.Min(), 0, 1);
        // Sorting and removing duplicates changes nothing only if each left edge lies further
        // right than the one before. A figure that stood still would give a shorter list.
        Assert.Equal(lefts.Order().Distinct(), lefts);
    }

    /// <summary>
    /// Frames run in both cases, so the clip's time moves on; only the images may stand still.
    /// Under a shade of 0.8 the four moments give one image, under 0.3 four different ones.
    /// </summary>
    [Theory]
    [InlineData(0.8f, 1)]
    [InlineData(0.3f, 4)]
    public void In_the_dark_below_a_popup_figures_stand_still(float darkness, int moments)
    {
        using var world = new World(resources: WithSnail()).Entered();
        using var renderer = new Renderer(world);
        // AddSnail returns the root, so the shade becomes a later sibling of the snail and covers
        // it.
        var ground = AddSnail(world, 1).CreateChild("Ground");
        ground.Add<Rect>().Fill();
        ground.Add<Shade>(shade => shade.Opacity = darkness);
        using var bitmap = new SKBitmap(1080, 1920);
        using var canvas = new SKCanvas(bitmap);
        var seen = new HashSet<string>();
        for (var moment = 0; moment < 4; moment++)
        {
            canvas.Clear(SKColors.White);
            renderer.Draw(canvas, bitmap.Width, bitmap.Height);
            // A hash stands for the whole image, so the set need not keep four bitmaps of about 8
            // MB each.
            seen.Add(Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(bitmap.GetPixelSpan())));
            for (var i = 0; i < 10; i++) world.Frame(Clock.UsualFrame);
        }
        Assert.Equal(moments, seen.Count);
    }

    static Resources WithSnail()
    {
        var resources = Art();
        resources.Add("Art/icons/Snail", new TextAsset("Snail", System.Text.Encoding.UTF8.GetBytes(Drawing)));
        // The body moves 100 units in one second at an even pace. The tests look at frames 0, 10,
        // 20 and 30, well before the movement ends.
        resources.Add("Art/icons/clips",
            new TextAsset("clips", """{ "clips": { "idle": { "length": 1, "parts": { "body": { "x": [[0, 0, "linear"], [1, 100]] } } } } }"""u8.ToArray()));
        return resources;
    }

    /// <summary>Adds a figure that walks to the right for a second.</summary>
    static SceneObject AddSnail(World world, float scale)
    {
        var root = world.Create("Interface");
        root.Add<InterfaceRoot>();
        var thing = root.CreateChild("Snail");
        thing.Add<Rect>().Place(350, 900, 100, 100);
        var snail = thing.Add<FigureImage>(f => f.Scale = scale);
        snail.SetPicture("icons/Snail");
        snail.Play("idle", hold: true);
        return root;
    }

    [Fact]
    public void After_a_resize_everything_stays_in_its_place()
    {
        using var world = new World(resources: Art()).Entered();
        using var renderer = new Renderer(world);
        world.Create("Tower").Add<Figure>(f => f.Ground = 0).SetPicture("towers/Archer");
        Look(world, renderer);
        // The same renderer goes through all widths, so an image or measure kept from an earlier
        // width would shift the colours.
        foreach (var width in (int[])[1080, 270, 540]) Assert.Equal((new SKColor(0xFFEE4B4B), default), Look(world, renderer, width));

        // An image drawn at double size and shown at half covers the same pixels around its origin.
        using var bitmap = new SKBitmap(1080, 1920);
        using var canvas = new SKCanvas(bitmap);
        var painter = renderer.Painter;
        painter.Begin(canvas, bitmap.Width, bitmap.Height);
        painter.Stretch = 0.5f;
        painter.Copy(painter.Bakery.Picture(world.Resources.Pictures.Get("towers/Archer"), 2), 500, 920);
        // The body ends up 80 wide and 40 high with its lower middle at x 500 and, counted from
        // above, y 1920 - 920 = 1000. It covers x 460 to 540 and y 960 to 1000: the first pixel
        // lies inside, the second left of it and the third below.
        Assert.Equal((255, 0, 0), (bitmap.GetPixel(465, 965).Alpha, bitmap.GetPixel(455, 965).Alpha, bitmap.GetPixel(500, 1005).Alpha));
    }
}
