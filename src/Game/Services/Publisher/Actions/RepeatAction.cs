namespace WindingKeep.Services;

/// <summary>Is done again and again, until it is cancelled.</summary>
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

/// <summary>Rests as long after each time.</summary>
public sealed class RepeatAction(IContinuableAction baseAction, TimeSpan timeSpan) : RecurringAction(baseAction, timeSpan)
{
    public RepeatAction(Action callback, TimeSpan timeSpan) : this(new UnitAction(callback), timeSpan) { }

    protected override void Run()
    {
        BaseAction.Invoke();
        ScheduleNext();
    }
}

/// <summary>Begins at equal distances, even while the last time is not over.</summary>
public sealed class ScheduleAction(IContinuableAction baseAction, TimeSpan timeSpan) : RecurringAction(baseAction, timeSpan)
{
    public ScheduleAction(Action callback, TimeSpan timeSpan) : this(new UnitAction(callback), timeSpan) { }

    protected override void Run()
    {
        ScheduleNext();
        BaseAction.Invoke();
    }
}
