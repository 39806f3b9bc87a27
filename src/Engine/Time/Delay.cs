namespace WindingKeep.Engine;

/// <summary>
/// Calls an action after some seconds of game time or real time. The call is dropped when its owner's life ends, unless it is
/// started as outliving it; switching the owner off doesn't matter. The form with a target needs no closure: use it for what
/// happens many times a second.
/// </summary>
public static class Delay
{
    public static Handle Game(Thing owner, float seconds, Action action, bool outliving = false) =>
        World.Current.Delays.Add(owner, seconds, action, CallPlain, null, false, outliving);

    public static Handle Real(Thing owner, float seconds, Action action, bool outliving = false) =>
        World.Current.Delays.Add(owner, seconds, action, CallPlain, null, true, outliving);

    public static Handle Game<T>(Thing owner, float seconds, T target, Action<T> action, bool outliving = false) where T : class =>
        World.Current.Delays.Add(owner, seconds, action, Caller<T>.Call, target, false, outliving);

    public static Handle Real<T>(Thing owner, float seconds, T target, Action<T> action, bool outliving = false) where T : class =>
        World.Current.Delays.Add(owner, seconds, action, Caller<T>.Call, target, true, outliving);

    /// <summary>Drops all delayed calls of an owner, outliving ones included.</summary>
    public static void CancelAll(Thing owner) => World.Current.Delays.CancelAll(owner);

    static readonly Action<Delegate, object?> CallPlain = static (action, _) => ((Action)action)();

    static class Caller<T> where T : class
    {
        public static readonly Action<Delegate, object?> Call = static (action, target) => ((Action<T>)action)((T)target!);
    }

    /// <summary>Can cancel one call. Nothing happens when the call was already made.</summary>
    public readonly struct Handle
    {
        readonly DelayRunner? runner;
        readonly long number;

        internal Handle(DelayRunner runner, long number)
        {
            this.runner = runner;
            this.number = number;
        }

        public void Cancel() => runner?.Cancel(number);
    }
}
