namespace WindingKeep.Services;

public abstract class KAction : IKAction
{
    /// <summary>
    /// The threads of the game in which the action was created, so that any thread can schedule it. Null for an action that was
    /// created outside a game: it can only be invoked.
    /// </summary>
    readonly KThreadService? threads = KThreadService.CurrentOrNull;

    protected KThreadService Threads => threads ?? throw new KSdkException($"{GetType().Name} belongs to no game");

    protected void Complain(Exception failure) => threads?.Complain(failure);

    public abstract Exception? Exception { get; }
    public abstract bool Done { get; }

    public virtual void Schedule() => Threads.ActionQueue.Enqueue(this);

    public virtual void Cancel() => Threads.ActionQueue.Remove(this);

    public abstract void Invoke();

    public abstract bool CanInvoke();
}

/// <summary>An action that does the work itself.</summary>
public abstract class StartAction : KAction, IStartAction
{
    volatile Exception? exception;
    volatile bool isDone;

    public sealed override Exception? Exception => exception;
    public sealed override bool Done => isDone;

    protected void Fail(Exception why) => exception = why;

    protected void End(Exception? failure = null) => (exception, isDone) = (failure, true);

    public override bool CanInvoke() => true;
}

/// <summary>An action that passes everything on to another one.</summary>
public abstract class FollowAction(IContinuableAction baseAction) : KAction, IFollowAction
{
    protected IContinuableAction BaseAction { get; } = baseAction;

    public override Exception? Exception => BaseAction.Exception;
    public override bool Done => BaseAction.Done;

    public override void Invoke() => BaseAction.Invoke();

    public override bool CanInvoke() => BaseAction.CanInvoke();
}

/// <summary>An action that can be invoked when its own condition is met, and that of the action it follows.</summary>
public abstract class ChainAction(IContinuableAction baseAction) : FollowAction(baseAction), IChainAction
{
    public override void Cancel()
    {
        base.Cancel();
        BaseAction.Cancel();
    }
}

/// <summary>The end of a chain: no other action can build on it.</summary>
public abstract class EndAction(IContinuableAction baseAction) : FollowAction(baseAction), IEndAction;
