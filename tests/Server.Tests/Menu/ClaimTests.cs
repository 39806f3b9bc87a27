namespace WindingKeep.Server.Tests;

/// <summary>What the menu gives, by pressing what can be seen.</summary>
public sealed class ClaimTests : OnTheRoad
{
    static GamerData Wallet => PlayedGame.Account.gamer!;

    [Fact]
    public void A_chest_whose_wave_was_survived_opens_once()
    {
        game.StartBattle();
        for (var wave = 0; wave < 4; wave++) game.WinWave();
        PlayedGame.Battle.BackToMenu();
        game.Until(static () => PopupEndGame.Instance is not null);
        game.Run(1);
        game.Tap("Continue");
        game.Run(2);
        Assert.True(Finger.Find("Chest1-1")!.Active);
        game.Tap("NextBattle");

        var gems = Wallet.currentGems;
        game.Run(1);
        game.Tap("Chest1-2");
        Assert.Null(PopupNhanThuongChung.Instance);
        game.Tap("Chest1-1");
        game.Until(static () => PopupNhanThuongChung.Instance is not null);
        game.Run(2);
        Assert.Equal((gems + 20, true, false), (Wallet.currentGems, PlayedGame.Account.FindChapter(0)!.IsTaken(0), PlayedGame.Account.FindChapter(0)!.IsTaken(1)));
        game.Tap("Chest1-1");
        game.Settle();
        Assert.Null(PopupNhanThuongChung.Instance);
        Assert.Equal(0, game.World.Log.Errors);
    }

    [Fact]
    public void Stamina_is_bought_for_gems_and_comes_back_from_the_server()
    {
        var (stamina, gems) = (Wallet.TheLuc!.Val, Wallet.currentGems);
        game.Tap("TheLucCounter");
        game.Tap("BuyForGems");
        game.Until(() => Wallet.currentGems < gems);
        Assert.Equal((stamina + ConfigManager.GetTheLucByGem(), gems - ConfigManager.GetTheLucGemPrice()), (Wallet.TheLuc!.Val, Wallet.currentGems));

        // A point is due here, and the server knows better how many there are.
        (Wallet.TheLuc.Val, Wallet.TheLuc.LastUpdate) = (1, TimeUtils.Now.AddHours(-1));
        game.Until(() => Wallet.TheLuc!.Val == stamina + ConfigManager.GetTheLucByGem());
    }
}
