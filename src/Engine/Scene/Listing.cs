using System.Collections;

namespace WindingKeep.Engine;

/// <summary>A read-only view of a list. PERF: a foreach over it allocates nothing.</summary>
public readonly struct Listing<T>(List<T> items) : IReadOnlyList<T>
{
    public int Count => items.Count;
    public T this[int index] => items[index];

    public List<T>.Enumerator GetEnumerator() => items.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => items.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => items.GetEnumerator();
}
