using System.Net.Sockets;

namespace WindingKeep.Network;

/// <summary>The address of a game server, the key that it shares with its players, and the secret by which it knows this device.</summary>
public sealed record ServerAccess(string URL, string Key, string DeviceID);

/// <summary>The connection to one server. Each request remembers whether it reached the server.</summary>
sealed class ServerConnection : IDisposable
{
    static readonly HttpRequestOptionsKey<bool> reached = new("reached");

    public ServerConnection(string url)
    {
        Address = new Uri(url + "request");
        // A proxy can't reach a server on this device.
        Http = new HttpClient(new SocketsHttpHandler { UseProxy = !Address.IsLoopback, UseCookies = false, ConnectCallback = Connect })
        {
            Timeout = Timeout.InfiniteTimeSpan,
            MaxResponseContentBufferSize = LZ4Codec.MostBytes,
        };
    }

    public Uri Address { get; }
    public HttpClient Http { get; }

    public static bool WasReached(HttpRequestMessage message) => message.Options.TryGetValue(reached, out var was) && was;

    static async ValueTask<Stream> Connect(SocketsHttpConnectionContext context, CancellationToken cancel)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            await socket.ConnectAsync(context.DnsEndPoint, cancel).ConfigureAwait(false);
            context.InitialRequestMessage.Options.Set(reached, true);
            return new NetworkStream(socket, ownsSocket: true);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    public void Dispose() => Http.Dispose();
}
