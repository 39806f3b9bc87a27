namespace WindingKeep.Services;

/// <summary>Switches the sending of records off, or sends all of them to a test address as well.</summary>
public sealed class AnalyticConfig : KorvanConfig
{
    public bool kCoreAnalyticShouldNotSendLogToServer;
    public bool kCoreAnalyticTesting;
    public string kCoreAnalyticTestingSingleUrl = PublisherEntrance.Current.Address + "/fake/event-log-v2";
    public string kCoreAnalyticTestingBatchUrl = PublisherEntrance.Current.Address + "/batch/fake/event-log-v2";
    public bool kCoreAnalyticTestHttpV2;
}
