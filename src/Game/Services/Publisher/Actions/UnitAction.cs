namespace WindingKeep.Services;

/// <summary>Calls something. What fails there is logged and remembered, and is not done.</summary>
public class UnitAction(Action callback) : StartAction
{
    Exception? exception;
    volatile bool isDone;

    public override Exception? Exception => exception;
    public override bool Done => isDone;

    public override void Invoke()
    {
        try
        {
            callback();
            End();
        }
        catch (Exception failure)
        {
            exception = failure;
            Complain(failure);
        }
    }

    protected void End() => (exception, isDone) = (null, true);
}

/// <summary>Asks for something. Whoever invokes it hears of a failure himself.</summary>
public sealed class UnitAction<T>(Func<T> function) : UnitAction(static () => { }), IContinuableAction<T>
{
    public T? Result { get; private set; }

    public override void Invoke()
    {
        Result = function();
        End();
    }

    public T? InvokeAndGet()
    {
        Invoke();
        return Result;
    }
}
