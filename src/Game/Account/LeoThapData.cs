namespace WindingKeep.Account;

public class LeoThapData
{
    public string? currentLeoThapGroup;
    public string? currentUserLeoThapData;
    public int numPlayBattleToday;
    public DateTime nextFreePlayTime;
    public int rankIndex;
    /// <summary>The interrupted battle that can be continued. Null or empty if there is none.</summary>
    public string? currentBattleID;
    public bool isExpire;
}
