namespace WindingKeep.Services;

/// <summary>A record in the form in which it is sent. Its data is a JSON text within the JSON.</summary>
public sealed class DataWrapper(PlainLog log, string url)
{
    public string data = Json.Write<object>(log);
    public long clientSendTime = log.clientCreateDate;
    public string @event = log.Event;
    public string packageName = KDeviceInfoRepo.PackageName;
    public string platform = KDeviceInfoRepo.Platform;
    public string URL = url;
}

/// <summary>The publisher's answer to a batch of records.</summary>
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
