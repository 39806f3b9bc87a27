/*
 * Plays through whole sessions with a finger and compares what the player had when the game closed
 * with what the next start shows. Each Play is one session with its own server and game on the
 * same folder, so only the saved files and the local variables of the test connect them.
 * EnterBattle and GoOn share Begin and differ in the button. Belongings and Board turn the account
 * and the battle into JSON, so that one comparison of text covers all their values.
 */
namespace WindingKeep.Server.Tests;

/// <summary>The whole game played by hand, from the first start to a victory, and closed at any moment in between.</summary>
public sealed class WholeGameTests : InstalledGame
{
    static BattleController Battle => PlayedGame.Battle;

    /// <summary>The gold for a won battle in the first chapter.</summary>
    static long Prize => ConfigManager.chapterConfigs.Find(0)!.rewardPlayChapter[0].GetGold();

    static void EnterBattle(PlayedGame game) => Begin(game, "Play");

    /// <summary>Continues the saved battle.</summary>
    static void GoOn(PlayedGame game) => Begin(game, "Yes");

    static void Begin(PlayedGame game, string button)
    {
        game.Run(0.5);
        game.Player.Finger.Tap(button);
        // The state may be either of the two, but in both cases the loading popup must be gone as
        // well.
        game.Until(() => PlayedGame.State is GAMESTATE.CHOOSETOWER or GAMESTATE.PREPARENEXTWAVE && PopupLoadingBattle.Instance is null);
        Player.TrainTowers();
    }

    /// <summary>All that the player owns, as JSON.</summary>
    static string Belongings()
    {
        var account = PlayedGame.Account;
        var wallet = account.gamer!;
        // Picks out the parts to compare. The stamina is among them, so a second charge for the
        // same battle would show.
        return Json.Write(new UserInfo
        {
            GID = account.GID,
            gamer = new GamerData { currentGolds = wallet.currentGolds, currentGems = wallet.currentGems, TheLuc = wallet.TheLuc },
            listTower = account.listTower, listDoiHinh = account.listDoiHinh, chapterDatas = account.chapterDatas, ListVPTT = account.ListVPTT, ListSkins = account.ListSkins,
        });
    }

    /// <summary>Opens a chest and closes its pages. Its contents must belong to the player then.</summary>
    static void OpenChest(PlayedGame game, string chest)
    {
        var (gems, cards) = (PlayedGame.Account.GetCurrentGem(), Cards());
        game.Run(1.5);
        game.Player.Finger.Tap(chest);
        foreach (var button in (string[])["Continue", "Skip", "CloseChest"])
        {
            // Each page has its own button, which can be pressed only after a while, so the three
            // are awaited in this order.
            game.Until(() => Player.CanPress(button));
            game.Run(1);
            game.Player.Finger.Tap(button);
        }
        game.Run(2);
        Assert.Empty(PopupManager.instance!.activePopups);
        Assert.True(PlayedGame.Account.GetCurrentGem() > gems && Cards() > cards);
        // There is one flag for each chest of the level, and the third belongs to Chest1-3.
        Assert.Equal([false, false, true], PlayedGame.Account.FindChapter(0)!.hardModeDatas[0].isTake);

        static long Cards() => PlayedGame.Account.listTower!.Sum(static t => (long)t.currentTowerCards);
    }

    static string Board() => Json.Write(Battle.GenerateWaveInforInMainGame());

    [Fact]
    public void A_new_player_wins_a_chapter_opens_a_chest_and_has_all_of_it_at_the_next_start()
    {
        var (owned, board) = ("", "");
        Play(game =>
        {
            var (gold, stamina) = (PlayedGame.Account.GetCurrentGold(), PlayedGame.Account.gamer!.TheLuc!.Val);
            EnterBattle(game);
            game.Player.PlayUntil<PopupEndGame>(game.Player.Build);
            game.Player.Finger.Tap("Continue");
            game.Run(2);
            game.Player.Finger.Tap("NextBattle");
            game.Run(1);
            // Chapters count from 0, so 1 is the second chapter, opened by winning the first.
            Assert.Equal((GUIManager.Main, 1), (GUIManager.Instance!.CurrentScreen, PlayedGame.Account.currentChapter));
            Assert.Equal([0, 1], PlayedGame.Account.chapterDatas!.Select(static c => c.chapterID));
            Assert.Equal((gold + Prize, stamina - ConfigManager.GetTheLucPlayCost()), (PlayedGame.Account.GetCurrentGold(), PlayedGame.Account.gamer!.TheLuc!.Val));

            game.Run(3);
            game.Player.Finger.Tap("Go");
            game.Run(4);
            game.Player.Finger.Tap("Continue");
            OpenChest(game, "Chest1-3");
            EnterBattle(game);
            // The board is noted after each build, so in the end it holds what stood before the
            // interrupted wave began. That is the state from which the wave is played again.
            game.Player.PlayUntil(static () => Battle.IsInWaveBattle && Battle._waveController.stageNum == 2, () =>
            {
                game.Player.Build();
                board = Board();
            });
            owned = Belongings();
        });
        Play(game =>
        {
            // Compared before the battle goes on, so this is what the server alone has kept.
            Assert.Equal((owned, 1), (Belongings(), PlayedGame.Account.currentChapter));
            GoOn(game);
            Assert.Equal((board, 1, 2), (Board(), Battle.BattleRecord!.chapter, Battle._waveController.stageNum));
        });
    }

    /// <summary>
    /// The moments at which the game is closed. They differ in what the board must be afterwards:
    /// as it stands at closing, or, during a wave, as it was last built.
    /// </summary>
    public enum Moment { BeforeTheFirstWave, WithAnOfferOpen, DuringAWave }

    /// <summary>Nothing that was built is lost. An interrupted wave is played again, a cleared one is not.</summary>
    [Theory]
    [InlineData(Moment.BeforeTheFirstWave)]
    [InlineData(Moment.WithAnOfferOpen)]
    [InlineData(Moment.DuringAWave)]
    public void A_battle_that_is_closed_in_the_middle_goes_on_and_is_won(Moment moment)
    {
        var (board, owned, gold) = ("", "", 0L);
        Play(game =>
        {
            EnterBattle(game);
            if (moment == Moment.BeforeTheFirstWave) game.Player.Build();
            else game.Player.PlayUntil(() =>
                moment == Moment.WithAnOfferOpen ? Battle.battleEvent.Offer is not null : Battle.IsInWaveBattle && Battle._waveController.stageNum == 3, () =>
            {
                game.Player.Build();
                board = Board();
            });
            if (moment == Moment.WithAnOfferOpen) Battle.Keep();
            // In the middle of a wave the board noted at the last build stays, because the wave
            // starts over from there.
            if (moment != Moment.DuringAWave) board = Board();
            (owned, gold) = (Belongings(), PlayedGame.Account.GetCurrentGold());
        });
        Play(game =>
        {
            GoOn(game);
            // Belongings are compared after going on, so continuing must cost no stamina.
            Assert.Equal((board, owned), (Board(), Belongings()));
            game.Player.PlayUntil<PopupEndGame>(game.Player.Build);
            game.Settle();
            // The gold was noted before closing, so the prize must have been paid exactly once.
            Assert.Equal(gold + Prize, PlayedGame.Account.GetCurrentGold());
        });
        // A third start must not ask about a battle that has been won.
        Play(static _ => Assert.Null(PopupConfirm.Instance));
    }
}
