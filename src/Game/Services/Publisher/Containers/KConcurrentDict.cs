using System.Collections.Concurrent;

namespace WindingKeep.Services;

/// <summary>
/// A map for many threads in which reading a value, working out the next one and storing it is one step. The function that works
/// it out may use the same key again. TryGetValue, ContainsKey and GetOrDefault wait for no other thread.
/// </summary>
public sealed class KConcurrentDict<K, V> : ConcurrentDictionary<K, V> where K : notnull
{
    readonly LockMap<K> lockMap;

    public KConcurrentDict() => lockMap = new LockMap<K>();

    public KConcurrentDict(IEqualityComparer<K> comparer) : base(comparer) => lockMap = new LockMap<K>(comparer);

    public KConcurrentDict(IEnumerable<KeyValuePair<K, V>> entries, IEqualityComparer<K>? comparer = null) : base(entries, comparer) => lockMap = new LockMap<K>(comparer);

    public KConcurrentDict(int concurrencyLevel, int capacity) : base(concurrencyLevel, capacity) => lockMap = new LockMap<K>();

    public new V this[K key]
    {
        get
        {
            using var held = lockMap.Lock(key);
            return base[key];
        }
        set
        {
            using var held = lockMap.Lock(key);
            base[key] = value;
        }
    }

    public void Add(K key, V value) => this[key] = value;

    public bool Remove(K key)
    {
        using var held = lockMap.Lock(key);
        return TryRemove(key, out _);
    }

    public bool Contains(KeyValuePair<K, V> entry)
    {
        using var held = lockMap.Lock(entry.Key);
        return TryGetValue(entry.Key, out var value) && EqualityComparer<V>.Default.Equals(value, entry.Value);
    }

    public new void Clear()
    {
        using var all = lockMap.LockAll();
        base.Clear();
    }

    public V GetOrDefault(K key, V defaultValue) => TryGetValue(key, out var value) ? value : defaultValue;

    public V GetOrSet(K key, V value)
    {
        if (TryGetValue(key, out var known)) return known;
        using var held = lockMap.Lock(key);
        return GetOrAdd(key, value);
    }

    public bool Replace(K key, V value)
    {
        if (!ContainsKey(key)) return false;
        using var held = lockMap.Lock(key);
        if (!ContainsKey(key)) return false;
        base[key] = value;
        return true;
    }

    /// <summary>
    /// Replaces a value by the result of the function, or removes it when that is null. The function gets whether there is a
    /// value, and which.
    /// </summary>
    public V? Compute(K key, Func<bool, V?, V?> function)
    {
        using var held = lockMap.Lock(key);
        var present = TryGetValue(key, out var value);
        return Store(key, function(present, value));
    }

    /// <summary>Returns whether the value was absent, and the value that is there now.</summary>
    public (bool, V?) ComputeIfAbsent(K key, Func<V?> producer)
    {
        using var held = lockMap.Lock(key);
        return TryGetValue(key, out var value) ? (false, value) : (true, Store(key, producer()));
    }

    public bool ComputeIfAbsent(K key, Action action)
    {
        using var held = lockMap.Lock(key);
        if (ContainsKey(key)) return false;
        action();
        return true;
    }

    public (bool, V?) ComputeIfPresent(K key, Func<V, V?> function)
    {
        using var held = lockMap.Lock(key);
        return TryGetValue(key, out var value) ? (true, Store(key, function(value))) : (false, default);
    }

    public bool ComputeIfPresent(K key, Action<V> action)
    {
        using var held = lockMap.Lock(key);
        if (!TryGetValue(key, out var value)) return false;
        action(value);
        return true;
    }

    V? Store(K key, V? value)
    {
        if (value is null) TryRemove(key, out _);
        else base[key] = value;
        return value;
    }
}
