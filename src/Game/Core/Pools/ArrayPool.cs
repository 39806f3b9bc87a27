namespace WindingKeep.Core;

/// <summary>Arrays for short use, on any thread. Their lengths are powers of two, and they aren't cleared in between.</summary>
public static class ArrayPool<T>
{
    const int Lengths = 31, Longest = 1 << 29;

    static readonly Stack<T[]>[] pool = [.. Enumerable.Range(0, Lengths).Select(static _ => new Stack<T[]>())];

    public static T[] Claim(int minimumLength)
    {
        if (minimumLength > Longest) throw new ArgumentException("Too high minimum length");
        var length = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(1, minimumLength));
        lock (pool)
            if (pool[BitOperations.Log2((uint)length)].TryPop(out var array)) return array;
        return new T[length];
    }

    public static void Release(ref T[]? array)
    {
        if (array is null) return;
        if (!BitOperations.IsPow2(array.Length)) throw new ArgumentException("Array length is not a power of 2");
        lock (pool) pool[BitOperations.Log2((uint)array.Length)].Push(array);
        array = null;
    }
}
