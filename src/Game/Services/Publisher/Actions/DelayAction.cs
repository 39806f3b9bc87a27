/*
 * Wraps another action and makes CanInvoke refuse until a due time, fixed at construction, has
 * passed; the generic form also passes on the wrapped action's result.
 */
namespace WindingKeep.Services;

/// <summary>Can be invoked only after a delay, which starts when the action is created.</summary>
public class DelayAction : ChainAction
{
    readonly double due;

    /// <summary>
    /// Throws a KSdkException outside a game, because Threads has no clock to read there.
    /// </summary>
    public DelayAction(IContinuableAction baseAction, TimeSpan delayTime) : base(baseAction) => due = Threads.Now + delayTime.TotalSeconds;

    public DelayAction(Action callback, TimeSpan delayTime) : this(new UnitAction(callback), delayTime) { }

    /// <summary>
    /// Invoke doesn't check this, so a direct call runs the wrapped action early.
    /// </summary>
    public override bool CanInvoke() => due <= Threads.Now && base.CanInvoke();
}

public sealed class DelayAction<T>(IContinuableAction<T> baseAction, TimeSpan delayTime) : DelayAction(baseAction, delayTime), IContinuableAction<T>
{
    /// <summary>
    /// The same object as BaseAction, kept under the type that has a Result.
    /// </summary>
    readonly IContinuableAction<T> asked = baseAction;

    public DelayAction(Func<T> function, TimeSpan delayTime) : this(new UnitAction<T>(function), delayTime) { }

    public T? Result => asked.Result;
}
