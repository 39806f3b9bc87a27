namespace WindingKeep.Core;

/// <summary>A growable array that keeps its memory when it is cleared, for lists that are filled again and again.</summary>
public sealed class BetterList<T> : IEnumerable<T>
{
    const int FirstRoom = 32;

    public T[]? buffer { get; private set; }
    public int size { get; private set; }

    public T this[int place]
    {
        get => buffer![place];
        set => buffer![place] = value;
    }

    void AllocateMore()
    {
        var larger = new T[buffer is null ? FirstRoom : Math.Max(FirstRoom, buffer.Length * 2)];
        buffer?.AsSpan(0, size).CopyTo(larger);
        buffer = larger;
    }

    public void Add(T item)
    {
        if (buffer is null || size == buffer.Length) AllocateMore();
        buffer![size++] = item;
    }

    /// <summary>Appends the item when the index is negative or beyond the end.</summary>
    public void Insert(int place, T item)
    {
        Add(item);
        if (place < 0 || place >= size - 1) return;
        Array.Copy(buffer!, place, buffer!, place + 1, size - 1 - place);
        buffer![place] = item;
    }

    public int IndexOf(T item) => buffer is null ? -1 : Array.IndexOf(buffer, item, 0, size);

    public bool Contains(T item) => IndexOf(item) >= 0;

    public bool Remove(T item)
    {
        var place = IndexOf(item);
        RemoveAt(place);
        return place >= 0;
    }

    public void RemoveAt(int place)
    {
        if (buffer is null || place < 0 || place >= size) return;
        size--;
        Array.Copy(buffer, place + 1, buffer, place, size - place);
        buffer[size] = default!;
    }

    /// <summary>Removes and returns the last item. Returns the default value when the list is empty.</summary>
    public T? Pop()
    {
        if (buffer is null || size == 0) return default;
        var last = buffer[size - 1];
        RemoveAt(size - 1);
        return last;
    }

    public void Trim() => buffer = size == 0 ? null : size < buffer!.Length ? buffer[..size] : buffer;

    public T[]? ToArray()
    {
        Trim();
        return buffer;
    }

    public void Clear() => size = 0;

    public void Release() => (size, buffer) = (0, null);

    /// <summary>Sorts in place. Equal items keep their order.</summary>
    public void Sort(Comparison<T> compare)
    {
        for (var i = 1; i < size; i++)
        {
            var item = buffer![i];
            var place = i;
            for (; place > 0 && compare(buffer[place - 1], item) > 0; place--) buffer[place] = buffer[place - 1];
            buffer[place] = item;
        }
    }

    public IEnumerator<T> GetEnumerator()
    {
        for (var i = 0; i < size; i++) yield return buffer![i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
