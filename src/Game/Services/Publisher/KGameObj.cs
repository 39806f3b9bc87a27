namespace WindingKeep.Services;

/// <summary>
/// Tells the services when the player leaves the game and when he returns to it, and then saves what they remember. A window that
/// only loses the focus doesn't count as left.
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

    /// <summary>Saves the data also when the game was minimised before: it went on, so there may be something new.</summary>
    void OnEnding()
    {
        CheckGameStop();
        KThreadService.Current.WaitForAll(PublisherEntrance.Current.LongestGoodbye);
        KDataPool.Instance.Flush();
        PublisherEntrance.Of(World).Close();
    }

    protected override void OnUpdate() => KThreadService.Current.OnUpdate();

    /// <summary>With a publisher, saves after every frame, so that no record is lost when the game is killed.</summary>
    protected override void OnLateUpdate()
    {
        if (PublisherEntrance.Of(World).HasAddress) KDataPool.Instance.SaveChanges();
    }
}
