/*
 * Plays against a real server over HTTP on a free local port, with NetworkPlayer as the game. The
 * tests cover requests that can't be carried out, repeated requests, a change of tables, the limit
 * on new accounts and a server that is killed. For the last, Start runs the server as a separate
 * process, kept in program, and Kill ends it; the other tests host it in their own process. Server
 * and player are given the same folder, and what must outlast a restart is kept there.
 */
using System.Net;

namespace WindingKeep.Server.Tests;

public sealed class NetworkTests : FolderFixture
{
    /// <summary>
    /// The process that Start began last, or null when none is running.
    /// </summary>
    Process? program;

    public override void Dispose()
    {
        // The process works in the fixture's folder, so it has to end before the fixture is
        // disposed.
        Kill();
        base.Dispose();
    }

    [Fact]
    public async Task A_form_that_is_no_request_of_the_game_is_answered_as_an_error()
    {
        await using var host = ServerHost.Create(folder, "http://127.0.0.1:0");
        await host.StartAsync();
        using var player = new NetworkPlayer(host.Urls.Single(), folder);
        var iv = TarvikAes.GenerateIV();
        // No payload, text that isn't Base64, three bytes where AES needs whole blocks of 16, and
        // five million characters.
        foreach (var payload in (string[])["", "no Base64", "AAAA", new string('A', 5 << 20)]) Assert.NotEmpty((await player.Post(("RequestLogin", payload), ("iv", iv)))["er"]);
        Assert.NotEmpty((await player.Post())["er"]);
        // After all these errors the server must still serve a proper sign-in.
        Assert.True((await player.SignIn()).UInfo!.GID > 0);
    }

    /// <summary>An attacker who changes a recorded request learns nothing from the answers, and can't fill the server's memory.</summary>
    [Fact]
    public async Task All_that_cannot_be_opened_gets_the_same_answer()
    {
        await using var host = ServerHost.Create(folder, "http://127.0.0.1:0");
        await host.StartAsync();
        using var player = new NetworkPlayer(host.Urls.Single(), folder);
        var (iv, cipher) = (TarvikAes.GenerateIV(), new TarvikAes(PayloadKey.Find(folder)));
        var errors = new HashSet<string>();
        // Valid JSON with a device, but with ten thousand empty objects beside it. The three
        // dollar signs make single braces plain text.
        var crowd = $$$"""{"DeviceID":"my device","more":[{{{string.Join(',', Enumerable.Repeat("{}", 10_000))}}}]}""";
        // These are sealed with the right key, so they are decrypted and fail only later. The
        // spaces shrink to about a 255th, so 60 MiB arrive as a small request.
        foreach (var text in (string[])["{", "", "[]", crowd, new string(' ', (1 << 20) + 1), new string(' ', 60 << 20)])
            errors.Add((await player.Post(("RequestLogin", ReadText.CompressString(text, iv, cipher)), ("iv", iv)))["er"]);
        // These fail before there is any text to read. The 64 bytes do make up whole AES blocks,
        // so their size alone doesn't give them away.
        foreach (var payload in (string[])["", "no Base64", "AAAA", Convert.ToBase64String(new byte[64])])
            errors.Add((await player.Post(("RequestLogin", payload), ("iv", iv)))["er"]);
        errors.Add((await player.Post(("NoSuchRequest", ReadText.CompressString("{}", iv, cipher)), ("iv", iv)))["er"]);
        // The sign-in itself is in order; the third field is what makes it unacceptable.
        errors.Add((await player.Post(("RequestLogin", ReadText.CompressString(Json.Write(new LoginRequest { DeviceID = "my device" }), iv, cipher)),
            ("iv", iv), ("more", "")))["er"]);
        foreach (var type in (string[])["text/plain", "multipart/form-data", "multipart/form-data; boundary=",
            "application/x-www-form-urlencoded; charset=no-such-one", "application/x-www-form-urlencoded; charset=utf-7"])
            errors.Add((await player.Post("RequestLogin=AAAA", type))["er"]);
        // The set drops equal texts, so a single entry means that the answers don't tell one cause
        // from another.
        Assert.Single(errors);
    }

    /// <summary>
    /// Base64 decoding skips spaces, so the second request holds the same bytes as the first in
    /// another spelling. Requests remembered by their text would let it through as new.
    /// </summary>
    [Theory]
    [InlineData("", " ")]
    [InlineData(" ", "")]
    public async Task A_recorded_request_is_carried_out_once_however_it_is_written(string behindData, string behindIv)
    {
        await using var host = ServerHost.Create(folder, "http://127.0.0.1:0");
        await host.StartAsync();
        using var player = new NetworkPlayer(host.Urls.Single(), folder);
        var login = await player.SignIn();
        var (iv, cipher) = (TarvikAes.GenerateIV(), new TarvikAes(PayloadKey.Find(folder)));
        var request = ReadText.CompressString(Json.Write(new WatchAdsRequest { GID = login.UInfo!.GID, token = login.Token!, adsId = Guid.NewGuid().ToString() }), iv, cipher);
        // Both times the answer must be a success, so a game that asks again because it lost the
        // answer gets one.
        foreach (var (data, start) in ((string, string)[])[(request, iv), (request + behindData, iv + behindIv)])
        {
            var answer = await player.Post(("RequestGemBuyTheLuc", data), ("iv", start));
            Assert.True(Json.Read<UserInfoResponse>(ReadText.DecompressString(answer["data"], answer["iv"], cipher))!.IsOk);
        }
        // The purchase costs 20 gems. A second one would make the difference 40.
        Assert.Equal(login.UInfo.GetCurrentGem() - 20, (await player.SignIn()).UInfo!.GetCurrentGem());
    }

    [Fact]
    public async Task Whoever_plays_on_while_the_server_gets_other_tables_is_sent_to_fetch_them()
    {
        var bundle = Path.Combine(folder, "summer.zip");
        await File.WriteAllBytesAsync(bundle, TablesTests.Zip(("Configs/otherConfig.json", GameContent.Shared.Find<TextAsset>("Configs/otherConfig")!.Text)));
        var host = ServerHost.Create(folder, "http://127.0.0.1:0");
        await host.StartAsync();
        var address = host.Urls.Single();
        using var player = new NetworkPlayer(address, folder);
        await player.SignIn();
        Assert.Equal(ERROR_CODE.OK, await Look(player));
        // The next server takes over the same address and folder, so the first must have let go of
        // them.
        await host.DisposeAsync();

        await using var next = ServerHost.Create(folder, address, ServedTables.Open(bundle));
        await next.StartAsync();
        Assert.Equal(ERROR_CODE.CONFIG_VERSION_INVALID, await Look(player));
        // Being refused once doesn't settle the matter: until the player signs in again, the
        // answer stays the same.
        Assert.Equal(ERROR_CODE.CONFIG_VERSION_INVALID, await Look(player));
        // A game that couldn't fetch the new tables signs in and uses its own.
        await player.SignIn();
        Assert.Equal(ERROR_CODE.OK, await Look(player));

        static async Task<ERROR_CODE> Look(NetworkPlayer player) => (await player.Ask<UserInfoResponse>(AccountRequests.WholeAccount.Name, new GIDRequest())).ErrorCode;
    }

    /// <summary>Players who have an account can still sign in. Only the last address counts, which the trusted proxy has added.</summary>
    [Fact]
    public async Task Nobody_fills_the_disk_with_new_accounts()
    {
        // The test connects from loopback, which is named as a proxy here, so the address handed
        // to SignsIn counts as that of the player.
        await using var host = ServerHost.Create(folder, "http://127.0.0.1:0", isForStrangers: true, proxies: [IPAddress.Loopback]);
        await host.StartAsync();
        var address = host.Urls.Single();
        // All sign-ins run at the same time and use up exactly what one address may have, so
        // counting must also hold when requests overlap.
        await Task.WhenAll(Enumerable.Range(0, Newcomers.AtOnce).Select(async number => Assert.True(await SignsIn("203.0.113.7", $"device {number}"))));
        Assert.False(await SignsIn("203.0.113.7", "one more"));
        // Another address in front doesn't help, as the last one is still used up.
        Assert.False(await SignsIn("198.51.100.1, 203.0.113.7", "one more"));
        Assert.True(await SignsIn("203.0.113.7", "device 0"));
        // A different address has an allowance of its own.
        Assert.True(await SignsIn("198.51.100.1", "one more"));

        async Task<bool> SignsIn(string from, string device)
        {
            using var player = new NetworkPlayer(address, folder, from);
            return (await player.SignIn(device)).IsOk;
        }
    }

    [Fact]
    public async Task A_killed_server_loses_at_most_the_request_under_way()
    {
        // Counts the saves that were answered. It is also the gold on the last answered board, so
        // the gold found after the restart tells which save survived.
        var answered = 0;
        using (var player = new NetworkPlayer(Start(), folder))
        {
            await player.SignIn();
            var battle = (await player.Ask<StartBattleResponse>("RequestGetBattleData", new StartBattleRequest())).battleUInfo!;
            // Not awaited yet, so that the kill falls into the middle of the saving. The loop
            // below also ends when saving stops early; otherwise a failed save would keep the test
            // waiting for ever.
            var saving = SaveOnAndOn(player, battle.id);
            while (Volatile.Read(ref answered) < 30 && !saving.IsCompleted) await Task.Delay(1);
            Kill();
            // Brings up a failure within the saving, and makes sure that answered no longer
            // changes.
            await saving;
        }
        Assert.True(answered >= 30);
        using var again = new NetworkPlayer(Start(), folder);
        // If 30 saves were answered, save 31 may or may not have reached the disk before the kill,
        // so 30 and 31 are both right. 29 would mean that an answered save was lost.
        Assert.InRange((await again.SignIn()).saveWaveInfor!.currentGold, answered, answered + 1);

        async Task SaveOnAndOn(NetworkPlayer player, string battle)
        {
            // A broken connection is the expected end of this loop. Other exceptions, such as a
            // failed assertion, pass through to whoever awaits it.
            try
            {
                while (true)
                {
                    var board = new SaveWaveInfor { currentGold = answered + 1 };
                    Assert.True((await player.Ask<UserInfoResponse>("SaveBattleWaveInfor", new EndWaveRequest { battleID = battle, waveInfor = board })).IsOk);
                    answered++;
                }
            }
            catch (Exception gone) when (gone is HttpRequestException or IOException)
            {
            }
        }
    }

    /// <summary>Runs the server as a program of its own. Returns the address at which it listens.</summary>
    string Start()
    {
        var path = Path.Combine(AppContext.BaseDirectory, "WindingKeep.Server.dll");
        program = Process.Start(new ProcessStartInfo("dotnet", [path, "--urls", "http://127.0.0.1:0", "--data", folder]) { RedirectStandardOutput = true })!;
        // Port 0 lets the system choose, so the real address is known only from the output. This
        // waits for the first line and takes its first word that begins with http.
        return program.StandardOutput.ReadLine()!.Split(' ').First(word => word.StartsWith("http", StringComparison.Ordinal));
    }

    /// <summary>
    /// May be called again when nothing runs, as Dispose does after a test that has killed the
    /// server itself. Waiting for the exit keeps the old process from overlapping with the next one
    /// in the same folder.
    /// </summary>
    void Kill()
    {
        program?.Kill();
        program?.WaitForExit();
        program?.Dispose();
        program = null;
    }
}
