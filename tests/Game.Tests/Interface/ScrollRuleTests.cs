/*
 * Checks where a vertical list comes to rest under the wheel, under centring, after a push and
 * with content shorter than the view. The constructor builds one list and runs it briefly, and
 * each test changes its settings before acting. With 2000 of content in a view of 500 there are
 * 1500 to scroll; the normalized position is 1 at the top and 0 at the lower end.
 */
namespace WindingKeep.Tests;

/// <summary>A view of 600 x 500 on content that is 2000 high.</summary>
public sealed class ScrollRuleTests : BareInterface
{
    readonly TarvikScrollRect scroll;

    public ScrollRuleTests()
    {
        scroll = Root.AddScroll(0, 0, 600, 500, 2000);
        Run(0.1);
    }

    /// <summary>
    /// 0 at the top, growing as the list moves on towards its end; negative when it is pulled
    /// beyond the top.
    /// </summary>
    float Place => scroll.content!.AnchoredPosition.Y;

    /// <summary>
    /// One notch is worth 160. Turned towards the top, where the list already stands, it is stopped
    /// at 0, springs back from -160, or stays at -160, depending on the type.
    /// </summary>
    [Theory]
    [InlineData(MovementType.Clamped, -1, 160, 160)]
    [InlineData(MovementType.Clamped, 1, 0, 0)]
    [InlineData(MovementType.Elastic, 1, -160, 0)]
    [InlineData(MovementType.Unrestricted, 1, -160, -160)]
    public void The_wheel_respects_the_ends_as_the_list_does(MovementType type, float notches, float first, float last)
    {
        scroll.movementType = type;
        World.Input.TurnWheel(new Vector2(300, Canvas.Height - 250), notches);
        Run(Clock.UsualFrame);
        // A spring already pulls the list back in the same frame.
        Assert.Equal(first, Place, 10f);
        Run(2);
        Assert.Equal(last, Place, 0.1f);
    }

    /// <summary>
    /// The middle of the row is brought to the middle of the view: for top 950 that is 1000 - 250 =
    /// 750, and 1 - 750 / 1500 = 0.5. For top 0 it is 50 - 250 = -200, giving 1.1333, which
    /// clamping cuts to 1.
    /// </summary>
    [Theory]
    [InlineData(0, true, 1)]
    [InlineData(0, false, 1.1333f)]
    [InlineData(950, true, 0.5f)]
    [InlineData(1900, true, 0)]
    [InlineData(1900, false, -0.1333f)]
    public void A_row_is_brought_to_the_middle_as_far_as_the_list_goes(float top, bool clamp, float place)
    {
        var row = scroll.content!.Object.AddBox("row", 0, top, 600, 100).Rect!;
        scroll.CenterOnRectTransform(row, clamp);
        Assert.Equal(place, scroll.verticalNormalizedPosition, 0.001f);
    }

    [Theory]
    [InlineData(true, 0.135f)]
    [InlineData(false, 0)]
    public void A_list_that_is_let_go_slows_down(bool inertia, float left)
    {
        (scroll.inertia, scroll.movementType) = (inertia, MovementType.Unrestricted);
        // Unrestricted movement keeps the ends out of it, so only inertia acts: after one second
        // 135 of 1000 are left, or nothing without inertia.
        scroll.Velocity = new Vector2(0, 1000);
        Run(1);
        Assert.Equal(left, scroll.Velocity.Y / 1000, 0.002f);
    }

    [Theory]
    [InlineData(false, false, false, false)]
    [InlineData(true, false, false, true)]
    [InlineData(true, true, false, true)]
    [InlineData(true, false, true, false)]
    public void What_reaches_beyond_a_short_content_counts_when_asked_for(bool checks, bool sleeps, bool isExcluded, bool needs)
    {
        // The content, 300, fits into the view of 500, while its child reaches down to 900. The
        // child counts even when inactive, but not when excluded.
        scroll.content!.SetSize(600, 300);
        var child = scroll.content.Object.AddBox("child", 0, 0, 600, 900);
        child.SetActive(!sleeps);
        if (isExcluded) scroll.SetExcludeTransform(child.Rect!);
        scroll.CheckAllBoundContent = checks;
        Assert.Equal(needs, scroll.vNeedScrollContent);
    }

    [Fact]
    public void Where_there_is_nothing_to_scroll_the_place_is_the_lower_end()
    {
        scroll.content!.SetSize(600, 300);
        // Without a range there is nothing to take a share of, so the 0.7 has no effect and the
        // list stays put.
        scroll.verticalNormalizedPosition = 0.7f;
        Assert.Equal((0, 0), (scroll.verticalNormalizedPosition, Place));
    }
}
