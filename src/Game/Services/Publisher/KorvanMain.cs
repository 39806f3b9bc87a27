namespace WindingKeep.Services;

/// <summary>Starts the publisher's services once, after a player has signed in. Nothing is recorded before that.</summary>
public sealed class KorvanMain
{
    static readonly WorldLocal<KorvanMain> mains = new(static () => new KorvanMain());

    /// <summary>The steps that must be over before anything is recorded, in this order.</summary>
    static readonly IKInit[] modules = [new KConfigInit()];

    volatile ExecState state;
    Action? onInitComplete;

    internal static KorvanMain Current => mains.Value;

    /// <summary>Can be read on any thread.</summary>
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

    /// <summary>Does only one thing per frame: everything is slow the first time, and the player is already on the main screen.</summary>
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

    /// <summary>Lets the next sign-in try again.</summary>
    void OnDropOut(Exception failure)
    {
        World.Current.Log.Error(failure, "The start of the services");
        if (state != ExecState.Succeed) state = ExecState.Failed;
    }
}

/// <summary>A step in the start of the services.</summary>
public interface IKInit
{
    IEnumerator Init();
}
