namespace WindingKeep.Core;

/// <summary>The base of all pools of plain objects. The worlds of a process share them.</summary>
public abstract class Pool<T> where T : class, new()
{
    protected static List<T> Waiting { get; } = [];

    public static T Claim()
    {
        lock (Waiting) return Waiting.Count > 0 ? Take(Waiting.Count - 1) : new T();
    }

    protected static T Take(int place)
    {
        var taken = Waiting[place];
        Waiting[place] = Waiting[^1];
        Waiting.RemoveAt(Waiting.Count - 1);
        return taken;
    }

    public static void Clear()
    {
        lock (Waiting) Waiting.Clear();
    }

    public static int GetSize()
    {
        lock (Waiting) return Waiting.Count;
    }
}
