namespace WindingKeep.Engine;

/// <summary>Arranges the children of its object, or sets the object's size, when something below it has changed.</summary>
public interface ILayout
{
    void Arrange();
}

/// <summary>Collects the layouts that must be worked out before the next frame is drawn, and runs them, the innermost first.</summary>
public sealed class LayoutQueue
{
    static readonly WorldLocal<LayoutQueue> queues = new(() => new LayoutQueue());

    readonly HashSet<SceneObject> marked = [];
    readonly List<SceneObject> round = [];

    /// <summary>Queues the layouts of an object and of its parents, because something of the object has changed.</summary>
    public static void Mark(SceneObject thing)
    {
        var queue = queues.In(thing.World);
        thing.World.Layout ??= queue.Run;
        for (var at = thing; at is not null && at.Rect is not null; at = at.Parent)
            if (at.Get<ILayout>() is not null) queue.marked.Add(at);
    }

    /// <summary>Works out the layouts of an object, of everything below it and of its parents now.</summary>
    public static void RunNow(SceneObject thing)
    {
        MarkBelow(thing);
        queues.In(thing.World).Run();
    }

    static void MarkBelow(SceneObject thing)
    {
        Mark(thing);
        foreach (var child in thing.Children) MarkBelow(child);
    }

    void Run()
    {
        const int MostRounds = 8;
        for (var rounds = 0; marked.Count > 0 && rounds < MostRounds; rounds++)
        {
            round.AddRange(marked);
            marked.Clear();
            round.Sort(static (a, b) => Depth(b).CompareTo(Depth(a)));
            foreach (var thing in round)
            {
                if (thing.Gone || !thing.ActiveInHierarchy) continue;
                foreach (var component in thing.Components)
                    if (component is ILayout layout && component.Enabled) thing.World.Guard(layout, static l => l.Arrange(), "layout");
            }
            round.Clear();
        }
        marked.Clear();
    }

    static int Depth(SceneObject thing)
    {
        var depth = 0;
        for (var at = thing.Parent; at is not null; at = at.Parent) depth++;
        return depth;
    }
}
