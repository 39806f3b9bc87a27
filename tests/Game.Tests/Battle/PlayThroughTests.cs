/*
 * Plays complete battles from the main screen through taps and drags, and reads the controllers to
 * check the result. The constructor starts the first battle, so each test method begins inside it.
 * A player helper repeats a building action until a given popup appears; after that the test walks
 * through the popups itself and calls Play again for the next battle. The Run calls between taps
 * give the screens time to change.
 */
namespace WindingKeep.Tests;

/// <summary>Whole battles, played by pressing and dragging what is on the screen.</summary>
public sealed class PlayThroughTests : MenuFixture
{
    readonly Player player;
    public PlayThroughTests()
    {
        player = new Player(World);
        Play();
    }

    /// <summary>
    /// These read the singleton afresh on each use, so they follow whichever battle is current
    /// after a second Play.
    /// </summary>
    static BattleController Battle => BattleController.Instance!;
    static GameController Game => Battle._gameController;
    static BattlefieldController Board => Battle.GetBattlefieldCtl()!;
    static HandSlots Hand => Battle._listInventory.Slots;

    /// <summary>Starts the chosen chapter from the main screen.</summary>
    void Play()
    {
        Run(0.5);
        Finger.Tap("Play");
        Run(4);
    }

    [Fact]
    public void A_chapter_is_won_and_the_next_one_begins()
    {
        Player.TrainTowers();
        player.PlayUntil<PopupEndGame>(player.Build);
        Assert.True(Board.numMergeTower > 0);
        Finger.Tap("Continue");
        Run(2);
        Finger.Tap("NextBattle");
        Assert.Equal(GUIManager.Main, GUIManager.Instance!.CurrentScreen);
        // A popup about the talents that this victory has opened comes first, then one about the new chapter.
        Run(3);
        Finger.Tap("Go");
        Run(4);
        Finger.Tap("Continue");
        Play();
        // Chapters count from 0, so 1 is the second one.
        Assert.Equal((1, GAMESTATE.CHOOSETOWER), (Battle.BattleRecord!.chapter, Game.gameState));
        Assert.Equal((0, 0), (Board._listTowerController._lisTowerController.Count, Hand.TakenRoom));
        player.Build();
        Assert.NotEmpty(Board._listTowerController._lisTowerController);
        Assert.Equal(0, World.Log.Errors);
    }

    [Fact]
    public void A_lost_battle_can_be_saved_once_and_then_is_lost()
    {
        // Does nothing once a tower stands, so the defence stays at one tower and the battle gets
        // lost.
        void PutOne()
        {
            if (Board._listTowerController._lisTowerController.Count > 0) return;
            Finger.Tap("Summon");
            Finger.Drag(player.Place(0), Finger.PlaceOf(Board.blocks.First(b => b.CanPut())));
        }

        Finger.Tap("Start");
        Assert.Equal(GAMESTATE.CHOOSETOWER, Game.gameState);
        player.PlayUntil<PopupRequestHoiSinh>(PutOne);
        var wave = Battle._waveController.stageNum;
        Finger.Tap("Revive");
        Run(1);
        // Revival keeps the wave number and gives back a single life.
        Assert.Equal((wave, 1, GAMESTATE.CHOOSETOWER), (Battle._waveController.stageNum, Battle.bloodController.CurrentBlood, Game.gameState));
        player.PlayUntil<PopupEndGame>(PutOne);
        Finger.Tap("Continue");
        Run(2);
        Finger.Tap("NextBattle");
        Assert.Equal(GUIManager.Main, GUIManager.Instance!.CurrentScreen);
        Play();
        Assert.Equal((0, 1), (Battle.BattleRecord!.chapter, Battle._waveController.stageNum));
        // Lives ran out twice, but the revived defeat isn't counted: the chapter has one failure.
        Assert.Equal(1, GameClient.Instance!.UInfo.chapterDatas![0].failCount);
        Assert.Equal(0, World.Log.Errors);
    }
}
