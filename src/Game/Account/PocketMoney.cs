namespace WindingKeep.Account;

/// <summary>The play money that the store takes. Players start with some and get more on every day they play. The server keeps it.</summary>
public class PocketMoney
{
    public const decimal Start = 5, PerDay = 1, Most = 100;

    public long GID;
    public decimal Money = Start;
    /// <summary>The last day for which the player got money.</summary>
    public DateTime LastDay;
    /// <summary>True when the server sells nothing for this money.</summary>
    public bool IsOff;

    public static string Write(decimal money) => "$" + money.ToString(money == decimal.Truncate(money) ? "0" : "0.00", CultureInfo.InvariantCulture);
}
