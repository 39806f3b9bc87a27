namespace WindingKeep.Workbench.Measures;

/// <summary>
/// Measures how many requests a server answers while players save the full board of a late wave again and again, in a database file as in
/// play.
/// </summary>
sealed class ServerMeasure : Measure
{
    /// <summary>The board is saved in a newcomer's battle, so its wave must not be later than the last one there.</summary>
    const int Players = 100, Chapter = 2, LateWave = 10;
    static readonly TimeSpan warmup = TimeSpan.FromSeconds(1), time = TimeSpan.FromSeconds(3);

    public override void Run(Action<string, double> report)
    {
        var board = LateBoard();
        var folder = Directory.CreateTempSubdirectory("winding-keep-bench");
        using (var server = new GameServer(new AccountStore(folder.FullName), new World(1, GameContent.Shared)))
        {
            var players = Enumerable.Range(0, Players).Select(i => BeginBattle(server, i, board)).ToList();
            SaveOnAndOn(server, players, warmup);
            report("server.requests_per_second", SaveOnAndOn(server, players, time));
        }
        folder.Delete(recursive: true);
    }

    static SaveWaveInfor LateBoard()
    {
        using var run = new BattleRun(GameContent.Shared, new BattlePlan(Chapter));
        run.Play(ScriptedPlayer.Create("greedy", 1), untilWave: LateWave);
        return Json.Read<SaveWaveInfor>(Json.Write(BattleController.Instance!.GenerateWaveInforInMainGame()))!;
    }

    static string BeginBattle(GameServer server, int number, SaveWaveInfor board)
    {
        var login = Json.Read<LoginResponse>(Answer(server, "RequestLogin", Json.Write(new LoginRequest { DeviceID = $"player {number}" }), ""))!;
        var (gid, token) = (login.UInfo!.GID, login.Token!);
        var start = Json.Read<StartBattleResponse>(Answer(server, "RequestGetBattleData", Json.Write(new StartBattleRequest { GID = gid, token = token }), "start"))!;
        return Json.Write(new EndWaveRequest { GID = gid, token = token, battleID = start.battleUInfo!.id, waveInfor = board });
    }

    static string Answer(GameServer server, string name, string text, string stamp) => server.Answer(name, text, stamp).GetAwaiter().GetResult();

    /// <summary>Returns how many requests were answered per second.</summary>
    static double SaveOnAndOn(GameServer server, List<string> players, TimeSpan time)
    {
        var (sent, begun) = (0, Stopwatch.GetTimestamp());
        for (; Stopwatch.GetElapsedTime(begun) < time; sent++)
        {
            var answer = Json.Read<ExDataBase>(Answer(server, "SaveBattleWaveInfor", players[sent % players.Count], $"{begun} {sent}"))!;
            if (!answer.IsOk) throw new InvalidOperationException($"The server refuses a board: {answer.ErrorCode}");
        }
        return sent / Stopwatch.GetElapsedTime(begun).TotalSeconds;
    }
}
