using System.Security.Cryptography;
using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.DependencyInjection;

namespace WindingKeep.Server;

/// <summary>The game server of one device. It runs in the game's process, on a free port that only this machine can reach.</summary>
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

    /// <summary>The access to a game server at another address, which must use the same message key. Null when the address isn't safe.</summary>
    public static ServerAccess? Elsewhere(string folder, string address) =>
        WebPage.IsSafe(address) ? new ServerAccess(address.TrimEnd('/') + '/', PayloadKey.Find(folder), DeviceSecret(folder)) : null;

    /// <summary>Reads the secret of this device, or makes it. Whoever knows it can play the account, so only the user can read the file.</summary>
    static string DeviceSecret(string folder)
    {
        var file = new SafeFile(Path.Combine(folder, "device"));
        if (file.Read(static text => text.Length == 2 * SecretBytes) is { } kept) return kept;
        var made = Convert.ToHexString(RandomNumberGenerator.GetBytes(SecretBytes));
        file.Write(made);
        return made;
    }

    /// <summary>Stops the server. It still answers the requests under way, for at most two seconds.</summary>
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
