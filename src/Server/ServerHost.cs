using System.Security.Cryptography;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;

namespace WindingKeep.Server;

/// <summary>Brings requests from the network to the <see cref="GameServer"/>. Can run beside a game in the same process.</summary>
public static class ServerHost
{
    /// <summary>What the address of a game server ends in.</summary>
    public const string Folder = "/game/";
    public const string Path = Folder + "request";

    /// <summary>With port 0 the system chooses a free one, to be read from <see cref="WebApplication.Urls"/> after the start.</summary>
    public static WebApplication Create(string folder, string address, ServedTables? tables = null)
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.WebHost.UseUrls(address);
        builder.Logging.SetMinimumLevel(Microsoft.Extensions.Logging.LogLevel.Warning);
        builder.Services.AddSingleton(_ => new GameServer(new AccountStore(folder), NewWorld(tables)));
        var app = builder.Build();
        // Tables and accounts are read now, so that what is wrong with them is said at the start.
        var server = app.Services.GetRequiredService<GameServer>();
        var cipher = new TarvikAes(PayloadKey.Find(folder));
        app.MapPost(Path, async context => await context.Response.WriteAsJsonAsync(await Answer(context.Request, server, tables, cipher, app.Logger)));
        if (tables is not null) app.MapGet(Folder + "bundles/{platform}/{name}", (string name) => name == tables.Name ? Results.Bytes(tables.Zip) : Results.NotFound());
        return app;
    }

    static World NewWorld(ServedTables? tables)
    {
        var world = new World(BitConverter.ToUInt64(RandomNumberGenerator.GetBytes(8)), GameContent.Shared);
        using var scope = world.Enter();
        tables?.Use();
        return world;
    }

    /// <summary>The form has the request under its name, and "iv". The answer is "data" and "iv", or "er" when it was no request.</summary>
    static async Task<Dictionary<string, string>> Answer(HttpRequest http, GameServer server, ServedTables? tables, TarvikAes cipher, ILogger log)
    {
        try
        {
            if (!http.HasFormContentType) throw new InvalidDataException("The request is no form");
            var form = await http.ReadFormAsync();
            var (iv, request) = (form["iv"].ToString(), form.FirstOrDefault(field => field.Key != "iv"));
            if (request.Key is null) throw new InvalidDataException("The form holds no request");
            var answer = tables is not null && request.Key == RequestBook.Tables ? tables.Describe($"{http.Scheme}://{http.Host}{Folder}bundles")
                : server.Answer(request.Key, ReadText.DecompressString(request.Value.ToString(), iv, cipher), iv);
            var fresh = TarvikAes.GenerateIV();
            return new() { ["data"] = ReadText.CompressString(answer, fresh, cipher), ["iv"] = fresh };
        }
        catch (Exception wrong) when (wrong is InvalidDataException or FormatException or BadHttpRequestException)
        {
            return new() { ["er"] = wrong.Message };
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            log.LogError(failure, "A request failed");
            return new() { ["er"] = "The server failed" };
        }
    }
}
