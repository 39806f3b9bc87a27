namespace WindingKeep.Services;

/// <summary>Makes a sequence of a routine. Whoever wants to hear of failures decides about them himself: then the sequence goes on.</summary>
public class SequenceWrap(IEnumerator routine, Action<Exception>? onDropOut = null) : Sequence
{
    protected override IEnumerator Enumerator() => routine;

    protected override void OnException(Exception failure)
    {
        if (onDropOut is null) base.OnException(failure);
        else onDropOut(failure);
    }
}

/// <summary>The same for a routine whose steps are of one kind.</summary>
public sealed class SeqWrap<T>(IEnumerator<T> routine, Action<Exception>? onDropOut = null) : SequenceWrap(routine, onDropOut)
{
    public new T? Current => base.Current is T value ? value : default;
}
