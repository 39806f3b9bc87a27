namespace WindingKeep.Account;

/// <summary>An item in the player's bag, like event money or a ticket.</summary>
public class VPTT
{
    public string? Id;
    public long GID;
    public string Name = "";
    public long Quantity;
}
