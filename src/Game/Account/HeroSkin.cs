/*
 * Holds one skin of an account; NewAccount refreshes GemPurchase from the design.
 */
namespace WindingKeep.Account;

public class HeroSkin
{
    public string? Id;
    public long GID;
    public string Name = "";
    public bool Equipped;
    public int GetOwnned;
    public long GemPurchase;
}
