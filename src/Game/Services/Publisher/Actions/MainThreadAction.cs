namespace WindingKeep.Services;

/// <summary>Runs on the game's own thread: at once when invoked there, otherwise in one of the next frames.</summary>
public sealed class MainThreadAction(IContinuableAction baseAction) : ChainAction(baseAction)
{
    public MainThreadAction(Action callback) : this(new UnitAction(callback)) { }

    public override void Invoke()
    {
        if (Threads.IsMain) base.Invoke();
        else Threads.MainThreadActions.Enqueue(this);
    }
}
