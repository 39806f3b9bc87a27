using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;

namespace WindingKeep.Server;

/// <summary>
/// The hubs, to which games hold a lasting line. They are made when the first one calls: that takes a while, and a game that needs none
/// shall not wait for it at its start.
/// </summary>
static class ServerLines
{
    public const string Chat = ClanChatClient.Path, Duels = BattlePvpClient.Path;
    /// <summary>Room for the longest message, each letter written out.</summary>
    const int LongestCall = 4096;
    /// <summary>Room for a board full of towers that carry all they can.</summary>
    const int LongestDuelCall = 1 << 18;

    /// <summary>In a second. Honest games need far fewer.</summary>
    const int MostChatCalls = 5, MostDuelCalls = 40;

    public static void UseLines(this WebApplication app, GameServer server)
    {
        var lines = new Lazy<RequestDelegate>(() => Make(app, server));
        app.Use((context, next) => IsLine(context.Request.Path) ? lines.Value(context) : next(context));
    }

    static bool IsLine(PathString path) => path.StartsWithSegments(Chat, StringComparison.Ordinal) || path.StartsWithSegments(Duels, StringComparison.Ordinal);

    static RequestDelegate Make(WebApplication app, GameServer server)
    {
        using var tables = server.World.Enter();
        var (services, rules) = (new ServiceCollection(), ConfigManager.pvpConfig);
        services.AddSingleton(server).AddSingleton<Listeners>().AddSingleton(app.Services.GetRequiredService<DuelRoom>());
        // These are the host's own, so that the lines end with it.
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
        builder.UseRouting();
        builder.UseEndpoints(static lines =>
        {
            lines.MapHub<ChatHub>(Chat);
            lines.MapHub<BattleHub>(Duels);
        });
        return builder.Build();
    }
}
