namespace WindingKeep.Services;

/// <summary>May be done when the services have started.</summary>
public class WaitInit(IContinuableAction baseAction) : ChainAction(baseAction)
{
    readonly KorvanMain main = KorvanMain.Current;

    public WaitInit(Action callback) : this(new UnitAction(callback)) { }

    public override bool CanInvoke() => main.State == ExecState.Succeed && base.CanInvoke();
}

public sealed class WaitInit<T>(IContinuableAction<T> baseAction) : WaitInit(baseAction), IContinuableAction<T>
{
    readonly IContinuableAction<T> asked = baseAction;

    public WaitInit(Func<T> function) : this(new UnitAction<T>(function)) { }

    public T? Result => asked.Result;

    /// <summary>Waits here, so not in the game's own thread: it starts the services.</summary>
    public T? InvokeAndGet()
    {
        if (Threads.IsMain && !CanInvoke()) throw new KSdkException("The game would wait for itself");
        SpinWait.SpinUntil(CanInvoke);
        Invoke();
        return Result;
    }
}
