/*
 * Pins down when objects and their components wake, switch, die and live again, and how scenes and
 * parents affect them. Most tests build a small tree, change it, run frames and compare what a
 * Probe wrote into a list with the exact order expected. Destruction has two stages that the tests
 * keep apart: comparisons with null answer at once, while the hooks run at the end of the frame. A
 * test that wants to see the hooks must therefore run one more frame.
 */
namespace WindingKeep.Tests;

public class ObjectLifeTests
{
    [Fact]
    public void A_destroyed_object_is_null_at_once_and_told_at_the_end_of_the_frame()
    {
        using var world = new World();
        var told = new List<string>();
        var parent = world.Create("Parent");
        var child = world.AddProbe("Child", told, parent);
        var names = new Dictionary<Component, string> { [child] = "still a key" };
        world.Frame(TestWorlds.Frame);
        // The hooks of coming to life are dropped, so that only those of the destruction are
        // compared.
        told.Clear();

        parent.Destroy();
        Assert.True(parent == null && child == null && child!.Object == null);
        // The cast hides the component's own comparison with null from the compiler, so Exists has
        // to find out at run time that the object is gone.
        Assert.False(((object)child).Exists());
        // Equality and hash code must not change with the destruction, or dictionaries keyed by
        // components could no longer find their entries.
        Assert.Equal("still a key", names[child]);
        Assert.Empty(told);
        world.Frame(TestWorlds.Frame);
        Assert.Equal(["Child disable", "Child destroy"], told);
    }

    /// <summary>
    /// DestroyChildren runs on another thread, so if it never came back, the timeout could still
    /// fail the test instead of hanging the run.
    /// </summary>
    [Fact(Timeout = 5000)]
    public async Task Who_clears_up_below_something_that_is_gone_is_done_at_once()
    {
        using var world = new World();
        var parent = world.Create("Parent");
        var layer = parent.CreateChild("Layer");
        layer.CreateChild("Flying");
        parent.Destroy();
        await Task.Run(layer.DestroyChildren);
        Assert.True(layer == null);
    }

    /// <summary>
    /// The end of the using block disposes the world, which calls the Ending handlers. The first
    /// one throws, yet the second must run and the exception must not leave Dispose.
    /// </summary>
    [Fact]
    public void Who_fails_at_the_end_keeps_nobody_else_from_saving()
    {
        var saved = false;
        using (var world = new World())
        {
            world.Log.Written += static (_, _) => { };
            world.Ending += static () => throw new InvalidOperationException("full");
            world.Ending += () => saved = true;
        }
        Assert.True(saved);
    }

    [Fact]
    public void Switches_of_parents_reach_everything_below()
    {
        using var world = new World();
        var told = new List<string>();
        var parent = world.Create("Parent", active: false);
        var child = world.AddProbe("Child", told, parent);
        // Below an inactive parent not even the wake hook runs; it waits for the parent to be
        // switched on.
        Assert.Empty(told);
        parent.SetActive(true);
        child.Enabled = false;
        child.Enabled = true;
        parent.SetActive(false);
        world.Frame(TestWorlds.Frame);
        // There is no start between these notes, because the child is off again before the first
        // frame.
        Assert.Equal(["Child wake", "Child enable", "Child disable", "Child enable", "Child disable"], told);
    }

    [Fact]
    public void Who_switches_itself_off_while_it_wakes_is_not_run()
    {
        using var world = new World();
        var told = new List<string>();
        var parent = world.Create("Parent", active: false);
        var child = world.AddProbe("Child", told, parent);
        // Turns the child off during wake and would turn it on again in any other hook, so a
        // single hook too many would show up in the list.
        child.Does = hook => child.Object.SetActive(hook != "wake");
        parent.SetActive(true);
        world.Frame(TestWorlds.Frame);
        Assert.Equal(["Child wake"], told);
    }

    [Fact]
    public void A_second_single_destroys_itself_and_a_late_one_takes_over()
    {
        using var world = new World().Entered();
        var warnings = 0;
        world.Log.Written += (_, _) => warnings++;
        var first = world.Create<Manager>();
        var second = world.Create<Manager>();
        // The second manager is destroyed while it is being created and its OnFirstWake never
        // runs. Its fields can still be read, because only the comparison with null changes.
        Assert.True(second == null && Manager.Instance == first && second!.Wakes == 0);
        Assert.Equal(1, warnings);

        first.Object.Destroy();
        Assert.Null(Manager.Instance);
        var third = world.Create<Manager>();
        // The first manager's destruction is finished in this frame, after the third has taken
        // over, and must not clear the instance that now belongs to the third.
        world.Frame(TestWorlds.Frame);
        Assert.Same(third, Manager.Instance);
    }

    [Fact]
    public void A_remembered_life_is_over_when_the_object_lives_again()
    {
        using var world = new World().Entered();
        var unit = world.Create<Manager>();
        Life<Manager> remembered = unit;
        var called = 0;
        // The two delays add 1 and 10, so the total tells which of them ran. A result of 10 means
        // that only the one allowed to outlive the object's life was called.
        Delay.Game(unit, 0.1f, () => called++);
        Delay.Game(unit, 0.1f, () => called += 10, outliving: true);
        Assert.Same(unit, remembered.Value);

        unit.Object.NewLife();
        Assert.Null(remembered.Value);
        for (var i = 0; i < 10; i++) world.Frame(TestWorlds.Frame);
        Assert.Equal(10, called);
    }

    [Fact]
    public void Loading_a_scene_keeps_only_what_is_persistent()
    {
        using var world = new World();
        var kept = world.Create("Kept");
        kept.Persistent = true;
        var lost = world.Create("Lost");
        world.DefineScene(1, () => world.Create("New"));
        var load = world.LoadScene(1);
        // Loading only asks for the change; the frame that follows carries it out.
        Assert.False(load.Done);
        world.Frame(TestWorlds.Frame);
        Assert.True(load.Done && lost == null);
        Assert.Equal(["Kept", "New"], world.Roots.Select(r => r.Name));
    }

    [Fact]
    public void Places_turn_and_scale_with_their_parents()
    {
        using var world = new World();
        var parent = world.Create("Parent");
        var child = world.Create("Child", parent);
        child.LocalPosition = new Vector3(1, 0, 0);
        parent.LocalPosition = new Vector3(10, 0, 5);
        parent.LocalRotation = new Vector3(0, 90, 0);
        parent.LocalScale = new Vector3(2);
        // The child's (1, 0, 0) is scaled to (2, 0, 0), turned by 90 degrees about Y to (0, 0, -2)
        // and moved by (10, 0, 5), which gives (10, 0, 3).
        Near(new Vector3(10, 0, 3), child.Position);

        // Without a parent, local and world values are the same, so the local ones must take over
        // the place, turn and scale that the parent used to give.
        child.SetParent(null, keepWorld: true);
        Near(new Vector3(10, 0, 3), child.LocalPosition);
        Near(new Vector3(2), child.LocalScale);
        Near(Vector3.UnitX, child.Forward);

        // Turning goes through sines and cosines, so the places are compared with a small
        // tolerance.
        static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"{expected} expected, {actual} found");
    }

    sealed class Manager : SingletonMono<Manager>
    {
        public int Wakes { get; private set; }
        protected override void OnFirstWake() => Wakes++;
    }
}
