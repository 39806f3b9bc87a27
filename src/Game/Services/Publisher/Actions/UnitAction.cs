namespace WindingKeep.Services;

/// <summary>Calls a method. An exception is logged and kept, and the action then doesn't count as done.</summary>
public class UnitAction(Action callback) : StartAction
{
    public override void Invoke()
    {
        try
        {
            callback();
            End();
        }
        catch (Exception failure)
        {
            Fail(failure);
            Complain(failure);
        }
    }
}

/// <summary>Calls a function. The caller of Invoke gets its exceptions.</summary>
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
