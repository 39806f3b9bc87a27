namespace WindingKeep.Core;

public enum StartupPoolMode { Awake, Start, CallManually }

/// <summary>
/// Reuses objects of the interface that come and go, like rows and flying coins. Only templates with a pool are reused; copies of
/// others are created and destroyed. The objects of a battle are in <see cref="SimplePool"/>.
/// </summary>
public sealed class PoolManager : SingletonMono<PoolManager>
{
    public readonly record struct StartupPool(int size, Template prefab);

    readonly Dictionary<Template, List<SceneObject>> pooledObjects = [];
    readonly Dictionary<SceneObject, Template> spawnedObjects = [];

    bool startupPoolsCreated;

    public StartupPoolMode startupPoolMode { get; set; }
    public List<StartupPool> startupPools { get; } = [];

    static PoolManager Own => Instance ?? World.Current.Create<PoolManager>();

    protected override void OnFirstWake()
    {
        Object.Persistent = true;
        if (startupPoolMode == StartupPoolMode.Awake) CreateStartupPools();
    }

    protected override void OnSecondWake(PoolManager first)
    {
        if (startupPoolMode == StartupPoolMode.Awake) CreateStartupPools();
        else first.startupPools.AddRange(startupPools);
    }

    protected override void OnStart()
    {
        if (startupPoolMode == StartupPoolMode.Start) CreateStartupPools();
    }

    /// <summary>Does nothing from the second call on.</summary>
    public void CreateStartupPools()
    {
        if (startupPoolsCreated) return;
        startupPoolsCreated = true;
        foreach (var (size, prefab) in startupPools) CreatePool(prefab, size);
    }

    public static void CreatePool(Template? template, int initialPoolSize)
    {
        if (template is null || Own.pooledObjects.ContainsKey(template)) return;
        var pool = Own.pooledObjects[template] = [];
        while (pool.Count < initialPoolSize) pool.Add(template.Create(Own.Object, active: false));
    }

    public static SceneObject Spawn(Template template, SceneObject? parent = null, Vector3 position = default, Vector3 rotation = default)
    {
        var isPooled = Own.pooledObjects.TryGetValue(template, out var pool);
        var spawned = isPooled ? TakeLiving(pool!) : null;
        if (spawned is null) spawned = template.Create(parent, active: false);
        else spawned.SetParent(parent);
        (spawned.LocalPosition, spawned.LocalRotation) = (position, rotation);
        spawned.SetActive(true);
        if (isPooled) Own.spawnedObjects[spawned] = template;
        return spawned;
    }

    static SceneObject? TakeLiving(List<SceneObject> pool)
    {
        while (pool.Count > 0)
        {
            var oldest = pool[0];
            pool.RemoveAt(0);
            if (oldest != null) return oldest;
        }
        return null;
    }

    /// <summary>Gives an object back to its pool. Destroys it when it didn't come from one.</summary>
    public static void Recycle(SceneObject? thing)
    {
        if (thing is null) World.Current.Log.Error("NullReference key on Recycle");
        else if (Own.spawnedObjects.Remove(thing, out var template)) GiveBack(thing, template);
        else thing.Destroy();
    }

    static void GiveBack(SceneObject thing, Template template)
    {
        if (thing == null) return;
        thing.NewLife();
        Own.pooledObjects[template].Add(thing);
        thing.SetActive(false);
        thing.SetParent(Own.Object);
    }

    /// <summary>Recycles all spawned objects, or only those of one template.</summary>
    public static void RecycleAll(Template? template = null)
    {
        var found = ListPool<SceneObject>.Claim();
        foreach (var (thing, its) in Own.spawnedObjects)
            if (template is null || ReferenceEquals(its, template)) found.Add(thing);
        foreach (var thing in found) Recycle(thing);
        ListPool<SceneObject>.Release(found);
    }

    public static bool IsSpawned(SceneObject thing) => Own.spawnedObjects.ContainsKey(thing);

    public static int CountPooled(Template template) => Own.pooledObjects.TryGetValue(template, out var pool) ? pool.Count : 0;

    public static int CountSpawned(Template template) => Own.spawnedObjects.Values.Count(its => ReferenceEquals(its, template));

    public static int CountAllPooled() => Own.pooledObjects.Values.Sum(static pool => pool.Count);

    public static List<SceneObject> GetPooled(Template template, List<SceneObject>? list = null, bool appendList = false) =>
        Fill(list, appendList, Own.pooledObjects.TryGetValue(template, out var pool) ? pool : []);

    public static List<SceneObject> GetSpawned(Template template, List<SceneObject>? list = null, bool appendList = false) =>
        Fill(list, appendList, Own.spawnedObjects.Where(spawned => ReferenceEquals(spawned.Value, template)).Select(static spawned => spawned.Key));

    static List<SceneObject> Fill(List<SceneObject>? list, bool appends, IEnumerable<SceneObject> things)
    {
        list ??= [];
        if (!appends) list.Clear();
        list.AddRange(things);
        return list;
    }

    /// <summary>Destroys the objects that wait in the template's pool. The pool itself stays.</summary>
    public static void DestroyPooled(Template template)
    {
        if (!Own.pooledObjects.TryGetValue(template, out var pool)) return;
        foreach (var thing in pool) thing.Destroy();
        pool.Clear();
    }

    public static void DestroyAll(Template template)
    {
        RecycleAll(template);
        DestroyPooled(template);
    }
}
