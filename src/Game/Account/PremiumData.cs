namespace WindingKeep.Account;

public class PremiumData
{
    /// <summary>The code in an offer's contents that counts the days of premium.</summary>
    public const string Days = "ExpriteDay";

    public long GID;
    public DateTime expireTime;
    public bool isClaimFree;
}
