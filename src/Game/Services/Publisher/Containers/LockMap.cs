using System.Diagnostics.CodeAnalysis;

namespace WindingKeep.Services;

/// <summary>
/// Locks single keys, or all at once. A thread may lock a key that it holds already, and has to release it as often. While a
/// thread waits for all keys, only threads that hold a key get another one: otherwise both would wait for ever.
/// </summary>
public sealed class LockMap<K>(IEqualityComparer<K>? comparer = null) where K : notnull
{
    const int Nobody = 0;

    /// <summary>Also the lock for this class, on which threads wait for a key.</summary>
    readonly Dictionary<K, LockKey<K>> dictionary = new(comparer);
    int lockAll = Nobody;

    bool HoldsAny => lockAll == Environment.CurrentManagedThreadId || dictionary.Values.Any(static held => held.IsMine);

    /// <summary>Returns false when the key can't be had now. lockKey is then the lock of the thread that holds it, if there is one.</summary>
    public bool TryLock(K key, [NotNullWhen(true)] out LockKey<K>? lockKey)
    {
        lock (dictionary)
        {
            lockKey = null;
            if (lockAll != Nobody && !HoldsAny) return false;
            if (!dictionary.TryGetValue(key, out lockKey)) dictionary[key] = lockKey = new LockKey<K>(this, key);
            return lockKey.TryLock();
        }
    }

    public LockKey<K> Lock(K key)
    {
        lock (dictionary)
        {
            while (true)
            {
                if (TryLock(key, out var lockKey)) return lockKey;
                Monitor.Wait(dictionary);
            }
        }
    }

    /// <summary>Does nothing when another thread holds the key.</summary>
    public void Unlock(K key)
    {
        lock (dictionary)
        {
            if (dictionary.TryGetValue(key, out var held) && held.IsMine) dictionary.Remove(key);
            Monitor.PulseAll(dictionary);
        }
    }

    public LockAllKey<K> LockAll()
    {
        lock (dictionary)
        {
            if (HoldsAny) throw new LockRecursionException("Whoever holds a key and wants all would wait for himself");
            while (lockAll != Nobody) Monitor.Wait(dictionary);
            lockAll = Environment.CurrentManagedThreadId;
            while (dictionary.Count > 0) Monitor.Wait(dictionary);
            return new LockAllKey<K>(this);
        }
    }

    public void UnlockAll()
    {
        lock (dictionary)
        {
            lockAll = Nobody;
            Monitor.PulseAll(dictionary);
        }
    }
}

/// <summary>The lock on a key, held by one thread.</summary>
public sealed class LockKey<K>(LockMap<K> lockMap, K key) : IDisposable where K : notnull
{
    readonly int threadId = Environment.CurrentManagedThreadId;
    int codeDepth;

    internal bool IsMine => threadId == Environment.CurrentManagedThreadId;

    public bool TryLock()
    {
        if (IsMine) codeDepth++;
        return IsMine;
    }

    public void Dispose()
    {
        if (--codeDepth == 0) lockMap.Unlock(key);
    }
}

/// <summary>The lock on all keys, held by one thread.</summary>
public sealed class LockAllKey<K>(LockMap<K> lockMap) : IDisposable where K : notnull
{
    public void Dispose() => lockMap.UnlockAll();
}
