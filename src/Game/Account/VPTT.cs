namespace WindingKeep.Account;

/// <summary>An item of the bag: event money, tickets.</summary>
public class VPTT
{
    public string? Id;
    public long GID;
    public string Name = "";
    public long Quantity;
}
