namespace WindingKeep.Services;

/// <summary>How long the game is played, in seconds. Minimised it isn't.</summary>
public sealed class PlayTimeCheckService
{
    const string TotalTimeKey = "USER_TOTAL_TIME";

    static readonly WorldLocal<PlayTimeCheckService> services = new(static () => new PlayTimeCheckService());

    readonly string uid = Guid.NewGuid().ToString();
    long lastPause = KTime.CurrentTimeSec();

    public static string SessionUid => services.Value.uid;

    public static long CurrentSessionTime() => Math.Max(0, KTime.CurrentTimeSec() - services.Value.lastPause);

    public static long SessionsSum => KDataPool.Instance.GetOrDefault<long>("Session_Total_" + TotalTimeKey) + CurrentSessionTime();

    public static void Init()
    {
        var service = services.Value;
        KGameObj.Host.OnGameStop += static () => LogSendService.Instance.SendNow(new KSessionLog(TotalTimeKey, TimeSpan.FromSeconds(CurrentSessionTime()), null));
        KGameObj.Host.OnGameContinue += () => service.lastPause = KTime.CurrentTimeSec();
    }
}
