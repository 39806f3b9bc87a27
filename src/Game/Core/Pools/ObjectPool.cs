namespace WindingKeep.Core;

/// <summary>Forgets what it knew before it waits for its next use.</summary>
public interface IAstarPooledObject
{
    void OnEnterPool();
}

/// <summary>Plain objects for a moment's use. Games side by side share them.</summary>
public static class ObjectPool<T> where T : class, IAstarPooledObject, new()
{
    static readonly List<T> pool = [];

    public static T Claim()
    {
        lock (pool)
        {
            if (pool.Count == 0) return new T();
            var claimed = pool[^1];
            pool.RemoveAt(pool.Count - 1);
            return claimed;
        }
    }

    public static void Release(T released)
    {
        lock (pool)
        {
            if (pool.Contains(released)) throw new InvalidOperationException("The object is released even though it is in the pool. Are you releasing it twice?");
            released.OnEnterPool();
            pool.Add(released);
        }
    }

    public static void Warmup(int count)
    {
        var claimed = new T[count];
        for (var i = 0; i < count; i++) claimed[i] = Claim();
        foreach (var thing in claimed) Release(thing);
    }

    public static void Clear()
    {
        lock (pool) pool.Clear();
    }

    public static int GetSize()
    {
        lock (pool) return pool.Count;
    }
}

/// <summary>Stacks for a moment's use. One that is released twice still serves one user at a time.</summary>
public static class StackPool<T>
{
    static readonly List<Stack<T>> pool = [];

    public static Stack<T> Claim()
    {
        lock (pool)
        {
            if (pool.Count == 0) return new Stack<T>();
            var claimed = pool[^1];
            pool.RemoveAt(pool.Count - 1);
            return claimed;
        }
    }

    public static void Release(Stack<T> stack)
    {
        stack.Clear();
        lock (pool)
        {
            if (!pool.Contains(stack)) pool.Add(stack);
            else World.CurrentOrNull?.Log.Error("The Stack is released even though it is inside the pool");
        }
    }

    public static void Warmup(int count)
    {
        var claimed = new Stack<T>[count];
        for (var i = 0; i < count; i++) claimed[i] = Claim();
        foreach (var stack in claimed) Release(stack);
    }

    public static void Clear()
    {
        lock (pool) pool.Clear();
    }

    public static int GetSize()
    {
        lock (pool) return pool.Count;
    }
}
