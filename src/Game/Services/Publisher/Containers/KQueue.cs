using System.Diagnostics.CodeAnalysis;

namespace WindingKeep.Services;

/// <summary>
/// A first-in, first-out queue for many threads. Methods that touch all items are one step, so that no other thread gets in
/// between.
/// </summary>
public class KQueue<T>
{
    /// <summary>A list, because there are few items and some leave from the middle.</summary>
    protected List<T> Items { get; } = [];

    public int Count
    {
        get
        {
            lock (Items) return Items.Count;
        }
    }

    public virtual void Enqueue(T item)
    {
        lock (Items) Items.Add(item);
    }

    public void EnqueueAll(IEnumerable<T> items)
    {
        lock (Items)
            foreach (var item in items) Enqueue(item);
    }

    public bool TryDequeue([MaybeNullWhen(false)] out T item)
    {
        lock (Items)
        {
            item = default;
            if (Items.Count == 0) return false;
            item = Items[0];
            Items.RemoveAt(0);
            return true;
        }
    }

    /// <summary>Removes and returns all items.</summary>
    public List<T> Clear()
    {
        lock (Items)
        {
            var all = Items.ToList();
            Items.Clear();
            return all;
        }
    }

    /// <summary>Removes the first item that is equal.</summary>
    public void Remove(T item)
    {
        lock (Items) Items.Remove(item);
    }

    public T[] ToArray()
    {
        lock (Items) return [.. Items];
    }
}
