namespace WindingKeep.Services;

/// <summary>Turns a routine into a sequence. With onDropOut, failures are passed to that method and the sequence continues.</summary>
public class SequenceWrap(IEnumerator routine, Action<Exception>? onDropOut = null) : Sequence
{
    protected override IEnumerator Enumerator() => routine;

    protected override void OnException(Exception failure)
    {
        if (onDropOut is null) base.OnException(failure);
        else onDropOut(failure);
    }
}

/// <summary>The same for a routine whose values are of one type.</summary>
public sealed class SeqWrap<T>(IEnumerator<T> routine, Action<Exception>? onDropOut = null) : SequenceWrap(routine, onDropOut)
{
    public new T? Current => base.Current is T value ? value : default;
}
