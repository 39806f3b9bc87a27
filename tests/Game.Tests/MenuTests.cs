/*
 * Walks the main screen by tapping elements by name and then reads the outcome from the screen
 * name, the account and the battle record. The constructor loads the game into a new world and
 * lets it run before a test begins. Tap presses and then runs the world, because screens and
 * popups need time to follow; GiveUp brings a running battle back to the menu.
 */
using Tarvik.GUI;
using WindingKeep.Account;
using WindingKeep.Battle;
using WindingKeep.Configuration;
using WindingKeep.Core;
using WindingKeep.Engine;
using WindingKeep.Interface;
using WindingKeep.Menu;
using WindingKeep.Network;

namespace WindingKeep.Tests;

/// <summary>The main screen and what it opens, by pressing what can be seen.</summary>
public sealed class MenuTests : InterfaceFixture
{
    readonly Finger finger;

    public MenuTests() : base(GameWorlds.Make())
    {
        finger = new Finger(World);
        // Wait blocks until the load is done, since a constructor can't await.
        WindingKeepGame.Load(World).Wait();
        Run(3);
    }

    static string Screen => GUIManager.Instance!.CurrentScreen;
    static UserInfo Player => GameClient.Instance!.UInfo;

    void Tap(string element, double wait = 0.6)
    {
        finger.Tap(element);
        Run(wait);
    }

    /// <summary>
    /// Needs a battle on the screen. The longer waits cover the changes after Quit and Continue.
    /// </summary>
    void GiveUp()
    {
        Tap("Pause");
        Tap("Quit", wait: 2);
        Tap("Continue", wait: 2);
        Tap("NextBattle");
    }

    [Fact]
    public void The_title_leads_to_the_main_screen_and_that_into_a_battle_and_back()
    {
        Assert.Equal(GUIManager.Main, Screen);
        var stamina = Player.gamer!.TheLuc!.Val;
        // No time runs between the two presses, so a hasty double press must charge the cost once,
        // not twice.
        finger.Tap("Play");
        Tap("Play", wait: 4);
        Assert.Equal((GUIManager.Battle, stamina - ConfigManager.GetTheLucPlayCost()), (Screen, Player.gamer.TheLuc.Val));
        GiveUp();
        Assert.Equal((GUIManager.Main, 0), (Screen, Player.currentChapter));
        Assert.Equal(0, World.Log.Errors);
    }

    [Fact]
    public void Whoever_is_out_of_breath_plays_again_after_a_while()
    {
        // One point short, with the clock of regeneration starting now. With a cost of 5 the
        // player has 4.
        var stamina = Player.gamer!.TheLuc!;
        (stamina.Val, stamina.LastUpdate) = (ConfigManager.GetTheLucPlayCost() - 1, TimeUtils.Now);
        Tap("Play", wait: 4);
        Assert.Equal(GUIManager.Main, Screen);
        PopupConfirm.Instance!.OnYesClick();
        // Exactly one interval has passed, which gives one point back: 4 + 1 - 5 leaves the 0
        // expected below.
        stamina.LastUpdate = TimeUtils.Now.AddSeconds(-ConfigManager.GetGamerTheLucRegenSeconds());
        Tap("Play", wait: 4);
        Assert.Equal((GUIManager.Battle, 0), (Screen, stamina.Val));
    }

    [Fact]
    public void A_chapter_can_be_chosen_as_soon_as_it_is_open()
    {
        Tap("Chapters");
        Assert.Null(Finger.Find("Choose2"));
        Tap("Island2");
        Assert.Equal(0, Player.currentChapter);
        Assert.NotNull(PopupMessage.Instance);
        Tap("Close");

        // Chapters count from 0 in the data and from 1 in element names, so index 1 is what
        // Choose2 chooses.
        Player.chapterDatas!.Add(NewAccount.OpenChapter(Player.GID, 1));
        Tap("Chapters");
        Tap("Choose2");
        Tap("Play", wait: 4);
        Assert.Equal(1, BattleController.Instance!.BattleRecord!.chapter);
    }

    [Fact]
    public void Hard_levels_open_one_after_the_other()
    {
        Tap("HardModes");
        Assert.True(PopupSelectHardMode.Instance is null && PopupMessage.Instance is not null);
        // Each round adds the entry that the next one reads by index, so the order matters.
        for (var chapter = 0; chapter < 3; chapter++)
        {
            Player.chapterDatas![chapter].hardModeDatas[0].highestWave = ConfigManager.chapterConfigs.Find(chapter)!.WaveCount - 1;
            Player.chapterDatas.Add(NewAccount.OpenChapter(Player.GID, chapter + 1));
        }
        Player.chapterDatas![3].numPlays = 1;
        GUIManager.Instance!.SetScreen(GUIManager.Main);

        Tap("HardModes");
        // Neither press may open the info: level 1 of chapter 3 isn't beaten yet, and chapter 4
        // has been played but has no wave set.
        Tap("Chapter3Level2");
        Tap("Chapter4Level1");
        Assert.Null(PopupHardModeInfo.Instance);
        Tap("Chapter3Level1");
        Tap("PlayHard", wait: 4);
        Assert.Equal((2, 1), (BattleController.Instance!.BattleRecord!.chapter, BattleController.Instance.BattleRecord.hardModeLevel));
        GiveUp();
        Assert.Equal((GUIManager.Main, 0), (Screen, Player.currentHardMode));
        Assert.NotNull(PopupSelectHardMode.Instance);
        Assert.Equal(0, World.Log.Errors);
    }

    [Fact]
    public void Settings_are_kept_and_another_language_is_seen_at_once()
    {
        Tap("Settings");
        Tap("MusicSwitch");
        // The second argument is the fallback, so the 0 must have been stored.
        Assert.Equal((0, 1), (World.Settings.GetInt("MusicEnable", 1), World.Settings.GetInt("SoundEnable", 1)));
        Tap("ChangeLanguage");
        Tap("Vietnamese");
        Assert.Equal(Localization.Get("Btn_Play"), Finger.Find("Play")!.Get<Interface.Kit.KitButton>()!.Text);
        // The literal word is needed, because the comparison above would also hold if the language
        // had not changed.
        Assert.Equal(("Vietnamese", "Chơi"), (ConfigManager.language, Localization.Get("Btn_Play")));
        Assert.Empty(PopupManager.instance!.activePopups);
    }
}
