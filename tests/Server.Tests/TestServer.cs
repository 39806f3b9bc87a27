/*
 * Wraps the requests of a battle and its rewards in short methods, so that a test can play
 * chapters without building each request. The base class opens the server first, then the
 * constructor signs in the player through it. Requests go through that player, who adds the GID,
 * the token and a fresh stamp unless one is given.
 */
namespace WindingKeep.Server.Tests;

/// <summary>A <see cref="TestTown"/> with one player, who talks to its server.</summary>
sealed class TestServer : TestTown
{
    TestPlayer player;

    public TestServer(byte[]? tables = null) : base(tables: tables) => player = new TestPlayer(this, "my device");

    public LoginResponse Login => player.Login;
    public UserInfo Account => player.Account;

    /// <summary>
    /// The new player replaces the old one, so later requests come from this device.
    /// </summary>
    public LoginResponse SignIn(string device = "my device") => (player = new TestPlayer(this, device)).Login;

    public T Ask<T>(string name, GIDRequest request, string? stamp = null) => player.Ask<T>(name, request, stamp);

    /// <summary>
    /// The stamp is the same each time, and no GID or token is added.
    /// </summary>
    public string Raw(string name, string text) => Answer(name, text, "raw");

    public StartBattleResponse Start(int chapter = 0, int level = 0) =>
        Ask<StartBattleResponse>("RequestGetBattleData", new StartBattleRequest { chapterID = chapter, hardModeLevel = level });

    /// <summary>
    /// The gold follows from the wave, 43 for wave 3, so a saved wave can be recognised by it.
    /// </summary>
    public UserInfoResponse Save(BattleUInfo battle, int wave, int revives = 1) =>
        Ask<UserInfoResponse>("SaveBattleWaveInfor",
            new EndWaveRequest { battleID = battle.id, waveInfor = new SaveWaveInfor { wave = wave, currentGold = 40 + wave, remainRevie = revives } });

    public EndBattleRespone End(BattleUInfo battle, int waves, string? stamp = null) =>
        Ask<EndBattleRespone>("RequestEndBattleData", new EndBattleRequest { battleID = battle.id, waveClear = waves }, stamp);

    public TraThuongResponse OpenChest(int chest) => Ask<TraThuongResponse>("RequestNhanThuongChapter", new GetChapterRewardRequest { chestId = chest });

    public void Edit(Action<PlayerState> change) => Edit(player.GID, change);
}
