namespace WindingKeep.Account;

/// <summary>The money for the store: a little at the start, and a little more on every day that is played. The server keeps it.</summary>
public class PocketMoney
{
    public const decimal Start = 5, PerDay = 1, Most = 100;

    public long GID;
    public decimal Money = Start;
    /// <summary>The last day that has brought some.</summary>
    public DateTime LastDay;
    /// <summary>This server sells nothing for it.</summary>
    public bool IsOff;

    public static string Write(decimal money) => "$" + money.ToString(money == decimal.Truncate(money) ? "0" : "0.00", CultureInfo.InvariantCulture);
}
