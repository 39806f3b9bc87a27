using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.DependencyInjection;

namespace WindingKeep.Server.Tests;

/// <summary>The server can't save anything until there is room on the disk.</summary>
public sealed class FullDiskTests : FolderFixture
{
    readonly WebApplication host;

    public FullDiskTests()
    {
        host = ServerHost.Create(folder, "http://127.0.0.1:0");
        Task.Run(() => host.StartAsync()).GetAwaiter().GetResult();
    }

    public override void Dispose()
    {
        Task.Run(async () => await host.DisposeAsync()).Wait();
        base.Dispose();
    }

    void Set(string pragma) => host.Services.GetRequiredService<GameServer>().Store.Database.Run($"PRAGMA {pragma}");

    [Fact]
    public void The_player_hears_of_it_and_everything_goes_on_when_there_is_room_again()
    {
        using var game = new PlayedGame(new ServerAccess(host.Urls.Single() + ServerHost.Folder, PayloadKey.Find(folder), "my device"));
        // SQLite doesn't lower this limit below the present size of the file, so 1 means that the
        // file can't grow.
        Set("max_page_count = 1");
        game.Player.Finger.Tap("Play");
        MakeRoomAndTryAgain("max_page_count = 1000000");
        game.Until(() => PlayedGame.State == GAMESTATE.CHOOSETOWER && PopupLoadingBattle.Instance is null);

        // A small change could still fit into free space in the file, so writing is forbidden altogether.
        Set("query_only = 1");
        game.WinWave();
        game.Until(static () => Finger.Reads("DiskFull"));
        // During a battle the message appears without a question that would interrupt play.
        Assert.Null(PopupConfirm.Instance);

        // Read before the battle ends, so that a rise proves that the reward came through after
        // the retry.
        var gold = PlayedGame.Account.GetCurrentGold();
        PlayedGame.Battle.BackToMenu();
        MakeRoomAndTryAgain("query_only = 0");
        game.Until(() => PopupEndGame.Instance is not null && PlayedGame.Account.GetCurrentGold() > gold);

        void MakeRoomAndTryAgain(string pragma)
        {
            game.Until(static () => PopupConfirm.Instance is not null && Finger.Reads("DiskFull"));
            Set(pragma);
            game.Run(0.5);
            game.Player.Finger.Tap("Yes");
        }
    }
}
