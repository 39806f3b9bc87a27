namespace WindingKeep.Services;

/// <summary>Keeps the latest things. One more than the limit fits in.</summary>
public sealed class KLimitQueue<T>(int maxSize) : KQueue<T>
{
    public override void Enqueue(T item)
    {
        lock (Items)
        {
            if (Items.Count > maxSize) Items.Dequeue();
            Items.Enqueue(item);
        }
    }

    /// <summary>Others may have left, and more have come, since these were looked at.</summary>
    public void Remove(IReadOnlyCollection<T> gone)
    {
        lock (Items)
        {
            var all = gone.ToHashSet();
            var rest = Items.Where(item => !all.Contains(item)).ToList();
            Items.Clear();
            foreach (var item in rest) Items.Enqueue(item);
        }
    }
}
