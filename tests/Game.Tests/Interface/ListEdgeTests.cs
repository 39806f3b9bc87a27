/*
 * Checks what accompanies a scrolling list: marks for more content, the scrollbar, the tweener
 * that moves the list and the occlusion that puts distant rows to sleep. Position 1 is the top of
 * a list and 0 its bottom. These helpers react while the world runs, so the tests call Run after a
 * change and before they look.
 */
namespace WindingKeep.Tests;

public sealed class ListEdgeTests : BareInterface
{
    [Theory]
    [InlineData(2000, 0.05f, false, true)]
    [InlineData(2000, 0.5f, true, true)]
    [InlineData(2000, 0.95f, true, false)]
    [InlineData(500, 0.5f, false, false)]
    public void Marks_say_where_there_is_more(float height, float place, bool below, bool above)
    {
        // The window is 500 high, so 1500 of the 2000 are hidden. At 0.05 the end is 75 units
        // away, which already counts as reached. Content of 500 just fits and needs no marks.
        var scroll = Root.AddScroll(0, 0, 600, 500, height);
        var marks = scroll.AddMarkers();
        Run(0.1);
        scroll.verticalNormalizedPosition = place;
        Run(0.1);
        Assert.Equal((below, above), (marks.downNotice!.Active, marks.upNotice!.Active));
    }

    [Fact]
    public void A_bar_shows_what_is_seen_and_moves_the_list()
    {
        var scroll = Root.AddScroll(0, 0, 600, 500, 2000);
        var bar = scroll.AddScrollbar();
        Run(0.1);
        // 500 of 2000 units are seen, hence the size 0.25.
        Assert.Equal((true, 0.25f, 1), (bar.Object.Active, bar.Size, bar.Value));
        // A press on the bar at half its height takes the list to the middle.
        World.Input.PointerDown(new Vector2(595, Canvas.Height - 250));
        World.Input.PointerUp(new Vector2(595, Canvas.Height - 250));
        Run(0.1);
        Assert.Equal(0.5f, scroll.verticalNormalizedPosition, 0.01f);
        scroll.content!.SetSize(600, 400);
        Run(1);
        Assert.False(bar.Object.Active);
        // The content itself is only 400 high. With this switch its children count too, so a box
        // of 1000 brings the bar back with the size 500 / 1000.
        scroll.CheckAllBoundContent = true;
        var last = scroll.content.Object.AddBox("last", 0, 0, 600, 1000);
        Run(0.1);
        Assert.Equal(0.5f, bar.Size, 0.001f);
        Assert.True(bar.Object.Active);
        last.Destroy();
        Run(0.1);
        Assert.False(bar.Object.Active);
    }

    [Theory]
    [InlineData(0.25, 0.70711f)]
    [InlineData(0.6, 1)]
    public void A_list_moves_as_fast_as_the_way_is_long(double seconds, float share)
    {
        var scroll = Root.AddScroll(0, 0, 600, 500, 2500);
        var tweener = scroll.Object.Add<TarvikScrollRectTweener>(t => t.disableDragWhileTweening = true);
        Run(0.1);
        // The way from top to bottom is 2500 - 500 = 2000 units and takes half a second.
        Assert.Equal(0.5f, tweener.GetScrollDuration(new Vector2(tweener.GetCurrentPos().X, 0)), 0.001f);
        tweener.ScrollVertical(0);
        // After half the time sin(45°) = 0.70711 of the way is done, as the movement slows down
        // towards its end. 0.6 seconds are more than it needs.
        Run(seconds);
        // The list takes its first step at once, so it is a frame ahead.
        Assert.Equal(1 - share, scroll.verticalNormalizedPosition, 0.04f);
        // Dragging is off during the movement and comes back when it is over.
        Assert.Equal(share == 1, scroll.vertical);
        tweener.StopScroll();
        var place = scroll.verticalNormalizedPosition;
        // 0.02 of 2000 is a way of 40 units, too short to start a movement, so place and dragging
        // stay as they are.
        tweener.ScrollVertical(place + 0.02f);
        Run(0.1);
        Assert.Equal((place, true), (scroll.verticalNormalizedPosition, scroll.vertical));
    }

    [Fact]
    public void Rows_beyond_the_edges_sleep_until_they_are_near()
    {
        var scroll = Root.AddColumn(0, 0, 600, 500, gap: 0);
        for (var i = 0; i < 50; i++) scroll.content!.Object.AddBox($"row{i}", 0, 0, 600, 100);
        var rows = scroll.content!.Object.Children;
        var sleep = scroll.Object.Add<TarvikUIScrollRectOcclusion>();
        Run(0.1);
        Assert.Equal(5000, scroll.content.Height);
        // Five rows of 100 fill the window; up to two more may be awake near its edges.
        Assert.InRange(rows.Count(static r => r.Active), 5, 7);
        scroll.verticalNormalizedPosition = 0;
        Run(0.1);
        Assert.Equal((false, true), (rows[0].Active, rows[49].Active));
        rows[49].Destroy();
        // Tells the occlusion that the rows have changed. The content then shrinks to 49 × 100.
        sleep.SetDirty();
        Run(0.2);
        Assert.Equal(4900, scroll.content.Height);
    }
}
