namespace WindingKeep.Engine;

/// <summary>The top of a tree of interface objects. Roots with a higher order cover the others and are asked first for the pointer.</summary>
public sealed class InterfaceRoot : Component
{
    sealed class Ranking
    {
        public readonly List<InterfaceRoot> Roots = [];
        public int Version = -1;
    }

    static readonly WorldLocal<Ranking> rankings = new(() => new Ranking());

    public int Order { get; set => Set(ref field, value); }

    protected override void OnChanged() => World.InterfaceVersion++;

    protected override void OnWake()
    {
        World.Input.Receiver ??= PointerRouter.Instance;
        if (Object.Rect is null) Object.Add<Rect>();
        Object.Rect!.Fill();
    }

    /// <summary>All active roots, the lowest first. Roots of the same order keep the order of the tree.</summary>
    public static IReadOnlyList<InterfaceRoot> AllInOrder(World world)
    {
        var known = rankings.In(world);
        if (known.Version == world.InterfaceVersion) return known.Roots;
        known.Version = world.InterfaceVersion;
        var roots = known.Roots;
        roots.Clear();
        foreach (var root in world.RootList) root.GetAllInChildren(roots);
        for (var i = 1; i < roots.Count; i++)
        {
            var root = roots[i];
            var place = i;
            for (; place > 0 && roots[place - 1].Order > root.Order; place--) roots[place] = roots[place - 1];
            roots[place] = root;
        }
        return roots;
    }
}
