namespace WindingKeep.Account;

public class LeoThapData
{
    public string? currentLeoThapGroup;
    public string? currentUserLeoThapData;
    public int numPlayBattleToday;
    public DateTime nextFreePlayTime;
    public int rankIndex;
    /// <summary>The battle that can go on, if any.</summary>
    public string? currentBattleID;
    public bool isExpire;
}
