using System.Runtime.InteropServices;
using System.Diagnostics;
using WindingKeep.Server;

namespace WindingKeep.Desktop;

/// <summary>Runs one world in one window, from the first frame to the last save.</summary>
sealed class RunningGame : IDisposable
{
    const string FullScreen = "FullScreen";
    const float SecondsToArrive = 3;
    static readonly TimeSpan untilTidy = TimeSpan.FromSeconds(1), longestSave = TimeSpan.FromSeconds(4);

    readonly GameWindow window;
    readonly World world;
    readonly Renderer renderer;
    readonly SoundDevice sound;
    readonly PosixSignalRegistration[] signals;
    readonly string folder;
    readonly Lock starting = new();
    readonly ManualResetEventSlim saved = new();
    Task<HomeServer>? server;
    int hiddenForLong;
    bool isSaved;
    volatile bool ends;

    public RunningGame(GameWindow window, DataFolder data)
    {
        this.window = window;
        folder = data.Path;
        var resources = GameContent.Shared;
        world = new World((ulong)Stopwatch.GetTimestamp(), resources, new Settings(Path.Combine(data.Path, "settings")));
        renderer = new Renderer(world);
        sound = new SoundDevice(resources, world.LooksRandom);
        world.Sounds = sound.Player;
        world.Input.Clipboard = new SystemClipboard();
        window.SetIcon(resources);
        if (world.Settings.GetInt(FullScreen) == 1) window.IsFullScreen = true;
        window.FullScreenChosen += fills => world.Settings.Set(FullScreen, fills ? 1 : 0);
        // SIGHUP is sent when the terminal from which the game was started is closed.
        signals = [.. new[] { PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP }.Select(signal => PosixSignalRegistration.Create(signal, End))];
        LostDisplay.Before(Save);
    }

    void End(PosixSignalContext signal)
    {
        signal.Cancel = true;
        ends = true;
        // Windows ends a program whose terminal was closed as soon as this returns.
        if (OperatingSystem.IsWindows() && signal.Signal != PosixSignal.SIGINT) saved.Wait(longestSave);
    }

    /// <summary>
    /// Runs the game until it ends. A start that is measured ends with the first frame for which the condition holds,
    /// and prints the time.
    /// </summary>
    public void Run(Func<bool>? isMeasured = null)
    {
        Begin(isPlayed: isMeasured is null);
        var pace = new FramePace(savesPower: world.Settings.GetInt("TargetFPS") == 1);
        while (!ends && !world.HasQuit && window.TakeEvents(world.Input))
        {
            if (window.IsHidden)
            {
                world.IsInBackground = world.Sounds.IsHushed = true;
                world.Frame(pace.Rest(window, Is(static () => BattleController.Instance?.Mode is { CanPauseBattle: false, IsOver: false })));
                continue;
            }
            world.IsInBackground = world.Sounds.IsHushed = false;
            window.Measure(world.Screen);
            world.Frame(pace.NextFrame());
            window.Show(renderer);
            if (hiddenForLong != world.HiddenForLong) TidyUpSoon();
            if (isMeasured is null || !Is(isMeasured)) continue;
            StartTime.Print();
            return;
        }
    }

    void Begin(bool isPlayed)
    {
        PublisherEntrance.Of(world).Folder = folder;
        using (world.Enter()) WindingKeepGame.Begin(world);
        // NotificationManager exists from the first scene on. It gets its notifier when the player has arrived, because
        // setting it starts a program of the desktop.
        if (isPlayed)
            world.Enqueue(static () => Delay.Real(NotificationManager.Instance!, SecondsToArrive, static () => NotificationManager.Instance!.Notifier = new DesktopNotifier()));
        var entrance = AccountEntrance.Of(world);
        // Read here, because the search runs on another thread and settings belong to this one.
        var address = world.Settings.GetString("SERVER_URL");
        (entrance.FindServer, entrance.TablesFolder) = (() => FindServer(address), Path.Combine(folder, "tables"));
        _ = Load(address);
    }

    /// <summary>Returns freed memory to the system after a second, when the images of the last screen are gone.</summary>
    void TidyUpSoon()
    {
        hiddenForLong = world.HiddenForLong;
        _ = Task.Delay(untilTidy).ContinueWith(static _ => NativeMemory.GiveBackHoles(), TaskScheduler.Default);
    }

    bool Is(Func<bool> moment)
    {
        using var scope = world.Enter();
        return moment();
    }

    /// <summary>
    /// Starts the server while the game still loads. Its failure is ignored here: the game hears of it when it
    /// asks for the server.
    /// </summary>
    async Task Load(string address)
    {
        var server = Task.Run(() => FindServer(address));
        await WindingKeepGame.Load(world).ConfigureAwait(false);
        await ((Task)server).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
    }

    /// <summary>Returns the server at a configured address. Without one, starts a server of this game's own.</summary>
    async Task<ServerAccess> FindServer(string address)
    {
        var serverFolder = Path.Combine(folder, "server");
        if (HomeServer.Elsewhere(serverFolder, address) is { } known) return known;
        return (await StartOnce(serverFolder).ConfigureAwait(false)).Access;
    }

    Task<HomeServer> StartOnce(string serverFolder)
    {
        lock (starting) return server is null or { IsFaulted: true } ? server = Task.Run(() => HomeServer.Start(serverFolder)) : server;
    }

    /// <summary>Saves everything. Does so only once, because it is also called when the display is lost while the window closes.</summary>
    void Save()
    {
        if (isSaved) return;
        isSaved = true;
        world.Dispose();
        if (server is { IsCompletedSuccessfully: true }) server.Result.Dispose();
        saved.Set();
    }

    public void Dispose()
    {
        Save();
        renderer.Dispose();
        sound.Dispose();
        foreach (var signal in signals) signal.Dispose();
    }
}
