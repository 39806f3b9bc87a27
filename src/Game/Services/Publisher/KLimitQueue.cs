namespace WindingKeep.Services;

/// <summary>Keeps the latest things, in their order. One more than the limit fits in.</summary>
public sealed class KLimitQueue<T>(int maxSize) where T : notnull
{
    readonly List<T> items = [];

    public int Count => items.Count;

    public void Enqueue(T item)
    {
        if (items.Count > maxSize) items.RemoveAt(0);
        items.Add(item);
    }

    /// <summary>Others may have left, and more have come, since these were looked at.</summary>
    public void Remove(IReadOnlyCollection<T> gone)
    {
        var all = gone.ToHashSet();
        items.RemoveAll(all.Contains);
    }

    public T[] ToArray() => [.. items];
}
