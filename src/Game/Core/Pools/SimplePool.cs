namespace WindingKeep.Core;

/// <summary>
/// Reuses the objects of a battle, first in, first out per template. Each use is a new life of the object, so that whatever
/// remembers an earlier one doesn't take it for the same.
/// </summary>
public static class SimplePool
{
    sealed class Pools
    {
        public readonly Dictionary<Template, Queue<SceneObject>> Waiting = [];
    }

    /// <summary>Marks an object that came out of a pool.</summary>
    public sealed class PoolMember : Component
    {
        internal Queue<SceneObject>? MyPool;
        public bool isActivate { get; internal set; }
    }

    static readonly WorldLocal<Pools> pools = new(() => new Pools());

    public static SceneObject Spawn(Template template, Vector3 position = default, Vector3 rotation = default, bool isActive = true)
    {
        var spawned = Take(template, null);
        spawned.Position = position;
        spawned.Rotation = rotation;
        spawned.SetActive(isActive);
        return spawned;
    }

    public static SceneObject Spawn(Template template, SceneObject parent, bool isActive = true)
    {
        var spawned = Take(template, parent);
        spawned.SetActive(isActive);
        return spawned;
    }

    /// <summary>Spawns an object that is despawned after so many seconds. Returns null when the time is 0 or less.</summary>
    public static SceneObject? SpawnAutoDespawn(Template template, Vector3 position, Vector3 rotation, float liveTime, bool ignoreTimeScale = false, bool isActive = true)
    {
        if (liveTime <= 0) return null;
        var spawned = Spawn(template, position, rotation, isActive);
        if (ignoreTimeScale) Delay.Real(spawned, liveTime, spawned, static s => Despawn(s));
        else Delay.Game(spawned, liveTime, spawned, static s => Despawn(s));
        return spawned;
    }

    /// <summary>Adds copies to the pool and returns them.</summary>
    public static SceneObject[] Preload(Template template, int quantity)
    {
        var made = new SceneObject[quantity];
        for (var i = 0; i < quantity; i++) made[i] = Spawn(template, isActive: false);
        foreach (var thing in made) Despawn(thing);
        return made;
    }

    /// <summary>Gives an object back to its pool. A second call does no harm. Destroys the object when it didn't come from a pool.</summary>
    public static void Despawn(SceneObject? thing)
    {
        if (thing == null) return;
        if (thing.Get<PoolMember>() is not { MyPool: { } pool } member)
        {
            thing.Destroy();
            return;
        }
        if (!member.isActivate) return;
        member.isActivate = false;
        thing.NewLife();
        thing.SetActive(false);
        pool.Enqueue(thing);
    }

    /// <summary>Destroys all waiting objects. Those in use return to a pool that nothing reads any more, and are destroyed with the scene.</summary>
    public static void ClearPool()
    {
        foreach (var queue in pools.Value.Waiting.Values)
            foreach (var thing in queue) thing.Destroy();
        pools.Value.Waiting.Clear();
    }

    /// <summary>Destroys the waiting objects of one template, like <see cref="ClearPool"/>.</summary>
    public static void ClearAllPoolType(Template? template)
    {
        if (template is null || !pools.Value.Waiting.Remove(template, out var queue)) return;
        foreach (var thing in queue) thing.Destroy();
    }

    public static int GetStackCount(Template template) => pools.Value.Waiting.TryGetValue(template, out var queue) ? queue.Count : 0;

    static SceneObject Take(Template template, SceneObject? parent)
    {
        var all = pools.Value.Waiting;
        if (!all.TryGetValue(template, out var pool)) all[template] = pool = new Queue<SceneObject>();
        SceneObject? taken = null;
        while (taken == null && pool.TryDequeue(out var waiting)) taken = waiting;
        if (taken == null) taken = template.Create(parent);
        else if (parent is not null) taken.SetParent(parent);
        var member = taken.GetOrAdd<PoolMember>();
        (member.MyPool, member.isActivate) = (pool, true);
        return taken;
    }
}
