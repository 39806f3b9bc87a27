/*
 * Checks on a TestServer who may act for an account and what is turned away. Ask sends a request
 * in the name of the signed-in player, while Raw takes the text as it is, which lets a test choose
 * a foreign account, a bad token or broken JSON. After refusals the tests go on to use the
 * account, since an error answer alone doesn't show that nothing was changed.
 */
namespace WindingKeep.Server.Tests;

public sealed class ServerTests
{
    [Fact]
    public void Only_the_last_sign_in_of_the_right_player_counts()
    {
        using var server = new TestServer();
        var first = server.Login;
        server.SignIn("another device");
        Assert.NotEqual(first.UInfo!.GID, server.Login.UInfo!.GID);
        // The token is valid, but belongs to the other player. The next line shows that the first
        // player's own token has outlived the other sign-in.
        Assert.Equal(ERROR_CODE.INVALIDATE_ACCESS_TOKEN, Refresh(server, first.UInfo.GID, server.Login.Token));
        Assert.Equal(ERROR_CODE.OK, Refresh(server, first.UInfo.GID, first.Token));
        // Signs in the first player anew, which makes the earlier token worthless.
        server.SignIn();
        foreach (var token in (string?[])[first.Token, "", null]) Assert.Equal(ERROR_CODE.INVALIDATE_ACCESS_TOKEN, Refresh(server, first.UInfo.GID, token));
        foreach (var device in (string[])["", new string('x', 10_000)]) Assert.Equal(ERROR_CODE.DISPLAY_MESSAGE, server.SignIn(device).ErrorCode);
    }

    [Fact]
    public void Nobody_signs_in_by_the_mere_name_of_an_account_elsewhere()
    {
        using var server = new TestServer();
        // An account name from elsewhere is refused even beside a device that is known, and also
        // without a device. The answer must hold neither token nor account.
        foreach (var request in (LoginRequest[])[new() { DeviceID = "my device", GoogleID = "somebody" },
            new() { DeviceID = "my device", AppleID = "somebody" }, new() { GoogleID = "somebody" }])
        {
            var answer = Json.Read<LoginResponse>(server.Raw("RequestLogin", Json.Write(request)))!;
            Assert.Equal((ERROR_CODE.DISPLAY_MESSAGE, null, null), (answer.ErrorCode, answer.Token, answer.UInfo));
        }
        // The refused attempts must not have replaced the token of the real sign-in.
        Assert.Equal(ERROR_CODE.OK, Refresh(server, server.Login.UInfo!.GID, server.Login.Token));
    }

    /// <summary>
    /// Sent through Raw so that account and token can be combined freely. The unknown part in Props
    /// is there on purpose: it must not turn a valid request into an error.
    /// </summary>
    static ERROR_CODE Refresh(TestServer server, long gid, string? token) =>
        Json.Read<UserInfoResponse>(server.Raw("RequestGetUserInfo",
            Json.Write(new GetUserInfoRequest { GID = gid, token = token!, Props = ["gamer", "no such part"] })))!.ErrorCode;

    [Fact]
    public void A_game_that_is_too_old_is_told_so()
    {
        using var server = new TestServer();
        Assert.Equal(ERROR_CODE.GAME_VERSION_INVALID,
            server.Ask<StartBattleResponse>("RequestGetBattleData", new StartBattleRequest { ver = TarvikGameVersion.GameVersion - 1 }).ErrorCode);
        Assert.Equal(ERROR_CODE.GAME_VERSION_INVALID,
            Json.Read<LoginResponse>(server.Raw("RequestLogin", Json.Write(new LoginRequest { DeviceID = "my device", ver = 1 })))!.ErrorCode);
        // The refused request must not have begun a battle, and the sign-in would show one.
        Assert.Null(server.SignIn().battleUInfo);
    }

    [Fact]
    public void What_the_server_does_not_know_changes_nothing()
    {
        using var server = new TestServer();
        Assert.Equal("[LOCAL]ComingSoon", server.Ask<ExDataBase>("RequestLinkAccount", new GIDRequest()).ErrorMessage);
        // An unknown name, JSON that breaks off, no text, a list instead of an object, and a valid
        // object behind so many spaces that it's five million characters long.
        foreach (var (name, text) in ((string, string)[])[("NoSuchRequest", "{}"), ("RequestEndBattleData", "{"), ("RequestEndBattleData", ""),
            ("RequestLogin", "[]"), ("RequestGetUserInfo", "{}".PadLeft(5 << 20))])
            Assert.Throws<InvalidDataException>(() => server.Raw(name, text));
        // A battle can still begin, so the broken requests to end one have left nothing behind.
        Assert.Equal(ERROR_CODE.OK, server.Start().ErrorCode);
    }
}
