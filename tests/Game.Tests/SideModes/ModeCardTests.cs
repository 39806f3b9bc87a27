/*
 * Opens the menu on the panel of side modes and reads the cards as a player sees them. The
 * constructor sets the clock, opens chapters 1 to 3 and brings up the panel; Load then replaces
 * the player's mode records and has the cards follow. The tests compare text, buttons and places
 * of the cards with what was loaded, so other changes to the player come before Load, and Finger
 * looks after it.
 */
namespace WindingKeep.Tests;

/// <summary>The cards of the side modes. Each mode has three tries a day.</summary>
public sealed class ModeCardTests : InterfaceFixture
{
    /// <summary>
    /// Fixed, so that waiting times can be compared to the second.
    /// </summary>
    readonly DateTime now = new(2030, 5, 1, 22, 58, 57, DateTimeKind.Utc);

    public ModeCardTests()
    {
        World.WallClock = () => now;
        WindingKeepGame.OpenMenu(World);
        for (var chapter = 1; chapter < 4; chapter++) Player.OpenChapter(chapter);
        foreach (var chapter in Player.chapterDatas!) chapter.numPlays = 1;
        Player.startingPanel = ScreenMain.Modes;
        GUIManager.Instance!.SetScreen(GUIManager.Main);
        Run(0.3);
    }

    static UserInfo Player => GameClient.Instance!.UInfo;

    static string Word(string key, params object[] values) => Localization.Format(key, values);

    void Load(int rocks, bool payPlay = false, bool hasClimb = true)
    {
        Player.modePhuDatas =
        [
            new() { modePhuName = "RockBuilder", canUnlock = true, numPlay = rocks, payPlay = payPlay }, new() { modePhuName = "TowerRush" },
            new() { modePhuName = "LeoThap", canUnlock = hasClimb },
        ];
        // SyncAll passes the new records on to the screen, and the short run gives the cards time
        // to follow.
        NetworkDataSync.SyncAll();
        Run(0.1);
    }

    [Theory]
    [InlineData(0, false, "FreeTicket", 3)]
    [InlineData(1, false, "FreeTicket", 2)]
    [InlineData(2, false, "AdsTicket", 1)]
    [InlineData(2, true, "FreeTicket", 1)]
    public void The_last_try_of_a_day_takes_a_video_or_gems(int used, bool payPlay, string text, int left)
    {
        Load(used, payPlay);
        // With more than one try left the card adds a note about the video: 3 - 1 = 2 shows both
        // texts, 3 - 2 = 1 only the first.
        Assert.Contains(Word(text, left, 3) + (left > 1 ? Word("LastForVideo", "<sprite name=\"Video\">") : ""), Finger.Read("RockBuilder"));
        Assert.Equal(text == "AdsTicket", Finger.Find("PlayByGemRockBuilder") is not null);
        Assert.True(Finger.Find("PlayRockBuilder")!.Get<KitButton>()!.Interactable);
    }

    /// <summary>The device's clock is two hours behind the server's, whose midnight counts.</summary>
    [Fact]
    public void Whoever_has_no_try_left_waits_for_the_servers_midnight()
    {
        GameClient.Instance!.UpdateUserInfo(new UserInfo { ServerTimeTick = now.AddHours(2).Ticks });
        Load(3);
        // The server's clock is at 00:58:57 on the next day, and 24:00:00 - 00:58:57 = 23:01:03.
        // By the device's clock it would be 01:01:03.
        Assert.Contains(Word("FreePlay", "23:01:03"), Finger.Read("RockBuilder"));
        Assert.False(Finger.Find("PlayRockBuilder")!.Get<KitButton>()!.Interactable);
        Assert.Null(Finger.Find("PlayByGemRockBuilder"));
    }

    [Theory]
    [InlineData("LeoThap_Free")]
    [InlineData("LeoThap_Waiting", 1, "7 1")]
    [InlineData("LeoThap_Prize", 1, "7 1", true)]
    public void The_climb_says_what_waits_there(string text, int plays = 0, string? battle = null, bool isOver = false)
    {
        Player.gamer!.leoThapData = new() { currentLeoThapGroup = "7", numPlayBattleToday = plays, currentBattleID = battle, isExpire = isOver };
        Load(0);
        Assert.Contains(Word(text), Finger.Read("LeoThap"));
        // Of the three cases only a battle that was begun and has not expired offers to continue.
        Assert.Equal(text == "LeoThap_Waiting", Finger.Read("LeoThap").Contains(Word("Btn_Continue")));
    }

    /// <summary>The climb is the last card while it is closed, and the first one as soon as it is open.</summary>
    [Fact]
    public void A_closed_mode_says_what_opens_it()
    {
        Load(0, hasClimb: false);
        Assert.Contains(Word("ReachChapterToUnlock", 3), Finger.Read("TowerRush"));
        Assert.Null(Finger.Find("PlayTowerRush"));
        // Y grows upwards, so a smaller Y is a lower card.
        Assert.True(Finger.Middle(Finger.Find("LeoThap")!).Y < Finger.Middle(Finger.Find("TowerRush")!).Y);
        Load(0);
        Assert.NotNull(Finger.Find("PlayLeoThap"));
        Assert.True(Finger.Middle(Finger.Find("LeoThap")!).Y > Finger.Middle(Finger.Find("RockBuilder")!).Y);
    }
}
