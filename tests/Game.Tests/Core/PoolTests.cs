/*
 * Checks two kinds of pools: PoolManager keeps scene objects made from a Template, while
 * ArrayPool, ListPool, ObjectPool and StackPool keep plain objects. The scene pools are tested in
 * a World that is new for each test. The plain pools are static and outlast a test, so a test that
 * counts what they hold has to clear them first. Using the private type Note gives these tests
 * generic pools that no other code fills.
 */
namespace WindingKeep.Tests;

public sealed class PoolTests() : WorldFixture(new World())
{
    readonly Template coin = new("Test/Coin", static _ => { });

    /// <summary>
    /// The text is wiped on entering the pool, so a claimed note with its old text would reveal
    /// that OnEnterPool wasn't called.
    /// </summary>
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
        // Without a pool for coin, recycling destroys the object. The variable still refers to it,
        // but a destroyed object equals null.
        Assert.True(loose == null);
        PoolManager.CreatePool(coin, 2);
        var (first, second) = (PoolManager.Spawn(coin, position: Vector3.One), PoolManager.Spawn(coin));
        Assert.Equal((Vector3.One, true, 0, 2), (first.LocalPosition, first.Active, PoolManager.CountPooled(coin), PoolManager.CountSpawned(coin)));
        PoolManager.RecycleAll(coin);
        Assert.Equal((2, false), (PoolManager.CountAllPooled(), PoolManager.IsSpawned(first)));
        // first is destroyed while it lies in the pool, so the next Spawn has to pass over it and
        // return second.
        first.Destroy();
        Assert.Same(second, PoolManager.Spawn(coin));
        // Objects that are out of the pool go too: second has just been spawned and is destroyed
        // here.
        PoolManager.DestroyAll(coin);
        Assert.True(second == null);
        Assert.Equal(0, PoolManager.CountPooled(coin));
    }

    [Theory]
    [InlineData(StartupPoolMode.Awake, 3, 3)]
    [InlineData(StartupPoolMode.Start, 0, 3)]
    [InlineData(StartupPoolMode.CallManually, 0, 0)]
    public void The_first_pools_are_filled_in_time(StartupPoolMode mode, int waking, int started)
    {
        // The object stays inactive until the mode and the pools are set. Otherwise it would wake
        // before there is anything to fill.
        var pools = World.Create("pools", active: false);
        var manager = pools.Add<PoolManager>(p => p.startupPoolMode = mode);
        manager.startupPools.Add(new(3, coin));
        pools.SetActive(true);
        Assert.Equal(waking, coin.CountPooled());
        World.Frame(Clock.UsualFrame);
        Assert.Equal(started, coin.CountPooled());
        // Filling by hand is needed only in the manual mode. In the others the pools are already
        // full and must stay at 3, not grow to 6.
        manager.CreateStartupPools();
        Assert.Equal(3, coin.CountPooled());
    }

    [Theory]
    [InlineData(StartupPoolMode.Awake, 2)]
    [InlineData(StartupPoolMode.Start, 0)]
    public void A_second_keeper_of_pools_leaves_them_to_the_first(StartupPoolMode mode, int pooled)
    {
        var first = World.Create<PoolManager>();
        var second = World.Create("second", active: false);
        second.Add<PoolManager>(p => p.startupPoolMode = mode).startupPools.Add(new(2, coin));
        second.SetActive(true);
        // In the Awake mode the coins are pooled at once, and the first keeper's list stays empty:
        // 2 and 0. In the Start mode its list takes over the one entry, which doubled gives 2, and
        // nothing is pooled yet. The second keeper is destroyed in both.
        Assert.Equal((pooled, 2 - pooled, true), (coin.CountPooled(), first.startupPools.Count * 2, second == null));
        Assert.Same(first, PoolManager.Instance);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(5, 8)]
    [InlineData(8, 8)]
    public void Arrays_have_lengths_that_fit_many(int asked, int length)
    {
        // Lengths are rounded up to a power of two, so 5 gives 8, and 0 gives 1.
        var array = ArrayPool<Note>.Claim(asked);
        var (known, wrong) = (array, (Note[]?)new Note[3]);
        Assert.Equal(length, array.Length);
        ArrayPool<Note>.Release(ref array!);
        Assert.Null(array);
        Assert.Same(known, ArrayPool<Note>.Claim(asked));
        // A length of 3 is no power of two, so the array can't have come from this pool and is
        // refused.
        Assert.Throws<ArgumentException>(() => ArrayPool<Note>.Release(ref wrong));
        Assert.Throws<ArgumentException>(() => ArrayPool<Note>.Claim((1 << 29) + 1));
    }

    [Theory]
    [InlineData(new[] { 16, 64, 128 }, 128, 128)]
    [InlineData(new[] { 16, 64 }, 64, 100)]
    [InlineData(new int[0], 0, 100)]
    public void The_list_that_fits_best_is_used_again(int[] pooled, int taken, int capacity)
    {
        // Lists left by other cases would change both the choice and the count below.
        ListPool<Note>.Clear();
        List<Note>[] lists = [.. pooled.Select(static size => new List<Note>(size))];
        foreach (var list in lists) ListPool<Note>.Release(list);
        var claimed = ListPool<Note>.Claim(100);
        // For 100, the list of 128 fits as it is. If only 16 and 64 are there, the larger one is
        // taken and enlarged to 100. An empty pool makes a new list.
        Assert.Equal(capacity, claimed.Capacity);
        // With an empty pool both searches give -1, which means that the list is none of those
        // released.
        Assert.Equal(Array.IndexOf(pooled, taken), Array.IndexOf(lists, claimed));
        Assert.Equal(Math.Max(0, pooled.Length - 1), ListPool<Note>.GetSize());
    }

    [Fact]
    public void What_is_released_twice_is_noticed_and_has_one_user()
    {
        World.Log.Written += (_, _) => { };
        var note = ObjectPool<Note>.Claim();
        note.Text = "old";
        ObjectPool<Note>.Release(note);
        // A second release of an object throws, while that of a stack below only logs an error.
        Assert.Throws<InvalidOperationException>(() => ObjectPool<Note>.Release(note));
        Assert.Equal("", ObjectPool<Note>.Claim().Text);
        var stack = StackPool<Note>.Claim();
        StackPool<Note>.Release(stack);
        StackPool<Note>.Release(stack);
        Assert.Equal(1, World.Log.Errors);
        // The stack was released twice but may be in the pool only once, or two users would share
        // it.
        Assert.NotSame(StackPool<Note>.Claim(), StackPool<Note>.Claim());
    }

    [Fact]
    public void Small_tools_keep_their_word()
    {
        var said = "";
        World.Log.Written += (_, text) => said = text;
        TarvikLog.LogDebugOnly("read", "Cfg", "yellow");
        Assert.Equal("<color=white>[TARVIK-Cfg]</color> <color=yellow>read</color>", said);
        TarvikLog.LogEditorOnly("read");
        Assert.Equal("<color=white>[TARVIK]</color> read", said);
        // With the bounds swapped the lower one wins: 5 is below 7, so the result is 7.
        Assert.Equal((7, 3, 4), (MathUtils.Clamp(5, 7, 3), MathUtils.Clamp(9, 1, 3), MathUtils.Clamp(4, 1, 9)));
        // On the ground the distance is 1, within the range of 2. With the height of 10 it is
        // about 10.05, which is outside.
        Assert.False(TarvikUtils.IsOutOfRange(Vector3.Zero, new Vector3(1, 10, 0), 2));
        Assert.False(TarvikUtils.IsInSideOfRange(Vector3.Zero, new Vector3(1, 10, 0), 2, ignoreHigh: false));
        // No path and an empty one give -1, a single point gives 0, and the last path is 3 + 4
        // long.
        Assert.Equal((-1, -1, 0, 7), (TarvikUtils.GetPathLength(null), TarvikUtils.GetPathLength([]), TarvikUtils.GetPathLength([Vector3.One]),
            TarvikUtils.GetPathLength([Vector3.Zero, new(3, 0, 0), new(3, 0, 4)])));
    }

    [Theory]
    [InlineData(5, 0, 1, 0, false)]
    [InlineData(5, 1, 1, 1, true)]
    [InlineData(0.5f, 0.5f, 0.5f, 0.5f, false)]
    public void A_box_is_as_near_as_its_nearest_place(float x, float z, float nearestX, float nearestZ, bool isOut)
    {
        // The box reaches from 0 to 1 in x and z, so a point at x = 5 is 4 away from it. That is
        // out of a range of 3.9 but not of 4.
        var far = isOut ? 3.9f : 4;
        Assert.Equal(isOut, TarvikUtils.IsOutOfRange((new(0, 2, 0), new(1, 4, 1)), new Vector3(x, 50, z), far, out var closest));
        // The height of 50 plays no part, and the nearest place lies halfway up the box, between 2
        // and 4. A point inside the box is its own nearest place in x and z.
        Assert.Equal(new Vector3(nearestX, 3, nearestZ), closest);
    }
}
