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

namespace WindingKeep.Server;

/// <summary>Brings requests from the network to the <see cref="GameServer"/>. It can run beside a game in the same process.</summary>
public static class ServerHost
{
    /// <summary>The end of every game server's address.</summary>
    public const string Folder = "/game/";
    public const string Path = Folder + "request";
    /// <summary>In bytes: forty times the compressed request that a game sends after the longest battle.</summary>
    const int LongestForm = 1 << 17;
    /// <summary>In bytes: how much of what a connection sends is taken in before it is needed.</summary>
    const int ReadAhead = 1 << 16;
    const Microsoft.Extensions.Logging.LogLevel Complaint = Microsoft.Extensions.Logging.LogLevel.Warning;
    /// <summary>How long a request may take to arrive. No game waits longer than this for its answer.</summary>
    static readonly TimeSpan longestSending = TimeSpan.FromSeconds(30);

    /// <summary>
    /// Creates the server. With port 0 the system chooses a free port, which <see cref="WebApplication.Urls"/> tells after the start.
    /// </summary>
    /// <param name="proxies">The machines that stand before this one. Only they are believed when they say for which address they call.</param>
    public static WebApplication Create(string folder, string address, ServedTables? tables = null, bool hasPurse = true,
        bool hasResidents = true, bool isForStrangers = false, IPAddress[]? proxies = null)
    {
        // By default the host watches every file below the current folder for changed settings.
        var builder = WebApplication.CreateSlimBuilder(["--hostBuilder:reloadConfigOnChange=false"]);
        builder.WebHost.UseUrls(address).UseSockets(static sockets => sockets.MaxReadBufferSize = ReadAhead);
        builder.Logging.SetMinimumLevel(Complaint).AddSimpleConsole(static lines => (lines.SingleLine, lines.ColorBehavior) = (true, LoggerColorBehavior.Disabled));
        // The caller gets the exception of a failed start, and reports it.
        builder.Logging.AddFilter("Microsoft.Extensions.Hosting", Microsoft.Extensions.Logging.LogLevel.None);
        // A game also writes its error stream to a file, so that the player can send it.
        builder.Services.Configure<ConsoleLoggerOptions>(static console => console.LogToStandardErrorThreshold = Complaint);
        builder.Services.AddSingleton(_ =>
            new GameServer(new AccountStore(folder), NewWorld(tables), hasPurse, hasResidents, tables?.Name ?? "") { Uptime = isForStrangers ? UptimeFromNow() : null });
        builder.Services.AddSingleton(services => new DuelRoom(services.GetRequiredService<GameServer>(), () => NewWorld(tables)));
        var app = builder.Build();
        // Created now, so that faults in the tables or accounts are reported at the start.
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
    /// Answers with "data" and "iv", or with "er" for an error. When it's worth sending the request again, there is also "again", the name
    /// of a text that tells the player why.
    /// </summary>
    static async Task<Dictionary<string, string>> Answer(HttpRequest http, GameServer server, ServedTables? tables, TarvikAes cipher, ILogger log)
    {
        try
        {
            var (name, text, stamp) = await Open(http, cipher);
            var answer = name == AccountRequests.Tables ? OfferTables(http, tables)
                : await server.Answer(name, text, stamp, http.HttpContext.Connection.RemoteIpAddress);
            var fresh = TarvikAes.GenerateIV();
            return new() { ["data"] = ReadText.CompressString(answer, fresh, cipher), ["iv"] = fresh };
        }
        // The text is the same for all reasons. With different ones a stranger could find out what a recorded request says.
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

    /// <summary>Tells the game where to fetch newer tables. If there are none, it gets an error, on which it goes on with its own.</summary>
    static string OfferTables(HttpRequest http, ServedTables? tables) => tables?.Describe($"{SchemeOf(http)}://{http.Host}{Folder}bundles")
        ?? Json.Write(new AssetBundleConfigResponse { ErrorCode = ERROR_CODE.UNKNOW_ERROR });

    /// <summary>Returns the scheme by which the game has called, even when a proxy speaks https for this server.</summary>
    static string SchemeOf(HttpRequest http) => http.Headers["X-Forwarded-Proto"] == "https" ? "https" : http.Scheme;

    /// <summary>
    /// Reads a form with two fields: the enciphered request under its own name, and "iv". The stamp is the first enciphered block: no other
    /// request has the same, and it doesn't depend on how the bytes are written as text.
    /// </summary>
    /// <exception cref="InvalidDataException">The form isn't a request of the game, or takes too long.</exception>
    static async Task<(string Name, string Text, string Stamp)> Open(HttpRequest http, TarvikAes cipher)
    {
        try
        {
            // Without these limits strangers could fill the memory, with long fields or with many forms that never end.
            using var patience = CancellationTokenSource.CreateLinkedTokenSource(http.HttpContext.RequestAborted);
            patience.CancelAfter(longestSending);
            var form = await http.ReadFormAsync(new FormOptions { ValueCountLimit = 2, ValueLengthLimit = LongestForm, MultipartBodyLengthLimit = LongestForm }, patience.Token);
            var (name, value) = form.First(static field => field.Key != "iv");
            var text = ReadText.DecompressString(value.ToString(), form["iv"].ToString(), cipher, GameServer.LongestRequest);
            return (name, text, Convert.ToHexString(Convert.FromBase64String(value.ToString()).AsSpan(0, TarvikAes.KeyBytes)));
        }
        catch (Exception wrong) when (!http.HttpContext.RequestAborted.IsCancellationRequested)
        {
            // The connection is closed because the rest of the form may still be on its way.
            http.HttpContext.Response.Headers.Connection = "close";
            throw new InvalidDataException("The request cannot be opened", wrong);
        }
    }
}
