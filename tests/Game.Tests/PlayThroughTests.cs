/*
 * Plays battles through the visible controls, from the main screen to the end popup and into the
 * next battle. The constructor opens the menu and enters a battle, so a test starts while towers
 * can be chosen. PlayUntil is the motor: it answers popups, calls the given preparation, presses
 * Start and lets time run until the awaited popup is there. Build and PutOne are two such
 * preparations, one for winning and one for losing.
 */
using System.Numerics;
using Tarvik.GUI;
using WindingKeep.Battle;
using WindingKeep.Configuration;
using WindingKeep.Core;
using WindingKeep.Engine;
using WindingKeep.Network;

namespace WindingKeep.Tests;

/// <summary>Whole battles by pressing and pulling what is on the screen, as a player does.</summary>
public sealed class PlayThroughTests : InterfaceFixture
{
    /// <summary>
    /// Limit in the world's own time, after which PlayUntil fails instead of looping forever.
    /// </summary>
    const float PatienceSeconds = 4000;

    readonly Finger finger;

    public PlayThroughTests() : base(GameWorlds.Make())
    {
        finger = new Finger(World);
        WindingKeepGame.OpenMenu(World);
        Play();
    }

    /// <summary>
    /// These are looked up on each access, so after a second Play they lead to the new battle.
    /// </summary>
    static BattleController Battle => BattleController.Instance!;
    static GameController Game => Battle._gameController;
    static BattlefieldController Board => Battle.GetBattlefieldCtl()!;
    static HandSlots Hand => Battle._listInventory.Slots;

    Vector2 Place(int slot) => finger.PlaceOf($"Slot{slot}");

    /// <summary>From the main screen into the chapter that is chosen there.</summary>
    void Play()
    {
        Run(0.5);
        finger.Tap("Play");
        Run(4);
    }

    /// <summary>
    /// A missing element or one without a button counts as not pressable.
    /// </summary>
    static bool CanPress(string element) => Finger.Find(element)?.Get<Button>() is { Interactable: true };

    /// <summary>Plays wave after wave and answers what is asked, until the popup comes that is waited for.</summary>
    void PlayUntil<T>(Action prepare) where T : PopupBase
    {
        for (var begun = World.Time.RealTime; !PopupManager.instance!.activePopups.OfType<T>().Any();)
        {
            Assert.True(World.Time.RealTime - begun < PatienceSeconds, $"{typeof(T).Name} never came; the battle is in {Game.gameState}, wave {Battle._waveController.stageNum}");
            // The last popup in the list is answered first, and Start has to wait until none is
            // left. Messages and hints are passed over, as they don't hold up the battle here.
            if (PopupManager.instance.activePopups.LastOrDefault(p => p is not PopupMessage and not PopupSmartHint) is { } asked) Answer(asked);
            else if (Game.gameState == GAMESTATE.CHOOSETOWER && CanPress("Start"))
            {
                // Must come before Start, which does nothing while the board is empty. It may be
                // called again for the same battle, so it has to cope with towers that already
                // stand.
                prepare();
                finger.Tap("Start");
            }
            Run(0.5);
        }
        Run(2);
    }

    /// <summary>Presses one button after the other until the question is gone.</summary>
    void Answer(PopupBase asked)
    {
        var buttons = new List<Button>();
        asked.Object.GetAllInChildren(buttons);
        foreach (var button in buttons)
        {
            // Checked again before each button, because an earlier press may have closed the popup
            // and the finger would then hit whatever is at that place.
            if (asked == null || !asked.Object.Active) return;
            if (button.IsRunning && button.Interactable) finger.Tap(Finger.Middle(button.Object));
            Run(0.5);
        }
    }

    /// <summary>All silver becomes towers: equal ones merge, the others stand beside the enemies' way.</summary>
    void Build()
    {
        while (CanPress("Summon")) finger.Tap("Summon");
        for (var slot = 0; slot < HandSlots.Count; slot++)
        {
            if (Hand[slot].Tower is { } tower)
            {
                // The board is searched anew for each slot. Of two equal towers in the hand, the
                // first can go to a free block and the second then merge with it.
                var target = Board.blocks.Find(b => b.CanMerge(tower._towereInfor, tower._towerlevel)) ?? BesideTheWay(tower._towereInfor);
                // Without a target the tower stays in the hand.
                if (target is not null) finger.Drag(Place(slot), finger.PlaceOf(target));
            }
            else if (Hand[slot].Item is not null && Board.blocks.Find(b => HandDrops.WhyNotDrop(Hand[slot], b) == Refusal.None) is { } carrier)
                finger.Drag(Place(slot), finger.PlaceOf(carrier));
        }
    }

    static BlockController? BesideTheWay(TowerInfor tower)
    {
        var way = Board.GuideArrows(BLOCKTYPE.GATE1).Select(a => a.at).ToHashSet();
        // Counts the cells of the way in the 3 by 3 square around a block. If the way runs through
        // (2,0), (2,1), (2,2) and (2,3), the block (1,1) scores 3 and (4,1) scores 0. The result
        // is null when no block can take the tower.
        return Board.blocks.Where(b => !way.Contains(b.postion) && b.CanPut(tower)).MaxBy(b => way.Count(w => Math.Abs(w.x - b.postion.x) <= 1 && Math.Abs(w.y - b.postion.y) <= 1));
    }

    /// <summary>Whoever plays has trained for long, so that no change of the game's balance decides here.</summary>
    static void TrainTowers()
    {
        foreach (var tower in Battle._listTower._listTowerInfors)
        {
            var damage = tower.towerAttributesByTier.Find(a => a.attributeType == AttributeType.BasicDamage)!.value;
            // Changes the lists in place, so a second call would multiply again: 12 becomes 120,
            // then 1200.
            for (var level = 0; level < damage.Count; level++) damage[level] *= 10;
        }
    }

    [Fact]
    public void A_chapter_is_won_and_the_next_one_begins()
    {
        TrainTowers();
        PlayUntil<PopupEndGame>(Build);
        // Makes sure that Build really merged and didn't win by placing alone.
        Assert.True(Board.numMergeTower > 0);
        finger.Tap("Continue");
        Run(2);
        finger.Tap("NextBattle");
        Assert.Equal(GUIManager.Main, GUIManager.Instance!.CurrentScreen);
        Play();
        Assert.Equal((1, GAMESTATE.CHOOSETOWER), (Battle.BattleRecord!.chapter, Game.gameState));
        Assert.Equal((0, 0), (Board._listTowerController._lisTowerController.Count, Hand.TakenRoom));
        Assert.Equal(0, World.Log.Errors);
    }

    [Fact]
    public void A_lost_battle_can_be_saved_once_and_then_is_lost()
    {
        void PutOne()
        {
            // One tower without training is all the defence there is, so the battle gets lost.
            // After the revival a tower that still stands is kept.
            if (Board._listTowerController._lisTowerController.Count > 0) return;
            finger.Tap("Summon");
            // Relies on an empty hand, where the summoned tower lands in slot 0.
            finger.Drag(Place(0), finger.PlaceOf(Board.blocks.First(b => b.CanPut())));
        }

        // Start with an empty board must leave the battle waiting.
        finger.Tap("Start");
        Assert.Equal(GAMESTATE.CHOOSETOWER, Game.gameState);
        PlayUntil<PopupRequestHoiSinh>(PutOne);
        // Remembered before the revival, which must go on in the same wave with a single point of
        // blood.
        var wave = Battle._waveController.stageNum;
        finger.Tap("Revive");
        Run(1);
        Assert.Equal((wave, 1, GAMESTATE.CHOOSETOWER), (Battle._waveController.stageNum, Battle.bloodController.CurrentBlood, Game.gameState));
        PlayUntil<PopupEndGame>(PutOne);
        finger.Tap("Continue");
        Run(2);
        finger.Tap("NextBattle");
        Assert.Equal(GUIManager.Main, GUIManager.Instance!.CurrentScreen);
        Play();
        Assert.Equal((0, 1), (Battle.BattleRecord!.chapter, Battle._waveController.stageNum));
        // Two defeats with a revival between them are one failed battle.
        Assert.Equal(1, GameClient.Instance!.UInfo.chapterDatas![0].failCount);
        Assert.Equal(0, World.Log.Errors);
    }
}
