namespace WindingKeep.Engine;

/// <summary>Replaces a static field: every world has its own value, which is made when first asked for.</summary>
public sealed class WorldLocal<T>(Func<T> create) where T : class
{
    readonly int slot = WorldSlots.Take();

    public T Value => In(World.Current);

    public T In(World world) => (T)(world.Slots.Get(slot) ?? world.Slots.Set(slot, create()));
}

/// <summary>The values of all <see cref="WorldLocal{T}"/> of one world, by number.</summary>
sealed class WorldSlots
{
    static int taken;

    object?[] values = new object?[64];

    public static int Take() => Interlocked.Increment(ref taken) - 1;

    public object? Get(int slot) => slot < values.Length ? values[slot] : null;

    public object Set(int slot, object value)
    {
        if (slot >= values.Length) Array.Resize(ref values, Math.Max(slot + 1, values.Length * 2));
        return values[slot] = value;
    }
}
