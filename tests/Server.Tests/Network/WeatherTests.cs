/*
 * Plays the game over a connection whose Weather the test changes in the middle of things. The
 * usual course is to note what the account holds, spoil the weather, act, wait for the dialog,
 * clear the weather and then answer. The order matters: clearing it before the dialog is up could
 * let the request through at once. Comparing the account before and after shows whether something
 * was paid twice, or not at all.
 */
namespace WindingKeep.Server.Tests;

/// <summary>The server is slow, gone, answers nonsense or comes back: the player is told and asked, and never waits for ever.</summary>
public sealed class WeatherTests : OnTheRoad
{
    static int Stamina => PlayedGame.Account.gamer!.TheLuc!.Val;
    static long Gems => PlayedGame.Account.GetCurrentGem();

    [Theory]
    [InlineData(Weather.Refused, "TimeOutDisconnect")]
    [InlineData(Weather.AnswerLost, "TimeOutDisconnect")]
    [InlineData(Weather.Cut, "TimeOutDisconnect")]
    [InlineData(Weather.Garbage, "NetworkError")]
    [InlineData(Weather.WrongShape, "NetworkError")]
    [InlineData(Weather.Page, "NetworkError")]
    public void What_was_lost_on_the_way_is_sent_again_and_paid_once(Weather weather, string text)
    {
        // Noted before the first request, since both properties read the account as it is at the
        // moment.
        var (stamina, gems) = (Stamina, Gems);
        Road.Weather = weather;
        Game.Player.Finger.Tap("Play");
        // The request goes out four times: on the tap and after three times yes. The first three
        // meet bad weather. When just the answer is lost, the server may have done the work
        // already, and still the stamina may be taken only once.
        Game.Answer(text, "Yes");
        Game.Answer(text, "Yes");
        // The third dialog must be up before the weather clears, so that the third attempt fails
        // as well.
        Game.Until(() => Finger.Reads(text));
        Road.Weather = Weather.Fair;
        Game.Answer(text, "Yes");
        Game.Until(() => PlayedGame.State == GAMESTATE.CHOOSETOWER && PopupLoadingBattle.Instance is null);
        Assert.Equal(stamina - ConfigManager.GetTheLucPlayCost(), Stamina);

        // The battle goes on even if the board that is saved before each wave gets lost.
        Road.Weather = weather;
        Game.WinWave();
        // A lost board must not disturb the player, so no dialog may be open.
        Assert.Empty(PopupManager.instance!.activePopups);

        Road.Weather = Weather.Fair;
        Game.WinWave();
        PlayedGame.Battle._waveController.SpawnBots();
        // Loses the battle, so that the game offers to revive for gems. This is the second payment
        // to be repeated.
        PlayedGame.Battle.DecreaseBlood(3);
        Game.Until(() => PopupRequestHoiSinh.Instance is not null);
        Road.Weather = weather;
        Game.Run(0.5);
        Game.Player.Finger.Tap("ReviveForGems");
        Game.Until(() => Finger.Reads(text));
        Road.Weather = Weather.Fair;
        Game.Answer(text, "Yes");
        Game.Until(() => PlayedGame.State == GAMESTATE.CHOOSETOWER);
        Assert.Equal(gems - ConfigManager.GetGemRevive(), Gems);

        Road.Weather = weather;
        var gold = PlayedGame.Account.GetCurrentGold();
        PlayedGame.Battle.BackToMenu();
        Game.Until(() => Finger.Reads(text));
        Road.Weather = Weather.Fair;
        Game.Answer(text, "Yes");
        // The end screen alone isn't enough, as the reward must have arrived too.
        Game.Until(() => PopupEndGame.Instance is not null && PlayedGame.Account.GetCurrentGold() > gold);
        // The end of the battle was sent twice but counts as one play.
        Assert.Equal((1, 1), (PlayedGame.Account.FindChapter(0)!.numPlays, PlayedGame.Account.GetCurrentHighestWaveInHardMode(0, 0)));
        Assert.False(GameClient.Instance!.IsLastConnectTimeOut);
        Assert.Equal(0, Game.World.Log.Errors);
    }

    [Theory]
    [InlineData(Weather.Refused)]
    [InlineData(Weather.AnswerLost)]
    public void A_battle_that_cannot_begin_leads_back_to_the_menu_and_costs_nothing(Weather weather)
    {
        var stamina = Stamina;
        Road.Weather = weather;
        Game.Player.Finger.Tap("Play");
        Game.Until(() => Finger.Reads("TimeOutDisconnect"));
        Road.Weather = Weather.Fair;
        // Giving up must lead back to the main screen with the stamina unchanged, even where the
        // server received the request and only its answer was lost.
        Game.Answer("TimeOutDisconnect", "No");
        Game.Run(5);
        Game.Settle();
        Assert.Equal((GUIManager.Main, stamina), (GUIManager.Instance!.CurrentScreen, Stamina));
        Assert.Empty(PopupManager.instance!.activePopups);

        // The failed attempt must not stand in the way of a new battle, which costs the usual
        // price once.
        Game.StartBattle();
        Assert.Equal(stamina - ConfigManager.GetTheLucPlayCost(), Stamina);
    }

    [Fact]
    public void What_the_server_has_done_is_seen_also_when_the_player_gave_up_on_it()
    {
        var (stamina, gems) = (Stamina, Gems);
        // The server carries out the purchase and only the answer is lost, so game and server
        // disagree until the account is fetched again.
        Road.Weather = Weather.AnswerLost;
        GameClient.Instance!.RequestGemBuyTheLuc();
        Game.Until(() => Finger.Reads("TimeOutDisconnect"));
        Road.Weather = Weather.Fair;
        Game.Answer("TimeOutDisconnect", "No");
        Game.Run(0.1);
        Game.Settle();
        // The player said no, but the account must show what the server did: stamina added and
        // gems paid.
        Assert.Equal((stamina + ConfigManager.GetTheLucByGem(), gems - ConfigManager.GetTheLucGemPrice()), (Stamina, Gems));
    }

    [Fact]
    public void A_victory_that_nobody_hears_of_waits_for_the_next_start()
    {
        Game.StartBattle();
        Game.WinWave();
        // Lets the traffic of the won wave finish before the connection is refused, so that only
        // the end of the battle gets lost.
        Game.Settle();
        Road.Weather = Weather.Refused;
        PlayedGame.Battle.BackToMenu();
        Game.Answer("TimeOutDisconnect", "No");
        Game.Until(() => Finger.Reads("BattleNotSaved"));
        Road.Weather = Weather.Fair;
        Game.Answer("BattleNotSaved", "Yes");
        Game.Answer("PlaySaveBattle", "Yes");
        Game.Until(() => PlayedGame.State == GAMESTATE.CHOOSETOWER);
        // The battle is taken up at stage 2, behind the wave that was won, and not from its
        // beginning.
        Assert.Equal(2, PlayedGame.Battle._waveController.stageNum);
    }

    [Fact]
    public void A_tutorial_goes_on_without_the_server()
    {
        var tutorial = PlayedGame.Account.tutorialInfors = new TutorialInfor(1);
        Road.Weather = Weather.AnswerLost;
        // The step moves on from the one that is asked for, so asking for 1 leads to 2 although
        // the stored step was set to 0. The shop tutorial is still going on after its step 0 and
        // done after step 1.
        foreach (var (stage, step, next, stats) in ((TutorialStage, int, int, TutorialStats)[])[
            (TutorialStage.CardTutorial, 1, 2, TutorialStats.Done), (TutorialStage.ShopTutorial, 0, 1, TutorialStats.Doing),
            (TutorialStage.ShopTutorial, 1, 2, TutorialStats.Done)])
        {
            var known = tutorial.infor.Find(t => t.stage == stage)!;
            known.step = 0;
            GameClient.Instance!.RequestDoneStepTutorialStage(stage, step);
            Game.Until(() => known.step == next);
            // Stage and step are the same on both sides; they are there so that a failure names
            // its case.
            Assert.Equal((stage, step, stats), (stage, step, known.stats));
        }
        Assert.Empty(PopupManager.instance!.activePopups);
    }

    [Fact]
    public void Who_waits_for_news_of_the_account_asks_once_at_a_time()
    {
        // The second round shows that asking works again once the first has been answered.
        for (var time = 1; time <= 2; time++)
        {
            var before = Road.ConnectionCount;
            for (var i = 0; i < 5; i++) GameClient.Instance!.RequestGetUserInfo(["gamer"], isRunInBackground: true);
            Game.Settle();
            // Five calls in a row may lead to two connections, not five.
            Assert.Equal(2, Road.ConnectionCount - before);
        }
    }

    /// <summary>While the server seems to be gone, presses on the main screen don't ask it, so the game must look for it by itself.</summary>
    [Fact]
    public void A_server_that_comes_back_is_noticed_without_a_battle()
    {
        Road.Weather = Weather.Refused;
        Game.Until(static () =>
        {
            // A connection that is refused in the middle of a request isn't always recognised as such, so the test repeats it.
            GameClient.Instance!.RequestGetUserInfo(["gamer"], isRunInBackground: true);
            return GameClient.Instance.IsLastConnectTimeOut;
        });
        Game.Player.Finger.Tap("Quests");
        // The tap is answered with a hint instead of the quests, so it brings about no request
        // that could notice the server.
        Assert.True(Finger.Reads("ConnectToTheInternet"));

        Road.Weather = Weather.Fair;
        // The test asks for nothing here. The flag can change only because the game looks for the
        // server by itself.
        Game.Until(static () => !GameClient.Instance!.IsLastConnectTimeOut);
        Game.Player.Finger.Tap("Quests");
        Game.Until(static () => PopupNhiemVuHangNgay.Instance is not null);
    }

    [Fact]
    public void A_server_that_keeps_silent_is_given_up_in_time_and_found_again()
    {
        // Collects the outcome of the requests, so that a callback too many shows as well as a
        // missing one.
        var ends = new List<string>();
        Road.Weather = Weather.Silent;
        Ask();
        Assert.NotNull(PopupNetworkLoading.Instance);
        Game.Until(() => Finger.Reads("TimeOutDisconnect"));
        Assert.Null(PopupNetworkLoading.Instance);
        // While the question is open, neither callback may have run, since the player can still
        // have the request sent again.
        Assert.Empty(ends);
        Road.Weather = Weather.Fair;
        Game.Answer("TimeOutDisconnect", "Yes");
        Game.Until(() => ends.Count > 0);
        Assert.Equal(["answered"], ends);

        // After signing out, the game hears no more of the request.
        Ask();
        GameClient.Instance!.LogOut();
        // The server handles one request after the other, so the new sign-in is answered after the old request.
        Game.Until(() => PlayedGame.IsInMenu);
        Assert.Null(PopupNetworkLoading.Instance);
        // Still the one entry from before: the request under way at the sign-out must call back
        // neither with success nor with failure.
        Assert.Single(ends);

        // The time limit of 1 keeps the wait for a silent server short.
        void Ask() => GameClient.Instance!.SendRequest<ExDataBase>("RequestLeaveClan", Json.Write(new GIDRequest()), _ => ends.Add("answered"),
            showLoading: true, onFail: (_, _) => ends.Add("failed"), customTimeOut: 1);
    }

    /// <summary>The last board waits behind a request that the server answers late.</summary>
    [Fact]
    public void Whoever_closes_the_game_while_the_server_is_slow_finds_all_that_was_built()
    {
        Game.StartBattle();
        Road.HoldBack();
        // This board is sent while the connection is held back. The tower summoned next isn't on
        // it, so closing the game has to save a newer board.
        PlayedGame.Battle.Keep();
        PlayedGame.Battle._listInventory.Summon();
        var board = Board();
        // Dispose occupies this thread, so a timer on another one lets the traffic through after
        // two seconds. Doing it before would remove the delay, and doing it after would come too
        // late for the closing game.
        using (new Timer(_ => Road.LetThrough(), null, TimeSpan.FromSeconds(2), Timeout.InfiniteTimeSpan)) Game.Dispose();

        // A new game with the same access has to get the battle from the server. Storing it in
        // Game puts it in the place of the closed one.
        Game = new PlayedGame(Road.Access);
        Game.Tap("Yes");
        Game.Until(static () => PlayedGame.State == GAMESTATE.CHOOSETOWER && PopupLoadingBattle.Instance is null);
        Assert.Equal(board, Board());

        // Reads the battle of the game that is running at the moment, so the same function serves
        // before and after the restart. Written as JSON, the boards can be compared in full.
        static string Board() => Json.Write(PlayedGame.Battle.GenerateWaveInforInMainGame());
    }
}
