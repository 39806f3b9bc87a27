namespace WindingKeep.Services;

/// <summary>
/// Has the work of the services done beside the game, and does in the game what belongs there. Each frame looks at one piece of
/// either, however many wait.
/// </summary>
public sealed class KThreadService
{
    static readonly WorldLocal<KThreadService> services = new(static () => new KThreadService(World.Current));

    readonly World world;
    readonly List<Task> running = [];

    KThreadService(World world) => this.world = world;

    public static KThreadService Current => services.Value;

    public static KThreadService? CurrentOrNull => World.CurrentOrNull is null ? null : Current;

    /// <summary>What is scheduled waits here until it may be done.</summary>
    public KQueue<KAction> ActionQueue { get; } = new();

    public KQueue<MainThreadAction> MainThreadActions { get; } = new();

    /// <summary>This is the game's own thread.</summary>
    public bool IsMain => World.CurrentOrNull == world;

    /// <summary>Seconds of this run of the game. Nobody sets this clock back.</summary>
    public double Now => world.Time.RealTime;

    public void OnUpdate()
    {
        if (MainThreadActions.TryDequeue(out var own)) own.Invoke();
        if (!ActionQueue.TryDequeue(out var action)) return;
        if (action.CanInvoke()) Run(action);
        else ActionQueue.Enqueue(action);
    }

    /// <summary>At once. It may wait for an answer for a minute, so it has a thread of its own.</summary>
    public void Run(IKAction action)
    {
        var begun = Task.Factory.StartNew(() => Guard(action), CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);
        lock (running)
        {
            running.RemoveAll(static task => task.IsCompleted);
            running.Add(begun);
        }
    }

    void Guard(IKAction action)
    {
        try
        {
            action.Invoke();
        }
        catch (Exception failure)
        {
            Complain(failure);
        }
    }

    public void Complain(Exception failure) => world.Log.Error(failure, "A service");

    /// <summary>What has begun may still come to its end.</summary>
    public void WaitForAll(TimeSpan time)
    {
        Task[] all;
        lock (running) all = [.. running];
        Task.WaitAll(all, time);
    }
}
