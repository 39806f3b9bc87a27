/*
 * Plays the lessons for new players on a served game, with the taps, drags and keys that a person
 * would use. FirstStart opens a game with new settings, BeginTraining leads it from the menu into
 * the first battle, and Follow carries out one step there and waits for the next. FollowHand goes
 * through the lessons in the menu. The present lesson, the battle and the account are read through
 * statics, so a test closes one game before it opens another.
 */
using System.Numerics;

namespace WindingKeep.Server.Tests;

/// <summary>A player's first start, guided only by what can be seen.</summary>
public sealed class TrainingTests : ServedFixture
{
    static readonly Vector2 elsewhere = new(1050, 1780);

    PlayedGame FirstStart()
    {
        var game = new PlayedGame(() => Task.FromResult(Server.Access), new Settings());
        game.World.Settings.Set("TOS", 1);
        game.Until(static () => PlayedGame.IsInMenu);
        return game;
    }

    /// <summary>The furthest row that enemies reached on the board during each step of the lesson.</summary>
    readonly Dictionary<int, float> deepest = [];

    static PopupTutorial? Lesson => PopupTutorial.Instance;
    static TutorialStats StatsOf(TutorialStage stage) => PlayedGame.Account.tutorialInfors!.infor.Find(lesson => lesson.stage == stage)!.stats;
    static Vector2 PlaceOf(PlayedGame game, int x, int y) => game.Player.Finger.PlaceOf(PlayedGame.Battle.GetBattlefieldCtl()!.GetBlockControllerFromPos(x, y)!);

    static int LengthOfWay => PlayedGame.Battle.GetBattlefieldCtl()!.GuideArrows(BLOCKTYPE.GATE1).Count;

    static void PressBack(PlayedGame game)
    {
        game.World.Input.KeyDown(Key.Escape);
        game.World.Input.KeyUp(Key.Escape);
        game.Run(0.1);
    }

    static void BeginTraining(PlayedGame game)
    {
        var finger = game.Player.Finger;
        game.Run(1);
        finger.Tap("StartNow");
        game.Run(1);
        // Neither the back key nor a stray tap may lead away from the menu: the tap on Play throws
        // if that button can't be seen.
        PressBack(game);
        finger.Tap(elsewhere);
        finger.Tap("Play");
        game.Until(static () => Lesson is not null);
    }

    /// <summary>Does what the present step asks for, after trying what it doesn't allow.</summary>
    void Follow(PlayedGame game)
    {
        var finger = game.Player.Finger;
        var step = Lesson!.currentStep;
        game.Run(0.6);
        PressBack(game);
        switch (step)
        {
            case 1 or 2 or 3 or 19: finger.Tap("Summon"); break;
            // The lesson wants place 0 on (4, 1). A tap must open no tower info, and the first two
            // drags, one to a wrong cell and one from a wrong place, must change nothing: place 0
            // is dragged again right after them, and place 1 in step 6.
            case 5:
                finger.Tap(game.Player.Place(0));
                game.Run(0.5);
                Assert.Null(PopupTowerBattleInfo.Instance);
                finger.Drag(game.Player.Place(0), PlaceOf(game, 8, 6));
                finger.Drag(game.Player.Place(1), PlaceOf(game, 4, 1));
                finger.Drag(game.Player.Place(0), PlaceOf(game, 4, 1));
                break;
            case 6: finger.Drag(game.Player.Place(1), PlaceOf(game, 5, 2)); break;
            case 7: finger.Drag(game.Player.Place(2), PlaceOf(game, 7, 2)); break;
            case 8 or 13 or 17: finger.Tap("Summon"); finger.Tap("Start"); break;
            case 11:
                // Step 16 still needs the tower on (5, 2), so this drag must be refused. The way
                // is measured after it, so that only the move from (4, 1) can account for a longer
                // one.
                finger.Drag(PlaceOf(game, 5, 2), PlaceOf(game, 10, 5));
                var way = LengthOfWay;
                finger.Drag(PlaceOf(game, 4, 1), PlaceOf(game, 10, 5));
                Assert.True(LengthOfWay > way);
                break;
            case 16: finger.Drag(PlaceOf(game, 7, 2), PlaceOf(game, 5, 2)); break;
            default: finger.Tap(elsewhere); break;
        }
        game.Until(() =>
        {
            // Keeps the highest X of the enemies seen while waiting for this step to end. Starting
            // from the lowest float lets a negative X count too, and a step without enemies gets
            // no entry.
            foreach (var bot in PlayedGame.Battle.GetBattlefieldCtl()!.listBots) deepest[step] = MathF.Max(deepest.GetValueOrDefault(step, float.MinValue), bot.Object.Position.X);
            return Lesson?.currentStep != step;
        });
    }

    /// <summary>Follows the hand, with a finger and the Enter key in turn. Presses elsewhere do nothing, but they open the first chest.</summary>
    static void FollowHand(PlayedGame game, int buttons)
    {
        for (var button = 0; button < buttons; button++)
        {
            game.Run(1.2);
            PressBack(game);
            // Looked up before the tap, because that tap answers the popup. Such a turn counts as
            // one of the buttons: after a chest in turn 0, the next press is Enter, in turn 1.
            var isChest = PopupConfirmPurchase.Instance is not null;
            game.Player.Finger.Tap(elsewhere);
            if (isChest) continue;
            if (button % 2 == 0) game.Tap("NextButton");
            else game.World.Input.KeyDown(Key.Enter);
        }
        game.Until(static () => PopupMenuTutorial.Instance is null);
    }

    [Fact]
    public void Whoever_knows_nothing_is_led_through_the_first_battle_to_a_present_and_a_card()
    {
        using (var game = FirstStart())
        {
            BeginTraining(game);
            Assert.Equal(1, PlayedGame.Battle._waveController.HpRatio);
            // Waits for each step from 0 to 19, and passes over one that the lesson has already
            // left by itself, since Follow acts on the step it finds.
            for (var step = 0; step < 20; step++)
            {
                while (Lesson!.currentStep < step) game.Run(0.1);
                if (Lesson.currentStep == step) Follow(game);
            }
            Assert.Equal((null, true, 1), (Lesson, TutorialHelper.IsFreeControll(), PlayedGame.Battle._listInventory.listInventory.Count));
            // A player who does as told loses no life.
            Assert.Equal(PlayedGame.Battle.bloodController.MaxBlood, PlayedGame.Battle.bloodController.CurrentBlood);
            // After the merge, enemies don't get as far as in the waves before.
            Assert.True(deepest[18] < MathF.Min(deepest[9], deepest[14]), string.Join(' ', deepest));
            game.Player.PlayUntil<PopupEndGame>(game.Player.Build);
            Assert.True(game.World.Settings.Has(PlayePrefKey.Of("MiniBoss", PlayedGame.Account)), "Somebody will ask who the boss of the lessons is");
            game.Player.Finger.Tap("Continue");
            game.Until(static () => PopupNewChapter.Instance is not null);
            game.Run(2);
            game.World.Input.KeyDown(Key.Enter);
            game.Until(static () => PopupNewChapter.Instance is null);
            FollowHand(game, 3);
            game.Tap("Skip");
            game.Tap("CloseChest");
            FollowHand(game, 2);
            Assert.NotNull(PopupCardInfo.Instance);
            game.Settle();
        }
        // The settings are new again, so the progress checked here can't come from them. The
        // chapter popup is the only one open, and the fourth lesson is still under way.
        using var next = FirstStart();
        next.Run(1);
        Assert.IsType<PopupNewChapter>(Assert.Single(PopupManager.instance!.activePopups));
        Assert.Equal([TutorialStats.Done, TutorialStats.Done, TutorialStats.Done, TutorialStats.Doing],
            PlayedGame.Account.tutorialInfors!.infor.Select(static lesson => lesson.stats));
    }

    /// <summary>The player may have opened the card from its chest already, and spent everything on it.</summary>
    [Fact]
    public void Nobody_is_asked_to_strengthen_a_card_that_cannot_grow()
    {
        using var game = new PlayedGame(Server.Access);
        // Puts the lesson under way without playing up to it. One button must be enough to finish
        // it, and no page of a card may open.
        PlayedGame.Account.tutorialInfors!.infor.Find(static lesson => lesson.stage == TutorialStage.CardTutorial)!.stats = TutorialStats.Doing;
        PopupMenuTutorial.Creat(PopupMenuTutorial.Cards);
        FollowHand(game, 1);
        game.Until(static () => StatsOf(TutorialStage.CardTutorial) == TutorialStats.Done);
        Assert.Null(PopupCardInfo.Instance);
    }

    [Fact]
    public void The_first_item_comes_with_a_hint()
    {
        using var game = new PlayedGame(Server.Access);
        game.StartBattle();
        // Even with the lesson under way, summoning a tower must not bring up the hint. It has to
        // wait for an item in the list.
        PlayedGame.Account.tutorialInfors!.infor.Find(static lesson => lesson.stage == TutorialStage.ItemTutorial)!.stats = TutorialStats.Doing;
        game.Player.Finger.Tap("Summon");
        game.Run(0.1);
        Assert.Null(PopupSmartHint.Instance);
        PlayedGame.Battle._listItem.AddItem(new ItemType(ITEMTYPE.item_atk, 1));
        game.Run(0.1);
        Assert.NotNull(PopupSmartHint.Instance);
        game.Until(static () => StatsOf(TutorialStage.ItemTutorial) == TutorialStats.Done);
    }

    /// <summary>The first battle needs no server: a player who has left it, or has lost the connection, can still play it.</summary>
    [Fact]
    public void A_first_battle_that_was_broken_off_begins_anew_and_ends_without_the_server()
    {
        using (var closed = FirstStart())
        {
            BeginTraining(closed);
            closed.Settle();
        }
        using var game = FirstStart();
        game.Run(1);
        Assert.Null(PopupWelcome.Instance);
        // The menu is already open, so from here on the lesson has to start, run and be marked as
        // done without any answer from the server.
        Server.Dispose();
        game.Player.Finger.Tap("Play");
        game.Until(static () => Lesson is { currentStep: 0 });
        while (Lesson!.currentStep < 9) Follow(game);
        // Step 8 has started a wave, and the loss of life ends the battle in the middle of the
        // lesson, which must count as done even so.
        PlayedGame.Battle.bloodController.Decrease(99);
        game.Until(static () => PopupEndGame.Instance is not null);
        game.Tap("Continue");
        game.Until(static () => PlayedGame.IsInMenu);
        Assert.Equal((null, TutorialStats.Done), (Lesson, StatsOf(TutorialStage.BattleTraining)));
    }
}
