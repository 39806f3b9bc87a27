namespace WindingKeep.Services;

/// <summary>Starts the services of the publisher once, when a player has signed in. Until that is done, nothing is recorded.</summary>
public sealed class KorvanMain
{
    static readonly WorldLocal<KorvanMain> mains = new(static () => new KorvanMain());

    /// <summary>What has to be known before anything is recorded, in this order.</summary>
    static readonly IKInit[] modules = [new KConfigInit()];

    volatile ExecState state;
    Action? onInitComplete;

    internal static KorvanMain Current => mains.Value;

    /// <summary>For any thread.</summary>
    internal ExecState State => state;

    public static ExecState InitState => Current.state;

    public static bool InitComplete => InitState == ExecState.Succeed;

    public static event Action OnInitComplete
    {
        add => Current.onInitComplete += value;
        remove => Current.onInitComplete -= value;
    }

    public static void Init()
    {
        var main = Current;
        if (!main.state.CanStart()) return;
        main.state = ExecState.Processing;
        KGameObj.Host.StartRoutine(new SequenceWrap(main.Start(), main.OnDropOut));
    }

    /// <summary>Everything is slow the first time, so that each frame does only one thing. The player is on the main screen by now.</summary>
    IEnumerator Start()
    {
        yield return null;
        LogSendService.Instance.Begin();
        LogSendService.Tests.Begin();
        yield return null;
        PlayTimeCheckService.Init();
        foreach (var module in modules) yield return module.Init();
        state = ExecState.Succeed;
        RetentionCheckService.Refresh();
        onInitComplete?.Invoke();
    }

    /// <summary>Whoever signs in next tries again.</summary>
    void OnDropOut(Exception failure)
    {
        World.Current.Log.Error(failure, "The start of the services");
        if (state != ExecState.Succeed) state = ExecState.Failed;
    }
}

/// <summary>A part of that start.</summary>
public interface IKInit
{
    IEnumerator Init();
}
