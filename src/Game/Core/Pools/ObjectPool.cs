namespace WindingKeep.Core;

/// <summary>An object that can be used again through an <see cref="ObjectPool{T}"/>. It clears itself when it enters the pool.</summary>
public interface IAstarPooledObject
{
    void OnEnterPool();
}

/// <summary>Plain objects for short use. Releasing one twice throws.</summary>
public sealed class ObjectPool<T> : Pool<T> where T : class, IAstarPooledObject, new()
{
    public static void Release(T released)
    {
        lock (Waiting)
        {
            if (Waiting.Contains(released)) throw new InvalidOperationException("The object is released even though it is in the pool. Are you releasing it twice?");
            released.OnEnterPool();
            Waiting.Add(released);
        }
    }

    public static void Warmup(int count)
    {
        var claimed = new T[count];
        for (var i = 0; i < count; i++) claimed[i] = Claim();
        foreach (var thing in claimed) Release(thing);
    }
}

/// <summary>Stacks for short use. Releasing one twice is only logged, and it still serves one user at a time.</summary>
public sealed class StackPool<T> : Pool<Stack<T>>
{
    public static void Release(Stack<T> stack)
    {
        stack.Clear();
        lock (Waiting)
        {
            if (!Waiting.Contains(stack)) Waiting.Add(stack);
            else World.CurrentOrNull?.Log.Error("The Stack is released even though it is inside the pool");
        }
    }

    public static void Warmup(int count)
    {
        var claimed = new Stack<T>[count];
        for (var i = 0; i < count; i++) claimed[i] = Claim();
        foreach (var stack in claimed) Release(stack);
    }
}
