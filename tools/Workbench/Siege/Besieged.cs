using System.IO.Hashing;
using System.Text;
using Microsoft.Extensions.DependencyInjection;

namespace WindingKeep.Workbench.Siege;

/// <summary>The last answer that a player got. The server must give the same one when the request comes again.</summary>
sealed record Promise(int Player, string Name, string Text, string Stamp, ulong Answer);

/// <summary>
/// A server under siege, in a process that may be killed at any moment. After a restart it first has to repeat its last answer to each
/// player. Each line that it writes begins with its kind, such as FAULT, TOLD for an answer, or ASKED for a count.
/// </summary>
sealed class Besieged(string folder, int players, ulong seed)
{
    const int CountEvery = 500, CheckEvery = 50, TalkerEvery = 4;

    readonly Lock mouth = new();
    readonly ConcurrentBag<string> secrets = [];
    int asked;

    static ulong Digest(string text) => XxHash64.HashToUInt64(Encoding.UTF8.GetBytes(text));

    public async Task Run(IEnumerable<Promise> promises)
    {
        await using var host = ServerHost.Create(folder, "http://127.0.0.1:0", isForStrangers: true);
        var server = host.Services.GetRequiredService<GameServer>();
        server.World.Log.Written += (level, text) =>
        {
            if (level == LogLevel.Error) Say("FAULT", $"the log says: {text}");
            if (secrets.Any(text.Contains)) Say("FAULT", "a secret stands in the log");
        };
        await host.StartAsync();
        foreach (var promise in promises)
        {
            var answer = await server.Answer(promise.Name, promise.Text, promise.Stamp);
            if (Digest(answer) != promise.Answer) Say("FAULT", $"{promise.Name} was answered otherwise after the kill: {answer[..Math.Min(80, answer.Length)]}");
        }
        Say("READY", "");
        await Task.WhenAll(Enumerable.Range(0, players).Select(number => Task.Run(() => Attack(server, host.Urls.Single(), number, host.Lifetime.ApplicationStopping))));
    }

    async Task Attack(GameServer server, string address, int number, CancellationToken end)
    {
        var chance = new RandomSource(seed * 1000 + (ulong)number);
        var (wild, device, run) = (new WildRequests(chance), $"the secret of device {number}", Guid.NewGuid().ToString("N"));
        // Signing in makes a new token, with which the player's last answer can't be asked for again.
        Say("SIGNS", number.ToString());
        var login = Json.Read<LoginResponse>(await server.Answer("RequestLogin", Json.Write(new LoginRequest { DeviceID = device }), run))!;
        var (gid, token) = (login.UInfo!.GID, login.Token!);
        Say("TOKEN", token);
        secrets.Add(token);
        secrets.Add(device);
        var calls = number % TalkerEvery == 0 ? new WildCalls(address, chance, wild) : null;
        for (var i = 0; !end.IsCancellationRequested; i++)
        {
            var (name, text) = wild.Make(gid, token);
            var stamp = $"{run}{i}";
            try
            {
                if (calls is not null) await calls.Call(gid, token);
                var answer = await server.Answer(name, text, stamp);
                wild.Learn(answer);
                if (RequestBook.Find(name) is { Changes: true } && text.Contains(token, StringComparison.Ordinal) && Owner(text) == gid)
                    Say("TOLD", Json.Write(new Promise(number, name, text, stamp, Digest(answer))));
                if (i % CheckEvery == 0)
                    Check(Json.Read<LoginResponse>(await server.Answer("RequestGetUserInfo",
                        Json.Write(new GetUserInfoRequest { GID = gid, token = token, Props = UserInfo.ALL_PROPS }), $"{stamp}look"))?.UInfo, name);
            }
            // The server refuses in this way what isn't a request of the game.
            catch (InvalidDataException) { }
            catch (Exception failure)
            {
                Say("FAULT",
                    $"{name} failed: {failure.GetType().Name} {failure.Message} {failure.StackTrace?.Split('\n').FirstOrDefault()?.Trim()} at {text[..Math.Min(300, text.Length)]}");
            }
            if (Interlocked.Increment(ref asked) % CountEvery == 0) Say("ASKED", CountEvery.ToString());
        }
    }

    static long Owner(string text)
    {
        try
        {
            return Json.Read<GIDRequest>(text)?.GID ?? 0;
        }
        catch (JsonException)
        {
            return 0;
        }
    }

    /// <summary>Reports a fault when the player owes something or owns what can't be had, whatever was sent before.</summary>
    void Check(UserInfo? account, string after)
    {
        if (account?.gamer is not { } wallet) return;
        var wrong = new (string What, bool IsWrong)[]
        {
            ("gold below zero", wallet.currentGolds < 0), ("gems below zero", wallet.currentGems < 0),
            ("shards below zero", wallet.currentShards < 0), ("runes below zero", wallet.currentRunes < 0),
            ("stamina below zero", wallet.TheLuc is { Val: < 0 }), ("things below zero", account.ListVPTT!.Exists(static held => held.Quantity < 0)),
            ("too much pocket money", account.pocketMoney is { Money: < 0 or > 100 }), ("cards below zero", account.listTower!.Exists(static tower => tower.currentTowerCards < 0)),
            ("a deck with holes", account.GetTowerInDeck(account.GetCurrentDeck()).Any(string.IsNullOrEmpty)),
        };
        foreach (var (what, isWrong) in wrong)
            if (isWrong) Say("FAULT", $"{what}, perhaps after {after}");
    }

    /// <summary>Writes one line at a time, and whole, so that its reader can trust each.</summary>
    void Say(string kind, string text)
    {
        lock (mouth) Console.Out.WriteLine($"{kind} {text.Replace('\n', ' ')}");
    }
}
