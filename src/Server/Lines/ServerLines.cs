using System.Diagnostics;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.SignalR;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;

namespace WindingKeep.Server;

/// <summary>
/// The hubs, to which games hold a lasting line. They are made when the first one calls: that takes a while, and a game that needs none
/// shall not wait for it at its start.
/// </summary>
static class ServerLines
{
    public const string Chat = "/chat";
    /// <summary>Room for the longest message, each letter written out.</summary>
    const int LongestCall = 4096;

    public static void UseLines(this WebApplication app, GameServer server)
    {
        var lines = new Lazy<RequestDelegate>(() => Make(app, server));
        app.Use((context, next) => context.Request.Path.StartsWithSegments(Chat, StringComparison.Ordinal) ? lines.Value(context) : next(context));
    }

    static RequestDelegate Make(WebApplication app, GameServer server)
    {
        var services = new ServiceCollection();
        services.AddSingleton(server).AddSingleton<Listeners>();
        // These are the host's own, so that the lines end with it.
        services.AddSingleton(app.Lifetime).AddSingleton(app.Services.GetRequiredService<ILoggerFactory>()).AddSingleton(app.Services.GetRequiredService<DiagnosticListener>());
        services.AddLogging().AddRouting();
        services.AddSignalR().AddHubOptions<ChatHub>(static options => options.MaximumReceiveMessageSize = LongestCall);
        var builder = new ApplicationBuilder(services.BuildServiceProvider());
        builder.UseRouting();
        builder.UseEndpoints(static lines => lines.MapHub<ChatHub>(Chat));
        return builder.Build();
    }
}
