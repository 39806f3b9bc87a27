/*
 * Hands made-up answers straight to the client, without a request, and looks at what the game does
 * with them. ValidateResponse decides whether an answer reaches whoever asked, and shows a dialog
 * if not. LoadAsynchronously takes up a saved battle, and UpdateUserInfo merges parts of an
 * account into the one in use.
 */
namespace WindingKeep.Server.Tests;

/// <summary>How the game reacts to the answers of a server.</summary>
public sealed class AnswerTests : OnTheRoad
{
    static GameClient Client => GameClient.Instance!;

    /// <summary>
    /// Each row holds a code, its message, whether the answer is passed on and the text shown.
    /// [LOCAL] marks a key to be translated, and only in capitals. An empty message shows nothing
    /// for DISPLAY_MESSAGE, while other refusals have a text of their own. EXCEED_TRIES and the
    /// unknown code 77 are left to whoever asked.
    /// </summary>
    [Theory]
    [InlineData(ERROR_CODE.OK, "", true, "")]
    [InlineData(ERROR_CODE.UNKNOW_ERROR, "", false, "UNKNOW_ERROR")]
    [InlineData(ERROR_CODE.DISPLAY_MESSAGE, "", false, "")]
    [InlineData(ERROR_CODE.DISPLAY_MESSAGE, "[LOCAL]NotEnoughGold", false, "NotEnoughGold")]
    [InlineData(ERROR_CODE.DISPLAY_MESSAGE, "[local]NotEnoughGold", false, "[local]NotEnoughGold")]
    [InlineData(ERROR_CODE.INVALID_REQUEST, "Oh", false, "Oh")]
    [InlineData(ERROR_CODE.INVALIDATE_ACCESS_TOKEN, "", false, "INVALID_ACCESS_TOKEN")]
    [InlineData(ERROR_CODE.DISPLAY_MESSAGE_AND_QUIT, "Good night", false, "Good night")]
    [InlineData(ERROR_CODE.CONFIG_VERSION_INVALID, "", false, "config_upgrade_notify_desc")]
    [InlineData(ERROR_CODE.GAME_VERSION_INVALID, "file:///etc", false, "client_upgrade_notify_desc")]
    [InlineData(ERROR_CODE.EXCEED_TRIES, "", true, "")]
    [InlineData((ERROR_CODE)77, "", true, "")]
    public void Some_codes_mean_the_same_whatever_was_asked(ERROR_CODE code, string message, bool isPassedOn, string text)
    {
        var answer = new ExDataBase { ErrorCode = code, ErrorMessage = message };
        // The answer is checked twice, as several requests may fail together. The verdict stays
        // the same, and the next line finds no second dialog.
        Assert.Equal((isPassedOn, isPassedOn), (Client.ValidateResponse(answer), Client.ValidateResponse(answer)));
        Assert.Equal(text.Length > 0 ? 1 : 0, PopupManager.instance!.activePopups.Count);
        Assert.True(text.Length == 0 || Finger.Reads(text));
        if (PopupConfirm.Instance is not { } dialog) return;

        dialog.OnYesClick();
        Assert.Equal(code == ERROR_CODE.DISPLAY_MESSAGE_AND_QUIT, Game.World.HasQuit);
        // After the dialog the game must get to the main screen with a signed-in account.
        Game.Until(() => GUIManager.Instance!.CurrentScreen == GUIManager.Main && PlayedGame.Account.GID > 0);
    }

    [Theory]
    [InlineData(0, BattleMode.Normal, false)]
    [InlineData(2, BattleMode.Hard, true)]
    public void A_waiting_battle_goes_on_by_the_rules_of_its_level(int level, BattleMode mode, bool hasCurses)
    {
        // The record is built here from the account, so level and mode can be chosen without
        // playing up to them.
        var battle = BattleRecordBuilder.Build(PlayedGame.Account, 0, level, Game.World.Random);
        Client.LoadAsynchronously(new LoginResponse { battleUInfo = battle,
            saveWaveInfor = new SaveWaveInfor { wave = 4, currentBlood = 2, currentGold = 33, currentNeedToSummon = 9, remainRevie = 0 } });
        Game.Run(0.5);
        Game.Player.Finger.Tap("Yes");
        // An empty update arrives while the battle is loading and must not disturb it.
        Client.UpdateUserInfo(new UserInfo());
        Game.Until(() => PlayedGame.State == GAMESTATE.CHOOSETOWER && PopupLoadingBattle.Instance is null);
        // The saved wave 4 counts as cleared, so the battle goes on with wave 5.
        Assert.Equal((mode, hasCurses, 5),
            (PlayedGame.Battle.currentMod, PlayedGame.Battle._hardModeController.CurseAfterBoss is not null, PlayedGame.Battle._waveController.stageNum));
        // These are the saved values from above: blood, gold, price of the next summon and
        // revivals left.
        Assert.Equal((2, 33, 9, 0), (PlayedGame.Battle.bloodController.CurrentBlood, PlayedGame.Battle._goldController.currentGold,
            PlayedGame.Battle._goldController.currentNeedToSummon, PlayedGame.Battle._gameController.soLanHoiSinh));
    }

    [Fact]
    public void Parts_of_an_account_replace_the_same_parts_and_set_the_clock()
    {
        var (towers, ahead) = (PlayedGame.Account.listTower, TimeSpan.FromHours(5));
        Client.UpdateUserInfo(new UserInfo { ServerTimeTick = (TimeUtils.Now + ahead).Ticks, gamer = new GamerData { currentGolds = 7 } });
        // Neither an empty update nor null may change anything. The gold stays 7, and the clock
        // isn't set back by an update without a time.
        Client.UpdateUserInfo(new UserInfo());
        Client.UpdateUserInfo(null);
        Assert.Equal((7, towers), (PlayedGame.Account.GetCurrentGold(), PlayedGame.Account.listTower));
        // The clocks run on during the test, so 0.01 hours, or 36 seconds, are allowed.
        Assert.Equal(5, (Client.ServerTime - TimeUtils.Now).TotalHours, 0.01);
    }
}
