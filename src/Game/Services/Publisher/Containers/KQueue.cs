using System.Diagnostics.CodeAnalysis;

namespace WindingKeep.Services;

/// <summary>First in, first out, for many threads. Also what touches all of it is one step, so that nothing is overtaken meanwhile.</summary>
public class KQueue<T>
{
    protected Queue<T> Items { get; } = [];

    public int Count
    {
        get
        {
            lock (Items) return Items.Count;
        }
    }

    public virtual void Enqueue(T item)
    {
        lock (Items) Items.Enqueue(item);
    }

    public void EnqueueAll(IEnumerable<T> items)
    {
        lock (Items)
            foreach (var item in items) Enqueue(item);
    }

    public bool TryDequeue([MaybeNullWhen(false)] out T item)
    {
        lock (Items) return Items.TryDequeue(out item);
    }

    /// <summary>Takes everything out.</summary>
    public List<T> Clear()
    {
        lock (Items)
        {
            var all = Items.ToList();
            Items.Clear();
            return all;
        }
    }

    /// <summary>The first that is equal.</summary>
    public void Remove(T item)
    {
        lock (Items)
        {
            var all = Items.ToList();
            if (!all.Remove(item)) return;
            Items.Clear();
            foreach (var other in all) Items.Enqueue(other);
        }
    }

    public T[] ToArray()
    {
        lock (Items) return [.. Items];
    }
}
