/*
 * Checks the way from the pointer to the board: how input shows up frame by frame, how colliders
 * are hit and searched, and how the camera turns board places into canvas places. Input and
 * movement are set between frames, and the world evaluates them in its next frame, whereas the
 * searches in Picking answer at once.
 */
namespace WindingKeep.Tests;

public class InputAndPickingTests
{
    [Fact]
    public void A_press_shows_for_one_frame_and_a_lost_focus_lets_go()
    {
        using var world = new World();
        var flags = new List<string>();
        var watcher = world.AddProbe("Watcher", [], does: hook =>
        {
            var input = world.Input;
            // One letter for each state that holds in this update. Losing the focus must release
            // both the pointer and the Escape key, for a single frame, while the position stays.
            if (hook == "update") flags.Add($"{(input.Pressed ? "P" : "")}{(input.Held ? "H" : "")}{(input.Released ? "R" : "")}{(input.KeyReleased(Key.Escape) ? "E" : "")}");
        });
        world.Input.PointerDown(new Vector2(5, 6));
        world.Frame(TestWorlds.Frame);
        world.Frame(TestWorlds.Frame);
        world.Input.KeyDown(Key.Escape);
        world.Frame(TestWorlds.Frame);
        world.Input.LoseFocus();
        world.Frame(TestWorlds.Frame);
        world.Frame(TestWorlds.Frame);
        Assert.Equal(["PH", "H", "H", "RE", ""], flags);
        Assert.Equal(new Vector2(5, 6), world.Input.Position);
    }

    [Fact]
    public void A_fast_shot_touches_what_lies_on_its_way_once_and_in_order()
    {
        using var world = new World();
        var far = Target(world, "Far", 6);
        var near = Target(world, "Near", 3);
        var shot = world.Create("Shot");
        var hits = new List<string>();
        shot.Add<Hitter>(h => h.Hits = hits);
        shot.Add<Collider>(c => (c.Radius, c.Watches) = (0.1f, LayerMask.Bot));
        // This frame gives the path its beginning at z 0. After the jump neither end touches a
        // target, so only a test of the whole way between them finds both.
        world.Frame(TestWorlds.Frame);
        shot.Position = new Vector3(0, 0, 10);
        world.Frame(TestWorlds.Frame);
        // A further frame without movement must not report the hits again. Near comes first
        // although Far was created first.
        world.Frame(TestWorlds.Frame);
        Assert.Equal(["Near", "Far"], hits);

        // The searches write into this array and return the number found. The shot at z 10 also
        // lies on the ray but is not counted, and a destroyed target vanishes without another
        // frame.
        var found = new Collider?[4];
        Assert.Equal(1, world.Picking.OverlapCircle(new Vector3(0, 0, 3), 0.2f, LayerMask.Bot, found));
        Assert.Equal("Near", found[0]!.Name);
        Assert.Equal(2, world.Picking.Ray(Vector3.Zero, Vector3.UnitZ, 20, LayerMask.Bot, found));
        near.Destroy();
        Assert.Equal(1, world.Picking.Ray(Vector3.Zero, Vector3.UnitZ, 20, LayerMask.Bot, found));
        Assert.Equal(0, world.Picking.Ray(Vector3.Zero, Vector3.UnitZ, 20, LayerMask.Tower, found));
        Assert.True(far != null);
    }

    static SceneObject Target(World world, string name, float z)
    {
        var target = world.Create(name);
        target.Layer = ObjectLayer.Bot;
        target.Position = new Vector3(0, 0, z);
        target.Add<Collider>(c => c.Radius = 0.3f);
        return target;
    }

    sealed class Hitter : Component, ITriggerReceiver
    {
        public List<string> Hits { get; set; } = [];
        public void OnTriggerEnter(Collider other) => Hits.Add(other.Name);
    }

    [Fact]
    public void The_board_lies_with_x_down_and_z_to_the_right()
    {
        // The camera's place appears in the middle, at (540, 960). Size 8 is half the visible
        // height in cells, so a cell measures 1920 / 16 = 120 pixels. Canvas y grows upwards: one
        // cell down the board gives 840.
        var camera = new BoardCamera { Position = new Vector3(4, 0, 3), Size = 8 };
        var below = camera.WorldToCanvasPosition(new Vector3(5, 0, 3));
        var right = camera.WorldToCanvasPosition(new Vector3(4, 0, 4));
        Assert.Equal(new Vector2(540, 840), below);
        Assert.Equal(new Vector2(660, 960), right);
        Assert.Equal(new Vector3(5, 0, 3), camera.CanvasToBoard(below));
    }
}
