namespace WindingKeep.Services;

/// <summary>A named event with its values: numbers and texts, in their order.</summary>
public sealed class ServiceEvent(string name, Dictionary<string, object>? values) : PlainLog
{
    public string uuid = Guid.NewGuid().ToString();
    public string userId = KDeviceInfoRepo.DeviceId;
    public Dictionary<string, object> values = values ?? [];

    [JsonIgnore] public override string Event => name;
}
