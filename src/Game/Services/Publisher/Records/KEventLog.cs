/*
 * Carries an event whose name and values the caller chooses, with the values packed into a single
 * text.
 */
namespace WindingKeep.Services;

/// <summary>Any other event, with its own values.</summary>
public sealed class KEventLog(string eventName, Dictionary<string, string>? values, int? currentLevel) : BaseKorvanLog
{
    [JsonPropertyName("eventName$")] public string eventName = eventName;
    /// <summary>
    /// JSON text within the record's own JSON. Null and an empty dictionary both give null.
    /// </summary>
    public string? paramsStr = values is { Count: > 0 } ? Json.Write(values) : null;
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public int? currentLevel = currentLevel;

    public override string Event => "k_sdk_event_data";
}
