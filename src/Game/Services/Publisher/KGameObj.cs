namespace WindingKeep.Services;

/// <summary>
/// Lives as long as the game and tells the services when it is left and taken up again. The window merely losing the focus is
/// neither. What they know is written down when all of them have been told.
/// </summary>
public sealed class KGameObj : SingletonMono<KGameObj>
{
    bool gameStop;

    public event Action? OnGameStop, OnGameContinue;

    public static KGameObj Host => Instance ?? World.Current.Create<KGameObj>();

    protected override void OnFirstWake()
    {
        Object.Persistent = true;
        World.BackgroundChanged += OnBackgroundChanged;
        World.Ending += OnEnding;
    }

    void OnBackgroundChanged(bool isLeft)
    {
        if (isLeft) CheckGameStop();
        else CheckGameContinue();
    }

    void CheckGameStop()
    {
        if (gameStop) return;
        gameStop = true;
        World.Tell(OnGameStop);
        KDataPool.Instance.SaveData();
    }

    void CheckGameContinue()
    {
        if (!gameStop) return;
        gameStop = false;
        World.Tell(OnGameContinue);
    }

    /// <summary>A minimised game goes on, so there may be something new since it was left.</summary>
    void OnEnding()
    {
        CheckGameStop();
        KThreadService.Current.WaitForAll(PublisherEntrance.Current.LongestGoodbye);
        KDataPool.Instance.Flush();
        PublisherEntrance.Of(World).Close();
    }

    protected override void OnUpdate() => KThreadService.Current.OnUpdate();

    /// <summary>Where somebody waits for the records, none may be lost with a killed game.</summary>
    protected override void OnLateUpdate()
    {
        if (PublisherEntrance.Of(World).HasAddress) KDataPool.Instance.SaveChanges();
    }
}
