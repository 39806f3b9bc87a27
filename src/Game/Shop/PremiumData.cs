/*
 * Holds an account's premium state, whose expireTime gives PopupPremiumOffer the remaining time.
 */
namespace WindingKeep.Account;

public class PremiumData
{
    public long GID;
    public DateTime expireTime;
    public bool isClaimFree;
}
