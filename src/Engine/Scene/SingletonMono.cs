namespace WindingKeep.Engine;

/// <summary>
/// A component of which a world has one. <see cref="Instance"/> is set when it wakes and is a true null when there is
/// none. A second copy destroys its object, and its own wake stops there.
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

    /// <summary>Leaves to the living copy what it needs, before this one goes. Whoever has nothing to leave was made by mistake.</summary>
    protected virtual void OnSecondWake(T first) => World.Log.Warning($"[MonoSingleton] Class {typeof(T).Name} is initialized multiple times");

    /// <summary>Wakes the one living copy.</summary>
    protected virtual void OnFirstWake() { }
}

/// <summary>Remembers which component is "the" instance of its class, for classes that replace each other as well.</summary>
public sealed class SingleIndex
{
    readonly Dictionary<Type, Component> instances = [];

    public Component? Get(Type type) => instances.TryGetValue(type, out var found) && !found.Gone ? found : null;

    public void Set(Type type, Component instance) => instances[type] = instance;

    /// <summary>Forgets the instance only where it still is this one: a successor stays.</summary>
    internal void Clear(Component gone)
    {
        for (var type = gone.GetType(); type is not null && type != typeof(Component); type = type.BaseType)
            if (instances.TryGetValue(type, out var found) && ReferenceEquals(found, gone)) instances.Remove(type);
    }
}
