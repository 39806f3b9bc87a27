namespace WindingKeep.Server.Tests;

/// <summary>Tests with a game and its own server, as installed on a player's device. The game can be started and closed again and again.</summary>
public abstract class InstalledGame : FolderFixture
{
    /// <summary>Puts the accounts of an older game into the folder.</summary>
    private protected void Install(string accounts) => File.Copy(Path.Combine(AppContext.BaseDirectory, "Saves", accounts), Path.Combine(folder, "accounts.db"));

    /// <param name="now">The server's time. Null for the real one.</param>
    private protected void Play(Action<PlayedGame> play, DateTime? now = null)
    {
        using var server = Task.Run(() => HomeServer.Start(folder)).GetAwaiter().GetResult();
        if (now is { } then) server.World.WallClock = () => then;
        using var game = new PlayedGame(server.Access);
        play(game);
        Assert.Equal((0, 0), (game.World.Log.Errors, game.Said.Count(static s => s.StartsWith("Warning", StringComparison.Ordinal))));
    }
}
