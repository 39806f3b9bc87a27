namespace WindingKeep.Core;

public static class TarvikUtils
{
    /// <summary>Does something later, as long as its owner is there and at work; none when it isn't even now.</summary>
    public static Routine? DoAction(Component? behaviour, Action? action, float wait, bool ignoreTimeScale = false) =>
        behaviour is { IsRunning: true } ? behaviour.StartRoutine(CoAction(action, wait, ignoreTimeScale)) : null;

    public static IEnumerator<Wait> CoAction(Action? action, float wait, bool ignoreTimeScale = false)
    {
        yield return ignoreTimeScale ? Wait.Real(wait) : Wait.Game(wait);
        action?.Invoke();
    }

    /// <summary>Distinct numbers from 0 up to, not including, the bound, in the order drawn.</summary>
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

    /// <summary>On the ground, whatever the heights.</summary>
    public static bool IsOutOfRange(Vector3 origin, Vector3 point, float range) => !IsInSideOfRange(origin, point, range);

    /// <summary>The same for a box between two corners, with the place in it that is nearest, at the height of its middle.</summary>
    public static bool IsOutOfRange((Vector3 Min, Vector3 Max) box, Vector3 point, float range, out Vector3 closest)
    {
        closest = Vector3.Clamp(point, box.Min, box.Max) with { Y = (box.Min.Y + box.Max.Y) / 2 };
        return IsOutOfRange(closest, point, range);
    }

    public static string GetActiveSceneName() => GameScenes.NameOf(World.Current.ActiveScene);

    /// <summary>Writes down the way that a navigation knows between two places, over the ground that may be walked on.</summary>
    public static bool GetPath(List<Vector3> path, Vector3 from, Vector3 to, LayerMask mask, Func<Vector3, Vector3, LayerMask, IEnumerable<Vector3>?> navigation)
    {
        path.Clear();
        path.AddRange(navigation(from, to, mask) ?? []);
        return path.Count > 0;
    }

    /// <summary>Along its corners; -1 for a way that leads nowhere.</summary>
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
