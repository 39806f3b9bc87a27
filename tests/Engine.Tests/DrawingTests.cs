/*
 * Checks drawing from single pictures up to whole windows: parts and clips, colour variants, the
 * area beside the portrait canvas, stretched panels and bars, the store of baked images, and the
 * layout of text. Art turns pairs of name and text into resources, and At draws one picture at a
 * given moment and reads one pixel. The other tests work directly with a Renderer, Painter, Bakery
 * or TextLayout on a raster bitmap. Expected numbers follow from the coordinates in the small SVG
 * texts, so both must change together.
 */
using SkiaSharp;

namespace WindingKeep.Tests;

public class DrawingTests
{
    /// <summary>
    /// The hat touches the top of the body and names it as parent, so a clip that moves only the
    /// body must carry the hat along. Red and blue tell the two apart in a single pixel.
    /// </summary>
    const string Figure = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="-50 -100 100 110" data-shot="40 -30">
          <defs><linearGradient id="g"><stop stop-color="#EE4B4B"/></linearGradient></defs>
          <g id="body"><rect x="-20" y="-40" width="40" height="40" fill="#EE4B4B"/></g>
          <g id="hat" data-pivot="0 -40" data-parent="body"><rect x="-10" y="-60" width="20" height="20" fill="#4B4BEE"/></g>
        </svg>
        """;
    const string ClipsText = """
        { "clips": { "walk": { "length": 1, "loop": true, "parts": { "body": { "x": [[0, 0, "linear"], [1, 20]] } } },
                     "die": { "length": 0.5, "parts": { "root": { "a": [[0, 1, "linear"], [0.5, 0]] } } } } }
        """;

    static Resources Art(params (string Name, string Text)[] files)
    {
        var resources = new Resources();
        foreach (var (name, text) in files) resources.Add("Art/" + name, new TextAsset(name, System.Text.Encoding.UTF8.GetBytes(text)));
        return resources;
    }

    /// <summary>
    /// Places the drawing's origin at (100, 150), which leaves room for negative coordinates, and
    /// takes x and y in units of the drawing. Without a clip the picture is drawn at rest.
    /// </summary>
    static SKColor At(Picture picture, Clip? clip, float time, float x, float y)
    {
        using var bitmap = new SKBitmap(200, 200);
        using var canvas = new SKCanvas(bitmap);
        canvas.Translate(100, 150);
        picture.Draw(canvas, clip, time);
        return bitmap.GetPixel((int)(100 + x), (int)(150 + y));
    }

    [Fact]
    public void Clips_move_parts_with_their_parents()
    {
        var picture = Art(("enemies/Hat", Figure), ("enemies/clips", ClipsText)).Pictures.Get("enemies/Hat");
        var walk = picture.Clips.Find("walk")!;
        Assert.Equal(["body", "hat"], picture.Parts.Select(p => p.Name));
        Assert.Equal(new System.Numerics.Vector2(40, -30), picture.Shot);
        Assert.Equal(new SKColor(0xFF4B4BEE), At(picture, null, 0, 0, -50));
        // At 0.9 the body has moved 0.9 * 20 = 18 to the right. The hat, at rest from -10 to 10,
        // now covers 8 to 28: x 18 is its middle and x -5 is empty.
        Assert.Equal(new SKColor(0xFF4B4BEE), At(picture, walk, 0.9f, 18, -50));
        Assert.Equal(0, At(picture, walk, 0.9f, -5, -50).Alpha);
        // Time 5 lies far beyond the clip's half second, so the last key must go on holding the
        // whole figure at opacity 0.
        Assert.Equal(0, At(picture, picture.Clips.Find("die"), 5, 0, -20).Alpha);
    }

    /// <summary>
    /// The two replacements swap red and blue. Made one after the other, the second would turn back
    /// what the first had done and leave both parts red.
    /// </summary>
    [Fact]
    public void Variants_take_their_colours_in_one_pass()
    {
        var pictures = Art(("enemies/Hat", Figure), ("enemies/variants",
            """{ "Swapped": { "from": "Hat", "replace": { "EE4B4B": "4B4BEE", "4B4BEE": "EE4B4B" } }, "Lost": { "from": "Nothing" } }""")).Pictures;
        var swapped = pictures.Get("enemies/Swapped");
        Assert.Equal(new SKColor(0xFF4B4BEE), At(swapped, null, 0, 0, -20));
        Assert.Equal(new SKColor(0xFFEE4B4B), At(swapped, null, 0, 0, -50));
        // A variant of an unknown drawing and a name that leads out of the folder both give a
        // picture marked as missing, not an exception.
        Assert.True(pictures.Get("enemies/Lost").IsMissing && pictures.Get("../../etc/passwd").IsMissing);
        // Asking again must return the same object, so a variant is built only once.
        Assert.Same(swapped, pictures.Get("enemies/Swapped"));
    }

    [Fact]
    public void Drawing_changes_nothing_and_covers_only_the_portrait_canvas()
    {
        using var world = new World(resources: Art(("enemies/Hat", Figure), ("enemies/clips", ClipsText))).Entered();
        world.Create("Unit").Add<Figure>().SetPicture("enemies/Hat");
        world.Frame(Clock.UsualFrame);
        // Taken after the frame and before the renderer exists, so that a difference below can
        // only come from creating the renderer or from drawing.
        var (random, looks, tree) = (world.Random.State, world.LooksRandom.State, world.InterfaceVersion);
        using var renderer = new Renderer(world);
        using var bitmap = new SKBitmap(1000, 960);
        using var canvas = new SKCanvas(bitmap);
        renderer.Draw(canvas, 1000, 960);
        Assert.Equal((random, looks, tree), (world.Random.State, world.LooksRandom.State, world.InterfaceVersion));
        // At height 960 the 9:16 canvas is 540 wide, which leaves (1000 - 540) / 2 = 230 on each
        // side. The two pixels compared next lie in opposite margins.
        Assert.Equal(SKRectI.Create(230, 0, 540, 960), renderer.Painter.Area);
        Assert.Equal(bitmap.GetPixel(5, 5), bitmap.GetPixel(990, 950));
    }

    /// <summary>Not even a hit that an opponent in a duel has made negative may end the program.</summary>
    [Fact]
    public void Numbers_are_drawn_without_the_signs_that_they_should_not_have()
    {
        using var world = new World(resources: Art()).Entered();
        using var renderer = new Renderer(world);
        using var bitmap = new SKBitmap(540, 960);
        using var canvas = new SKCanvas(bitmap);
        // Drawing once first prepares the painter that the digits use below.
        renderer.Draw(canvas, bitmap.Width, bitmap.Height);
        var digits = renderer.Painter.Bakery.Digits(new TextStyle { Size = 26 }, 1, world.Resources.Pictures);
        digits.Draw(renderer.Painter, "-17", new(540, 960));
        // Equal widths show that the minus sign takes no room. The call before must get through
        // the same text without an exception.
        Assert.Equal(digits.Width(renderer.Painter, "17"), digits.Width(renderer.Painter, "-17"));
    }

    [Fact]
    public void Beside_the_canvas_the_land_goes_on_and_is_drawn_again_only_when_it_changes()
    {
        const string Land = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1080 1920"><rect width="1080" height="1920" fill="#EE4B4B"/></svg>""";
        using var world = new World(resources: Art(("maps/red", Land))).Entered();
        var root = world.Create("Interface");
        root.Add<InterfaceRoot>();
        var land = root.CreateChild("Land");
        land.Add<Rect>().Fill();
        land.Add<Image>(i => i.Fit = ImageFit.Background).SetPicture("maps/red");
        // Rects get their places in the layout at the end of a frame, so one frame must run before
        // the first image, and another after the shade is added.
        world.Frame(Clock.UsualFrame);
        using var renderer = new Renderer(world);
        using var bitmap = new SKBitmap(1000, 960);
        using var canvas = new SKCanvas(bitmap);
        Assert.True(renderer.Draw(canvas, 1000, 960));
        // With isKept the caller says that the canvas still holds the last image. As nothing has
        // changed, Draw may leave it alone and returns false.
        Assert.False(renderer.Draw(canvas, 1000, 960, isKept: true));
        var (left, right) = (bitmap.GetPixel(120, 480), bitmap.GetPixel(880, 480));
        // Both pixels lie 110 outside the canvas, which spans x 230 to 770. The land there must
        // still be clearly red, but at most half as bright as its 0xEE, and equally bright on both
        // sides.
        Assert.InRange(left.Red, left.Blue + 40, 0xEE / 2);
        Assert.InRange(right.Red, left.Red - 2, left.Red + 2);

        using var other = new Renderer(world);
        using var wide = new SKBitmap(3400, 960);
        using var wideCanvas = new SKCanvas(wide);
        other.Draw(wideCanvas, wide.Width, wide.Height);
        // No dark line where one mirrored piece of land ends and the next begins.
        for (var x = 10; x < 1380; x++) Assert.True(wide.GetPixel(x, 480).Red >= wide.GetPixel(x - 10, 480).Red, $"A dark line at {x}");

        var dark = root.CreateChild("Dark");
        dark.Add<Rect>().Fill();
        dark.Add<Shade>().Opacity = 0.8f;
        world.Frame(Clock.UsualFrame);
        // The shade must force a new image even though the caller kept the old one, and it must
        // reach beside the canvas: opacity 0.8 leaves about a fifth of the red. The next call then
        // has nothing to do again.
        Assert.True(renderer.Draw(canvas, 1000, 960, isKept: true));
        Assert.InRange(bitmap.GetPixel(120, 480).Red, left.Red * 0.15, left.Red * 0.25);
        Assert.False(renderer.Draw(canvas, 1000, 960, isKept: true));
    }

    [Fact]
    public void No_window_shows_a_thin_line_beside_the_canvas()
    {
        using var painter = new Painter();
        // Begin receives the window's size as numbers, so a canvas of one pixel will do for all
        // sizes.
        using var canvas = new SKCanvas(new SKBitmap(1, 1));
        for (var height = 480; height <= 1440; height += 37)
            for (var width = height / 3; width < height; width++)
            {
                painter.Begin(canvas, width, height);
                // Takes the larger remainder of the two directions, both sides together. It must
                // vanish or be at least 5: at height 480 an exact canvas is 270 wide, so a window
                // of 272 may not show the 2 pixels left over.
                var (area, left) = (painter.Area, Math.Max(width - painter.Area.Width, height - painter.Area.Height));
                Assert.True(left <= 0 || left >= 5, $"{width} x {height} shows {area}");
            }
    }

    /// <summary>The white shine at the upper left ends within the stretched middle. After it all columns are equal up to the right corner.</summary>
    [Theory]
    [InlineData(1000, 620)]
    [InlineData(200, 200)]
    public void A_wide_panel_is_shown_whole_but_keeps_its_equal_columns_only_once(int width, int mostKept)
    {
        const string Panel = """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 60" data-slice="20 20 20 20">
              <rect width="60" height="60" fill="#EE4B4B"/><rect y="30" width="60" height="30" fill="#4B4BEE"/>
              <rect width="25" height="10" fill="#FFFFFF"/><rect x="50" y="50" width="10" height="10" fill="#FFFFFF"/>
            </svg>
            """;
        var panel = new Bakery().Sliced(Art(("ui/panel", Panel)).Pictures.Get("ui/panel"), width, 100, 1);
        using var bitmap = new SKBitmap(width, 100);
        using (var canvas = new SKCanvas(bitmap)) panel.Draw(canvas, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest));
        // Solid must span the whole panel, since its two large rectangles leave no transparent
        // spot.
        Assert.Equal((width, 100, SKRectI.Create(width, 100)), (panel.Width, panel.Height, panel.Solid));
        // The baked image may be narrower than the panel; Draw below has to make up the full width
        // from it.
        Assert.InRange(panel.Image.Width, 1, mostKept);
        // The shine covers the left slice of 20 and 5 of the 20 units in the middle, which is
        // stretched to width - 40. That quarter ends at 20 + 960 / 4 = 260 for width 1000, and at
        // 60 for width 200.
        var shineEnds = 20 + (width - 40) / 4;
        for (var x = 0; x < width; x++)
        {
            // Row 5 crosses the shine, row 95 the white corner. The corner lies within the right
            // slice, so it stays 10 pixels wide at both widths.
            Assert.Equal(x < shineEnds ? SKColors.White : new SKColor(0xFFEE4B4B), bitmap.GetPixel(x, 5));
            Assert.Equal(x < width - 10 ? new SKColor(0xFF4B4BEE) : SKColors.White, bitmap.GetPixel(x, 95));
        }
    }

    [Fact]
    public void Bars_of_similar_width_are_shown_with_one_image()
    {
        const string Bar = """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 20" data-slice="10 5 10 5"><rect width="60" height="20" fill="#EE4B4B"/><rect x="55" width="5" height="20" fill="#FFFFFF"/></svg>
            """;
        var (bakery, picture) = (new Bakery(), Art(("ui/bar", Bar)).Pictures.Get("ui/bar"));
        var bars = Array.ConvertAll([140, 141, 150], width => bakery.Sliced(picture, width, 20, 1));
        // Compares references: the three bars must share one image object, not merely look alike.
        Assert.All(bars, bar => Assert.Same(bars[0].Image, bar.Image));
        foreach (var bar in bars)
        {
            using var bitmap = new SKBitmap(200, 20);
            using (var canvas = new SKCanvas(bitmap)) bar.Draw(canvas, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest));
            // Sharing must not cost accuracy: each bar keeps its white end of 5 pixels, has red
            // directly before it and stops exactly at its own width.
            Assert.Equal(new SKColor(0xFFEE4B4B), bitmap.GetPixel(bar.Width - 6, 10));
            Assert.Equal(SKColors.White, bitmap.GetPixel(bar.Width - 1, 10));
            Assert.Equal(default, bitmap.GetPixel(bar.Width, 10));
        }
    }

    /// <summary>
    /// Fills a room of 1000 x 1000 with a hundred images of that size. One is held by the test, the
    /// rest only by the bakery if at all. A collection must then free a forgotten image, while the
    /// held one is found again under its number with its native handle intact.
    /// </summary>
    [Fact]
    public void An_image_is_kept_for_its_users_and_freed_with_the_last()
    {
        var bakery = new Bakery();
        bakery.SetRoom(new SKRectI(0, 0, 1000, 1000), hasBoard: true);
        var held = Bake(0);
        var forgotten = Forget(1);
        for (var i = 2; i < 100; i++) Forget(i);
        GC.Collect();
        // Native memory of Skia objects is released in finalizers, so the test waits for them
        // before it looks at the handle.
        GC.WaitForPendingFinalizers();
        Assert.False(forgotten.IsAlive);
        // This use also keeps the variable alive during the collection; otherwise the runtime
        // might treat it as garbage too.
        Assert.Same(held, Bake(0));
        Assert.NotEqual(0, held.Image.Handle);

        // A method of its own, so that no register of the test still holds the image.
        [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
        WeakReference Forget(int number) => new(Bake(number).Image);

        Baked Bake(int number) => bakery.Drawn("square", number, 0, new SKRect(0, 0, 1000, 1000), static canvas => canvas.Clear(SKColors.Red));
    }

    [Theory]
    [InlineData(TextAlign.Start)]
    [InlineData(TextAlign.Centre)]
    [InlineData(TextAlign.End)]
    public void Icons_stand_in_the_middle_between_their_neighbours(TextAlign align)
    {
        const string Square = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="-50 -50 100 100"><rect x="-50" y="-50" width="100" height="100" fill="#EE4B4B"/></svg>""";
        // Equal digits on both sides have equal blank edges, so the two gaps can be compared.
        // Without an outline the ink ends where the digit does.
        var text = new TextLayout("0<sprite name=\"Gem\">0", new() { Size = 100, Align = align, IsOutlined = false }, 600, Art(("icons/Gem", Square)).Pictures);
        using var bitmap = new SKBitmap(600, 200);
        using var canvas = new SKCanvas(bitmap);
        text.Draw(canvas);
        var inked = Enumerable.Range(0, 600).Where(x => Column(x).Any(static c => c.Alpha > 128)).ToList();
        // Finds the icon by its low share of blue, 0x4B, which the colour of the digits must not
        // have.
        var red = inked.FindAll(x => Column(x).Any(static c => c is { Alpha: > 128, Blue: < 128 }));
        // Measures from the last inked column before the icon and to the first one after it. A
        // value of 1 means that they touch.
        var (before, after) = (red[0] - inked.FindLast(x => x < red[0]), inked.Find(x => x > red[^1]) - red[^1]);
        Assert.InRange(before, 1, 20);
        Assert.InRange(after, before - 2, before + 2);

        IEnumerable<SKColor> Column(int x) => Enumerable.Range(0, 200).Select(y => bitmap.GetPixel(x, y));
    }

    /// <summary>Each text gets ten pixels less than it needs for a single line.</summary>
    [Theory]
    [InlineData(TextAlign.Centre, "How many stars does the castle deserve?", "the")]
    [InlineData(TextAlign.Centre, "Clear level 5 to unlock", "to")]
    [InlineData(TextAlign.Centre, "Three towers! Now they need a place.", "Now")]
    [InlineData(TextAlign.Centre, "Well! Now all the towers need a place.", "towers")]
    [InlineData(TextAlign.Start, "How many stars does the castle deserve?", "castle")]
    public void Centred_lines_part_sentences_or_are_about_equally_long_and_keep_numbers_with_their_words(TextAlign align, string text, string secondLine)
    {
        var (style, pictures) = (new TextStyle { Size = 40, Align = align }, Art().Pictures);
        // A width of 0 sets no limit, so this layout yields the length of the text in one line.
        var width = new TextLayout(text, style, 0, pictures).Width - 10;
        var layout = TextFit.Fit(text, style, width, 200, wraps: true, pictures, rightToLeft: false);
        // The second line begins at the first letter whose caret stands lower than that of letter
        // 0. In the cases above, "Three towers!" is long enough to stand alone, whereas "Well!" is
        // not and the lines are evened out instead; "level 5" stays together.
        var begin = Enumerable.Range(0, text.Length).First(letter => layout.CaretAt(letter).Y > layout.CaretAt(0).Y);
        Assert.Equal((2, secondLine), (layout.Lines, text[begin..].Split(' ')[0]));
    }

    /// <summary>
    /// The text fits into two lines, but not into one, where the end has to be dropped. Balance
    /// runs afterwards and must keep that answer.
    /// </summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(1, true)]
    public void Only_a_text_that_ends_in_dots_is_cut(int lines, bool isCut) =>
        Assert.Equal(isCut, new TextLayout("Climb for free in 05:12:33", new() { Size = 40, Align = TextAlign.Centre }, 400, Art().Pictures, mostLines: lines).Balance().IsCut);

    [Fact]
    public void Lines_of_equal_length_break_no_word()
    {
        // Builds a new layout for each value, so that Balance cannot affect the one it is compared
        // with.
        TextLayout Lay() => new("Ngày 3", new() { Size = 33, Align = TextAlign.Centre }, 106, Art().Pictures);
        // The two words already stand in two lines. A narrower balanced layout would have to split
        // the longer word, so the width must stay as it was.
        Assert.Equal((2, Lay().Width), (Lay().Lines, Lay().Balance().Width));
    }

    /// <summary>
    /// A closing tag returns to the colour outside it, so z is red again after the green y. A
    /// "&lt;" that begins no tag stays in the text.
    /// </summary>
    [Theory]
    [InlineData("plain", "plain")]
    [InlineData("a<#f5b942>b</color>c", "a|b:f5b942|c")]
    [InlineData("<color=#ff0000>x<#00ff00>y</color>z</color>", "x:ff0000|y:00ff00|z:ff0000")]
    [InlineData("3 <sprite name=\"Gem\"> < 4", "3 |[Gem]| < 4")]
    public void Tags_colour_and_illustrate_a_text(string text, string expected) =>
        Assert.Equal(expected, string.Join('|', RichText.Parse(text).Select(r =>
            r.Icon is not null ? $"[{r.Icon}]" : r.Colour is { } c ? $"{r.Text}:{c.ToString()[3..]}" : r.Text)));
}
