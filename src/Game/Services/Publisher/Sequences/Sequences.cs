namespace WindingKeep.Services;

/// <summary>Waits for one of the engine's waits.</summary>
public sealed class YieldInstructionSequence(Wait instruction) : Sequence
{
    bool isOver;

    protected override IEnumerator Enumerator()
    {
        KGameObj.Host.StartRoutine(Follow());
        while (!isOver) yield return null;
    }

    IEnumerator<Wait> Follow()
    {
        yield return instruction;
        isOver = true;
    }
}

public sealed class WaitForFrame(int count) : Sequence
{
    protected override IEnumerator Enumerator()
    {
        for (var i = 0; i < count; i++) yield return null;
    }
}

/// <summary>Runs sequences one after the other. Stops at the first failure.</summary>
public sealed class ChainSequence(params IReadOnlyList<Sequence> sequences) : Sequence
{
    Sequence? running;

    protected override IEnumerator Enumerator()
    {
        foreach (var next in sequences)
        {
            yield return running = next;
            if (next.Exception is { } failure) throw failure;
        }
    }

    protected override void OnException(Exception failure)
    {
        running?.Cancel();
        base.OnException(failure);
    }
}

/// <summary>Runs sequences side by side. The first failure cancels the others.</summary>
public sealed class MultiSequence(params IReadOnlyList<Sequence> sequences) : Sequence
{
    protected override IEnumerator Enumerator()
    {
        while (sequences.Any(static one => !one.Done))
        {
            foreach (var one in sequences)
            {
                one.MoveNext();
                if (one.Exception is { } failure) throw failure;
            }
            yield return null;
        }
    }

    /// <summary>Runs until one of them is done, then cancels the others.</summary>
    public IEnumerator WaitOne()
    {
        while (!Done && !sequences.Any(static one => one.Done))
        {
            MoveNext();
            yield return null;
        }
        CancelAll();
    }

    protected override void OnException(Exception failure)
    {
        CancelAll();
        base.OnException(failure);
    }

    void CancelAll()
    {
        foreach (var one in sequences) one.Cancel();
    }
}

/// <summary>Sends a request to the publisher. The last value is the text of the answer.</summary>
public sealed class HttpSequence(HttpMethod method, string url, Dictionary<string, string>? headers = null, string? json = null) : Sequence
{
    protected override IEnumerator Enumerator()
    {
        var request = new HttpRequest(PublisherEntrance.Current.Http) { RequestType = method, URL = url, Headers = headers, JsonBody = json };
        request.Schedule();
        while (!request.Done)
        {
            if (request.Exception is { } failure) throw new SequenceException(failure.Message);
            yield return null;
        }
        yield return request.Result;
    }
}
