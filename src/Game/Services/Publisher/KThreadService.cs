namespace WindingKeep.Services;

/// <summary>
/// Runs the work of the services outside the game's thread, and what belongs there in it. Each frame takes at most one action
/// from either queue.
/// </summary>
public sealed class KThreadService
{
    static readonly WorldLocal<KThreadService> services = new(static () => new KThreadService(World.Current));

    readonly World world;
    readonly List<Task> running = [];

    KThreadService(World world) => this.world = world;

    public static KThreadService Current => services.Value;

    public static KThreadService? CurrentOrNull => World.CurrentOrNull is null ? null : Current;

    /// <summary>Scheduled actions, which wait here until they can be invoked.</summary>
    public KQueue<KAction> ActionQueue { get; } = new();

    public KQueue<MainThreadAction> MainThreadActions { get; } = new();

    /// <summary>True on the game's own thread.</summary>
    public bool IsMain => World.CurrentOrNull == world;

    /// <summary>Seconds since the game started. Unlike the system's clock it is never set back.</summary>
    public double Now => world.Time.RealTime;

    public void OnUpdate()
    {
        if (MainThreadActions.TryDequeue(out var own)) own.Invoke();
        if (!ActionQueue.TryDequeue(out var action)) return;
        if (action.CanInvoke()) Run(action);
        else ActionQueue.Enqueue(action);
    }

    /// <summary>Starts an action at once. It gets a thread of its own, because it may wait for an answer for a minute.</summary>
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

    /// <summary>Waits until all running actions have ended, but no longer than the time given.</summary>
    public void WaitForAll(TimeSpan time)
    {
        Task[] all;
        lock (running) all = [.. running];
        Task.WaitAll(all, time);
    }
}
