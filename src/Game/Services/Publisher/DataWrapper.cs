namespace WindingKeep.Services;

/// <summary>How a record travels. Its own text is a text in this one.</summary>
public sealed class DataWrapper(PlainLog log, string url)
{
    public string data = Json.Write<object>(log);
    public long clientSendTime = log.clientCreateDate;
    public string @event = log.Event;
    public string packageName = KDeviceInfoRepo.PackageName;
    public string platform = KDeviceInfoRepo.Platform;
    public string URL = url;
}

/// <summary>What became of a batch.</summary>
public sealed class BatchProcessResponse
{
    public int? successCount;
    public int failCount;
    public List<MessageProcessErrorInfo>? errors;
}

public sealed class MessageProcessErrorInfo
{
    public string? exception;
    public string? data;
}
