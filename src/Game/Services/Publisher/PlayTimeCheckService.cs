namespace WindingKeep.Services;

/// <summary>Measures how long the game is played, in seconds. The time while it is minimised doesn't count.</summary>
public sealed class PlayTimeCheckService
{
    const string TotalTimeKey = "USER_TOTAL_TIME";

    static readonly WorldLocal<PlayTimeCheckService> services = new(static () => new PlayTimeCheckService());

    readonly string uid = Guid.NewGuid().ToString();
    /// <summary>
    /// When the game was started or last taken up again, in seconds, so that the time before the main screen counts too. The
    /// largest number while it is minimised.
    /// </summary>
    long playingSince = KTime.CurrentTimeSec() - (long)World.Current.Time.RealTime;

    public static string SessionUid => services.Value.uid;

    public static long CurrentSessionTime() => Math.Max(0, KTime.CurrentTimeSec() - services.Value.playingSince);

    public static long SessionsSum => KDataPool.Instance.GetOrDefault<long>("Session_Total_" + TotalTimeKey) + CurrentSessionTime();

    public static void Init()
    {
        var game = KGameObj.Host;
        game.OnGameStop -= SaveTotalTime;
        game.OnGameStop += SaveTotalTime;
        game.OnGameContinue -= GoOn;
        game.OnGameContinue += GoOn;
    }

    static void GoOn() => services.Value.playingSince = KTime.CurrentTimeSec();

    static void SaveTotalTime()
    {
        var log = new KSessionLog(TotalTimeKey, TimeSpan.FromSeconds(CurrentSessionTime()), null);
        services.Value.playingSince = long.MaxValue;
        LogSendService.Instance.SendNow(log);
        if (KorvanConfig.Instance<AnalyticConfig>().kCoreAnalyticTesting) LogSendService.Tests.SendNow(log);
    }
}
