/*
 * Presses chests and the stamina counter in the menu and compares the wallet before and after.
 * Wallet is looked up through the account at each use, so it also follows an answer that replaces
 * that part of the account. Rewards and prices come from the server, so the tests wait with Until
 * before they compare.
 */
namespace WindingKeep.Server.Tests;

/// <summary>Rewards in the menu, claimed by pressing what can be seen.</summary>
public sealed class ClaimTests : OnTheRoad
{
    static GamerData Wallet => PlayedGame.Account.gamer!;

    [Fact]
    public void A_chest_whose_wave_was_survived_opens_once()
    {
        Game.StartBattle();
        // Four waves are enough for Chest1-1 but not for Chest1-2, which gives one chest to open
        // and one to refuse.
        for (var wave = 0; wave < 4; wave++) Game.WinWave();
        PlayedGame.Battle.BackToMenu();
        Game.Until(static () => PopupEndGame.Instance is not null);
        Game.Run(1);
        Game.Tap("Continue");
        Game.Run(2);
        Assert.True(Finger.Find("Chest1-1")!.Active);
        Game.Tap("NextBattle");

        var gems = Wallet.currentGems;
        Game.Run(1);
        Game.Tap("Chest1-2");
        Assert.Null(PopupNhanThuongChung.Instance);
        Game.Tap("Chest1-1");
        Game.Until(static () => PopupNhanThuongChung.Instance is not null);
        Game.Run(2);
        Assert.Equal((gems + 20, true, false), (Wallet.currentGems, PlayedGame.Account.FindChapter(0)!.IsTaken(0), PlayedGame.Account.FindChapter(0)!.IsTaken(1)));
        Game.Tap("Chest1-1");
        Game.Settle();
        // The second press on the opened chest must bring no reward popup, even after everything
        // has settled.
        Assert.Null(PopupNhanThuongChung.Instance);
        Assert.Equal(0, Game.World.Log.Errors);
    }

    [Fact]
    public void Stamina_is_bought_for_gems_and_comes_back_from_the_server()
    {
        var (stamina, gems) = (Wallet.TheLuc!.Val, Wallet.currentGems);
        Game.Tap("TheLucCounter");
        Game.Tap("BuyForGems");
        Game.Until(() => Wallet.currentGems < gems);
        Assert.Equal((stamina + ConfigManager.GetTheLucByGem(), gems - ConfigManager.GetTheLucGemPrice()), (Wallet.TheLuc!.Val, Wallet.currentGems));

        // A point of stamina is due, so the game asks the server, which knows the right number.
        (Wallet.TheLuc.Val, Wallet.TheLuc.LastUpdate) = (1, TimeUtils.Now.AddHours(-1));
        // The game's own number was just set to 1, so only an answer with the server's number can
        // bring back the exact sum.
        Game.Until(() => Wallet.TheLuc!.Val == stamina + ConfigManager.GetTheLucByGem());
    }
}
