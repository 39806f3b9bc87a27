using System.Diagnostics;
using System.Runtime.InteropServices;
using WindingKeep.Core;
using WindingKeep.Engine;
using WindingKeep.Network;
using WindingKeep.Server;

namespace WindingKeep.Desktop;

/// <summary>One world in one window, from the first picture to the last save.</summary>
sealed class RunningGame : IDisposable
{
    readonly GameWindow window;
    readonly World world;
    readonly Renderer renderer;
    readonly SoundDevice sound;
    readonly PosixSignalRegistration[] signals;
    readonly string serverFolder;
    Task<HomeServer>? server;
    volatile bool ends;

    public RunningGame(GameWindow window, DataFolder data)
    {
        this.window = window;
        serverFolder = Path.Combine(data.Path, "server");
        var resources = GameContent.Shared;
        world = new World((ulong)Stopwatch.GetTimestamp(), resources, new Settings(Path.Combine(data.Path, "settings")));
        renderer = new Renderer(world);
        sound = new SoundDevice(resources, world.LooksRandom);
        world.Sounds = sound.Player;
        world.Input.Clipboard = new SystemClipboard();
        window.SetIcon(resources);
        signals = [PosixSignalRegistration.Create(PosixSignal.SIGINT, End), PosixSignalRegistration.Create(PosixSignal.SIGTERM, End)];
    }

    void End(PosixSignalContext signal)
    {
        signal.Cancel = true;
        ends = true;
    }

    public void Run(bool untilFirstPicture = false)
    {
        using (world.Enter()) WindingKeepGame.Begin(world);
        _ = WindingKeepGame.Load(world);
        var pace = new FramePace();
        while (!ends && !world.HasQuit && window.TakeEvents(world.Input))
        {
            if (window.IsHidden)
            {
                world.IsInBackground = true;
                world.Frame(pace.Rest(window));
                continue;
            }
            world.IsInBackground = false;
            world.Frame(pace.NextFrame());
            window.Show(renderer);
            if (!untilFirstPicture)
            {
                if (server is null) StartServer();
                continue;
            }
            StartTime.Print();
            return;
        }
    }

    /// <summary>The keeper of the account starts beside the title, which it must not delay.</summary>
    void StartServer()
    {
        server = Task.Run(() => HomeServer.Start(serverFolder));
        AccountEntrance.Of(world).Server = server.ContinueWith(static s => s.GetAwaiter().GetResult().Access, TaskScheduler.Default);
    }

    public void Dispose()
    {
        world.Dispose();
        if (server is { IsCompletedSuccessfully: true }) server.Result.Dispose();
        renderer.Dispose();
        sound.Dispose();
        foreach (var signal in signals) signal.Dispose();
    }
}
