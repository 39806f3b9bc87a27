namespace WindingKeep.Server.Tests;

/// <summary>The game as the program runs it, but without a window: from the title to the main screen, by way of a server.</summary>
sealed class PlayedGame : IDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    /// <summary>
    /// Opens the main screen for a player who has accepted the terms and needs no lessons. Without a server the game plays a
    /// new account that nobody keeps.
    /// </summary>
    public PlayedGame(ServerAccess? server = null) : this(server is null ? null : () => Task.FromResult(server), new Settings())
    {
        World.Settings.Set("TOS", 1);
        Until(() => IsInMenu);
        SkipLessons();
        // Lets the moment pass in which the game would greet a new player.
        Run(0.1);
        PopupNewChapter.MarkAsSeen(Account);
        PopupNewOffer.MarkAllAsSeen(Account);
    }

    /// <summary>Opens the title, as at the start of the program.</summary>
    public PlayedGame(Func<Task<ServerAccess>>? findServer, Settings settings, string? tables = null)
    {
        World = new World(1, GameContent.Shared, settings).Entered();
        World.Log.Written += (level, text) => Said.Add($"{level}: {text}");
        WindingKeepGame.Begin(World);
        (AccountEntrance.Of(World).FindServer, AccountEntrance.Of(World).TablesFolder) = (findServer, tables);
        _ = WindingKeepGame.Load(World);
        Player = new Player(World);
    }

    public World World { get; }
    public Player Player { get; }
    public List<string> Said { get; } = [];
    public static bool IsInMenu => GUIManager.Instance?.CurrentScreen == GUIManager.Main;
    public static UserInfo Account => GameClient.Instance!.UInfo;
    public static BattleController Battle => BattleController.Instance!;
    public static GAMESTATE State => Battle._gameController.gameState;

    /// <summary>Waits for the question, then presses one of its buttons.</summary>
    public void Answer(string question, string button)
    {
        Until(() => Finger.Reads(question));
        Assert.Null(PopupNetworkLoading.Instance);
        Run(0.5);
        Player.Finger.Tap(button);
    }

    /// <summary>Waits until the element appears and stands still, then presses it.</summary>
    public void Tap(string element)
    {
        Until(() => Finger.Find(element) is not null);
        Run(0.8);
        Player.Finger.Tap(element);
    }

    /// <summary>Marks all lessons as done and removes the welcome.</summary>
    public static void SkipLessons()
    {
        Account.tutorialInfors!.FinishAll();
        PopupWelcome.Instance?.Object.Destroy();
    }

    /// <summary>Runs frames until the condition holds, because the server answers in its own time. Fails after 30 seconds.</summary>
    public void Until(Func<bool> isReached)
    {
        var began = Stopwatch.GetTimestamp();
        while (!isReached())
        {
            Assert.True(Stopwatch.GetElapsedTime(began) < patience, $"It never came to that. The game said: {string.Join('\n', Said)}");
            World.Frame(Clock.UsualFrame);
            Thread.Yield();
        }
    }

    public void Run(double seconds) => Player.Finger.Wait(seconds);

    /// <summary>Waits until everything that was sent has been answered. The server handles one request after the other.</summary>
    public void Settle()
    {
        var isAnswered = false;
        GameClient.Instance!.SendRequest<ExDataBase>("RequestGetUserInfo", Json.Write(new GIDRequest()), _ => isAnswered = true);
        Until(() => isAnswered);
    }

    public void StartBattle()
    {
        GUIManager.Instance!.GetScreen<ScreenMain>()!.grpChapter.LoadBattle();
        Until(() => State == GAMESTATE.CHOOSETOWER && PopupLoadingBattle.Instance is null);
    }

    /// <summary>Plays a wave whose enemies die as they come, and declines what is offered after it.</summary>
    public void WinWave()
    {
        var wave = Battle._waveController.stageNum;
        Battle._waveController.SpawnBots();
        Until(() =>
        {
            foreach (var bot in Battle.GetBattlefieldCtl()!.listBots.ToArray()) bot.Hurt(1e9f, "", true, false);
            foreach (var popup in PopupManager.instance!.activePopups.Where(static p => p is not PopupMessage).ToArray()) popup.OnCloseBtnClick(false);
            Battle.battleEvent.Offer?.Close();
            return Battle._waveController.stageNum > wave && State == GAMESTATE.CHOOSETOWER;
        });
    }

    public void Dispose() => World.Dispose();
}
