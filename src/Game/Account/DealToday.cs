namespace WindingKeep.Account;

/// <summary>An offer that the shop has for half a day.</summary>
public class DealToday
{
    public const int HoursOpen = 12;

    /// <summary>Returns the next noon or midnight, when other deals replace the present ones.</summary>
    public static DateTime NextChange(DateTime now) => now.Date.AddHours((now.Hour / HoursOpen + 1) * HoursOpen);

    public string? ID;
    public long GID;
    public int dealId;
    public int dailyDealId;
    public bool isBought;
}
