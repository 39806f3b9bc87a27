namespace WindingKeep.Account;

public class DealToday
{
    public string? ID;
    public long GID;
    public int dealId;
    public int dailyDealId;
    public bool isBought;
}
