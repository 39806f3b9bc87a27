using Tarvik.GUI;
using WindingKeep.Interface;

namespace WindingKeep.Server.Tests;

/// <summary>Accounts outlive the tables that they began with.</summary>
public sealed class StoredAccountTests : InstalledGame
{
    /// <summary>
    /// Kept by the game of December 2026: the first chapter is cleared, its chests are open, and a battle of the second one waits
    /// before its fourth wave, with eight towers. The secret of its device is lost.
    /// </summary>
    [Fact]
    public void An_account_of_the_first_days_is_whole_and_its_battle_goes_on()
    {
        Install("accounts-2026-12.db");
        Play(game =>
        {
            var account = PlayedGame.Account;
            Assert.Equal([0, 1], account.chapterDatas!.Select(static chapter => chapter.chapterID));
            Assert.Equal([true, true, true], account.FindChapter(0)!.hardModeDatas[0].isTake);
            Assert.Equal(ConfigManager.towerConfig.towerConfigInfos.Select(static tower => tower.codeName).Order(), account.listTower!.Select(static card => card.codeName).Order());

            game.Run(0.5);
            PopupConfirm.Instance!.OnYesClick();
            game.Until(() => PlayedGame.State == GAMESTATE.CHOOSETOWER);
            Assert.Equal((1, 4, 8), (PlayedGame.Battle.BattleRecord!.chapter, PlayedGame.Battle._waveController.stageNum, PlayedGame.Battle.GetBattlefieldCtl()!.blocks.Count(static block => block.isStore)));
            game.WinWave();
            var gold = account.GetCurrentGold();
            PlayedGame.Battle.BackToMenu();
            game.Until(() => PopupEndGame.Instance is not null);
            game.Run(2);
            Assert.True(PlayedGame.Account.GetCurrentGold() > gold);
            PopupEndGame.Instance!.OnCloseBtnClick(false);
            game.StartBattle();
        });
    }
}
