namespace WindingKeep.Core;

public enum EventID { None, OnPreviewBtnDown, OnPreviewBtnUp, OnMonsterDie, OnGoblinDie }

/// <summary>Tells whoever listens, at once and in the order of registration. It lives as long as the world.</summary>
public sealed class EventDispatcher
{
    static readonly WorldLocal<EventDispatcher> dispatchers = new(() => new EventDispatcher());

    readonly Dictionary<EventID, Action<object?>?> listeners = [];

    public static EventDispatcher Instance => dispatchers.Value;

    public void RegisterListener(EventID id, Action<object?> callback) => listeners[id] = listeners.GetValueOrDefault(id) + callback;

    public void RemoveListener(EventID id, Action<object?> callback)
    {
        if (listeners.TryGetValue(id, out var registered)) listeners[id] = registered - callback;
    }

    public void PostEvent(EventID id, object? param = null) => listeners.GetValueOrDefault(id)?.Invoke(param);

    public void ClearAllListener() => listeners.Clear();
}
