using Microsoft.AspNetCore.SignalR.Client;

namespace WindingKeep.Network;

/// <summary>
/// A lasting connection to a hub of the game server, on which the server can speak first. All messages and events arrive on the
/// game's own thread, and none after <see cref="Close"/>.
/// </summary>
/// <param name="retries">How long to wait before each attempt to reconnect. After the last one the line ends.</param>
/// <param name="encoding">Chooses an encoding for the messages other than plain text.</param>
public sealed class ServerLine(World world, string address, TimeSpan[] retries, Action<IHubConnectionBuilder>? encoding = null)
{
    readonly List<Action<HubConnection>> ears = [];
    volatile HubConnection? hub;
    volatile bool isClosed;
    Task sending = Task.CompletedTask;

    /// <summary>The connection is there, for the first time or again.</summary>
    public event Action? Opened;
    /// <summary>The connection broke and is being restored.</summary>
    public event Action? Broken;
    /// <summary>The connection could not be made or restored.</summary>
    public event Action? Ended;

    public bool IsOpen => !isClosed && hub?.State == HubConnectionState.Connected;

    public ServerLine On(string name, Action hear) => Listen(line => line.On(name, () => Tell(hear)));

    public ServerLine On<T>(string name, Action<T> hear) => Listen(line => line.On<T>(name, said => Tell(() => hear(said))));

    public ServerLine On<T1, T2>(string name, Action<T1, T2> hear) => Listen(line => line.On<T1, T2>(name, (first, second) => Tell(() => hear(first, second))));

    public ServerLine On<T1, T2, T3>(string name, Action<T1, T2, T3> hear) =>
        Listen(line => line.On<T1, T2, T3>(name, (first, second, third) => Tell(() => hear(first, second, third))));

    /// <summary>Connects on another thread, because creating the first connection of a game takes several frames.</summary>
    public void Open() => _ = Task.Run(async () =>
    {
        try
        {
            hub = Make();
            await hub.StartAsync().ConfigureAwait(false);
            Tell(() => Opened?.Invoke());
        }
        catch (Exception failure)
        {
            world.Log.Note($"No line to {address}: {failure.Message}");
            Tell(() => Ended?.Invoke());
        }
        if (isClosed) await End().ConfigureAwait(false);
    });

    /// <summary>Sends messages in the order of the calls. A message that is sent while the line is broken gets lost.</summary>
    public void Send(string name, params object?[] said)
    {
        if (IsOpen) sending = SendAfter(sending, hub!, name, said);
    }

    public void Close()
    {
        isClosed = true;
        _ = Task.Run(End);
    }

    ServerLine Listen(Action<HubConnection> ear)
    {
        ears.Add(ear);
        return this;
    }

    HubConnection Make()
    {
        var uri = new Uri(address);
        var builder = new HubConnectionBuilder().WithAutomaticReconnect(retries).WithUrl(uri, options =>
        {
            (options.Transports, options.SkipNegotiation) = (Microsoft.AspNetCore.Http.Connections.HttpTransportType.WebSockets, true);
            options.WebSocketConfiguration = socket =>
            {
                // A proxy can't reach a server on this device.
                if (uri.IsLoopback) socket.Proxy = null;
            };
        });
        encoding?.Invoke(builder);
        var line = builder.Build();
        foreach (var ear in ears) ear(line);
        line.Reconnecting += _ => Happen(() => Broken?.Invoke());
        line.Reconnected += _ => Happen(() => Opened?.Invoke());
        line.Closed += _ => Happen(() => Ended?.Invoke());
        return line;
    }

    Task Happen(Action what)
    {
        Tell(what);
        return Task.CompletedTask;
    }

    void Tell(Action what) => world.Enqueue(() =>
    {
        if (!isClosed) what();
    });

    async Task SendAfter(Task before, HubConnection line, string name, object?[] said)
    {
        await before.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        try
        {
            await line.SendCoreAsync(name, said).ConfigureAwait(false);
        }
        catch (Exception lost)
        {
            world.Log.Note($"{name} got lost: {lost.Message}");
        }
    }

    async Task End()
    {
        if (hub is { } line) await line.DisposeAsync().ConfigureAwait(false);
    }
}
