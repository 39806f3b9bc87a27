namespace WindingKeep.Services;

/// <summary>Calls something. What fails there is logged and remembered, and is not done.</summary>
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
