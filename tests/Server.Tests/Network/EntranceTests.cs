/*
 * Follows the game from its start to the menu, with the terms, a missing server and a long absence
 * in between. Most games here get a function that returns the server's access, so a test can
 * decide how each attempt ends. A GID of 0 means that nobody is signed in, which is how the tests
 * tell the title from the menu.
 */
namespace WindingKeep.Server.Tests;

/// <summary>From the title to the main screen, and back.</summary>
public sealed class EntranceTests : ServedFixture
{
    /// <summary>
    /// Shared by all games of one test, like the settings that stay on a device between two starts.
    /// xUnit creates the class anew for each test, so none sees the settings of another.
    /// </summary>
    readonly Settings settings = new();

    static KitButton? Retry => GUIManager.Instance?.screenContainer.GetInChildren<KitButton>();

    [Fact]
    public void The_terms_are_asked_about_once_before_anybody_signs_in()
    {
        using (var first = new PlayedGame(() => Task.FromResult(Server.Access), settings))
        {
            first.Until(() => PopupToS.Instance is not null);
            first.Run(0.5);
            // This game is closed without an answer to the terms, so the next one has to ask
            // again.
            Assert.Equal((0, false), (PlayedGame.Account.GID, PlayedGame.IsInMenu));
        }
        using (var closed = new PlayedGame(() => Task.FromResult(Server.Access), settings))
        {
            closed.Until(() => PopupToS.Instance is not null);
            // Closing the popup lets the game go on to sign in, and the third start no longer
            // asks.
            PopupToS.Instance!.OnCloseBtnClick(true);
            closed.Until(() => PlayedGame.IsInMenu);
            Assert.True(PlayedGame.Account.GID > 0);
        }
        using var next = new PlayedGame(() => Task.FromResult(Server.Access), settings);
        next.Until(() => PlayedGame.IsInMenu);
        Assert.Null(PopupToS.Instance);
    }

    /// <summary>Either the server doesn't start, or nothing answers at its address.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_server_that_is_gone_is_named_and_asked_again_when_the_player_wants(bool hasAddress)
    {
        // Marks the terms as answered, so that their popup doesn't hold up the start.
        settings.Set("TOS", 1);
        var isGone = true;
        // The function is called again for each attempt, so changing isGone is enough to bring the
        // server back. Until then it returns an address where nothing answers, or fails as if the
        // server hadn't started.
        using var game = new PlayedGame(() => !isGone ? Task.FromResult(Server.Access)
            : hasAddress ? Task.FromResult(Server.Access with { URL = "http://127.0.0.1:9/game/" })
            : Task.FromException<ServerAccess>(new IOException("No room")), settings);
        // Only an address that doesn't answer leads to a dialog first. Declining it leads to the
        // same button as a server that didn't start.
        if (hasAddress)
        {
            game.Until(() => PopupConfirm.Instance is not null);
            PopupConfirm.Instance!.OnNoClick();
        }
        game.Until(() => Retry is not null);
        game.Run(1);
        Assert.Equal((0, false, 0), (PlayedGame.Account.GID, PlayedGame.IsInMenu, PopupManager.instance!.activePopups.Count));
        isGone = false;
        Retry!.Object.Get<Button>()!.Clicked!();
        game.Until(() => PlayedGame.IsInMenu);
        Assert.True(PlayedGame.Account.GID > 0);
    }

    [Fact]
    public void Whoever_looks_elsewhere_while_the_game_starts_comes_back_to_the_menu()
    {
        settings.Set("TOS", 1);
        using var game = new PlayedGame(() => Task.FromResult(Server.Access), settings);
        // Set before the first frame, so the whole start happens in the background. Coming back
        // must not throw the player out of the menu.
        game.World.IsInBackground = true;
        game.Until(() => PlayedGame.IsInMenu);
        game.World.IsInBackground = false;
        game.Run(0.1);
        Assert.True(PlayedGame.IsInMenu);
    }

    [Fact]
    public void Whoever_stays_away_for_long_signs_in_anew_and_finds_the_battle_waiting()
    {
        using var game = new PlayedGame(Server.Access);
        var (now, player) = (game.World.UtcNow, PlayedGame.Account);
        game.World.WallClock = () => now;
        game.StartBattle();
        game.WinWave();
        var wave = PlayedGame.Battle._waveController.stageNum;

        // Exactly 1200 seconds still keep the same account object. One second more leads back to
        // the title with an empty account.
        Leave(1200);
        Assert.Same(player, PlayedGame.Account);
        Leave(1201);
        Assert.Equal((GUIManager.Intro, 0), (GUIManager.Instance!.CurrentScreen, PlayedGame.Account.GID));
        game.Until(() => PlayedGame.IsInMenu && PopupConfirm.Instance is not null);
        // The account is a new object after signing in again, so the GID shows that it is the same
        // player.
        Assert.Equal(player.GID, PlayedGame.Account.GID);
        PopupConfirm.Instance!.OnYesClick();
        game.Until(() => PlayedGame.State == GAMESTATE.CHOOSETOWER);
        Assert.Equal((wave, 0), (PlayedGame.Battle._waveController.stageNum, game.World.Log.Errors));

        // The game sees the flag only in a frame, so one runs after each change, with the clock
        // moved between them. They are single frames, so the title can be checked before the new
        // sign-in is done.
        void Leave(int seconds)
        {
            game.World.IsInBackground = true;
            game.World.Frame(Clock.UsualFrame);
            now = now.AddSeconds(seconds);
            game.World.IsInBackground = false;
            game.World.Frame(Clock.UsualFrame);
        }
    }
}
