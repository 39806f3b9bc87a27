/*
 * Checks how an interface is turned for scripts read from the right. Page first sets the reading
 * direction, which is reached statically through Label, and then builds a box 1000 wide; the tests
 * add components to it and compare places, fill directions and padding. Where ReadingOrder is
 * added, it acts on what the page holds.
 */
namespace WindingKeep.Tests;

public sealed class ReadingOrderTests : BareInterface
{
    SceneObject Page(bool fromRight)
    {
        Label.Reading.Value.RightToLeft = fromRight;
        return Root.AddBox("page", 0, 0, 1000, 400);
    }

    /// <summary>
    /// With boxes 100 wide and gaps of 100 the centres lie at 50 and 250. Read from the right they
    /// are measured from the other edge: 1000 - 50 = 950 and 1000 - 250 = 750.
    /// </summary>
    [Theory]
    [InlineData(false, 50, 250)]
    [InlineData(true, 950, 750)]
    public void A_line_is_turned_with_the_script(bool fromRight, float first, float second)
    {
        var page = Page(fromRight);
        page.Add<ReadingOrder>();
        page.Add<TarvikGridLayoutGroup>(l => l.Spacing = new Vector2(100));
        var (icon, text) = (page.AddBox("icon", 0, 0, 100, 100), page.AddBox("text", 0, 0, 100, 100));
        World.Frame(Clock.UsualFrame);
        Assert.Equal((first, second), (icon.Position.X, text.Position.X));
    }

    [Theory]
    [InlineData(false, SliderDirection.LeftToRight)]
    [InlineData(true, SliderDirection.RightToLeft)]
    public void Some_things_are_only_shown_to_those_who_read_from_the_right(bool fromRight, SliderDirection fills)
    {
        var page = Page(fromRight);
        var mark = page.AddBox("mark", 0, 0, 100, 100);
        // The mark starts out hidden, so in the right-to-left case it is ReadingOrder that has to
        // switch it on.
        mark.SetActive(false);
        page.Add<ReadingOrder>(r => r.RtlObjToogle = [mark]);
        var mask = page.AddBox("window", 0, 0, 100, 100).Add<Mask>();
        var share = mask.Object.Add<TarvikSliderByRectMask>(s => (s.rectMask, s.value) = (mask, 0.25f));
        World.Frame(Clock.UsualFrame);
        Assert.Equal((fromRight, fills, share.GetPaddingByValue(0.25f, 100, 100)), (mark.Active, share.direction, mask.Padding));
    }

    [Fact]
    public void Places_change_sides_and_what_is_stretched_stays()
    {
        var page = Page(fromRight: true);
        page.Add<ReadingOrder>();
        var thing = page.AddBox("thing", 0, 0, 100, 50).Rect!;
        (thing.AnchorMin, thing.AnchorMax, thing.Pivot) = (new Vector2(0.1f, 0.5f), new Vector2(0.1f, 0.5f), new Vector2(0.2f, 0.5f));
        thing.AnchoredPosition = new Vector2(30, 5);
        // Mirroring takes the horizontal anchors and pivot from 1 (0.1 to 0.9, 0.2 to 0.8) and
        // negates the offset, 30 to -30. Vertical values stay as they are.
        thing.Mirror();
        Assert.Equal((new Vector2(0.9f, 0.5f), new Vector2(0.8f, 0.5f), new Vector2(-30, 5)), (thing.AnchorMin, thing.Pivot, Vector2.Round(thing.AnchoredPosition)));
        var filled = page.AddFilled("filled", 10, 0, 10).Rect!;
        // 1000 less 10 on either side leaves 980 around the centre, 500, whichever way the page
        // reads.
        Assert.Equal((500, 980), (filled.Object.Position.X, filled.Width));
        var slider = page.AddSlider(0, 0, 400, 0.3f, _ => { });
        // Only the side from which the slider fills is turned; the amount stays 0.3.
        Assert.Equal((FillFrom.Right, 0.3f), (slider.Fill!.FillFrom, slider.Fill.FillAmount));
    }
}
