namespace WindingKeep.Services;

public interface ISequence
{
    Exception? Exception { get; }
    bool Failed { get; }
    bool Done { get; }

    void Cancel();

    /// <summary>Goes on where it was cancelled.</summary>
    bool TryContinue();

    /// <summary>A routine that ends with it.</summary>
    IEnumerator Wait();
}

/// <summary>
/// A routine whose steps may themselves be routines, or waits of the engine: each runs to its end before the one that named it goes
/// on. A step takes a frame.
/// </summary>
public abstract class Sequence : ISequence, IEnumerator<Wait>
{
    /// <summary>The innermost is on top.</summary>
    Stack<IEnumerator?>? enumerators;

    public Exception? Exception { get; private set; }
    public bool Failed => Exception is not null;
    public bool Done => Failed || enumerators is { Count: 0 };

    /// <summary>What the outermost routine said last.</summary>
    public object? Current { get; private set; }

    Wait IEnumerator<Wait>.Current => Engine.Wait.Frame;

    protected abstract IEnumerator Enumerator();

    /// <summary>Whatever went wrong: the sequence ends as if it had been stopped.</summary>
    protected virtual void OnException(Exception failure) => Exception = new SequenceCancelException();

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
            // It has come to its end, too.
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

    /// <summary>The next step is the first one again.</summary>
    public void Reset()
    {
        Dispose();
        (enumerators, Exception) = (null, null);
    }

    /// <summary>Whoever is in the middle of something may still put it away.</summary>
    public void Dispose()
    {
        while (enumerators is { Count: > 0 }) Drop();
    }
}

/// <summary>A sequence could not go on.</summary>
public class SequenceException(string message) : KSdkException(message);

public sealed class SequenceCancelException() : SequenceException("Sequence stopped on request");
