using System.Security.Cryptography;
using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.DependencyInjection;

namespace WindingKeep.Server;

/// <summary>The game server of one device: in the process of the game, on a free port that nobody else can reach.</summary>
public sealed class HomeServer : IDisposable
{
    const int SecretBytes = 32;
    static readonly TimeSpan longestEnd = TimeSpan.FromSeconds(2);

    readonly WebApplication app;
    bool isOver;

    HomeServer(WebApplication app, ServerAccess access) => (this.app, Access) = (app, access);

    public ServerAccess Access { get; }

    internal GameServer Game => app.Services.GetRequiredService<GameServer>();
    internal World World => Game.World;

    public static async Task<HomeServer> Start(string folder)
    {
        var device = DeviceSecret(folder);
        var app = ServerHost.Create(folder, "http://127.0.0.1:0");
        app.Services.GetRequiredService<GameServer>().GiveOnlyAccountTo(device);
        await app.StartAsync().ConfigureAwait(false);
        return new HomeServer(app, new ServerAccess(app.Urls.Single() + ServerHost.Folder, PayloadKey.Find(folder), device));
    }

    /// <summary>A game server somewhere else that this device is to use. It shares the key for the messages.</summary>
    public static ServerAccess? Elsewhere(string folder, string address) =>
        WebPage.IsSafe(address) ? new ServerAccess(address.TrimEnd('/') + '/', PayloadKey.Find(folder), DeviceSecret(folder)) : null;

    /// <summary>Whoever knows it plays the account, so only the user can read it.</summary>
    static string DeviceSecret(string folder)
    {
        var file = new SafeFile(Path.Combine(folder, "device"));
        if (file.Read(static text => text.Length == 2 * SecretBytes) is { } kept) return kept;
        var made = Convert.ToHexString(RandomNumberGenerator.GetBytes(SecretBytes));
        file.Write(made);
        return made;
    }

    /// <summary>Requests under way are still answered, unless that takes too long.</summary>
    public void Dispose()
    {
        if (isOver) return;
        isOver = true;
        using var limit = new CancellationTokenSource(longestEnd);
        Task.Run(async () =>
        {
            app.Services.GetRequiredService<DuelRoom>().Close();
            await app.StopAsync(limit.Token).ConfigureAwait(false);
            await app.DisposeAsync().ConfigureAwait(false);
        }).Wait();
    }
}
