/*
 * Each method hands its arguments on to PoolManager, which does the work, so pooling rules belong
 * there and not here. The generic Spawn goes through the plain one and then looks for the
 * component, so an object is spawned even when the result is null.
 */
namespace WindingKeep.Core;

/// <summary>Shortcuts to <see cref="PoolManager"/> for templates, objects and components.</summary>
public static class ObjectPoolExtensions
{
    public static void CreatePool(this Template template, int initialPoolSize = 0) => PoolManager.CreatePool(template, initialPoolSize);

    /// <summary>
    /// With the defaults the object gets no parent, and zero for position and rotation.
    /// </summary>
    public static SceneObject Spawn(this Template template, SceneObject? parent = null, Vector3 position = default, Vector3 rotation = default) =>
        PoolManager.Spawn(template, parent, position, rotation);

    /// <summary>Returns a component of the spawned object, or null when it has none of this type.</summary>
    public static T? Spawn<T>(this Template template, SceneObject? parent = null, Vector3 position = default, Vector3 rotation = default) where T : class =>
        template.Spawn(parent, position, rotation).Get<T>();

    public static void Recycle(this SceneObject thing) => PoolManager.Recycle(thing);
    /// <summary>
    /// Recycles the whole object that the component sits on, with its other components, not the
    /// component alone.
    /// </summary>
    public static void Recycle(this Component part) => PoolManager.Recycle(part.Object);
    /// <summary>
    /// Takes the template, not one of its objects, and so concerns all that were spawned from it.
    /// </summary>
    public static void RecycleAll(this Template template) => PoolManager.RecycleAll(template);

    public static int CountPooled(this Template template) => PoolManager.CountPooled(template);
    public static int CountSpawned(this Template template) => PoolManager.CountSpawned(template);

    public static List<SceneObject> GetPooled(this Template template, List<SceneObject>? list = null, bool appendList = false) =>
        PoolManager.GetPooled(template, list, appendList);

    public static List<SceneObject> GetSpawned(this Template template, List<SceneObject>? list = null, bool appendList = false) =>
        PoolManager.GetSpawned(template, list, appendList);

    public static void DestroyPooled(this Template template) => PoolManager.DestroyPooled(template);
    public static void DestroyAll(this Template template) => PoolManager.DestroyAll(template);
}
