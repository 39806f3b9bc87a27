namespace WindingKeep.Core;

public static class TarvikUtils
{
    /// <summary>Runs an action after a wait in seconds, unless the component stops running before. Returns null when it isn't running now.</summary>
    public static Routine? DoAction(Component? behaviour, Action? action, float wait, bool ignoreTimeScale = false) =>
        behaviour is { IsRunning: true } ? behaviour.StartRoutine(CoAction(action, wait, ignoreTimeScale)) : null;

    public static IEnumerator<Wait> CoAction(Action? action, float wait, bool ignoreTimeScale = false)
    {
        yield return ignoreTimeScale ? Wait.Real(wait) : Wait.Game(wait);
        action?.Invoke();
    }

    /// <summary>Draws n different numbers from 0 to maxIndex - 1, in random order. Returns fewer when there aren't n.</summary>
    public static List<int> GetRandomListIndex(int maxIndex, int n)
    {
        var left = Enumerable.Range(0, Math.Max(0, maxIndex)).ToList();
        var drawn = new List<int>();
        while (drawn.Count < n && left.Count > 0)
        {
            var place = World.Current.Random.Next(left.Count);
            drawn.Add(left[place]);
            left.RemoveAt(place);
        }
        return drawn;
    }

    public static void SetLayer(SceneObject thing, ObjectLayer layer, bool recursive)
    {
        if (recursive) thing.SetLayerOfAll(layer);
        else thing.Layer = layer;
    }

    public static bool CheckLayerMask(LayerMask mask, ObjectLayer layer) => mask.Has(layer);

    /// <summary>Measures on the ground: heights don't count.</summary>
    public static bool IsOutOfRange(Vector3 origin, Vector3 point, float range) => !IsInSideOfRange(origin, point, range);

    /// <summary>Measures from the point of a box that is nearest, and returns that point at half the box's height.</summary>
    public static bool IsOutOfRange((Vector3 Min, Vector3 Max) box, Vector3 point, float range, out Vector3 closest)
    {
        closest = Vector3.Clamp(point, box.Min, box.Max) with { Y = (box.Min.Y + box.Max.Y) / 2 };
        return IsOutOfRange(closest, point, range);
    }

    public static string GetActiveSceneName() => GameScenes.NameOf(World.Current.ActiveScene);

    /// <summary>Fills the list with the path that the navigation finds between two points. Returns false when it finds none.</summary>
    public static bool GetPath(List<Vector3> path, Vector3 from, Vector3 to, LayerMask mask, Func<Vector3, Vector3, LayerMask, IEnumerable<Vector3>?> navigation)
    {
        path.Clear();
        path.AddRange(navigation(from, to, mask) ?? []);
        return path.Count > 0;
    }

    /// <summary>Returns the length of a path along its corners, or -1 when it has none.</summary>
    public static float GetPathLength(IReadOnlyList<Vector3>? path)
    {
        if (path is null or []) return -1;
        var length = 0f;
        for (var i = 1; i < path.Count; i++) length += Vector3.Distance(path[i - 1], path[i]);
        return length;
    }

    public static bool IsInSideOfRange(Vector3 origin, Vector3 point, float range, bool ignoreHigh = true)
    {
        var way = point - origin;
        if (ignoreHigh) way.Y = 0;
        return way.Length() <= range;
    }
}
