/*
 * Plays the trophy road through the game's own screens, by tapping buttons and waiting for popups.
 * Duellist prepares the account before each test: an unclaimed last season, one ticket, and gems
 * to buy another. Enter opens the road, and TakeReward clears away the gifts that follow a claim.
 * One test claims rewards, the other goes through a whole duel, from the choice of a team to the
 * result and the next ticket. Only the search and the loading of the duel run in real time,
 * through Meet.
 */
namespace WindingKeep.Server.Tests;

/// <summary>The trophy road of a player who has duelled before, with a server of their own.</summary>
public sealed class TrophyRoadPlayTests() : RichPlayerFixture(Duellist)
{
    const string Ticket = "VP_PVPTicket";

    static UserInfo Account => PlayedGame.Account;

    static void Duellist(UserInfo account)
    {
        account.OpenModes();
        (account.pvpTrophy!.Trophy, account.pvpTrophy.highestTrophy) = (250, 320);
        // isClaimEndReward is left false, which is why the popup of the last season greets the
        // player on entering, until it is claimed.
        account.lastSeasonPVP!.Add(new LeaderBoardTrophyData { GID = account.GID, ID = "Season_1", highestTrophy = 2500, Trophy = 2400 });
        account.ListVPTT!.Find(static item => item.Name == Ticket)!.Quantity = 1;
        account.rewardTrophy!.lastTimeTicketCooldown = TimeUtils.Now;
        account.gamer!.currentGems = 500;
    }

    void Enter()
    {
        GUIManager.Instance!.GetScreen<ScreenMain>()!.GoTo(ScreenMain.Modes);
        Tap("PlayDuels");
    }

    void TakeReward()
    {
        // The gift may take a while to appear, and without this wait the loop below would end
        // before it began.
        Game.Until(static () => PopupNhanThuongChung.Instance is not null);
        while (PopupNhanThuongChung.Instance is { } gift)
        {
            // A chest that is open is closed before its gift is continued. Instance is read anew
            // each time round, so gifts that follow one another are all taken.
            if (PopupOpenChest.Instance is { } chest) chest.OnBackBtnClick();
            else gift.OnPressContinue();
            Game.Run(0.5);
        }
    }

    [Fact]
    public void The_last_season_and_each_step_that_was_reached_pay_once()
    {
        Enter();
        // Read before the claim, as the 200 gems are measured against it.
        var gems = Account.GetCurrentGem();
        Assert.NotNull(PopupNhanThuongLastSeason.Instance);
        Tap("ClaimSeason");
        TakeReward();
        Assert.Equal((gems + 200, true, true), (Account.GetCurrentGem(), Account.lastSeasonPVP![0].isClaimEndReward, PopupNhanThuongLastSeason.Instance is null));

        Tap("ClaimRank0");
        TakeReward();
        // The peak of 320 trophies reaches step 1 but not step 2, and step 0 can't be pressed
        // again.
        Assert.Equal((1, false, true, false), (Account.rewardTrophy!.listClaimed[0], Player.CanPress("ClaimRank0"), Player.CanPress("ClaimRank1"), Player.CanPress("ClaimRank2")));
        PopupRankTrophy.Instance!.OnBackBtnClick();
        Enter();
        Assert.Null(PopupNhanThuongLastSeason.Instance);

        // As if the answer had got lost, and the game still offered the reward.
        gems = Account.GetCurrentGem();
        // Shows the popup for a season that is already claimed. The claim must close it without
        // paying and without an error in the log.
        PopupNhanThuongLastSeason.Create(Account.lastSeasonPVP[0]);
        Game.Run(0.5);
        Tap("ClaimSeason");
        Game.Until(static () => PopupNhanThuongLastSeason.Instance is null);
        Assert.Equal(gems, Account.GetCurrentGem());
        Assert.Equal(0, Game.World.Log.Errors);
    }

    /// <summary>Runs the game in real time, because the duel hall has a clock of its own.</summary>
    void Meet(Func<bool> isReached)
    {
        // Each tick lets one usual frame of real time pass before the condition is examined. The
        // timer answers true until it is disposed, so isReached is asked every time.
        using var bell = new PeriodicTimer(TimeSpan.FromSeconds(Clock.UsualFrame));
        Game.Until(() => bell.WaitForNextTickAsync().AsTask().Result && isReached());
    }

    [Fact]
    public void With_a_team_and_a_ticket_an_opponent_is_found_and_nobody_gets_around_the_result()
    {
        Enter();
        // Closed without claiming, so this popup returns on each visit and has to be closed again
        // below.
        PopupNhanThuongLastSeason.Instance!.OnBackBtnClick();
        var line = BattlePvpClient.Instance!;
        Game.Until(() => line.ConnectionReady);
        // Without a chosen team, the first tap leads to the teams instead of a search. Team1 is
        // stored as pack 2.
        Tap("FindMatch");
        Tap("Team1");
        Game.Until(static () => Account.rewardTrophy!.choosenPack == 2);
        Tap("FindMatch");
        Tap("CancelSearch");
        Assert.Equal((false, true), (PopupRankTrophy.Instance!.isFindingMatch, Player.CanPress("FindMatch")));

        Tap("FindMatch");
        // Opens another popup during the search, to see that the start of the duel closes this one
        // too.
        Tap("ChangeFlag");
        Assert.NotNull(PopupChooseAvatar.Instance);
        Meet(() => line.haveBattle && PopupRankTrophy.Instance is null && PopupChooseAvatar.Instance is null);
        Meet(static () => PopupLoadingPVP.Instance is null);
        line.RequestQuitBattle();
        Game.Until(static () => PopupPVPResult.Instance is not null);
        // As if the game had been closed here.
        PopupPVPResult.Instance!.Object.Destroy();
        // The result has not been claimed, so the prize must still be waiting in the menu.
        BattlePvpClient.BackToMainMenuFromPvpBattle();

        // The game offers the unclaimed result by itself, even without a ticket for another duel, and says what it is.
        Assert.True(DuelCard.HasPrize);
        Enter();
        PopupNhanThuongLastSeason.Instance!.OnBackBtnClick();
        Game.Until(static () => PopupConfirm.Instance is not null);
        Game.Run(0.6);
        Tap("Yes");
        Game.Until(static () => PopupPVPResult.Instance is not null);
        Game.Run(0.6);
        Tap("Continue");
        Game.Until(static () =>
        {
            // Experience may be shown in between, and it is closed whenever it appears, or the
            // road would not come back.
            PopupPlusMasteryExp.Instance?.OnCloseBtnClick(false);
            return PopupNhanThuongLastSeason.Instance is not null;
        });
        // The duel has used up the only ticket, so the next search offers one for gems.
        Assert.Equal((0, false), (Account.GetVPQuantity(Ticket), DuelCard.HasPrize));

        PopupNhanThuongLastSeason.Instance!.OnBackBtnClick();
        Game.Until(() => line.ConnectionReady);
        Tap("FindMatch");
        Tap("BuyForGems");
        TakeReward();
        Assert.Equal(1, Account.GetVPQuantity(Ticket));
        // Five hours before its end, the season is already locked for new duels. The ticket bought
        // above rules out a missing one as the reason for the refusal.
        Account.pvpTrophy!.ETime = GameClient.Instance!.ServerTime.AddHours(5);
        Game.Until(() => line.ConnectionReady);
        Tap("FindMatch");
        Assert.Equal((true, false), (Finger.Reads("overTimeToPlayPvP"), PopupRankTrophy.Instance!.isFindingMatch));
    }
}
