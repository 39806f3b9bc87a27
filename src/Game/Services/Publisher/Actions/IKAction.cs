namespace WindingKeep.Services;

/// <summary>A piece of the services' work, which is done beside the game.</summary>
public interface IKAction
{
    /// <summary>Why it was not done.</summary>
    Exception? Exception { get; }
    bool Done { get; }

    /// <summary>As often as it is asked for, it is done.</summary>
    void Schedule();

    void Cancel();

    /// <summary>Here and now, and not before it has ended.</summary>
    void Invoke();

    bool CanInvoke();
}

/// <summary>Something may follow it.</summary>
public interface IContinuableAction : IKAction;

/// <summary>The same with an answer.</summary>
public interface IContinuableAction<out T> : IContinuableAction
{
    T? Result { get; }
}

public static class ContinuableActions
{
    /// <summary>Only if it may be done now.</summary>
    public static bool TryInvoke<T>(this IContinuableAction<T> action, out T? result)
    {
        result = default;
        if (!action.CanInvoke()) return false;
        action.Invoke();
        result = action.Result;
        return true;
    }
}

/// <summary>Adds a condition or a habit to another one.</summary>
public interface IFollowAction : IKAction;

public interface IStartAction : IContinuableAction;

public interface IChainAction : IContinuableAction, IFollowAction;

public interface IEndAction : IFollowAction;
