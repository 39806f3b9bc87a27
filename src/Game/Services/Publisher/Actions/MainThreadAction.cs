namespace WindingKeep.Services;

/// <summary>Is done in the game itself, whoever invokes it: there at once, from elsewhere in one of the next frames.</summary>
public sealed class MainThreadAction(IContinuableAction baseAction) : ChainAction(baseAction)
{
    public MainThreadAction(Action callback) : this(new UnitAction(callback)) { }

    public override void Invoke()
    {
        if (Threads.IsMain) base.Invoke();
        else Threads.MainThreadActions.Enqueue(this);
    }
}
