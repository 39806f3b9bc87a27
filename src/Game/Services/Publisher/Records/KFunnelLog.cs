namespace WindingKeep.Services;

/// <summary>The player has taken a step in a sequence that the publisher follows.</summary>
public class KFunnelLog : BaseKorvanLog
{
    [JsonPropertyName("funnelName$")] public string funnelName;
    /// <summary>The day on which this device took the first step.</summary>
    [JsonPropertyName("funnelDay$")] public string funnelDay;
    [JsonPropertyName("priority$")] public int priority;
    public string action;
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public int? currentLevel;

    public KFunnelLog(string funnelName, string action, int priority, int? currentLevel)
    {
        var pool = KDataPool.Instance;
        (this.funnelName, this.action, this.priority, this.currentLevel) = (funnelName, action, Math.Max(0, priority), currentLevel);
        IsInOrder = priority == 0 || pool.HasKey($"{funnelName}{priority - 1}");
        IsNew = !pool.HasKey($"{funnelName}{priority}");
        if (IsNew && (IsInOrder || TakesEveryStep)) pool.Save($"{funnelName}{priority}", KTime.CurrentTimeMillis());
        funnelDay = KTime.DateToString(DateTimeOffset.FromUnixTimeMilliseconds(pool.GetOrSet(funnelName + "0", KTime.CurrentTimeMillis())).LocalDateTime);
        if (!IsInOrder) Complain($"Funnel {funnelName} not created in order in this device instance{(TakesEveryStep ? "" : ", this log won't be sent to server")}");
        if (!IsNew) Complain($"This device already joined the funnel {funnelName} of the priority {priority}");
    }

    public override string Event => "k_sdk_funnel_data";

    [JsonIgnore] protected bool IsInOrder { get; }
    [JsonIgnore] protected bool IsNew { get; }
    [JsonIgnore] protected virtual bool TakesEveryStep => true;

    static void Complain(string why) => World.Current.Log.Note("Dwh Log invalid logic : " + why);
}

/// <summary>Like its base class, but sends only steps that are taken in order and for the first time.</summary>
public sealed class KFilteredFunnelLog(string funnelName, string action, int priority, int? currentLevel) : KFunnelLog(funnelName, action, priority, currentLevel)
{
    protected override bool TakesEveryStep => false;

    public override void Send()
    {
        if (IsInOrder && IsNew) base.Send();
    }
}
