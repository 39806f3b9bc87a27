namespace WindingKeep.Engine;

/// <summary>Finds colliders on the board plane. Unless said otherwise, results are in the order in which the colliders were switched on.</summary>
public sealed class Picking(World world)
{
    readonly record struct Touch(Collider Other, float Way);

    readonly List<Collider> colliders = [], watchers = [];
    readonly List<Touch> touches = [];
    readonly List<Collider> fresh = [];

    internal void Add(Collider collider)
    {
        colliders.Add(collider);
        if (collider.Watches != LayerMask.None) watchers.Add(collider);
    }

    internal void Remove(Collider collider)
    {
        colliders.Remove(collider);
        watchers.Remove(collider);
    }

    /// <summary>Fills the array with colliders that touch the circle and returns their number.</summary>
    public int OverlapCircle(Vector3 centre, float radius, LayerMask mask, Span<Collider?> found)
    {
        var count = 0;
        var middle = new Vector2(centre.X, centre.Z);
        foreach (var collider in colliders)
        {
            if (count == found.Length) break;
            if (collider.Gone || !mask.Has(collider.Object.Layer)) continue;
            collider.Place();
            if (WayToTouch(middle, middle, radius, collider) >= 0) found[count++] = collider;
        }
        return count;
    }

    /// <summary>Fills the array with colliders on a line, nearest first, and returns their number.</summary>
    public int Ray(Vector3 from, Vector3 direction, float length, LayerMask mask, Span<Collider?> found, float width = 0)
    {
        var start = new Vector2(from.X, from.Z);
        var way = new Vector2(direction.X, direction.Z);
        if (way.LengthSquared() < 1e-10f) return 0;
        FindTouches(start, start + Vector2.Normalize(way) * length, width, mask, null);
        var count = Math.Min(touches.Count, found.Length);
        for (var i = 0; i < count; i++) found[i] = touches[i].Other;
        touches.Clear();
        return count;
    }

    /// <summary>Tells every watching collider what it has begun to touch on its way since the last step.</summary>
    internal void RunTriggers()
    {
        if (watchers.Count == 0) return;
        foreach (var collider in colliders) collider.Place();
        for (var i = watchers.Count - 1; i >= 0; i--)
            if (i < watchers.Count) RunTriggers(watchers[i]);
    }

    void RunTriggers(Collider watcher)
    {
        var from = watcher.HasBefore ? watcher.Before : watcher.Centre;
        FindTouches(from, watcher.Centre, watcher.Reach, watcher.Watches, watcher);
        watcher.Before = watcher.Centre;
        watcher.HasBefore = true;
        if (touches.Count == 0)
        {
            watcher.Touching.Clear();
            return;
        }
        FindFresh(watcher.Touching);
        watcher.Touching.Clear();
        foreach (var touch in touches) watcher.Touching.Add(touch.Other);
        touches.Clear();
        Tell(watcher);
    }

    void FindFresh(List<Collider> known)
    {
        fresh.Clear();
        foreach (var touch in touches)
            if (!known.Contains(touch.Other)) fresh.Add(touch.Other);
    }

    void Tell(Collider watcher)
    {
        var life = watcher.Object.Life;
        foreach (var other in fresh)
        {
            // A shot that was removed by its first hit must not hit a second time.
            if (!watcher.IsRunning || watcher.Object.Life != life) break;
            if (!other.IsRunning) continue;
            try
            {
                watcher.Object.Get<ITriggerReceiver>()?.OnTriggerEnter(other);
            }
            catch (Exception failure)
            {
                world.Log.Error(failure, $"A touch of {watcher.Object} and {other.Object}");
            }
        }
        fresh.Clear();
    }

    void FindTouches(Vector2 from, Vector2 to, float radius, LayerMask mask, Collider? without)
    {
        touches.Clear();
        foreach (var collider in colliders)
        {
            if (collider.Gone || !mask.Has(collider.Object.Layer) || ReferenceEquals(collider, without)) continue;
            if (without is null) collider.Place();
            var way = WayToTouch(from, to, radius, collider);
            if (way < 0) continue;
            var place = touches.Count;
            while (place > 0 && touches[place - 1].Way > way) place--;
            touches.Insert(place, new Touch(collider, way));
        }
    }

    /// <summary>Returns the share of the way after which a moving circle touches the collider, or -1 when it never does.</summary>
    static float WayToTouch(Vector2 from, Vector2 to, float radius, Collider collider)
    {
        var way = to - from;
        var offset = collider.Centre - from;
        var length = way.LengthSquared();
        var share = length < 1e-12f ? 0 : Math.Clamp(Vector2.Dot(offset, way) / length, 0, 1);
        var apart = offset - way * share;
        if (collider.IsSquare)
        {
            var gap = Vector2.Max(Vector2.Abs(apart) - new Vector2(collider.Reach), Vector2.Zero);
            return gap.LengthSquared() <= radius * radius ? share : -1;
        }
        var reach = radius + collider.Reach;
        return apart.LengthSquared() <= reach * reach ? share : -1;
    }
}
