namespace WindingKeep.Services;

/// <summary>Starts the services of the publisher once, when a player has signed in. Until that is done, nothing is recorded.</summary>
public sealed class KorvanMain
{
    static readonly WorldLocal<KorvanMain> mains = new(static () => new KorvanMain());

    ExecState state;
    Action? onInitComplete;

    public static ExecState InitState => mains.Value.state;

    public static bool InitComplete => InitState == ExecState.Succeed;

    public static event Action OnInitComplete
    {
        add => mains.Value.onInitComplete += value;
        remove => mains.Value.onInitComplete -= value;
    }

    public static void Init()
    {
        var main = mains.Value;
        if (main.state is ExecState.Processing or ExecState.Succeed) return;
        main.state = ExecState.Processing;
        KGameObj.Host.StartRoutine(main.Start());
    }

    /// <summary>Everything is slow the first time, so that each frame does only one thing. The player is on the main screen by now.</summary>
    IEnumerator<Wait> Start()
    {
        try
        {
            yield return Wait.Frame;
            LogSendService.Instance.Begin();
            yield return Wait.Frame;
            PlayTimeCheckService.Init();
            yield return Wait.For(KConfigInit.Init());
            if (KorvanConfig.Instance<AnalyticConfig>().kCoreAnalyticTesting) LogSendService.Tests.Begin();
            state = ExecState.Succeed;
        }
        finally
        {
            // Whoever signs in next tries again.
            if (state != ExecState.Succeed) state = ExecState.Failed;
        }
        RetentionCheckService.Refresh();
        onInitComplete?.Invoke();
    }
}
