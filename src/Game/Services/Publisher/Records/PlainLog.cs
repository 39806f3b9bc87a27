namespace WindingKeep.Services;

/// <summary>The base of everything that is sent to the publisher.</summary>
public abstract class PlainLog
{
    [JsonIgnore] public long clientCreateDate = KTime.CurrentTimeMillis();

    [JsonIgnore] public virtual string Event => GetType().Name;

    public virtual void Send()
    {
        LogSendService.Instance.Enqueue(this);
        if (KorvanConfig.Instance<AnalyticConfig>().kCoreAnalyticTesting) LogSendService.Tests.Enqueue(this);
    }
}
