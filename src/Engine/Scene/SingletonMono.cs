namespace WindingKeep.Engine;

/// <summary>
/// A component that exists once in a world. <see cref="Instance"/> is set when it wakes and is a true null when there is
/// none. A second copy destroys its object instead of waking.
/// </summary>
public abstract class SingletonMono<T> : Component where T : SingletonMono<T>
{
    public static T? Instance => World.CurrentOrNull?.Singles.Get(typeof(T)) as T;

    protected sealed override void OnWake()
    {
        if (World.Singles.Get(typeof(T)) is T first)
        {
            OnSecondWake(first);
            Object.Destroy();
            return;
        }
        World.Singles.Set(typeof(T), this);
        OnFirstWake();
    }

    /// <summary>
    /// Called on a second copy before it is destroyed, so that it can hand over to the first one what that needs. By default
    /// it logs a warning, because such a copy was made by mistake.
    /// </summary>
    protected virtual void OnSecondWake(T first) => World.Log.Warning($"[MonoSingleton] Class {typeof(T).Name} is initialized multiple times");

    /// <summary>Called when the one living copy wakes.</summary>
    protected virtual void OnFirstWake() { }
}

/// <summary>Remembers which component is "the" instance of its class, also for classes whose instances replace each other.</summary>
public sealed class SingleIndex
{
    readonly Dictionary<Type, Component> instances = [];

    public Component? Get(Type type) => instances.TryGetValue(type, out var found) && !found.Gone ? found : null;

    public void Set(Type type, Component instance) => instances[type] = instance;

    /// <summary>Forgets an instance that was destroyed, unless a successor has already taken its place.</summary>
    internal void Clear(Component gone)
    {
        for (var type = gone.GetType(); type is not null && type != typeof(Component); type = type.BaseType)
            if (instances.TryGetValue(type, out var found) && ReferenceEquals(found, gone)) instances.Remove(type);
    }
}
