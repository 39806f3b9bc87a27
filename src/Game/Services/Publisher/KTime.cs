using System.Diagnostics;

namespace WindingKeep.Services;

/// <summary>Times and days in the formats of the services.</summary>
public static class KTime
{
    public const long MillisPerDay = 86_400_000;

    public static long CurrentTimeMillis() => new DateTimeOffset(World.Current.UtcNow).ToUnixTimeMilliseconds();

    public static long CurrentTimeSec() => CurrentTimeMillis() / 1000;

    public static DateTime Today => TimeUtils.LocalNow.Date;

    public static string DateToString(DateTime date) => date.ToString("yyyy-MM-dd");

    public static DateTime StringToDate(string text) => DateTime.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Returns the whole days since 1970.</summary>
    public static long DateSinceEpoch(long millis) => millis / MillisPerDay;

    /// <summary>Nanoseconds of a clock that only measures durations.</summary>
    public static long CurrentTimeNano() => (long)Stopwatch.GetElapsedTime(0).TotalNanoseconds;
}
