/*
 * Presses 400 times at random in a rich account while the network changes between good and bad,
 * then finds the way back to the menu and compares the account in the game with the server's.
 * OpenEverything prepares the account through the base class. The seed decides the presses, the
 * pauses and the weather. At the end the weather must be fair before GoHome is repeated and the
 * accounts are compared, since both need answers.
 */
namespace WindingKeep.Server.Tests;

/// <summary>Random presses on everything that can be pressed, with all features open and a server that often can't be reached.</summary>
public sealed class RestlessPlayerTests() : RichPlayerFixture(OpenEverything)
{
    const int Presses = 400, Chapters = 8;

    /// <summary>
    /// Fair stands here three times, so a change of weather brings it in 3 of 8 draws.
    /// </summary>
    static readonly Weather[] weathers = [Weather.Fair, Weather.Fair, Weather.Fair, Weather.Refused, Weather.AnswerLost, Weather.Cut, Weather.Garbage, Weather.Page];

    /// <summary>
    /// The topmost open popup, leaving out messages, which need no answer.
    /// </summary>
    static PopupBase? Asked => PopupManager.instance!.activePopups.LastOrDefault(static popup => popup is not PopupMessage);

    static void OpenEverything(UserInfo account)
    {
        // Chapter 0 is open already, so this makes eight in all.
        for (var chapter = 1; chapter < Chapters; chapter++) account.OpenChapter(chapter);
        foreach (var chapter in account.chapterDatas!) chapter.numPlays = 5;
        // The last chapter is left out, so that one remains to be beaten.
        foreach (var level in account.chapterDatas.SkipLast(1).SelectMany(static chapter => chapter.hardModeDatas)) level.highestWave = 40;
        UserInfo.SetUnlockModePhu(account);
        var wallet = account.gamer!;
        (wallet.displayName, wallet.currentGems, wallet.currentGolds, wallet.currentShards, wallet.currentRunes) = ("Mira", 50_000, 5_000_000, 5000, 5000);
        (wallet.TheLuc!.Val, account.pocketMoney!.Money, account.rewardTrophy!.choosenPack) = (3000, 90, 1);
        (account.pvpTrophy!.Trophy, account.pvpTrophy.highestTrophy) = (1500, 1600);
        foreach (var card in account.listTower!) (card.towerCardLevel, card.currentTowerCards, card.currentTowerMasteryExp) = (6, 3000, 100_000);
        foreach (var item in account.ListVPTT!) item.Quantity = 500;
        foreach (var quest in account.listNhiemVu!) quest.Luot = 1000;
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    public void Whatever_was_pressed_there_is_a_way_back_to_the_menu_which_shows_what_the_server_keeps(ulong seed)
    {
        var (random, now) = (new RandomSource(seed), Game.World.UtcNow);
        // The clocks stand still, because what grows back with time would differ between game and server.
        Server.World.WallClock = Game.World.WallClock = () => now;
        for (var press = 0; press < Presses; press++)
        {
            if (random.Next(12) == 0) Road.Weather = weathers[random.Next(weathers.Length)];
            if (random.Next(12) == 0) PressBack();
            else PressSomething(random);
            // Mostly 0.3 seconds pass, so presses also hit popups that are still opening or
            // closing.
            Game.Run(random.Next(4) == 0 ? 3 : 0.3);
            // One time in four the next press doesn't wait for the answer of a running request.
            if (random.Next(4) > 0) Game.Until(static () => PopupNetworkLoading.Instance is null);
            if (PlayedGame.Battle is { IsInWaveBattle: true } battle && random.Next(4) == 0) battle.DecreaseBlood(3);
        }

        Road.Weather = Weather.Fair;
        // GoHome takes one step at a time, as closing one popup may reveal or open another.
        Game.Until(() =>
        {
            GoHome();
            return PlayedGame.IsInMenu && Asked is null;
        });
        Assert.True(Game.World.Log.Errors == 0, string.Join('\n', Game.Said));
        // Any answer tells the game that the server can be reached again.
        GameClient.Instance!.RequestGetUserInfo(["ads"], isRunInBackground: false);
        Game.Settle();
        Game.Settle();
        Assert.Equal(Parts(Kept()), Parts(PlayedGame.Account));
    }

    /// <summary>
    /// Asks the server for the whole account and runs the game until the answer has come.
    /// </summary>
    UserInfo Kept()
    {
        UserInfo? kept = null;
        var (client, ask) = (GameClient.Instance!, new GIDRequest { GID = PlayedGame.Account.GID, token = GameClient.Instance!.AccessToken });
        client.SendRequest<UserInfoResponse>(AccountRequests.WholeAccount.Name, Json.Write(ask), answer => kept = answer!.UInfo);
        Game.Until(() => kept is not null);
        return kept!;
    }

    /// <summary>Returns all parts of the account but the lessons, which the test has finished in the game alone.</summary>
    static IEnumerable<string> Parts(UserInfo account) => AccountPart.All.Where(static part => part.Name != "tutorial").Select(part =>
    {
        // Each part is copied into an empty account of its own, so that a failed comparison points
        // to the part that differs.
        var only = new UserInfo();
        part.Copy(account, only);
        return Json.Write(only);
    });

    void PressBack()
    {
        Game.World.Input.KeyDown(Key.Escape);
        Game.World.Input.KeyUp(Key.Escape);
    }

    void PressSomething(RandomSource random)
    {
        var buttons = GUIManager.Instance!.Object.GetAllInChildren<Button>();
        buttons.RemoveAll(static button => !button.IsRunning || !button.Interactable);
        // Taps the place of the button on the screen instead of calling its action, as a finger
        // would.
        if (buttons.Count > 0) Game.Player.Finger.Tap(Finger.Middle(buttons[random.Next(buttons.Count)].Object));
    }

    void GoHome()
    {
        // Takes one step towards the menu, and the order of the cases matters. Questions and the
        // revive offer have their own ways out, other popups are closed. The end of a battle and
        // the loading popups can't be closed like that, so they fall through to the buttons by
        // name. The battle is left only when no popup is open. If nothing fits, only time passes.
        if (Asked is PopupConfirm question) question.OnYesClick();
        else if (Asked is PopupRequestHoiSinh offer) offer.Dismiss();
        else if (Asked is not (null or PopupEndGame or PopupNetworkLoading or PopupLoadingBattle)) Asked.OnCloseBtnClick(false);
        else if (Asked is null && GUIManager.Instance!.CurrentScreen == GUIManager.Battle) PlayedGame.Battle.BackToMenu();
        else if (((string[])["Retry", "Continue", "NextBattle"]).FirstOrDefault(static name => Finger.Find(name) is not null) is { } button) Game.Player.Finger.Tap(button);
        Game.Run(0.5);
    }
}
