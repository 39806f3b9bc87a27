/*
 * Keeps the opening times and counters of one chest for an account, as plain data.
 */
namespace WindingKeep.Account;

public class ChestData
{
    public string? ID { get; set; }
    public long GID;
    public string Name = "";
    public DateTime LastOpened;
    public DateTime LastClaimFreeChest;
    public int OpenCount;
    public int CountToNextReward;
    public int[] randomCount = [];
}
