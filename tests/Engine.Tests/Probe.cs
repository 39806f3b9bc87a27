/*
 * Lets tests see the life of a component from outside: each hook goes through one method that
 * writes the object's name and the hook into a list and then runs the test's own reaction.
 * AddProbe puts such a component on a new object.
 */
namespace WindingKeep.Tests;

/// <summary>Notes which of its hooks were called.</summary>
sealed class Probe : Component
{
    public List<string> Told { get; set; } = [];
    public Action<string>? Does { get; set; }

    /// <summary>
    /// The note is written before the reaction runs, so it stays in the list and in order even if
    /// the reaction switches the object off.
    /// </summary>
    void Tell(string hook)
    {
        Told.Add($"{Name} {hook}");
        Does?.Invoke(hook);
    }

    protected override void OnWake() => Tell("wake");
    protected override void OnEnable() => Tell("enable");
    protected override void OnStart() => Tell("start");
    protected override void OnStep() => Tell("step");
    protected override void OnLateStep() => Tell("late step");
    protected override void OnUpdate() => Tell("update");
    protected override void OnLateUpdate() => Tell("late update");
    protected override void OnDisable() => Tell("disable");
    protected override void OnDestroy() => Tell("destroy");
}

static class TestWorlds
{
    public const double Frame = Clock.UsualFrame;

    /// <summary>
    /// The list belongs to the caller. Several probes may share it, since each note begins with the
    /// name of its object.
    /// </summary>
    public static Probe AddProbe(this World world, string name, List<string> told, SceneObject? parent = null, Action<string>? does = null)
    {
        var thing = world.Create(name, parent);
        return thing.Add<Probe>(p => (p.Does, p.Told) = (does, told));
    }
}
