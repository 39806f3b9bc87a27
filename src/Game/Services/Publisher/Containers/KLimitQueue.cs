namespace WindingKeep.Services;

/// <summary>Keeps the latest items. Holds one more than the limit.</summary>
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

    /// <summary>Removes these items wherever they are now: other threads may have taken some out or added new ones since they were read.</summary>
    public void Remove(IEnumerable<T> gone)
    {
        lock (Items) Items.RemoveAll(gone.ToHashSet().Contains);
    }
}
