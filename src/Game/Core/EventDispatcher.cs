namespace WindingKeep.Core;

public enum EventID { None, OnPreviewBtnDown, OnPreviewBtnUp, OnMonsterDie, OnGoblinDie }

/// <summary>Calls an event's listeners at once, in the order of registration. There is one dispatcher per world.</summary>
public sealed class EventDispatcher
{
    static readonly WorldLocal<EventDispatcher> dispatchers = new(() => new EventDispatcher());

    readonly Dictionary<EventID, Action<object?>?> listeners = [];

    public static EventDispatcher Instance => dispatchers.Value;

    /// <summary>True while there is a world, and with it a dispatcher.</summary>
    public static bool HasInstance() => World.CurrentOrNull is not null;

    public void RegisterListener(EventID id, Action<object?> callback) => listeners[id] = listeners.GetValueOrDefault(id) + callback;

    public void RemoveListener(EventID id, Action<object?> callback)
    {
        if (listeners.TryGetValue(id, out var registered)) listeners[id] = registered - callback;
    }

    public void PostEvent(EventID id, object? param = null) => listeners.GetValueOrDefault(id)?.Invoke(param);

    public void ClearAllListener() => listeners.Clear();
}

/// <summary>Shortcuts to <see cref="EventDispatcher"/> for components.</summary>
public static class EventDispatcherExtension
{
    public static void RegisterListener(this Component _, EventID id, Action<object?> callback) => EventDispatcher.Instance.RegisterListener(id, callback);

    public static void RemoveListener(this Component _, EventID id, Action<object?> callback)
    {
        if (EventDispatcher.HasInstance()) EventDispatcher.Instance.RemoveListener(id, callback);
    }

    public static void PostEvent(this Component _, EventID id, object? param = null) => EventDispatcher.Instance.PostEvent(id, param);
}
