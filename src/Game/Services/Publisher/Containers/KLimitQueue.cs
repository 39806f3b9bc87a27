namespace WindingKeep.Services;

/// <summary>Keeps the latest things. One more than the limit fits in.</summary>
public sealed class KLimitQueue<T>(int maxSize) : KQueue<T>
{
    public override void Enqueue(T item)
    {
        lock (Items)
        {
            if (Items.Count > maxSize) Items.RemoveAt(0);
            Items.Add(item);
        }
    }

    /// <summary>Others may have left, and more have come, since these were looked at.</summary>
    public void Remove(IEnumerable<T> gone)
    {
        lock (Items) Items.RemoveAll(gone.ToHashSet().Contains);
    }
}
