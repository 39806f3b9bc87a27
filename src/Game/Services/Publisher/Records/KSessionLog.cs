/*
 * Reports a stretch of play and adds it to the stored total of its mode as soon as it is
 * constructed.
 */
namespace WindingKeep.Services;

/// <summary>How long a mode was played, this time and in total, in seconds.</summary>
public sealed class KSessionLog : BaseKorvanLog
{
    [JsonPropertyName("gameMode$")] public string gameMode;
    public int sessionTime;
    public long modeTotalTime;
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public int? currentLevel;

    public KSessionLog(string gameMode, TimeSpan sessionTime, int? currentLevel)
    {
        (this.gameMode, this.sessionTime, this.currentLevel) = (gameMode, (int)sessionTime.TotalSeconds, currentLevel);
        // Adds the cut seconds: 59.9 counts as 59. PlayTimeCheckService reads its total under the
        // same key prefix, so both must change together.
        modeTotalTime = KDataPool.Instance.Add("Session_Total_" + gameMode, this.sessionTime);
    }

    public override string Event => "k_sdk_session_data";
}
