namespace WindingKeep.Server.Tests;

/// <summary>A game with its own server, as it lies on a player's device: it can be started, played and closed again and again.</summary>
public abstract class InstalledGame : FolderTests
{
    /// <summary>The accounts of an older game lie where they lay.</summary>
    private protected void Install(string accounts) => File.Copy(Path.Combine(AppContext.BaseDirectory, "Saves", accounts), Path.Combine(folder, "accounts.db"));

    /// <param name="now">Else it is today.</param>
    private protected void Play(Action<PlayedGame> play, DateTime? now = null)
    {
        using var server = Task.Run(() => HomeServer.Start(folder)).GetAwaiter().GetResult();
        if (now is { } then) server.World.WallClock = () => then;
        using var game = new PlayedGame(server.Access);
        play(game);
        Assert.Equal((0, 0), (game.World.Log.Errors, game.Said.Count(static s => s.StartsWith("Warning", StringComparison.Ordinal))));
    }
}
