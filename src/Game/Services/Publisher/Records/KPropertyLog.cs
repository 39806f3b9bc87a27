/*
 * Reports a named value of the player as text, with a priority that is never below 0.
 */
namespace WindingKeep.Services;

/// <summary>A property of the player.</summary>
public sealed class KPropertyLog(string pName, string pValue, int priority, int? currentLevel) : BaseKorvanLog
{
    [JsonPropertyName("pName$")] public string pName = pName;
    [JsonPropertyName("pValue$")] public string pValue = pValue;
    /// <summary>
    /// A negative priority becomes 0, so -3 is sent as 0.
    /// </summary>
    public int priority = Math.Max(0, priority);
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public int? currentLevel = currentLevel;

    public override string Event => "k_sdk_property_data";
}
