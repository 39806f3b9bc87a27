/*
 * Plays a battle in one run of the installed game and looks at the account or the board in the
 * next. Each call of Play is one run, and the runs of a test share the installation that
 * InstalledGame provides, so their order matters. Locals declared outside the runs carry the
 * expected values from one to the next.
 */
namespace WindingKeep.Server.Tests;

/// <summary>What a player achieves is still there at the next start.</summary>
public sealed class ProgressTests : InstalledGame
{
    static (long, long, int, int) Holdings(UserInfo account) =>
        (account.GID, account.GetCurrentGold(), account.FindChapter(0)!.numPlays, account.GetCurrentHighestWaveInHardMode(0, 0));

    [Fact]
    public void A_battle_that_was_ended_is_paid_and_remembered()
    {
        (long GID, long Gold, int Plays, int Wave) after = default;
        Play(game =>
        {
            var (gold, stamina) = (PlayedGame.Account.GetCurrentGold(), PlayedGame.Account.gamer!.TheLuc!.Val);
            game.StartBattle();
            // The price is taken at the start, so the stamina has to be read before StartBattle.
            Assert.Equal(stamina - ConfigManager.GetTheLucPlayCost(), PlayedGame.Account.gamer!.TheLuc!.Val);
            game.WinWave();
            game.WinWave();
            PlayedGame.Battle.BackToMenu();
            game.Until(() => PopupEndGame.Instance is not null);
            game.Run(2);
            after = Holdings(PlayedGame.Account);
            // Waves count from 0 here: two won waves make 1 the highest.
            Assert.Equal((1, 1), (after.Plays, after.Wave));
            Assert.True(after.Gold > gold);
            PopupEndGame.Instance!.OnCloseBtnClick(false);
            Assert.Equal(GUIManager.Main, GUIManager.Instance!.CurrentScreen);
        });
        Play(game =>
        {
            Assert.Equal(after, Holdings(PlayedGame.Account));
            Assert.Null(PopupConfirm.Instance);
        });
    }

    [Fact]
    public void A_battle_that_was_interrupted_goes_on_or_is_forgotten()
    {
        (int, int, int) left = default;
        Play(game =>
        {
            game.StartBattle();
            game.WinWave();
            game.WinWave();
            left = Board();
            game.Run(1);
        });
        Play(game =>
        {
            // Back must leave the question open, because the next line still needs the popup.
            PopupConfirm.Instance!.OnBackBtnClick();
            PopupConfirm.Instance!.OnYesClick();
            game.Until(() => PlayedGame.State == GAMESTATE.CHOOSETOWER);
            Assert.Equal(left, Board());
            // This wave leaves a battle waiting again, which the third run then declines.
            game.WinWave();
        });
        Play(game =>
        {
            PopupConfirm.Instance!.OnNoClick();
            game.Run(1);
            game.StartBattle();
            // Stage 1 shows that a new battle began instead of the declined one.
            Assert.Equal(1, PlayedGame.Battle._waveController.stageNum);
        });

        static (int, int, int) Board() =>
            (PlayedGame.Battle._waveController.stageNum, PlayedGame.Battle._goldController.currentGold, PlayedGame.Battle.bloodController.CurrentBlood);
    }
}
