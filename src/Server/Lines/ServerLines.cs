using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;

namespace WindingKeep.Server;

/// <summary>
/// The hubs to which games keep a lasting connection. They are made on the first call: that takes a while, and a game that doesn't need
/// them shouldn't wait for it at its start.
/// </summary>
static class ServerLines
{
    public const string Chat = ClanChatClient.Path, Duels = BattlePvpClient.Path;
    /// <summary>In bytes: room for the longest message with every letter escaped.</summary>
    const int LongestCall = 4096;
    /// <summary>In bytes: room for a full board whose towers carry as many items as they can.</summary>
    const int LongestDuelCall = 1 << 17;

    /// <summary>Calls per second on one connection. Honest games need far fewer.</summary>
    const int MostChatCalls = 5, MostDuelCalls = 40;

    /// <summary>
    /// After this silence the server asks whether the game is still there, and closes the connection if no answer comes in time. The hubs
    /// have a time-out of their own, but it begins only with a game's first ping.
    /// </summary>
    static readonly TimeSpan silence = TimeSpan.FromSeconds(5), longestWait = TimeSpan.FromSeconds(30);

    public static void UseLines(this WebApplication app, GameServer server)
    {
        var lines = new Lazy<RequestDelegate>(() => Make(app, server));
        app.Use((context, next) => IsLine(context.Request) ? lines.Value(context) : next(context));
    }

    /// <summary>True for a WebSocket, which is how games connect. Negotiation isn't offered: each one would keep memory, also for strangers.</summary>
    static bool IsLine(HttpRequest http) =>
        (http.Path == Chat || http.Path == Duels) && string.Equals(http.Headers.Upgrade, "websocket", StringComparison.OrdinalIgnoreCase);

    static RequestDelegate Make(WebApplication app, GameServer server)
    {
        using var tables = server.World.Enter();
        var (services, rules) = (new ServiceCollection(), ConfigManager.pvpConfig);
        services.AddSingleton(server).AddSingleton<Listeners>().AddSingleton(app.Services.GetRequiredService<DuelRoom>());
        // Taken from the host, so that the connections end when it stops.
        services.AddSingleton(app.Lifetime).AddSingleton(app.Services.GetRequiredService<ILoggerFactory>()).AddSingleton(app.Services.GetRequiredService<DiagnosticListener>());
        services.AddLogging().AddRouting();
        services.AddSignalR().AddMessagePackProtocol(static options => options.SerializerOptions = PvPActionFormatter.Options)
            .AddHubOptions<ChatHub>(static options =>
            {
                (options.MaximumReceiveMessageSize, options.SupportedProtocols) = (LongestCall, ["json"]);
                options.AddFilter(new CallPace(MostChatCalls));
            })
            .AddHubOptions<BattleHub>(options =>
            {
                (options.MaximumReceiveMessageSize, options.SupportedProtocols) = (LongestDuelCall, ["messagepack"]);
                options.AddFilter(new CallPace(MostDuelCalls));
                (options.KeepAliveInterval, options.ClientTimeoutInterval) = (TimeSpan.FromSeconds(rules.PingInterval), TimeSpan.FromSeconds(rules.PingTimeoutInterval));
            });
        var builder = new ApplicationBuilder(services.BuildServiceProvider());
        builder.UseWebSockets(new() { KeepAliveInterval = silence, KeepAliveTimeout = longestWait }).UseRouting();
        builder.UseEndpoints(static lines =>
        {
            lines.MapHub<ChatHub>(Chat);
            lines.MapHub<BattleHub>(Duels);
        });
        return builder.Build();
    }
}
