/*
 * Stores an account's AFK rewards as two parallel sets, each with its own claim time and count.
 */
namespace WindingKeep.Account;

public class AFKRewardData
{
    public string? ID { get; set; }
    public long GID;
    public GeneralReward? afkRewards;
    public DateTime lastClaimTime;
    public int crCountDropMaterial;
    public GeneralReward? afkRewardExtra;
    public DateTime lastClaimTimeExtra;
    public int crCountDropMaterialExtra;
}
