/*
 * Starts a game whose settings name a TestPublisher as the address to report to, runs it against
 * the test server and looks at what the publisher heard. Open builds that game and waits until
 * KorvanMain is ready, and Dispose removes the temporary folder that the game was given.
 */
using WindingKeep.Services;

namespace WindingKeep.Server.Tests;

/// <summary>Whoever runs the game hears how it fares, if he wants to.</summary>
public sealed class PublisherTests : ServedTests
{
    readonly TestPublisher publisher = new();
    readonly string folder = Directory.CreateTempSubdirectory("publisher").FullName;

    string DataFile => Path.Combine(folder, "data", "Sdk", "Data.txt");

    PlayedGame Open(bool isTold = true)
    {
        var settings = new Settings();
        settings.Set("TOS", 1);
        if (isTold) settings.Set(PublisherEntrance.Setting, publisher.Address);
        var game = new PlayedGame(() => Task.FromResult(Server.Access), settings);
        // Set before Until runs frames, so that the start-up work done in those frames finds this
        // folder.
        PublisherEntrance.Of(game.World).Folder = folder;
        game.Until(() => KorvanMain.InitComplete);
        return game;
    }

    [Fact]
    public void Smoke()
    {
        using var game = Open();
        game.Run(16);
        // Sixteen seconds of frames need not be enough for a record to arrive, so this waits for
        // the first one.
        game.Until(() => publisher.Records("/event-log-v2").Count > 0);
        File.WriteAllText("/tmp/services-heard.txt", string.Join("\n\n", publisher.Heard));
    }

    public override void Dispose()
    {
        publisher.Dispose();
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }
}
