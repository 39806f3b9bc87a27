/*
 * Reports the start or outcome of a level at a difficulty. The constructor only stores values;
 * Send settles the final status, updates the stored progress and counters, and then queues the
 * record. It must therefore run once per record.
 */
namespace WindingKeep.Services;

public enum LevelStatus { Fail, Pass, ReplayPass, ReplayFail, Skip, Start }

/// <summary>The result of a chapter. A chapter that was passed before is reported as a replay.</summary>
public sealed class KLevelLog : BaseKorvanLog
{
    [JsonPropertyName("currentLevel$")] public int currentLevel;
    [JsonPropertyName("difficulty$")] public string difficulty;
    [JsonPropertyName("status$")] public LevelStatus status;
    /// <summary>In seconds.</summary>
    public int duration;
    public int failCount;
    public int playCount;
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public int? wave;

    public KLevelLog(int level, string difficulty, LevelStatus status, TimeSpan duration, int? wave) =>
        (currentLevel, this.difficulty, this.status, this.duration, this.wave) = (Math.Max(0, level), difficulty, status, (int)duration.TotalSeconds, wave);

    public override string Event => "k_sdk_level_data";

    /// <summary>
    /// Part of the storage keys, such as 3_Difficulty_Hard, so progress and counts are kept apart
    /// for each difficulty. Changing the format would lose touch with stored data.
    /// </summary>
    string LevelId => $"{currentLevel}_Difficulty_{difficulty}";

    public override void Send()
    {
        var pool = KDataPool.Instance;
        // The first Pass stays Pass and stores the key; a second one finds the key and becomes
        // ReplayPass. Start and Skip are never changed.
        if (pool.HasKey("HasPassedLevel_" + LevelId))
            status = status switch { LevelStatus.Fail => LevelStatus.ReplayFail, LevelStatus.Pass => LevelStatus.ReplayPass, _ => status };
        else if (status == LevelStatus.Pass)
        {
            KPlayerInfoRepo.MaxPassedLevel = currentLevel;
            pool.Save("HasPassedLevel_" + LevelId, KTime.CurrentTimeSec());
        }
        // Read again, because the base class copied the level before a first pass could raise it.
        level = KPlayerInfoRepo.MaxPassedLevel;
        // Adding 0 reads the count without raising it, so every record carries both counts. Only
        // Start raises playCount.
        failCount = (int)pool.Add("Fail_Count_Level_" + LevelId, status is LevelStatus.Fail or LevelStatus.ReplayFail ? 1 : 0);
        playCount = (int)pool.Add("Play_Count_Level_" + LevelId, status == LevelStatus.Start ? 1 : 0);
        base.Send();
    }
}
