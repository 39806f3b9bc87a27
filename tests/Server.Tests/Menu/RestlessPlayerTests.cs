using Tarvik.GUI;
using WindingKeep.Interface;
using WindingKeep.Tests;

namespace WindingKeep.Server.Tests;

/// <summary>Somebody presses whatever can be pressed, and the server is not always there.</summary>
public sealed class RestlessPlayerTests : ServedTests
{
    const int Presses = 300;

    static readonly Weather[] weathers = [Weather.Fair, Weather.Fair, Weather.Fair, Weather.Refused, Weather.AnswerLost, Weather.Cut, Weather.Garbage, Weather.Page];

    static PopupBase? Asked => PopupManager.instance!.activePopups.LastOrDefault(static popup => popup is not PopupMessage);

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Whatever_was_pressed_there_is_a_way_back_to_the_menu(ulong seed)
    {
        var random = new RandomSource(seed);
        using var road = new Road(Server.Access);
        using var game = new PlayedGame(road.Access);
        for (var press = 0; press < Presses; press++)
        {
            if (random.Next(8) == 0) road.Weather = weathers[random.Next(weathers.Length)];
            if (random.Next(12) == 0) PressBack(game);
            else PressSomething(game, random);
            game.Run(random.Next(4) == 0 ? 3 : 0.3);
            if (random.Next(4) > 0) game.Until(static () => PopupNetworkLoading.Instance is null);
            if (PlayedGame.Battle is { IsInWave: true } battle && random.Next(4) == 0) battle.DecreaseBlood(3);
        }

        road.Weather = Weather.Fair;
        game.Until(() =>
        {
            GoHome(game);
            return PlayedGame.IsInMenu && Asked is null;
        });
        Assert.True(game.World.Log.Errors == 0, string.Join('\n', game.Said));
    }

    static void PressBack(PlayedGame game)
    {
        game.World.Input.KeyDown(Key.Escape);
        game.World.Input.KeyUp(Key.Escape);
    }

    static void PressSomething(PlayedGame game, RandomSource random)
    {
        var buttons = new List<Button>();
        GUIManager.Instance!.Object.GetAllInChildren(buttons);
        buttons.RemoveAll(static button => !button.IsRunning || !button.Interactable);
        if (buttons.Count > 0) game.Player.Finger.Tap(Finger.Middle(buttons[random.Next(buttons.Count)].Object));
    }

    static void GoHome(PlayedGame game)
    {
        if (Asked is PopupConfirm question) question.OnYesClick();
        else if (Asked is PopupRequestHoiSinh offer) offer.Dismiss();
        else if (Asked is not (null or PopupEndGame or PopupNetworkLoading or PopupLoadingBattle)) Asked.OnCloseBtnClick(false);
        else if (Asked is null && GUIManager.Instance!.CurrentScreen == GUIManager.Battle) PlayedGame.Battle.BackToMenu();
        else if (((string[])["Retry", "Continue", "NextBattle"]).FirstOrDefault(static name => Finger.Find(name) is not null) is { } button) game.Player.Finger.Tap(button);
        game.Run(0.5);
    }
}
