/*
 * Checks the components that fit rectangles to a proportion, to the room above a banner and to the
 * screen's safe area. Each test builds boxes under Root, adds the component, and compares sizes
 * and places on the canvas. Some results are there as soon as the component is added; others need
 * World.Frame, because the component looks at the layout or the window once frames pass.
 */
namespace WindingKeep.Tests;

public sealed class ScreenFitTests : BareInterface
{
    /// <summary>
    /// The box starts at 100 x 80 in a parent of 600 x 300. Width in control gives 100 / 2 = 50
    /// high, height in control 80 * 2 = 160 wide; at ratio 1 fitting gives 300 x 300 and enveloping
    /// 600 x 600. In the last two cases the condition isn't met, so the box takes the parent's 600
    /// x 300 instead of 600 x 200 or 300 x 300.
    /// </summary>
    [Theory]
    [InlineData(AspectMode.WidthControlsHeight, ActiveCondition.Always, 2, 100, 50)]
    [InlineData(AspectMode.HeightControlsWidth, ActiveCondition.Always, 2, 160, 80)]
    [InlineData(AspectMode.FitInParent, ActiveCondition.Always, 1, 300, 300)]
    [InlineData(AspectMode.EnvelopeParent, ActiveCondition.Always, 1, 600, 600)]
    [InlineData(AspectMode.FitInParent, ActiveCondition.LargerRatio, 3, 600, 300)]
    [InlineData(AspectMode.FitInParent, ActiveCondition.SmallerRatio, 1, 600, 300)]
    public void A_rectangle_keeps_its_proportions(AspectMode mode, ActiveCondition condition, float ratio, float width, float height)
    {
        var thing = Root.AddBox("parent", 0, 0, 600, 300).AddBox("thing", 0, 0, 100, 80);
        thing.Add<TarvikAspectFitter>(f => (f.ActiveCondition, f.aspectRatio, f.aspectMode) = (condition, ratio, mode));
        // No frame has passed, so the size must be applied while the component is being added.
        Assert.Equal(new Vector2(width, height), thing.Rect!.Size);
    }

    [Fact]
    public void What_no_layout_may_move_keeps_its_place()
    {
        var group = Root.AddBox("group", 0, 0, 600, 300);
        group.Add<VerticalLayout>();
        group.Add<DisableLayoutGroup>();
        var thing = group.AddBox("thing", 200, 100, 100, 80);
        // Noted before the frame, since a working VerticalLayout would move the box during it.
        var place = thing.Position;
        World.Frame(Clock.UsualFrame);
        Assert.Equal(place, thing.Position);
    }

    [Theory]
    [InlineData(420, 169)]
    [InlineData(640, 200)]
    public void Everything_is_seen_above_a_banner(float dots, float banner)
    {
        var isShown = true;
        World.Screen.DotsPerInch = dots;
        var thing = Root.AddFilled("screen");
        var fitter = thing.Add<TarvikAspectFitterAdBanner>(f => (f.HasBanner, f.aspectMode) = (() => isShown, AspectMode.FitInParent));
        Assert.Equal(banner, fitter.bannerHeight);
        var (min, size) = thing.Rect!.OnCanvas;
        Assert.Equal((banner, 1920), (MathF.Round(min.Y), MathF.Round(min.Y + size.Y)));
        // The rectangle is scaled and not made smaller: its own height stays 1920, while on the
        // canvas it spans only from the banner to the top, 1920 - 169 = 1751 in the first case.
        Assert.Equal(1920, thing.Rect.Height, 0.1f);
        isShown = false;
        // Nobody tells the fitter that the banner has gone. It has to ask HasBanner again by
        // itself, and these frames give it time to do so.
        for (var i = 0; i < 70; i++) World.Frame(Clock.UsualFrame);
        Assert.Equal((0, Canvas.Size, Vector3.One), (fitter.bannerHeight, thing.Rect.Size, thing.LocalScale));
    }

    [Fact]
    public void The_safe_area_is_kept_when_the_window_changes()
    {
        var part = Root.AddFilled("part");
        Root.Add<CanvasHelper>();
        part.Add<SafeAreaHelper>();
        var (told, turned) = (0, "");
        CanvasHelper.onResolutionChange += () => told++;
        CanvasHelper.onOrientationChange += () => turned += CanvasHelper.isLandscape ? "lies " : "stands ";
        World.Frame(Clock.UsualFrame);
        Assert.Equal(Canvas.Size, part.Rect!.Size);
        (World.Screen.Size, World.Screen.SafeArea) = (new Vector2(540, 960), (new Vector2(0, 48), new Vector2(540, 864)));
        World.Frame(Clock.UsualFrame);
        // Anchors are shares of the window: 48 / 960 = 0.05 below and (48 + 864) / 960 = 0.95
        // above.
        Assert.Equal((0.05f, 0.95f, 1), (MathF.Round(part.Rect.AnchorMin.Y, 3), MathF.Round(part.Rect.AnchorMax.Y, 3), told));
        foreach (var size in (Vector2[])[new(960, 540), new(1280, 720), new(540, 960)])
        {
            World.Screen.Size = size;
            World.Frame(Clock.UsualFrame);
        }
        // Each of the three sizes is a change of resolution, which makes 1 + 3 = 4. From 960 x 540
        // to 1280 x 720 the window stays on its side, so the orientation is told only twice.
        Assert.Equal((4, "lies stands "), (told, turned));
    }
}
