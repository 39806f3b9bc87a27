namespace WindingKeep.Workbench.Careers;

/// <summary>A server for a single player, with a clock that jumps. Whatever it refuses is a fault, because the game would not have asked.</summary>
sealed class OwnServer : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("winding-keep-career");
    readonly GameServer server;
    readonly World game;
    string token = "";
    int sent;

    public OwnServer(ulong seed, DateTime birth)
    {
        Now = birth;
        game = new World(seed, GameContent.Shared) { WallClock = () => Now };
        server = new GameServer(new AccountStore(folder.FullName), new World(seed, GameContent.Shared) { WallClock = () => Now });
    }

    public DateTime Now { get; set; }
    /// <summary>The account as the game knows it, put together from the answers.</summary>
    public UserInfo Account { get; private set; } = new();
    public GamerData Wallet => Account.gamer!;
    public List<string> Faults { get; } = [];

    /// <summary>Enters the world in which the account's own methods work.</summary>
    public World.Scope Enter() => game.Enter();

    public void SignIn()
    {
        var welcome = Json.Read<LoginResponse>(Answer("RequestLogin", new LoginRequest { DeviceID = "career" }))!;
        (Account, token) = (UserInfo.Current = welcome.UInfo!, welcome.Token!);
    }

    public TAnswer Ask<TAsk, TAnswer>(Request<TAsk, TAnswer> what, TAsk request) where TAsk : GIDRequest where TAnswer : UserInfoResponse
    {
        using var _ = Enter();
        (request.GID, request.token) = (Account.GID, token);
        var answer = Json.Read<TAnswer>(Answer(what.Name, request))!;
        if (!answer.IsOk) Faults.Add($"{what.Name} is refused: {answer.ErrorCode} {answer.ErrorMessage}");
        else if (answer.UInfo is { } changed) Account.UpdateData(changed);
        return answer;
    }

    /// <summary>Runs a rule that the player hasn't asked for.</summary>
    public T Happen<T>(Func<Visit, T> rule) => server.VisitAll([Account.GID], visits => rule(visits[0]));

    string Answer(string name, GIDRequest request) => server.Answer(name, Json.Write<object>(request), (++sent).ToString()).GetAwaiter().GetResult();

    public void Dispose()
    {
        server.Dispose();
        game.Dispose();
        folder.Delete(recursive: true);
    }
}
