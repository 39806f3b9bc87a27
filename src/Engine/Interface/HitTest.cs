namespace WindingKeep.Engine;

/// <summary>Finds the interface objects at a place of the canvas, the topmost first.</summary>
public static class HitTest
{
    /// <summary>Returns the topmost object of the whole interface that catches the pointer at a place, or null.</summary>
    public static SceneObject? Top(World world, Vector2 place)
    {
        var roots = InterfaceRoot.AllInOrder(world);
        for (var i = roots.Count - 1; i >= 0; i--)
            if (Find(roots[i].Object, roots[i], place, null) is { } found) return found;
        return null;
    }

    /// <summary>Adds all objects in one object's subtree that catch the pointer at a place.</summary>
    public static void All(SceneObject top, Vector2 place, List<SceneObject> hits)
    {
        if (top.ActiveInHierarchy) Find(top, top.GetInParent<InterfaceRoot>(), place, hits);
    }

    static SceneObject? Find(SceneObject thing, InterfaceRoot? root, Vector2 place, List<SceneObject>? all)
    {
        if (!thing.Active || thing.Rect is not { } rect) return null;
        var catches = false;
        // PERF: this runs for every move of the pointer, and a foreach would allocate for each object.
        for (var i = 0; i < thing.Components.Count; i++)
        {
            var component = thing.Components[i];
            if (!component.Enabled) continue;
            switch (component)
            {
                case Mask mask when !mask.Contains(place):
                case OpacityGroup { Interactable: false }:
                case InterfaceRoot other when !ReferenceEquals(other, root): return null;
                case IPointerTarget target when target.Catches(place): catches = true; break;
            }
        }
        for (var i = thing.Children.Count - 1; i >= 0; i--)
            if (Find(thing.Children[i], root, place, all) is { } found) return found;
        if (!catches || !rect.Contains(place)) return null;
        if (all is null) return thing;
        all.Add(thing);
        return null;
    }
}

/// <summary>Finds out whether the pointer would hit certain layers in one region of the interface.</summary>
public sealed class RayCaster : Component
{
    readonly List<SceneObject> hits = [];

    public bool Hits(Vector2 place, LayerMask layers)
    {
        hits.Clear();
        HitTest.All(Object, place, hits);
        foreach (var hit in hits)
            if (layers.Has(hit.Layer)) return true;
        return false;
    }
}
