/*
 * Holds the account's own state in the climb, from which the banner and the popup choose their
 * buttons.
 */
namespace WindingKeep.Account;

public class LeoThapData
{
    public string? currentLeoThapGroup;
    public string? currentUserLeoThapData;
    public int numPlayBattleToday;
    public DateTime nextFreePlayTime;
    public int rankIndex;
    public string? currentBattleID;
    public bool isExpire;
}
