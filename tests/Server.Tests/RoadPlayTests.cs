/*
 * Plays the duel menu of a prepared player through its buttons: first the prize of the last
 * season, then the steps of the trophy road. Entering the menu opens the season window, and each
 * claim leads through prize windows that have to be closed before the next press.
 */
using Tarvik.GUI;
using Tarvik.GUI.Pellix;
using WindingKeep.Interface;
using WindingKeep.Menu;
using WindingKeep.Tests;

namespace WindingKeep.Server.Tests;

/// <summary>The trophy road of a player who has duelled before, with its own server.</summary>
public sealed class RoadPlayTests() : RichPlayerTests(Duellist)
{
    static UserInfo Account => PlayedGame.Account;

    static void Duellist(UserInfo account)
    {
        ModePlayTests.OpenModes(account);
        (account.pvpTrophy!.Trophy, account.pvpTrophy.highestTrophy) = (250, 320);
        // A finished season whose prize is still unclaimed, which makes its window appear on
        // entering.
        account.lastSeasonPVP!.Add(new LeaderBoardTrophyData { GID = account.GID, ID = "Season_1", highestTrophy = 2500, Trophy = 2400 });
    }

    void Enter()
    {
        GUIManager.Instance!.GetScreen<ScreenMain>()!.GoTo(ScreenMain.Modes);
        Tap("PlayDuels");
    }

    void TakeReward()
    {
        // The prize window comes only after the server's answer.
        Game.Until(static () => PopupNhanThuongChung.Instance is not null);
        while (PopupNhanThuongChung.Instance is { } gift)
        {
            // An open chest is closed before the prize window is continued. The pause below lets
            // windows change before the next look.
            if (PopupOpenChest.Instance is { } chest) chest.OnBackBtnClick();
            else gift.OnPressContinue();
            Game.Run(0.5);
        }
    }

    [Fact]
    public void The_last_season_and_each_step_that_was_reached_pay_once()
    {
        Enter();
        var gems = Account.GetCurrentGem();
        Assert.NotNull(PopupNhanThuongLastSeason.Instance);
        Tap("ClaimSeason");
        TakeReward();
        Assert.Equal((gems + 200, true, true), (Account.GetCurrentGem(), Account.lastSeasonPVP![0].isClaimEndReward, PopupNhanThuongLastSeason.Instance is null));

        Tap("ClaimRank0");
        TakeReward();
        // The first step is paid and its button dead, the second still waits, and the third hasn't
        // been reached.
        Assert.Equal((1, false, true, false), (Account.rewardTrophy!.listClaimed[0], Player.CanPress("ClaimRank0"), Player.CanPress("ClaimRank1"), Player.CanPress("ClaimRank2")));
        PopupRankTrophy.Instance!.OnBackBtnClick();
        // Entering again must not bring the season's window back.
        Enter();
        Assert.Null(PopupNhanThuongLastSeason.Instance);
        Assert.Equal(0, Game.World.Log.Errors);
    }
}
