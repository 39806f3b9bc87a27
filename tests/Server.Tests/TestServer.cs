using System.Globalization;

namespace WindingKeep.Server.Tests;

/// <summary>A server with a clock of its own and one player who talks to it.</summary>
sealed class TestServer : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("winding-keep-server").FullName;
    GameServer server;
    int sent;

    public DateTime Now = new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);
    public LoginResponse Login { get; private set; }

    public TestServer()
    {
        server = Open();
        Login = SignIn();
    }

    public UserInfo Account => Ask<UserInfoResponse>("RequestGetUserInfo", new GetUserInfoRequest { Props = UserInfo.ALL_PROPS }).UInfo!;

    public LoginResponse SignIn(string device = "my device") => Login = Json.Read<LoginResponse>(server.Answer("RequestLogin", Json.Write(new LoginRequest { DeviceID = device }), ""))!;

    /// <summary>Asks as the player. The same stamp means that the same request is sent again.</summary>
    public T Ask<T>(string name, GIDRequest request, string? stamp = null)
    {
        (request.GID, request.token) = (Login.UInfo!.GID, Login.Token!);
        return Json.Read<T>(server.Answer(name, Json.Write<object>(request), stamp ?? (++sent).ToString(CultureInfo.InvariantCulture)))!;
    }

    public string Raw(string name, string text) => server.Answer(name, text, "raw");

    public StartBattleResponse Start(int chapter = 0, int level = 0) => Ask<StartBattleResponse>("RequestGetBattleData", new StartBattleRequest { chapterID = chapter, hardModeLevel = level });

    public UserInfoResponse Save(BattleUInfo battle, int wave, int revives = 1) =>
        Ask<UserInfoResponse>("SaveBattleWaveInfor", new EndWaveRequest { battleID = battle.id, waveInfor = new SaveWaveInfor { wave = wave, currentGold = 40 + wave, remainRevie = revives } });

    public EndBattleRespone End(BattleUInfo battle, int waves, string? stamp = null) =>
        Ask<EndBattleRespone>("RequestEndBattleData", new EndBattleRequest { battleID = battle.id, waveClear = waves }, stamp);

    public TraThuongResponse OpenChest(int chest) => Ask<TraThuongResponse>("RequestNhanThuongChapter", new GetChapterRewardRequest { chestId = chest });

    /// <summary>The player has become somebody else overnight.</summary>
    public void Edit(Action<PlayerState> change)
    {
        server.Dispose();
        using (var store = new AccountStore(folder))
        {
            var player = Json.Read<PlayerState>(store.Read(Login.UInfo!.GID))!;
            change(player);
            store.Write(Login.UInfo.GID, Json.WriteBytes(player));
        }
        server = Open();
    }

    public void Restart(bool hasPurse = true)
    {
        server.Dispose();
        server = Open(hasPurse);
    }

    GameServer Open(bool hasPurse = true) => new(new AccountStore(folder), new World(3, GameContent.Shared) { WallClock = () => Now }, hasPurse);

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
