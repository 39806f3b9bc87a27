/*
 * Reports an amount that flowed to or from the player, with the direction given by flowType.
 */
namespace WindingKeep.Services;

public enum FlowType { Source, Sink }

/// <summary>The player has gained or spent something.</summary>
public sealed class KResourceLog(FlowType flowType, string itemType, string itemId, string currency, long amount, int? currentLevel) : BaseKorvanLog
{
    [JsonPropertyName("flowType$")] public FlowType flowType = flowType;
    [JsonPropertyName("itemType$")] public string itemType = itemType;
    [JsonPropertyName("currency$")] public string currency = currency;
    public string itemId = itemId;
    /// <summary>
    /// Never negative: -50 is sent as 0, so spending must be passed as a positive amount with Sink.
    /// </summary>
    public long amount = Math.Max(0, amount);
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public int? currentLevel = currentLevel;

    public override string Event => "k_sdk_resource_data";
}
