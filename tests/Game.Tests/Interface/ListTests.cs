/*
 * Checks lists, pages, grids and text fields as a player uses them, by sending pointer and key
 * events to World.Input. Drag does the touching: it presses at a fixed point that lies on the
 * widgets under test, moves, and lets go if asked. With no way to go it is a plain press, which
 * the text tests use to select their field. Input is followed by a Run before results are read,
 * since most of them appear only with the next frame.
 */
namespace WindingKeep.Tests;

public sealed class ListTests : BareInterface
{
    /// <summary>
    /// 300 from the left and 300 below the upper edge, as Y grows upwards.
    /// </summary>
    static readonly Vector2 inside = new(300, 1920 - 300);

    /// <summary>
    /// Of a way of 320 units the list follows only 300, because the first 20 are spent on starting
    /// the drag. A zero way skips that step, as a vector without length can't be normalized.
    /// </summary>
    void Drag(Vector2 way, bool letGo = true)
    {
        World.Input.PointerDown(inside);
        // This move begins the drag. Only the next one scrolls the list.
        if (way != Vector2.Zero) World.Input.PointerMove(inside + Vector2.Normalize(way) * 20);
        World.Input.PointerMove(inside + way);
        if (letGo) World.Input.PointerUp(inside + way);
        Run(Clock.UsualFrame);
    }

    [Fact]
    public void A_list_follows_the_finger_gives_way_beyond_its_end_and_springs_back()
    {
        var scroll = Root.AddScroll(0, 0, 600, 600, 2000);
        Run(0.1);
        Assert.Equal(1, scroll.verticalNormalizedPosition, 0.001f);
        Drag(new Vector2(0, 320), letGo: false);
        Assert.Equal(300, scroll.content!.AnchoredPosition.Y, 0.5f);
        World.Input.PointerUp(inside + new Vector2(0, 320));
        Run(3);
        // The list glides on after the finger has left, but not past its end at 2000 - 600 = 1400.
        Assert.InRange(scroll.content.AnchoredPosition.Y, 301, 1400);

        scroll.verticalNormalizedPosition = 1;
        Drag(new Vector2(0, -620), letGo: false);
        // The finger pulls 600 units beyond the end of a window of 600, and the list gives way
        // less and less: (1 - 1 / (600 × 0.55 / 600 + 1)) × 600, about 213.
        Assert.Equal(-(1 - 1 / 1.55f) * 600, scroll.content.AnchoredPosition.Y, 0.5f);
        World.Input.PointerUp(inside - new Vector2(0, 620));
        Run(3);
        Assert.Equal(0, scroll.content.AnchoredPosition.Y, 0.5f);
    }

    [Fact]
    public void A_list_that_is_touched_on_its_way_back_still_comes_to_its_end()
    {
        var scroll = Root.AddScroll(0, 0, 600, 600, 2000);
        Run(0.1);
        Drag(new Vector2(0, -620));
        // Touches the list one frame after it was let go, while it is still far beyond its end.
        // The touch must not stop the way back for good.
        Drag(Vector2.Zero);
        Assert.True(scroll.content!.AnchoredPosition.Y < -50);
        Run(1);
        Assert.Equal(0, scroll.content.AnchoredPosition.Y, 0.5f);
    }

    [Theory]
    [InlineData(-400, 100, 1, false)]
    [InlineData(-100, 400, 0, true)]
    [InlineData(-300, 300, 0, true)]
    public void A_drag_across_a_list_turns_the_page_around_it(float x, float y, int page, bool scrolls)
    {
        // The list lies inside the first page, so both could take the drag. The longer direction
        // decides, and if both are equal, the list scrolls.
        var (pages, inner) = Root.AddPages(0, 0, 600, 1000, 3);
        var list = inner[0].AddScroll(0, 0, 600, 1000, 3000);
        Run(0.1);
        Drag(new Vector2(x, y));
        Run(0.5);
        Assert.Equal(page, pages.TargetPanel);
        Assert.Equal(scrolls, list.content!.AnchoredPosition.Y > 50);
        Assert.Equal(page, pages.Place, 0.01f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Pages_come_to_rest_when_the_list_below_the_finger_goes(bool forGood)
    {
        var (pages, inner) = Root.AddPages(0, 0, 600, 1000, 3);
        var list = inner[0].AddScroll(0, 0, 600, 1000, 3000).Object;
        Run(0.1);
        // The finger holds the page between two places while the list that it touched is removed
        // or switched off.
        Drag(new Vector2(-250, 0), letGo: false);
        if (forGood) list.Destroy();
        else list.SetActive(false);
        Run(0.1);
        World.Input.PointerUp(inside);
        Run(1);
        // Which page wins is left open; it only matters that the pages don't stop halfway.
        Assert.Equal(pages.TargetPanel, pages.Place, 0.01f);
    }

    [Fact]
    public void A_thousand_rows_are_a_handful_of_objects()
    {
        var made = 0;
        var texts = new Dictionary<SceneObject, int>();
        // The first callback makes a row, the second fills it with a number. Rows are used again,
        // so the dictionary keeps the latest number of each object and made counts the objects.
        var list = Root.AddRowList(0, 0, 600, 700, 100, parent =>
        {
            made++;
            return parent.AddBox("row", 0, 0, 600, 90);
        }, (row, number) => texts[row] = number);
        list.Show(1000);
        Assert.Equal(100_000, list.Scroll.content!.Height);
        // Walks from top to bottom in 100 steps, a frame each, so that rows have to change their
        // numbers many times.
        for (var i = 0; i <= 100; i++)
        {
            list.Scroll.verticalNormalizedPosition = 1 - i / 100f;
            Run(Clock.UsualFrame);
        }
        // Seven rows of 100 fill the window of 700, and two more may be needed at the edges.
        Assert.InRange(made, 7, 9);
        Assert.Equal(999, texts.Values.Max());
        list.ScrollTo(500);
        // There is no Run before this line: ScrollTo has to fill the rows at once.
        Assert.Contains(500, texts.Values);
        list.Show(3);
        Run(2);
        // Rows that are no longer needed may stay as objects but must be inactive.
        Assert.Equal(3, list.Scroll.content.Object.Children.Count(c => c.Active));
    }

    [Theory]
    [InlineData(false, 180, 540, 900)]
    [InlineData(true, 900, 540, 180)]
    public void Columns_are_read_in_the_order_of_the_script(bool isFromRight, float first, float second, float third)
    {
        Label.Reading.Value.RightToLeft = isFromRight;
        Root.Add<ReadingOrder>();
        var places = new float[3];
        // The place is read while the row is being filled, so a row must stand in its column
        // before it gets its number. Each column is 1080 / 3 = 360 wide, which puts the middles at
        // 180, 540 and 900.
        Root.AddRowList(0, 0, 1080, 700, 100, static parent => parent.AddBox("row", 0, 0, 200, 90), (row, number) => places[number] = MiddleOf(row).X, columns: 3).Show(3);
        Assert.Equal([first, second, third], places);
    }

    [Theory]
    [InlineData(Constraint.FixedColumnCount, Axis.Horizontal, Corner.UpperLeft, 50, 50, 270, 50)]
    [InlineData(Constraint.FixedColumnCount, Axis.Horizontal, Corner.UpperRight, 270, 50, 50, 50)]
    [InlineData(Constraint.FixedRowCount, Axis.Vertical, Corner.LowerLeft, 50, 270, 50, 50)]
    [InlineData(Constraint.Flexible, Axis.Horizontal, Corner.UpperLeft, 50, 50, 270, 50)]
    public void A_grid_fills_its_cells_from_the_chosen_corner(Constraint constraint, Axis axis, Corner corner, float firstX, float firstY, float thirdX, float thirdY)
    {
        var grid = Root.AddBox("grid", 0, 0, 330, 330);
        // Cells are 100 wide here with a gap of 10, so the middles lie at 50, 160 and 270,
        // whatever size the boxes had. The three need 320 of the 330 units, and the rest stays
        // free at the right and below, even if filling starts there. Flexible finds by itself that
        // three fit.
        grid.Add<TarvikGridLayoutGroup>(g => (g.Spacing, g.Constraint, g.ConstraintCount, g.StartAxis, g.StartCorner) = (new Vector2(10), constraint, 3, axis, corner));
        var cells = Enumerable.Range(0, 3).Select(i => grid.AddBox($"cell{i}", 0, 0, 10, 10)).ToArray();
        Run(Clock.UsualFrame);
        Assert.Equal(new Vector2(firstX, firstY), MiddleOf(cells[0]));
        Assert.Equal(new Vector2(thirdX, thirdY), MiddleOf(cells[2]));
    }

    /// <summary>
    /// Gives the distance from the upper edge, so that expected values read like those passed to
    /// AddBox.
    /// </summary>
    static Vector2 MiddleOf(SceneObject cell) => new(cell.Position.X, Canvas.FromTop(cell.Position.Y));

    [Fact]
    public void A_typed_line_keeps_to_its_limit_and_whole_letters()
    {
        var field = Root.AddInput("name", 0, 240, 600, limit: 8);
        Drag(Vector2.Zero);
        Assert.True(field.IsSelected);
        // A typed line break is dropped. The hand with its skin colour consists of several
        // characters, yet one Backspace removes it whole.
        World.Input.Type("añ👍🏽\nb");
        World.Input.KeyDown(Key.Left);
        World.Input.KeyDown(Key.Backspace);
        Run(Clock.UsualFrame);
        Assert.Equal("añb", field.Text);
        // In pasted text a line break becomes a space. After "12 3" one of the 8 places is left,
        // too few for the hand, so the text is cut before it and the 4 behind it is lost as well.
        World.Input.Clipboard.Text = "12\n3👍🏽4\n";
        World.Input.KeyDown(Key.Paste);
        Run(Clock.UsualFrame);
        Assert.Equal("añ12 3b", field.Text);
        // A press outside the field ends the typing.
        World.Input.PointerDown(new Vector2(900, 100));
        Run(Clock.UsualFrame);
        Assert.False(field.IsSelected);
    }

    [Theory]
    [InlineData(false, Key.Left)]
    [InlineData(true, Key.Right)]
    public void An_arrow_leads_through_mixed_scripts_to_the_beginning(bool isFromRight, Key back)
    {
        Label.Reading.Value.RightToLeft = isFromRight;
        var field = Root.AddInput("name", 0, 240, 600);
        Drag(Vector2.Zero);
        const string Typed = "ab مرحبا 12 cd";
        World.Input.Type(Typed);
        // One key press for each character is enough to reach the beginning, although the line
        // changes its direction on the way. The x then shows where the caret stands in the stored
        // text, not just on the screen.
        foreach (var _ in Typed) World.Input.KeyDown(back);
        World.Input.Type("x");
        Run(Clock.UsualFrame);
        Assert.Equal("x" + Typed, field.Text);
    }

    [Fact]
    public void What_was_typed_is_taken_back_word_by_word()
    {
        var field = Root.AddInput("name", 0, 240, 600);
        Drag(Vector2.Zero);
        foreach (var letter in "one two") World.Input.Type(letter.ToString());
        World.Input.KeyDown(Key.MarkAll);
        World.Input.KeyDown(Key.Delete);
        var seen = new List<string>();
        // Letters typed one by one are taken back as words, and the deletion is a step of its own.
        // The first Undo brings back "one two", the next two remove a word each, and the fourth
        // finds nothing left to do.
        foreach (var key in (Key[])[Key.Undo, Key.Undo, Key.Undo, Key.Undo, Key.Redo, Key.Redo])
        {
            World.Input.KeyDown(key);
            Run(Clock.UsualFrame);
            seen.Add(field.Text);
        }
        Assert.Equal(["one two", "one", "", "", "one", "one two"], seen);
    }

    /// <summary>The caret never splits a sign that consists of several characters, whatever the direction of the text.</summary>
    [Theory]
    [InlineData("a👨‍👩‍👧b")]
    [InlineData("ae\u0301o\u0323\u0302b")]
    [InlineData("مَرْحَبًا hello يا👍🏽")]
    public void A_press_puts_the_caret_between_two_signs(string typed)
    {
        var field = Root.AddInput("name", 0, 240, 800);
        field.Text = typed;
        // The indices at which whole signs begin. The end of the text is not among them, so it is
        // allowed separately below.
        var places = System.Globalization.StringInfo.ParseCombiningCharacters(typed);
        var (corner, size) = field.Label.Rect.OnCanvas;
        // Presses every 7 units, up to a little beyond the end of the text. The typed bar marks in
        // the text where the caret was put.
        for (var x = 0f; x < field.Label.PreferredWidth + 20; x += 7)
        {
            World.Input.PointerDown(corner + new Vector2(x, size.Y / 2));
            World.Input.PointerUp(corner + new Vector2(x, size.Y / 2));
            World.Input.Type("|");
            Run(Clock.UsualFrame);
            var at = field.Text.IndexOf('|');
            Assert.True(at == typed.Length || places.Contains(at), $"At {x}: {field.Text}");
            World.Input.KeyDown(Key.Undo);
            // Two presses a frame apart mark a word, as the test of marking shows. Half a second
            // keeps these presses separate.
            Run(0.5);
            Assert.Equal(typed, field.Text);
        }
    }

    /// <summary>An Arabic word ends at its left, so the right arrow leads back into it.</summary>
    [Theory]
    [InlineData("abc", Key.Left, "abx")]
    [InlineData("ابت", Key.Right, "ابx")]
    public void An_arrow_leads_where_it_points(string typed, Key back, string changed)
    {
        var field = Root.AddInput("name", 0, 240, 600);
        Drag(Vector2.Zero);
        World.Input.Type(typed);
        // The caret goes back over the last letter, Delete removes this letter, and x takes its
        // place.
        World.Input.KeyDown(back);
        World.Input.KeyDown(Key.Delete);
        World.Input.Type("x");
        Run(Clock.UsualFrame);
        Assert.Equal(changed, field.Text);
    }

    /// <summary>Works as in any text field of a desktop. Arabic words continue to the left.</summary>
    [Theory]
    [InlineData("one two three", Key.Right, Key.Left)]
    [InlineData("واحد اثنان ثلاثة", Key.Left, Key.Right)]
    public void What_is_marked_is_copied_and_written_over(string typed, Key on, Key back)
    {
        var field = Root.AddInput("name", 0, 240, 800);
        var words = typed.Split(' ');
        Drag(Vector2.Zero);
        World.Input.Type(typed);
        // Marks the last word from the end backwards and cuts it, which leaves "one two ". Then
        // the first word is marked without the space behind it and replaced by the cut one: "three
        // two ".
        World.Input.KeyDown(back, marks: true, byWord: true);
        World.Input.KeyDown(Key.Cut);
        World.Input.KeyDown(Key.Home);
        World.Input.KeyDown(on, marks: true, byWord: true);
        World.Input.KeyDown(Key.Paste);
        Run(Clock.UsualFrame);
        Assert.Equal($"{words[2]} {words[1]} ", field.Text);

        // Three characters after the first word is inside the second: in "three two " index 8 lies
        // between w and o.
        var middle = field.Label.Layout.CaretAt(words[2].Length + 3);
        var (corner, size) = field.Label.Rect.OnCanvas;
        // Two quick presses mark the whole word under them, so Copy takes "two" and the typed x
        // replaces it.
        for (var press = 0; press < 2; press++)
        {
            World.Input.PointerDown(corner + new Vector2(middle.X, size.Y / 2));
            World.Input.PointerUp(corner + new Vector2(middle.X, size.Y / 2));
            Run(Clock.UsualFrame);
        }
        World.Input.KeyDown(Key.Copy);
        World.Input.Type("x");
        Run(Clock.UsualFrame);
        Assert.Equal((words[1], $"{words[2]} x "), (World.Input.Clipboard.Text, field.Text));
        World.Input.KeyDown(Key.MarkAll);
        World.Input.KeyDown(Key.Delete);
        Run(Clock.UsualFrame);
        Assert.Equal("", field.Text);
    }

    [Fact]
    public void A_line_that_is_longer_than_its_field_moves_with_the_caret()
    {
        var field = Root.AddInput("name", 0, 240, 600);
        Drag(Vector2.Zero);
        // A hundred characters, several times as wide as the field.
        World.Input.Type(string.Concat(Enumerable.Repeat("wide ", 20)));
        Run(Clock.UsualFrame);
        var window = field.Label.Object.Parent!.Rect!;
        // The caret stays at the right edge of the visible part, and the label is pushed to the
        // left by more than a whole width.
        Assert.InRange(field.Caret.Rect!.AnchoredPosition.X, window.Width - 20, window.Width);
        Assert.True(field.Label.Rect.AnchoredPosition.X < -window.Width);
        Assert.True(field.Caret.Active);
        World.Input.KeyDown(Key.Home);
        Run(Clock.UsualFrame);
        // Home brings the label all the way back, so that the line is seen from its first letter.
        Assert.Equal(0, field.Label.Rect.AnchoredPosition.X);
        Assert.InRange(field.Caret.Rect.AnchoredPosition.X, 0, 4);
    }
}
