namespace WindingKeep.Core;

/// <summary>Lists for short use, on any thread. Release each list once, and don't use it afterwards.</summary>
public sealed class ListPool<T> : Pool<List<T>>
{
    const int MaxCapacitySearchLength = 8;

    /// <summary>Searches the latest few lists. Returns the newest that is large enough; if there is none, enlarges the largest of them.</summary>
    public static List<T> Claim(int capacity)
    {
        lock (Waiting)
        {
            var largest = -1;
            for (var i = Waiting.Count - 1; i >= Math.Max(0, Waiting.Count - MaxCapacitySearchLength); i--)
            {
                if (Waiting[i].Capacity >= capacity) return Take(i);
                if (largest < 0 || Waiting[i].Capacity > Waiting[largest].Capacity) largest = i;
            }
            if (largest < 0) return new List<T>(capacity);
            var list = Take(largest);
            list.Capacity = capacity;
            return list;
        }
    }

    public static void Release(List<T> list)
    {
        list.Clear();
        lock (Waiting) Waiting.Add(list);
    }

    public static void Warmup(int count, int size)
    {
        var lists = new List<T>[count];
        for (var i = 0; i < count; i++) lists[i] = Claim(size);
        foreach (var list in lists) Release(list);
    }
}
