namespace WindingKeep.Core;

/// <summary>Lists for a moment's use, on any thread. Each is released once and not used afterwards.</summary>
public static class ListPool<T>
{
    const int MaxCapacitySearchLength = 8;

    static readonly List<List<T>> pool = [];

    public static List<T> Claim()
    {
        lock (pool) return pool.Count > 0 ? Take(pool.Count - 1) : [];
    }

    /// <summary>The newest that is large enough, else the largest of the latest, grown.</summary>
    public static List<T> Claim(int capacity)
    {
        lock (pool)
        {
            var largest = -1;
            for (var i = pool.Count - 1; i >= Math.Max(0, pool.Count - MaxCapacitySearchLength); i--)
            {
                if (pool[i].Capacity >= capacity) return Take(i);
                if (largest < 0 || pool[i].Capacity > pool[largest].Capacity) largest = i;
            }
            if (largest < 0) return new List<T>(capacity);
            var list = Take(largest);
            list.Capacity = capacity;
            return list;
        }
    }

    static List<T> Take(int place)
    {
        var list = pool[place];
        pool[place] = pool[^1];
        pool.RemoveAt(pool.Count - 1);
        return list;
    }

    public static void Release(List<T> list)
    {
        list.Clear();
        lock (pool) pool.Add(list);
    }

    public static void Warmup(int count, int size)
    {
        var lists = new List<T>[count];
        for (var i = 0; i < count; i++) lists[i] = Claim(size);
        foreach (var list in lists) Release(list);
    }

    public static void Clear()
    {
        lock (pool) pool.Clear();
    }

    public static int GetSize()
    {
        lock (pool) return pool.Count;
    }
}
