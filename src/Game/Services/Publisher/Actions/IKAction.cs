namespace WindingKeep.Services;

/// <summary>A piece of work of the publisher's services, which is done outside the game's thread.</summary>
public interface IKAction
{
    /// <summary>The reason why the work failed, or null.</summary>
    Exception? Exception { get; }
    bool Done { get; }

    /// <summary>Queues the action. It runs once for each call.</summary>
    void Schedule();

    void Cancel();

    /// <summary>Does the work now, on the calling thread, and returns when it is over.</summary>
    void Invoke();

    bool CanInvoke();
}

/// <summary>An action that others can build on.</summary>
public interface IContinuableAction : IKAction;

/// <summary>An action with a result that others can build on.</summary>
public interface IContinuableAction<out T> : IContinuableAction
{
    T? Result { get; }
}

public static class ContinuableActions
{
    /// <summary>Invokes the action if it can be invoked now. Returns false otherwise.</summary>
    public static bool TryInvoke<T>(this IContinuableAction<T> action, out T? result)
    {
        result = default;
        if (!action.CanInvoke()) return false;
        action.Invoke();
        result = action.Result;
        return true;
    }
}

/// <summary>An action that adds a condition or a repetition to another one.</summary>
public interface IFollowAction : IKAction;

public interface IStartAction : IContinuableAction;

public interface IChainAction : IContinuableAction, IFollowAction;

public interface IEndAction : IFollowAction;
