namespace WindingKeep.Services;

public interface ISequence
{
    Exception? Exception { get; }
    bool Failed { get; }
    bool Done { get; }

    void Cancel();

    /// <summary>Continues a cancelled sequence where it stopped. Returns false when it wasn't cancelled.</summary>
    bool TryContinue();

    /// <summary>Returns a routine that ends with the sequence.</summary>
    IEnumerator Wait();
}

/// <summary>
/// A routine whose steps may themselves be routines, or waits of the engine. Each runs to its end before the routine that
/// returned it continues. A step takes a frame.
/// </summary>
public abstract class Sequence : ISequence, IEnumerator<Wait>
{
    /// <summary>The innermost routine is on top.</summary>
    Stack<IEnumerator?>? enumerators;

    public Exception? Exception { get; private set; }
    public bool Failed => Exception is not null;
    public bool Done => Failed || enumerators is { Count: 0 };

    /// <summary>The last value that the outermost routine returned.</summary>
    public object? Current { get; private set; }

    Wait IEnumerator<Wait>.Current => Engine.Wait.Frame;

    protected abstract IEnumerator Enumerator();

    /// <summary>Called when a step fails. By default the sequence ends as if it had been cancelled, and the failure is kept as the reason.</summary>
    protected virtual void OnException(Exception failure) => Exception = failure as SequenceCancelException ?? new SequenceCancelException(failure);

    public bool MoveNext()
    {
        if (Done) return false;
        enumerators ??= new([Enumerator()]);
        var routine = enumerators.Peek();
        try
        {
            if (routine?.MoveNext() == true) Take(routine.Current);
            else
            {
                Drop();
                if (routine is ISequence { Exception: { } failure }) OnException(failure);
            }
        }
        catch (Exception failure)
        {
            // The routine that threw has ended, too.
            Drop();
            OnException(failure);
        }
        return true;
    }

    void Take(object? value)
    {
        if (enumerators!.Count == 1) Current = value;
        if (value is IEnumerator nested) enumerators.Push(nested);
        else if (value is Wait wait) enumerators.Push(new YieldInstructionSequence(wait));
    }

    void Drop() => (enumerators!.Pop() as IDisposable)?.Dispose();

    public void Cancel()
    {
        if (!Done) OnException(new SequenceCancelException());
    }

    public bool TryContinue()
    {
        if (Exception is not SequenceCancelException) return false;
        Exception = null;
        return true;
    }

    public IEnumerator Wait()
    {
        while (!Done) yield return null;
    }

    /// <summary>Starts again from the beginning with the next step.</summary>
    public void Reset()
    {
        Dispose();
        (enumerators, Exception) = (null, null);
    }

    /// <summary>Ends the unfinished routines, so that they can clean up.</summary>
    public void Dispose()
    {
        while (enumerators is { Count: > 0 }) Drop();
    }
}

/// <summary>A sequence could not go on.</summary>
public class SequenceException(string message, Exception? reason = null) : KSdkException(message, reason);

/// <summary>A sequence was cancelled. If that was because of a failure, this is the inner exception.</summary>
public sealed class SequenceCancelException(Exception? reason = null) : SequenceException("Sequence stopped on request", reason);
