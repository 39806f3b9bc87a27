using System.Numerics;
using WindingKeep.Core;
using WindingKeep.Engine;

namespace WindingKeep.Tests;

public sealed class PoolTests : IDisposable
{
    readonly World world = new();
    readonly World.Scope scope;
    readonly Template coin = new("Test/Coin", static _ => { });

    public PoolTests() => scope = world.Enter();

    public void Dispose()
    {
        scope.Dispose();
        world.Dispose();
    }

    sealed class Note : IAstarPooledObject
    {
        public string Text = "";

        public void OnEnterPool() => Text = "";
    }

    [Fact]
    public void A_pooled_object_comes_back_and_others_are_made_and_destroyed()
    {
        var loose = PoolManager.Spawn(coin);
        PoolManager.Recycle(loose);
        Assert.True(loose == null);
        PoolManager.CreatePool(coin, 2);
        var (first, second) = (PoolManager.Spawn(coin, position: Vector3.One), PoolManager.Spawn(coin));
        Assert.Equal((Vector3.One, true, 0, 2), (first.LocalPosition, first.Active, PoolManager.CountPooled(coin), PoolManager.CountSpawned(coin)));
        PoolManager.RecycleAll(coin);
        Assert.Equal((2, false), (PoolManager.CountAllPooled(), PoolManager.IsSpawned(first)));
        first.Destroy();
        Assert.Same(second, PoolManager.Spawn(coin));
        PoolManager.DestroyAll(coin);
        Assert.True(second == null);
        Assert.Equal(0, PoolManager.CountPooled(coin));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(5, 8)]
    [InlineData(8, 8)]
    public void Arrays_have_lengths_that_fit_many(int asked, int length)
    {
        var array = ArrayPool<Note>.Claim(asked);
        var (known, wrong) = (array, (Note[]?)new Note[3]);
        Assert.Equal(length, array.Length);
        ArrayPool<Note>.Release(ref array!);
        Assert.Null(array);
        Assert.Same(known, ArrayPool<Note>.Claim(asked));
        Assert.Throws<ArgumentException>(() => ArrayPool<Note>.Release(ref wrong));
        Assert.Throws<ArgumentException>(() => ArrayPool<Note>.Claim((1 << 29) + 1));
    }

    [Theory]
    [InlineData(new[] { 16, 64, 128 }, 128, 128)]
    [InlineData(new[] { 16, 64 }, 64, 100)]
    [InlineData(new int[0], 0, 100)]
    public void The_list_that_fits_best_is_used_again(int[] pooled, int taken, int capacity)
    {
        ListPool<Note>.Clear();
        List<Note>[] lists = [.. pooled.Select(static size => new List<Note>(size))];
        foreach (var list in lists) ListPool<Note>.Release(list);
        var claimed = ListPool<Note>.Claim(100);
        Assert.Equal(capacity, claimed.Capacity);
        Assert.Equal(Array.IndexOf(pooled, taken), Array.IndexOf(lists, claimed));
        Assert.Equal(Math.Max(0, pooled.Length - 1), ListPool<Note>.GetSize());
    }

    [Fact]
    public void What_is_released_twice_is_noticed_and_has_one_user()
    {
        world.Log.Written += (_, _) => { };
        var note = ObjectPool<Note>.Claim();
        note.Text = "old";
        ObjectPool<Note>.Release(note);
        Assert.Throws<InvalidOperationException>(() => ObjectPool<Note>.Release(note));
        Assert.Equal("", ObjectPool<Note>.Claim().Text);
        var stack = StackPool<Note>.Claim();
        StackPool<Note>.Release(stack);
        StackPool<Note>.Release(stack);
        Assert.Equal(1, world.Log.Errors);
        Assert.NotSame(StackPool<Note>.Claim(), StackPool<Note>.Claim());
    }

    [Fact]
    public void Small_tools_keep_their_word()
    {
        var said = "";
        world.Log.Written += (_, text) => said = text;
        TarvikLog.LogDebugOnly("read", "Cfg", "yellow");
        Assert.Equal("<color=white>[TARVIK-Cfg]</color> <color=yellow>read</color>", said);
        TarvikLog.LogEditorOnly("read");
        Assert.Equal("<color=white>[TARVIK]</color> read", said);
        Assert.Equal((7, 3, 4), (MathUtils.Clamp(5, 7, 3), MathUtils.Clamp(9, 1, 3), MathUtils.Clamp(4, 1, 9)));
        Assert.False(TarvikUtils.IsOutOfRange(Vector3.Zero, new Vector3(1, 10, 0), 2));
        Assert.False(TarvikUtils.IsInSideOfRange(Vector3.Zero, new Vector3(1, 10, 0), 2, ignoreHigh: false));
    }
}
