namespace WindingKeep.Account;

public class PremiumData
{
    /// <summary>In an offer: for how many days it makes a player a premium one.</summary>
    public const string Days = "ExpriteDay";

    public long GID;
    public DateTime expireTime;
    public bool isClaimFree;
}
