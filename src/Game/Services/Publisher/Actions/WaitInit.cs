namespace WindingKeep.Services;

/// <summary>Can be invoked only once the services have started.</summary>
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

    /// <summary>Blocks until the services have started. Throws on the game's own thread when they haven't, because that thread starts them.</summary>
    public T? InvokeAndGet()
    {
        if (Threads.IsMain && !CanInvoke()) throw new KSdkException("The game would wait for itself");
        SpinWait.SpinUntil(CanInvoke);
        Invoke();
        return Result;
    }
}
