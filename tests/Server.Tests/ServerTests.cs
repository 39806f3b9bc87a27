/*
 * Checks the edges of the server: who may speak for an account, what happens to requests it can't
 * understand, and how requests travel over HTTP. The first two tests talk to a test server
 * directly. The last one starts a real host and encrypts and packs a request as a client has to.
 */
using System.Net.Http.Json;

namespace WindingKeep.Server.Tests;

public sealed class ServerTests
{
    [Fact]
    public void Only_the_last_sign_in_of_the_right_player_counts()
    {
        using var server = new TestServer();
        var first = server.Login;
        server.SignIn("another device");
        // Another device gets an account of its own, so its token doesn't fit the first account
        // and the first token stays valid.
        Assert.NotEqual(first.UInfo!.GID, server.Login.UInfo!.GID);
        Assert.Equal(ERROR_CODE.INVALIDATE_ACCESS_TOKEN, Refresh(server, first.UInfo.GID, server.Login.Token));
        Assert.Equal(ERROR_CODE.OK, Refresh(server, first.UInfo.GID, first.Token));
        // Signing in again on the first device replaces its token, and the old one is refused from
        // then on.
        server.SignIn();
        foreach (var token in (string?[])[first.Token, "", null]) Assert.Equal(ERROR_CODE.INVALIDATE_ACCESS_TOKEN, Refresh(server, first.UInfo.GID, token));
        foreach (var device in (string[])["", new string('x', 10_000)]) Assert.Equal(ERROR_CODE.DISPLAY_MESSAGE, server.SignIn(device).ErrorCode);
    }

    /// <summary>
    /// Names the account and token freely, which the sign-in cases need. The unknown part in Props
    /// doesn't spoil the answer.
    /// </summary>
    static ERROR_CODE Refresh(TestServer server, long gid, string? token) =>
        Json.Read<UserInfoResponse>(server.Raw("RequestGetUserInfo", Json.Write(new GetUserInfoRequest { GID = gid, token = token!, Props = ["gamer", "no such part"] })))!.ErrorCode;

    [Fact]
    public void What_the_server_does_not_know_changes_nothing()
    {
        using var server = new TestServer();
        // A request that the server knows but doesn't offer gets a message for the player. Unknown
        // names and unreadable texts throw instead.
        Assert.Equal("[LOCAL]ComingSoon", server.Ask<ExDataBase>("BuyChestRequest", new GIDRequest()).ErrorMessage);
        foreach (var (name, text) in ((string, string)[])[("NoSuchRequest", "{}"), ("RequestEndBattleData", "{"), ("RequestEndBattleData", ""), ("RequestLogin", "[]")])
            Assert.Throws<InvalidDataException>(() => server.Raw(name, text));
        // A battle can still be started, so the failed requests have left the server usable.
        Assert.Equal(ERROR_CODE.OK, server.Start().ErrorCode);
    }

    [Fact]
    public async Task A_player_signs_in_over_the_network()
    {
        var folder = Directory.CreateTempSubdirectory("winding-keep-host").FullName;
        // Port 0 lets the system choose a free one, so the address can be read only after the
        // start.
        await using (var host = ServerHost.Create(folder, "http://127.0.0.1:0"))
        {
            await host.StartAsync();
            using var http = new HttpClient { BaseAddress = new Uri(host.Urls.Single()) };
            // Takes the key from the host's folder, so that both sides use the same one.
            var cipher = new TarvikAes(PayloadKey.Find(folder));
            var iv = TarvikAes.GenerateIV();
            var request = ReadText.CompressString(Json.Write(new LoginRequest { DeviceID = "my device" }), iv, cipher);

            var answer = await Post(("RequestLogin", request), ("iv", iv));
            // The answer comes with its own IV, and it has to be read with that one.
            Assert.NotEqual(iv, answer["iv"]);
            Assert.True(Json.Read<LoginResponse>(ReadText.DecompressString(answer["data"], answer["iv"], cipher))!.UInfo!.GID > 0);

            // A missing IV, text that isn't Base64, 5 MiB of data and an empty form are each
            // answered with JSON that has an error field.
            Assert.NotEmpty((await Post(("RequestLogin", request)))["er"]);
            Assert.NotEmpty((await Post(("RequestLogin", "no Base64"), ("iv", iv)))["er"]);
            Assert.NotEmpty((await Post(("RequestLogin", new string('A', 5 << 20)), ("iv", iv)))["er"]);
            Assert.NotEmpty((await Post())["er"]);

            async Task<Dictionary<string, string>> Post(params (string Name, string Value)[] fields)
            {
                using var form = new FormUrlEncodedContent(fields.Select(f => KeyValuePair.Create(f.Name, f.Value)));
                using var sent = await http.PostAsync(new Uri(ServerHost.Path, UriKind.Relative), form);
                return (await sent.Content.ReadFromJsonAsync<Dictionary<string, string>>())!;
            }
        }
        // The block above has closed the host by now, so it no longer uses the folder.
        Directory.Delete(folder, recursive: true);
    }
}
