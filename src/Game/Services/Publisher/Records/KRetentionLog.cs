namespace WindingKeep.Services;

/// <summary>The player has come back on another day.</summary>
public sealed class KRetentionLog(DateTime localDate) : BaseKorvanLog
{
    public string localDate = KTime.DateToString(localDate);

    public override string Event => "k_sdk_retention_data";
}
