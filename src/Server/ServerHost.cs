using System.Net;
using System.Security.Cryptography;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Console;
using HttpRequest = Microsoft.AspNetCore.Http.HttpRequest;

namespace WindingKeep.Server;

/// <summary>Brings requests from the network to the <see cref="GameServer"/>. Can run beside a game in the same process.</summary>
public static class ServerHost
{
    /// <summary>What the address of a game server ends in.</summary>
    public const string Folder = "/game/";
    public const string Path = Folder + "request";
    /// <summary>Forty times what a game sends, packed, after the longest battle.</summary>
    const int LongestForm = 1 << 17;
    const Microsoft.Extensions.Logging.LogLevel Complaint = Microsoft.Extensions.Logging.LogLevel.Warning;
    /// <summary>No game waits longer for its answer.</summary>
    static readonly TimeSpan longestSending = TimeSpan.FromSeconds(30);

    /// <summary>With port 0 the system chooses a free one, to be read from <see cref="WebApplication.Urls"/> after the start.</summary>
    /// <param name="proxies">The machines that stand before this one. Only they are believed for whom they call.</param>
    public static WebApplication Create(string folder, string address, ServedTables? tables = null, bool hasPurse = true,
        bool hasResidents = true, bool isForStrangers = false, IPAddress[]? proxies = null)
    {
        // Else it watches every file below the folder in which the game was started, for settings that might change.
        var builder = WebApplication.CreateSlimBuilder(["--hostBuilder:reloadConfigOnChange=false"]);
        builder.WebHost.UseUrls(address);
        builder.Logging.SetMinimumLevel(Complaint).AddSimpleConsole(static lines => (lines.SingleLine, lines.ColorBehavior) = (true, LoggerColorBehavior.Disabled));
        // A game keeps what is said there for its player.
        builder.Services.Configure<ConsoleLoggerOptions>(static console => console.LogToStandardErrorThreshold = Complaint);
        builder.Services.AddSingleton(_ =>
            new GameServer(new AccountStore(folder), NewWorld(tables), hasPurse, hasResidents, tables?.Name ?? "") { Uptime = isForStrangers ? UptimeFromNow() : null });
        builder.Services.AddSingleton(services => new DuelRoom(services.GetRequiredService<GameServer>(), () => NewWorld(tables)));
        var app = builder.Build();
        // Tables and accounts are read now, so that what is wrong with them is said at the start.
        var server = app.Services.GetRequiredService<GameServer>();
        if (server.Store.IsRestored) app.Logger.LogWarning("The accounts in {Folder} were damaged. The server goes on with their last copy", folder);
        var cipher = new TarvikAes(PayloadKey.Find(folder));
        if (proxies is not null) app.UseForwardedHeaders(Believe(proxies));
        app.MapPost(Path, async context => await context.Response.WriteAsJsonAsync(await Answer(context.Request, server, tables, cipher, app.Logger)));
        app.UseLines(server);
        if (tables is not null) app.MapGet(Folder + "bundles/{platform}/{name}", (string name) => name == tables.Name ? Results.Bytes(tables.Zip) : Results.NotFound());
        return app;
    }

    static ForwardedHeadersOptions Believe(IPAddress[] proxies)
    {
        var options = new ForwardedHeadersOptions { ForwardedHeaders = ForwardedHeaders.XForwardedFor, ForwardLimit = null };
        options.KnownIPNetworks.Clear();
        options.KnownProxies.Clear();
        foreach (var proxy in proxies) options.KnownProxies.Add(proxy);
        return options;
    }

    static Func<TimeSpan> UptimeFromNow()
    {
        var began = Stopwatch.GetTimestamp();
        return () => Stopwatch.GetElapsedTime(began);
    }

    static World NewWorld(ServedTables? tables)
    {
        var world = new World(BitConverter.ToUInt64(RandomNumberGenerator.GetBytes(8)), GameContent.Shared);
        using var scope = world.Enter();
        tables?.Use();
        return world;
    }

    /// <summary>
    /// The answer is "data" and "iv"; "er" when it was no request. One that is worth to be sent again brings "again" as well: the name
    /// of a text that tells the player why.
    /// </summary>
    static async Task<Dictionary<string, string>> Answer(HttpRequest http, GameServer server, ServedTables? tables, TarvikAes cipher, ILogger log)
    {
        try
        {
            var (name, text, stamp) = await Open(http, cipher);
            var answer = tables is not null && name == AccountRequests.Tables ? tables.Describe($"{SchemeOf(http)}://{http.Host}{Folder}bundles")
                : await server.Answer(name, text, stamp, http.HttpContext.Connection.RemoteIpAddress);
            var fresh = TarvikAes.GenerateIV();
            return new() { ["data"] = ReadText.CompressString(answer, fresh, cipher), ["iv"] = fresh };
        }
        // One text for all reasons: by different ones a stranger could try out what a recorded request says.
        catch (InvalidDataException)
        {
            return new() { ["er"] = "This is no request of the game" };
        }
        catch (SqliteException wrong) when (AccountStore.IsOutOfRoom(wrong))
        {
            log.LogError("Nothing can be saved: {Reason}", wrong.Message);
            return new() { ["er"] = "The disk is full", ["again"] = "DiskFull" };
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            log.LogError(failure, "A request failed");
            return new() { ["er"] = "The server failed" };
        }
    }

    /// <summary>As the game has called, which may have been by a machine that speaks https for this one.</summary>
    static string SchemeOf(HttpRequest http) => http.Headers["X-Forwarded-Proto"] == "https" ? "https" : http.Scheme;

    /// <summary>
    /// The form has the request under its name, and "iv". Its stamp is the first enciphered block: no other request has the same, and
    /// it stays the same in whatever way the bytes are written.
    /// </summary>
    /// <exception cref="InvalidDataException">Whatever strangers can send.</exception>
    static async Task<(string Name, string Text, string Stamp)> Open(HttpRequest http, TarvikAes cipher)
    {
        try
        {
            // Strangers with long fields, or with many that never end, would fill the memory before anybody looks at them.
            using var patience = CancellationTokenSource.CreateLinkedTokenSource(http.HttpContext.RequestAborted);
            patience.CancelAfter(longestSending);
            var form = await http.ReadFormAsync(new FormOptions { ValueCountLimit = 2, ValueLengthLimit = LongestForm, MultipartBodyLengthLimit = LongestForm }, patience.Token);
            var (name, value) = form.First(static field => field.Key != "iv");
            var text = ReadText.DecompressString(value.ToString(), form["iv"].ToString(), cipher, GameServer.LongestRequest);
            return (name, text, Convert.ToHexString(Convert.FromBase64String(value.ToString()).AsSpan(0, TarvikAes.KeyBytes)));
        }
        catch (Exception wrong) when (!http.HttpContext.RequestAborted.IsCancellationRequested)
        {
            // The rest of the form may still be on its way.
            http.HttpContext.Response.Headers.Connection = "close";
            throw new InvalidDataException("The request cannot be opened", wrong);
        }
    }
}
