/*
 * Keeps delayed calls in two queues, one for game time and one for real time, and makes those that
 * are due. Add appends a call and returns a handle with its number; Run goes through a queue in
 * the order of adding, not of due times. Dropped and finished calls only get the number 0, and
 * Close removes them at the end of Run, so places don't shift while calls are being made.
 */
namespace WindingKeep.Engine;

sealed class DelayRunner(World world)
{
    struct Call
    {
        /// <summary>
        /// Counts up from 1 over both queues, so 0 is free to mark an empty place.
        /// </summary>
        public long Number;
        public double Due;
        public Thing Owner;
        /// <summary>
        /// The owner's life when the call was added; a different value later means that this life
        /// has ended.
        /// </summary>
        public int Life;
        public bool Outliving;
        public Delegate Action;
        public Action<Delegate, object?> Invoke;
        public object? Target;
    }

    readonly Queue game = new(), real = new();
    long lastNumber;

    /// <summary>The waiting calls of one clock, in the order in which they were added.</summary>
    sealed class Queue
    {
        public Call[] Calls = new Call[64];
        public int Count;
    }

    public Delay.Handle Add(Thing owner, float seconds, Delegate action, Action<Delegate, object?> invoke, object? target, bool realTime, bool outliving)
    {
        var queue = realTime ? real : game;
        if (queue.Count == queue.Calls.Length) Array.Resize(ref queue.Calls, queue.Count * 2);
        queue.Calls[queue.Count++] = new Call
        {
            Number = ++lastNumber,
            Due = (realTime ? world.Time.RealTime : world.Time.GameTime) + seconds,
            Owner = owner,
            Life = Things.LifeOf(owner),
            Outliving = outliving,
            Action = action,
            Invoke = invoke,
            Target = target,
        };
        return new Delay.Handle(this, lastNumber);
    }

    public void Run(bool realTime)
    {
        var queue = realTime ? real : game;
        var now = (realTime ? world.Time.RealTime : world.Time.GameTime) + 1e-6;
        // Calls added by the actions below lie beyond this count and wait for the next Run, even
        // with a delay of zero.
        var count = queue.Count;
        for (var i = 0; i < count; i++)
        {
            // This is a copy, because an action may add calls and so replace the array.
            var call = queue.Calls[i];
            if (call.Number == 0 || call.Due > now) continue;
            // Cleared before the action runs, so that a call which throws isn't repeated.
            queue.Calls[i].Number = 0;
            if (!call.Outliving && (call.Owner.Gone || Things.LifeOf(call.Owner) != call.Life)) continue;
            try
            {
                call.Invoke(call.Action, call.Target);
            }
            catch (Exception failure)
            {
                world.Log.Error(failure, $"A delayed call of {call.Owner}");
            }
        }
        Close(queue);
    }

    static void Close(Queue queue)
    {
        var kept = 0;
        for (var i = 0; i < queue.Count; i++)
        {
            if (queue.Calls[i].Number == 0) continue;
            if (kept != i) queue.Calls[kept] = queue.Calls[i];
            kept++;
        }
        // Lets go of the owners, actions and targets that the unused places would otherwise keep
        // alive.
        Array.Clear(queue.Calls, kept, queue.Count - kept);
        queue.Count = kept;
    }

    public void Cancel(long number)
    {
        if (Find(number, out var queue, out var place)) queue.Calls[place].Number = 0;
    }

    public void CancelAll(Thing owner)
    {
        foreach (var queue in (ReadOnlySpan<Queue>)[game, real])
            for (var i = 0; i < queue.Count; i++)
                if (ReferenceEquals(queue.Calls[i].Owner, owner)) queue.Calls[i].Number = 0;
    }

    bool Find(long number, out Queue queue, out int place)
    {
        queue = game;
        for (place = 0; place < game.Count; place++)
            if (game.Calls[place].Number == number) return true;
        queue = real;
        for (place = 0; place < real.Count; place++)
            if (real.Calls[place].Number == number) return true;
        return false;
    }
}
