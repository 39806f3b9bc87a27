namespace WindingKeep.Core;

/// <summary>The device's clock. All times of the game are UTC.</summary>
public static class TimeUtils
{
    /// <summary>Hours from UTC.</summary>
    const int ServerTimeZone = 0;

    public static DateTime Now => World.Current.UtcNow.AddHours(ServerTimeZone);
    public static DateTime LocalNow => Now.ToLocalTime();
    public static DateTime ServerDate => Now.Date;
    /// <summary>The day of the year followed by the year. Differs every day.</summary>
    public static string DayOfYear => Now.DayOfYear.ToString() + Now.Year.ToString("0000");

    public static DateTime ConvertServerToLocalTime(DateTime time) => time.Kind == DateTimeKind.Local ? time : DateTime.SpecifyKind(time, DateTimeKind.Utc).ToLocalTime();

    public static DateTime ConvertLocalToServerTimeZone(DateTime time) => time.Kind == DateTimeKind.Utc ? time : DateTime.SpecifyKind(time, DateTimeKind.Local).ToUniversalTime();

    public static DateTime ConvertUtcToServerTimeZone(DateTime time) => ConvertLocalToServerTimeZone(time);
}
