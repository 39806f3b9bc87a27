namespace WindingKeep.Services;

/// <summary>Repeats an action until it is cancelled.</summary>
public abstract class RecurringAction(IContinuableAction baseAction, TimeSpan timeSpan) : EndAction(baseAction)
{
    double invokableTime;
    volatile bool cancel;

    public TimeSpan TimeSpan { get; } = timeSpan;

    public sealed override bool CanInvoke() => invokableTime <= Threads.Now && base.CanInvoke();

    public sealed override void Cancel()
    {
        cancel = true;
        base.Cancel();
    }

    public sealed override void Invoke()
    {
        if (!cancel) Run();
    }

    protected abstract void Run();

    protected void ScheduleNext()
    {
        invokableTime = Threads.Now + TimeSpan.TotalSeconds;
        Schedule();
    }
}

/// <summary>Waits for the time span after each run has ended.</summary>
public sealed class RepeatAction(IContinuableAction baseAction, TimeSpan timeSpan) : RecurringAction(baseAction, timeSpan)
{
    public RepeatAction(Action callback, TimeSpan timeSpan) : this(new UnitAction(callback), timeSpan) { }

    protected override void Run()
    {
        BaseAction.Invoke();
        ScheduleNext();
    }
}

/// <summary>Starts a run after each time span, even while the last one is still going on.</summary>
public sealed class ScheduleAction(IContinuableAction baseAction, TimeSpan timeSpan) : RecurringAction(baseAction, timeSpan)
{
    public ScheduleAction(Action callback, TimeSpan timeSpan) : this(new UnitAction(callback), timeSpan) { }

    protected override void Run()
    {
        ScheduleNext();
        BaseAction.Invoke();
    }
}
